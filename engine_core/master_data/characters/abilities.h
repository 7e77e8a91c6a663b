/*
 * Describes abilities, their effects and the smaller tables around them. An ability does not hold
 * its effects: combination rows link the two by id, and FindByAbility on the effect container
 * follows those links. For an effect that raises positions, PositionMIds gives the positions,
 * powerValue the amount and RankCaps the limits. Some lists are stored as JSON text and parsed by
 * these methods, while others are already typed as List, so check the field type before reading
 * one. The RECORD after each struct repeats its fields in declaration order and has to change with
 * them.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct AbilityMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string description;
    std::string useMessage;
    int64_t mainTargetType = 0;
    int64_t mainEffectType = 0;
    int64_t mainMElementId = 0;
    int64_t costType = 0;
    int64_t costValue = 0;
    int64_t rarity = 0;
    int64_t maxLevel = 0;
    int64_t combatPower = 0;
    int64_t combatPowerAddValue = 0;
    int64_t timing = 0;
    std::string invokeCondition;
    // Text here, whereas the field of the same name in AbilityEffectMasterValueObject is a number,
    // so the two cannot be compared directly.
    std::string invokeRate;
    int64_t maxInvokeCount = 0;
    int64_t coolDownTurnCount = 0;
    int64_t abilityType = 0;
    int64_t cutInType = 0;
    int64_t cutInImageId = 0;
    int64_t iconId = 0;
    int64_t soundType = 0;
    int64_t mainTargetRange = 0;
    std::string assortParamJson;
    std::string additionInvokeRate;
    int64_t abilityCategory = 0;
    int64_t motionMAbilityId = 0;
    int64_t useType = 0;
    std::string mAbilityCutInWeightMap;
    // JSON that holds either an array of conditions or one condition object; IsFor accepts both.
    // Text that yields no player type leaves the ability open to everyone.
    std::string acquireConditionJson;
    bool displayFlg = false;
    bool deleteFlg = false;

    // Whether the ability improves its owner's rank for certain positions.
    bool RaisesPositions() const { return abilityType == 100002; }
    // Whether a player of this type can learn the ability. Some are only for keepers, or only for field players.
    static constexpr int64_t FieldPlayer = 1, GoalKeeper = 2;
    // The argument is compared as a plain number with the values stored in acquireConditionJson,
    // so those values have to use the same numbering as the constants above.
    bool IsFor(int64_t playerType) const;
};
RECORD(AbilityMasterValueObject, id, name, description, useMessage, mainTargetType, mainEffectType, mainMElementId,
       costType, costValue, rarity, maxLevel, combatPower, combatPowerAddValue, timing, invokeCondition, invokeRate,
       maxInvokeCount, coolDownTurnCount, abilityType, cutInType, cutInImageId, iconId, soundType, mainTargetRange,
       assortParamJson, additionInvokeRate, abilityCategory, motionMAbilityId, useType, mAbilityCutInWeightMap,
       acquireConditionJson, displayFlg, deleteFlg)
MASTER_TABLE(Ability)

struct AbilityBattleTagMasterValueObject {
    int64_t id = 0;
    int64_t mAbilityId = 0;
    // Already a list of numbers, so one row can give an ability several tags without any parsing
    // by the reader.
    List<int64_t> mBattleTagIdList;
    bool deleteFlg = false;
};
RECORD(AbilityBattleTagMasterValueObject, id, mAbilityId, mBattleTagIdList, deleteFlg)
MASTER_TABLE(AbilityBattleTag)

struct AbilityCombinationMasterValueObject {
    int64_t id = 0;
    // The key FindByAbility searches by. An ability with three effects has three of these rows,
    // and an effect can be reused by several abilities through rows of its own.
    int64_t mAbilityId = 0;
    // Looked up by id in the effect table. When no effect is found under it, the link adds nothing
    // to the result.
    int64_t mAbilityEffectId = 0;
    int64_t sortNo = 0;
    bool deleteFlg = false;
};
RECORD(AbilityCombinationMasterValueObject, id, mAbilityId, mAbilityEffectId, sortNo, deleteFlg)
MASTER_TABLE(AbilityCombination)

struct AbilityCutInMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    // One row can hold several image ids for its character.
    List<int64_t> imageIdList;
    int64_t backgroundId = 0;
    bool deleteFlg = false;
};
RECORD(AbilityCutInMasterValueObject, id, mCharaId, imageIdList, backgroundId, deleteFlg)
MASTER_TABLE(AbilityCutIn)

struct AbilityEffectMasterValueObject {
    int64_t id = 0;
    int64_t mElementId = 0;
    int64_t targetType = 0;
    int64_t targetNumber = 0;
    int64_t effectType = 0;
    // JSON text with an array of numbers. Despite the name, PositionMIds reads these numbers as
    // position ids, so they carry that meaning for effects that raise positions.
    std::string subEffectTypeList;
    int64_t statusEffectType = 0;
    int64_t mStatusEffectGroupId = 0;
    int64_t invokeRateAll = 0;
    int64_t invokeRate = 0;
    int64_t criticalRate = 0;
    int64_t powerRate = 0;
    // One amount for the whole effect: the positions from PositionMIds share it, and there is no
    // separate value for each.
    int64_t powerValue = 0;
    int64_t turnCount = 0;
    int64_t additionPowerRate = 0;
    int64_t additionPowerValue = 0;
    int64_t additionTurnCount = 0;
    int64_t animationType = 0;
    // A number although it is named like a yes or no, and isWholeAnimation below is the same. The
    // bool fields in this struct and these two are therefore not interchangeable in type.
    int64_t isOmitSameAnimation = 0;
    int64_t selfAnimationType = 0;
    int64_t isWholeAnimation = 0;
    int64_t soundType = 0;
    std::string motionTypeList;
    std::string receiveMotionTypeList;
    std::string additionInvokeRate;
    int64_t turnDecrementTiming = 0;
    std::string invokeCondition;
    std::string applyingCondition;
    int64_t targetStatusType = 0;
    int64_t duplicateEffectsMax = 0;
    std::string rangeInfo;
    int64_t delayTime = 0;
    int64_t useType = 0;
    int64_t mAbilityCutInId = 0;
    // JSON text with an array of numbers, in any order, since RankCaps sorts them. Empty text
    // stands for no limit.
    std::string powerValueLimitList;
    bool deleteFlg = false;

    // Tests effectType against 110001, while the method of the same name on the ability tests
    // abilityType against 100002. The two numbers belong to different fields, and neither check
    // implies the other, so pick the one for the row at hand.
    bool RaisesPositions() const { return effectType == 110001; }
    // The positions whose rank it raises by `powerValue`, each listed once.
    List<int64_t> PositionMIds() const;
    // The highest ranks to which the ability can raise a position, the lowest first. If the list is empty, there is no
    // limit.
    List<int64_t> RankCaps() const;
};
RECORD(AbilityEffectMasterValueObject, id, mElementId, targetType, targetNumber, effectType, subEffectTypeList,
       statusEffectType, mStatusEffectGroupId, invokeRateAll, invokeRate, criticalRate, powerRate, powerValue,
       turnCount, additionPowerRate, additionPowerValue, additionTurnCount, animationType, isOmitSameAnimation,
       selfAnimationType, isWholeAnimation, soundType, motionTypeList, receiveMotionTypeList, additionInvokeRate,
       turnDecrementTiming, invokeCondition, applyingCondition, targetStatusType, duplicateEffectsMax, rangeInfo,
       delayTime, useType, mAbilityCutInId, powerValueLimitList, deleteFlg)
MASTER_TABLE_WITH(AbilityEffect) {
    // All effects of the ability, in the order of its combinations.
    List<Ref<const AbilityEffectMasterObject>> FindByAbility(
        int64_t abilityMId, const AbilityCombinationMasterContainer& combinations) const;
};

// Holds no ability id, so nothing in the row ties it to a row of the Ability table.
struct AbilityPassiveMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string adminName;
    std::string description;
    std::string useMessage;
    // RECORD below uses the same spelling, so a rename has to touch both places.
    int64_t timming = 0;
    bool deleteFlg = false;
};
RECORD(AbilityPassiveMasterValueObject, id, name, adminName, description, useMessage, timming, deleteFlg)
MASTER_TABLE(AbilityPassive)

struct AbilityTrainingPointStatusMasterValueObject {
    int64_t id = 0;
    // Several rows can name the same ability, each with a type of its own.
    int64_t mAbilityId = 0;
    int64_t type = 0;
    bool deleteFlg = false;
};
RECORD(AbilityTrainingPointStatusMasterValueObject, id, mAbilityId, type, deleteFlg)
MASTER_TABLE(AbilityTrainingPointStatus)

}  // namespace engine_core::master_data
