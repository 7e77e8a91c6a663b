#include "sandbox/training/gains.h"

#include "engine_core/common_data/training/exercise_type.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/extensions/string_extensions.h"
#include "engine_core/master_data/characters/abilities.h"
#include "engine_core/master_data/characters/enhancements.h"
#include "engine_core/master_data/training/boards.h"
#include "engine_core/master_data/training/events.h"
#include "engine_core/master_data/training/scenarios.h"
#include "sandbox/decks.h"
#include "sandbox/master_data.h"
#include "sandbox/training/board.h"
#include "sandbox/training/cards.h"
#include "sandbox/training/effects.h"

namespace sandbox {

using namespace engine_core::master_data;
using engine_core::common_data::ExerciseStatusEventEffectType;
using networking::TrainingPracticeProgress;

namespace {

constexpr int64_t ExercisesTogether = 5;  // the common level needs the experience of all kinds together

// The highest level that this experience reaches, and what the next one takes; 0 for the last.
struct LevelReached {
    int64_t level = 1, from = 0, next = 0;
};
LevelReached LevelAt(const TrainingRun& run, int64_t exp, int64_t slowness = 1) {
    auto scenario = Table<TrainingScenarioMasterContainer>().FindData(run.pending.mTrainingScenarioId);
    LevelReached reached;
    for (const auto& row : Table<EnhanceLevelMasterContainer>().RowsBy(&EnhanceLevelMasterValueObject::mEnhanceId,
                                                                       scenario->practiceMEnhanceId)) {
        int64_t needed = row.totalExp * slowness;
        if (exp < needed) {
            reached.next = needed;
            break;
        }
        reached.level = row.level;
        reached.from = needed;
    }
    return reached;
}

}  // namespace

void ChangeCondition(TrainingStep& step, int64_t change) {
    auto& pending = step.run.pending;
    if (pending.maxCondition < 0) throw platform::InvalidOperationError("A run whose condition can't be");
    int64_t before =
        std::exchange(pending.condition, std::clamp<int64_t>(pending.condition + change, 0, pending.maxCondition));
    step.reward.condition += pending.condition - before;
}

template <class TReward>
void Learn(TrainingRun& run, TReward& reward, int64_t skillId, int64_t level) {
    auto row = Table<AbilityMasterContainer>().FindData(skillId);
    using Ability = AbilityMasterValueObject;
    if (!row || level <= 0) return;
    if (!row->IsFor(IsKeeper(run.character.mCharaId) ? Ability::GoalKeeper : Ability::FieldPlayer)) return;
    auto& known = run.character.abilityList;
    auto* skill = known.Find(&networking::TrainingAbility::id, skillId);
    if (!skill) skill = &known.Add({.id = skillId});
    const int64_t before = skill->level;
    skill->level = std::min(before + level, std::max<int64_t>(row->maxLevel, 1));
    if (skill->level == before) return;
    reward.abilityFluctuationList.Add({skillId, skill->level - before, before, skill->level});
    Rate(run.character);
}

template void Learn(TrainingRun&, networking::TrainingEventReward&, int64_t, int64_t);
template void Learn(TrainingRun&, networking::TrainingCoachReward&, int64_t, int64_t);

void GiveEventReward(TrainingStep& step, int64_t mTrainingEventRewardId, int64_t ownerLevel, int64_t worth) {
    auto row = Table<TrainingEventRewardMasterContainer>().FindData(mTrainingEventRewardId);
    if (!row) return;
    step.reward.mTrainingEventRewardId = row->id;
    Gain(step, step.reward,
         CharacterStatus::Of(*row).MultiplyPermyriadAndRound(Raised(worth, step.run, TrainingEffect::Events)));
    if (row->conditionMax != 0) ChangeCondition(step, step.luck.Between(row->conditionMin, row->conditionMax));
    for (const auto& skill : ParseTaughtAbilities(row->getAbilityJson)) {
        if (skill.coachCharaLevelMin <= ownerLevel) Learn(step.run, step.reward, skill.id, skill.level);
    }
    for (int64_t left = row->diceFixCountMax; left > 0; --left) {
        int64_t die = SelectableDie();
        if (AddDie(step, die)) step.reward.sugorokuReward.mTrainingSugorokuDiceIdList.Add(die);
    }
    using Exercises = List<networking::TrainingPracticeExp>;
    const auto exercises = engine_core::extensions::TryParseJson<Exercises>(row->practiceExpJson).ValueOr({});
    for (const auto& each : exercises) Exercise(step.run, each.practiceType, each.exp);
    // The cards in the hand show the levels of exercises, so they change, too.
    if (!exercises.IsEmpty()) DescribeHand(step.run);
}

void GiveStatus(TrainingStep& step, int64_t statusId, int64_t boardEventId) {
    auto status = Table<TrainingBoardEventStatusMasterContainer>().FindData(statusId);
    if (!status) return;
    if (status->effectType == static_cast<int64_t>(ExerciseStatusEventEffectType::ExerciseRestCondition)) {
        ChangeCondition(step, status->conditionRecoverUp);
        return;
    }
    step.run.pending.activeTrainingBoardEventStatusList.Add({.mTrainingBoardEventStatusId = statusId,
                                                             .mTrainingBoardEventId = boardEventId,
                                                             .imageId = status->imageId,
                                                             .rarity = status->rarity,
                                                             .invokeRemainCount = 1,
                                                             .effectNumber = status->effectNumber});
}

void GiveItem(TrainingStep& step, int64_t itemId) {
    if (!Table<TrainingBoardItemMasterContainer>().Contains(itemId)) return;
    networking::TrainingBoardItem& item = step.run.pending.boardItemList.Add({.id = itemId});
    for (const auto& bringer : Table<TrainingBoardItemCharaMasterContainer>().RowsBy(
             &TrainingBoardItemCharaMasterValueObject::mTrainingBoardItemId, itemId)) {
        bool helps = step.run.pending.supportDetailList.Find(&networking::TrainingSupport::mCharaId, bringer.mCharaId);
        if (helps) item.mCharaId = bringer.mCharaId;
    }
}

List<const TrainingBoardEventStatusMasterObject*> ActiveStatuses(const TrainingRun& run) {
    auto active = List<const TrainingBoardEventStatusMasterObject*>::Empty();
    auto add = [&](int64_t id) {
        if (auto status = Table<TrainingBoardEventStatusMasterContainer>().FindData(id)) active.Add(status.get());
    };
    for (const auto& status : run.pending.activeTrainingBoardEventStatusList) add(status.mTrainingBoardEventStatusId);
    for (const auto& item : run.pending.boardItemList) {
        if (auto row = Table<TrainingBoardItemMasterContainer>().FindData(item.id))
            add(row->mTrainingBoardEventStatusId);
    }
    return active;
}

void UseUpStatuses(TrainingRun& run) {
    run.pending.activeTrainingBoardEventStatusList.Clear();
    run.pending.boardItemList.Clear();
}

void BeginExercises(TrainingRun& run) {
    using engine_core::common_data::ExerciseType;
    constexpr auto last = static_cast<int64_t>(ExerciseType::ImageTraining);
    for (auto kind = static_cast<int64_t>(ExerciseType::BodyTraining); kind <= last; ++kind) Exercise(run, kind, 0);
    run.pending.overallProgress.beforeLevel = run.pending.overallProgress.currentLevel;
}

void Exercise(TrainingRun& run, int64_t practiceType, int64_t exp) {
    auto* progress = run.practices.Find(&TrainingPracticeProgress::practiceType, practiceType);
    if (!progress) progress = &run.practices.Add({.practiceType = practiceType, .level = 1, .beforeLevel = 1});
    progress->exp += exp;
    progress->level = LevelAt(run, progress->exp).level;

    auto& whole = run.pending.overallProgress;
    whole.currentValue += exp;
    auto reached = LevelAt(run, whole.currentValue, ExercisesTogether);
    whole.currentLevel = reached.level;
    whole.previousLevelValue = reached.from;
    whole.nextLevelValue = reached.next;
}

}  // namespace sandbox
