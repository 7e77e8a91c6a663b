#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/networking/records/training/pending.h"
#include "engine_core/networking/records/training/progress.h"
#include "engine_core/networking/records/training/rewards.h"
#include "sandbox/luck.h"
#include "sandbox/possessions.h"

namespace sandbox {

using engine_core::common_data::CharacterStatus;

// A training run as the player was last told of it, and what he isn't told. Whatever a reply says of a run is made of
// this, so that it can always be said again.
struct TrainingRun {
    networking::TrainingPending pending;  // has no id while nobody trains
    networking::TrainingCharaVariable character;
    networking::TrainingTrainingEvent event;  // what the run waits at
    networking::TrainingBattlePending match;
    networking::TrainingFriend lender;

    int64_t luck = 0;
    // What the deck does in this run (effects.h), and what it adds to hands: by types and by ids, as it was at the
    // start.
    List<networking::WrapperKeyValueIntInt> effects;
    List<networking::WrapperKeyValueIntInt> handBonuses;
    List<networking::TrainingPracticeProgress> practices;  // one for each kind
    // Of the table of events: what comes before the next turn, and what has been.
    List<int64_t> comingEvents;
    List<int64_t> pastEvents;
    int64_t festivalId = 0;  // in which it began
    framework::ServerDate festivalStartAt;
    int64_t festivalBonus = 0;
    int64_t victories = 0;

    bool IsOpen() const { return pending.uTrainingPendingId != 0; }
};
RECORD(TrainingRun, pending, character, event, match, lender, luck, effects, handBonuses, practices, comingEvents,
       pastEvents, festivalId, festivalStartAt, festivalBonus, victories)

struct Trainings {
    TrainingRun trainingRun;
    int64_t lastTrainingRunId = 0;
    int64_t lastFriendUCharaId = 0;  // who helped in it
    bool isRunLost = false;  // and the player hasn't heard of it

    void BeginAnew() { isRunLost = true; }
};
RECORD(Trainings, trainingRun, lastTrainingRunId, lastFriendUCharaId, isRunLost)
PLAYER_PART(Trainings, "trainings")

// One step of a run: what the player has done, and what has come of it so far.
struct TrainingStep {
    TrainingStep(Call& call, TrainingRun& run) : call(call), run(run), luck(run.luck) {}

    Call& call;
    TrainingRun& run;
    Luck luck;
    networking::TrainingEventReward reward;
    networking::TrainingCoachReward coachReward;
};

// Records name the statuses alike.
template <class TRecord>
void AddStatus(TRecord& record, const CharacterStatus& gain) {
    using enum engine_core::common_data::CharacterStatusType;
    record.atk += gain[Body];
    record.param1 += gain[Stamina];
    record.param2 += gain[Technique];
    record.param3 += gain[Vision];
    record.param4 += gain[Quickness];
    record.param5 += gain[Power];
}

template <class TRecord>
void SetStatus(TRecord& record, const CharacterStatus& status) {
    AddStatus(record, status - CharacterStatus::Of(record));
}

// The same for all versions of a character.
int64_t ParentOf(int64_t mCharaId);
// As he would be in the player's list.
networking::CharaVariableBase AsTrained(const networking::TrainingCharaVariable& character);
// His power and rank, by his statuses and skills.
void Rate(networking::TrainingCharaVariable& character);

// Makes the character stronger, and says so in the event's reward or in the coach's.
template <class TReward>
void Gain(TrainingStep& step, TReward& reward, const CharacterStatus& gain) {
    AddStatus(reward, gain);
    AddStatus(step.run.character, gain);
    Rate(step.run.character);
}

}  // namespace sandbox
