/*
 * Carries the counters and the outcome of automatic training as plain data without any logic. One
 * record holds what the user has left or has used, the other gathers the tallies of a run. The
 * small Result structs exist as list elements of that second record, so a run is read by walking
 * its lists. Numbers start at 0 and lists are separate members, which means that a zero can be
 * either a real count or a field that was not filled.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/training/progress.h"
#include "engine_core/networking/records/training/rewards.h"
#include "platform/record.h"

namespace engine_core::networking {

// The free counts and their counterparts without the prefix are separate numbers; nothing here
// adds them up, so a reader who wants a total has to combine the pair.
struct TrainingAutoUserStatus {
    List<int64_t> mTrainingAutoCostIdList;
    int64_t freeCompleteRemainCount = 0;
    int64_t completeRemainCount = 0;
    int64_t freeTimeShortenCount = 0;
    int64_t timeShortenCount = 0;
    int64_t freeAddStaminaCount = 0;
    int64_t addStaminaCount = 0;
    int64_t slotCount = 0;
    int64_t maxSlotCount = 0;
};
RECORD(TrainingAutoUserStatus, mTrainingAutoCostIdList, freeCompleteRemainCount, completeRemainCount,
       freeTimeShortenCount, timeShortenCount, freeAddStaminaCount, addStaminaCount, slotCount, maxSlotCount)

struct ResultTurn {
    int64_t mTrainingEventId = 0;
    int64_t turnMax = 0;
    int64_t turnAddValue = 0;
};
RECORD(ResultTurn, mTrainingEventId, turnMax, turnAddValue)

struct ResultCard {
    int64_t mTrainingCardId = 0;
    int64_t mCharaId = 0;
    int64_t count = 0;
    int64_t mTrainingCardCharaId = 0;
    int64_t displayEnhanceLevel = 0;
};
RECORD(ResultCard, mTrainingCardId, mCharaId, count, mTrainingCardCharaId, displayEnhanceLevel)

struct ResultIdCount {
    // The id has no fixed kind: this pair serves inspireExecuteList, inspireList,
    // concentrationList and cardComboList, so its meaning depends on the list that holds it.
    int64_t id = 0;
    int64_t count = 0;
};
RECORD(ResultIdCount, id, count)

struct ResultTier {
    int64_t tier = 0;
    std::string name;
    int64_t count = 0;
};
RECORD(ResultTier, tier, name, count)

struct TrainingAutoResultStatus {
    List<ResultTurn> turnList;
    List<ResultCard> cardList;
    List<ResultIdCount> inspireExecuteList;
    List<ResultIdCount> inspireList;
    int64_t rareTrainingCount = 0;
    int64_t restCount = 0;
    int64_t intentionalCount = 0;
    List<ResultTier> tierList;
    List<ResultIdCount> concentrationList;
    List<TrainingAbility> abilityList;
    int64_t trainingPointAddedTurnValue = 0;
    int64_t trainingPointConditionValue = 0;
    int64_t handResetCount = 0;
    int64_t trainingPointLevelUpCount = 0;
    int64_t trainingPointLevel = 0;
    int64_t trainingPointStatusAdditionCount = 0;
    List<int64_t> mTrainingPointStatusEffectIdList;
    List<ResultIdCount> cardComboList;
    // Stored on its own beside trainingPointStatusEffectCharaList; no code here keeps it equal to
    // the size of that list.
    int64_t trainingPointStatusEffectCharaCount = 0;
    List<TrainingPointEffectCharaData> trainingPointStatusEffectCharaList;
    int64_t concentrationLevel = 0;
    int64_t concentrationExp = 0;
    int64_t flowConcentrationCount = 0;
    // A plain list in spite of its name, so there is no lookup by key and an entry has to be found
    // by searching.
    List<TrainingUnionCardReward> unionCardRewardMap;
};
RECORD(TrainingAutoResultStatus, turnList, cardList, inspireExecuteList, inspireList, rareTrainingCount, restCount,
       intentionalCount, tierList, concentrationList, abilityList, trainingPointAddedTurnValue,
       trainingPointConditionValue, handResetCount, trainingPointLevelUpCount, trainingPointLevel,
       trainingPointStatusAdditionCount, mTrainingPointStatusEffectIdList, cardComboList,
       trainingPointStatusEffectCharaCount, trainingPointStatusEffectCharaList, concentrationLevel, concentrationExp,
       flowConcentrationCount, unionCardRewardMap)

}  // namespace engine_core::networking
