/*
 * Holds the data of abilities as plain records without methods. BattleV2Ability contains its
 * effects by value, while the summon, motion, combo and tactics records name abilities by their
 * ids. The RECORD line after each struct lists its fields, so a new field has to be added in both
 * places to be part of the description.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleV2AbilityEffect {
    // One entry of abilityEffectList in BattleV2Ability. The whole numbers start at 0, so a field
    // that was never filled can't be told from one that was given as 0.
    int64_t id = 0;
    int64_t mElementId = 0;
    int64_t targetType = 0;
    int64_t targetNumber = 0;
    int64_t effectType = 0;
    int64_t statusEffectType = 0;
    int64_t invokeRateAll = 0;
    int64_t invokeRate = 0;
    int64_t criticalRate = 0;
    int64_t powerRate = 0;
    int64_t powerValue = 0;
    int64_t turnCount = 0;
    // The four addition fields mirror invokeRate, powerRate, powerValue and turnCount;
    // invokeRateAll and criticalRate have no such counterpart.
    int64_t additionInvokeRate = 0;
    int64_t additionPowerRate = 0;
    int64_t additionPowerValue = 0;
    int64_t additionTurnCount = 0;
    int64_t animationType = 0;
    // A whole number, as is isWholeAnimation below, whereas isTarget in the combo elements is a
    // real bool.
    int64_t isOmitSameAnimation = 0;
    int64_t selfAnimationType = 0;
    int64_t isWholeAnimation = 0;
    int64_t soundType = 0;
    List<int64_t> motionTypeList;
    List<int64_t> receiveMotionTypeList;
    int64_t turnDecrementTiming = 0;
    std::string invokeCondition;
    std::string applyingCondition;
    int64_t targetStatusType = 0;
    int64_t duplicateEffectsMax = 0;
    std::string rangeInfo;
    int64_t delayTime = 0;
    int64_t mAbilityCutInId = 0;
};
RECORD(BattleV2AbilityEffect, id, mElementId, targetType, targetNumber, effectType, statusEffectType, invokeRateAll,
       invokeRate, criticalRate, powerRate, powerValue, turnCount, additionInvokeRate, additionPowerRate,
       additionPowerValue, additionTurnCount, animationType, isOmitSameAnimation, selfAnimationType, isWholeAnimation,
       soundType, motionTypeList, receiveMotionTypeList, turnDecrementTiming, invokeCondition, applyingCondition,
       targetStatusType, duplicateEffectsMax, rangeInfo, delayTime, mAbilityCutInId)

// An ability (skill) as the simulation uses it.
struct BattleV2Ability {
    int64_t id = 0;
    std::string name;
    std::string description;
    std::string useMessage;
    // Each effect in abilityEffectList has a targetType, effectType and mElementId of its own.
    // Nothing in the record keeps them equal to these main fields.
    int64_t mainTargetType = 0;
    int64_t mainEffectType = 0;
    int64_t mainMElementId = 0;
    int64_t costType = 0;
    int64_t costValue = 0;
    int64_t rarity = 0;
    int64_t timing = 0;
    // invokeCondition, invokeRate and additionInvokeRate exist in each effect too. Those of the
    // ability and those of its effects are separate values, so a change to one leaves the others
    // as they are.
    std::string invokeCondition;
    int64_t invokeRate = 0;
    int64_t additionInvokeRate = 0;
    int64_t maxInvokeCount = 0;
    int64_t coolDownTurnCount = 0;
    int64_t abilityType = 0;
    int64_t cutInType = 0;
    int64_t cutInImageId = 0;
    int64_t soundType = 0;
    int64_t mainTargetRange = 0;
    // A plain string as far as this record is concerned, so whoever needs the values inside has to
    // parse it first.
    std::string assortParamJson;
    List<BattleV2AbilityEffect> abilityEffectList;
    int64_t abilityCategory = 0;
    int64_t motionMAbilityId = 0;
    std::string mAbilityCutInWeightMap;
};
RECORD(BattleV2Ability, id, name, description, useMessage, mainTargetType, mainEffectType, mainMElementId, costType,
       costValue, rarity, timing, invokeCondition, invokeRate, additionInvokeRate, maxInvokeCount, coolDownTurnCount,
       abilityType, cutInType, cutInImageId, soundType, mainTargetRange, assortParamJson, abilityEffectList,
       abilityCategory, motionMAbilityId, mAbilityCutInWeightMap)

struct BattleV2AbilitySummon {
    int64_t mAbilityId = 0;
    int64_t level = 0;
    int64_t visualNumber = 0;
    int64_t summonCharaType = 0;
    int64_t mAbilitySummonRaceId = 0;
    List<WrapperIntList> paramList;
    // Has the same type as abilityList in BattleV2Chara, where each entry is an ability and its
    // level.
    List<WrapperIntList> abilityList;
    int64_t combatPower = 0;
};
RECORD(BattleV2AbilitySummon, mAbilityId, level, visualNumber, summonCharaType, mAbilitySummonRaceId, paramList,
       abilityList, combatPower)

struct BattleV2CardAbilityInfo {
    int64_t mCardAbilityId = 0;
    std::string name;
    int64_t mRarityId = 0;
    int64_t visualNumber = 0;
    List<WrapperIntList> abilityList;
    List<int64_t> conditionTypeList;
    List<int64_t> conditionValueList;
    int64_t duplicateDrawCount = 0;
};
RECORD(BattleV2CardAbilityInfo, mCardAbilityId, name, mRarityId, visualNumber, abilityList, conditionTypeList,
       conditionValueList, duplicateDrawCount)

struct BattleV2CharaAbilityMotion {
    int64_t parentMCharaId = 0;
    int64_t mAbilityId = 0;
    // Both times are whole milliseconds: 1500 is one and a half seconds.
    int64_t totalDurationMilliseconds = 0;
    int64_t hitTimingMilliseconds = 0;
    std::string appearanceType;
    std::string motionType;
};
RECORD(BattleV2CharaAbilityMotion, parentMCharaId, mAbilityId, totalDurationMilliseconds, hitTimingMilliseconds,
       appearanceType, motionType)

struct SpotComboAbilityComboAbility {
    int64_t id = 0;
    std::string name;
    int64_t requireCount = 0;
    List<int64_t> mAbilityIdList;
    List<int64_t> abilityLevelList;
};
RECORD(SpotComboAbilityComboAbility, id, name, requireCount, mAbilityIdList, abilityLevelList)

struct SpotComboAbilityComboAbilityElement {
    int64_t id = 0;
    int64_t mCharaComboAbilityId = 0;
    int64_t mCharaId = 0;
    bool isTarget = false;
};
RECORD(SpotComboAbilityComboAbilityElement, id, mCharaComboAbilityId, mCharaId, isTarget)

struct SpotComboAbilitySpotComboAbilityInfo {
    List<int64_t> mAbilityIdList;
    List<SpotComboAbilityComboAbility> comboAbilityList;
    // The combos don't contain their elements. Both lists lie side by side, and an element names
    // its combo by mCharaComboAbilityId, so finding the elements of a combo means a search through
    // this list.
    List<SpotComboAbilityComboAbilityElement> comboAbilityElementList;
};
RECORD(SpotComboAbilitySpotComboAbilityInfo, mAbilityIdList, comboAbilityList, comboAbilityElementList)

struct SpotTacticsAbilityTacticsAbility {
    int64_t mDeckTacticsId = 0;
    int64_t mCharaId = 0;
    int64_t charaLevelMin = 0;
    List<WrapperIntList> abilityList;
};
RECORD(SpotTacticsAbilityTacticsAbility, mDeckTacticsId, mCharaId, charaLevelMin, abilityList)

struct SpotTacticsAbilitySpotTacticsAbilityInfo {
    // Bare ids next to the detailed entries, as in the combo info above. Nothing in the record
    // itself keeps the two lists in step.
    List<int64_t> mAbilityIdList;
    List<SpotTacticsAbilityTacticsAbility> tacticsAbilityList;
};
RECORD(SpotTacticsAbilitySpotTacticsAbilityInfo, mAbilityIdList, tacticsAbilityList)

}  // namespace engine_core::networking
