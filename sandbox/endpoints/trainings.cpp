#include "engine_core/networking/endpoints/training.h"

#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/training/boards.h"
#include "engine_core/master_data/training/scenarios.h"
#include "sandbox/community.h"
#include "sandbox/master_data.h"
#include "sandbox/people.h"
#include "sandbox/possessions.h"
#include "sandbox/training/beginning.h"
#include "sandbox/training/course.h"
#include "sandbox/training/events.h"
#include "sandbox/training/festivals.h"
#include "sandbox/training/result.h"

using namespace sandbox;
using namespace engine_core::master_data;

namespace {

constexpr int64_t RunIsOver = 99, NobodyTrains = 1;

// Fills a reply with the state of the run. All replies about runs have these members.
template <class Reply>
void Tell(const Call& call, const TrainingRun& run, Reply& reply) {
    reply.pending = run.pending;
    reply.charaVariable = run.character;
    reply.trainingEvent = run.event;
    reply.trainingEvent.name = MasterData::Get().TextOf(run.event.name, call.header.lang);
    reply.battlePending = run.match;
    reply.friend_ = run.lender;
    if (run.lender.uMasterId == 0) return;
    // Whether the player follows the lender is read anew: he can follow him at the end of the run.
    reply.friend_.relationType = static_cast<int64_t>(RelationTo(call, run.lender.uMasterId));
    reply.friend_.isFollowerLimitReached = !CanFollowAnother(*call.player);
}

// The refusal for a run that can't be continued. Clients then offer to delete it.
Refusal Broken() {
    return {{"育成データが壊れています。", "This training run can't be continued."}, ErrorCode::DamagedTraining};
}

// Refuses a run that uses something that the tables no longer have.
void CheckRun(const TrainingRun& run) {
    bool isKnown = Table<TrainingScenarioMasterContainer>().Contains(run.pending.mTrainingScenarioId) &&
                   Table<TrainingSugorokuMasterContainer>().Contains(run.pending.mTrainingSugorokuId) &&
                   Table<CharaMasterContainer>().Contains(run.pending.mCharaId);
    if (!isKnown) throw Broken();
}

int64_t CountSubAction(Call& call, int64_t runId, int64_t actionType, int64_t eventId) {
    TrainingRun& run = call.player->Edit<Trainings>().trainingRun;
    auto* action = run.pending.subActionList.Find(&networking::TrainingSubAction::actionType, actionType);
    if (!action || run.pending.uTrainingPendingId != runId || run.event.mTrainingEventId != eventId)
        throw Refusal{{"いまはできません。", "That can't be done now."}};
    auto rows = Table<TrainingScenarioSubActionMasterContainer>().RowsBy(
        &TrainingScenarioSubActionMasterValueObject::mTrainingScenarioId, run.pending.mTrainingScenarioId);
    bool isLeft = std::ranges::any_of(
        rows, [&](const auto& row) { return row.actionType == actionType && action->count < row.maxCount; });
    if (isLeft && !action->stackValueList.Contains(eventId)) {
        action->stackValueList.Add(eventId);
        ++action->count;
    }
    return action->count;
}

}  // namespace

ANSWER(TrainingStart) {
    // The limit is checked before a run begins, not at its end, when the new character would be lost.
    if (call.player->Get<TrainedCharacters>().trainedCharacters.Count() >=
        Table<ConfigMasterContainer>().FindUserTrainedCharacterCountMax()) {
        throw Refusal{{"育成済み選手が上限に達しています。整理してから育成を始めてください。",
                       "There is no room for another trained character. Let somebody go first."}};
    }
    // The tutorial's training isn't played here: its replies are prepared.
    auto scenario = Table<TrainingScenarioMasterContainer>().FindData(post.mTrainingScenarioId);
    if (scenario && scenario->isTutorial == 1)
        throw Refusal{{"このシナリオは開催されていません。", "This scenario isn't open."}};
    TrainingRun run = BeginRun(call, post);
    Tell(call, run, reply);
    auto& trainings = call.player->Edit<Trainings>();
    trainings.trainingRun = std::move(run);
    trainings.isRunLost = false;
}

ANSWER(TrainingConfirm) {
    if (call.player->Get<Trainings>().isRunLost) throw Broken();
    const TrainingRun& run = call.player->Get<Trainings>().trainingRun;
    if (!run.IsOpen()) {
        reply.code = NobodyTrains;
        return;
    }
    CheckRun(run);
    Tell(call, run, reply);
}

ANSWER(TrainingProgress) {
    TrainingRun& run = call.player->Edit<Trainings>().trainingRun;
    if (!run.IsOpen()) throw Refusal{{"育成は終わっています。", "This training run is already over."}};
    CheckRun(run);
    TrainingStep step(call, run);
    const bool goesOn = TakeStep(step, post.value, post.args);
    int64_t litFestival = 0;
    if (!goesOn) {
        reply.code = RunIsOver;
        run.pending.adviceChara = WordsAtTheEnd(step);
        litFestival = EarnFestivalPoints(call, run, reply);
        run.character.uCharaVariableId =
            KeepResult(call, {run.pending.mTrainingScenarioId, run.character, run.pending.supportDetailList});
    }
    Tell(call, run, reply);
    reply.festivalEffectStatusList = FestivalBonuses(call, litFestival);
    reply.eventReward = std::move(step.reward);
    reply.coachReward = std::move(step.coachReward);
    if (!goesOn) run = {};
}

// A repeated request gets the same match, from its kickoff.
ANSWER(TrainingBattleStart) {
    auto& match = call.player->Edit<Trainings>().trainingRun.match;
    if (match.mTrainingBattleId == 0) throw Refusal{{"試合はありません。", "There is no match now."}};
    match.state = 2;
    reply.battlePending = match;
}

// Counts how often the player has asked the fans. There is a limit for a run, and one question for each event.
ANSWER(TrainingSaveSub) {
    reply.count = CountSubAction(call, post.uTrainingPendingId, post.actionType, post.stackValue);
}

ANSWER(TrainingGetEventStatus) {
    reply.eventIdList = call.player->Get<ReadEvents>().readEvents;
}

ANSWER(TrainingAbort) {
    auto& trainings = call.player->Edit<Trainings>();
    trainings.trainingRun = {};
    trainings.isRunLost = false;
}

// All people whom the player follows. If they are few, some strangers are added, whom he may get to know in this way.
// Others only come if they lend a character whom nobody before them lends, so that he can borrow each.
ANSWER(TrainingGetFriendList) {
    constexpr int32_t Enough = 10;
    const List<int64_t>& followed = call.player->Get<Community>().followed;
    const List<int64_t>& blocked = call.player->Get<Community>().blocked;
    for (bool isFriend : {true, false}) {
        for (const Player* person : Everybody(call)) {
            const int64_t id = person->Id();
            if (person == call.player || followed.Contains(id) != isFriend || blocked.Contains(id)) continue;
            auto lent = LentCharacter(*person);
            if (!isFriend && reply.friendCharaList.Count() >= Enough &&
                reply.friendCharaList.Any(&networking::CharaV2FriendLend::mCharaId, lent.mCharaId))
                continue;
            reply.friendCharaList.Add({.lastLogin = LastSeen(call, *person),
                                       .userName = person->Get<Profile>().user.name,
                                       .relationType = static_cast<int64_t>(RelationTo(call, id)),
                                       .id = lent.id,
                                       .uMasterId = id,
                                       .combatPower = lent.combatPower,
                                       .mCharaId = lent.mCharaId,
                                       .level = lent.level,
                                       .newLiberationLevel = lent.newLiberationLevel});
        }
    }
}
