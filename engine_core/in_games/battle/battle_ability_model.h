#pragma once

#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/networking/records/battle/abilities.h"
#include "engine_core/utilities/big_value.h"

namespace engine_core::in_games {

using utilities::BigValue;

// A condition on the battle's state. `BattleAbilityLogic` tells what each type compares.
struct BattleAbilityActivationCondition {
    AbilityActivationConditionType conditionType = AbilityActivationConditionType::None;
    BigValue minValue;
    BigValue maxValue;
    StatusParamType statusType = StatusParamType::None;
    List<int64_t> sameCharaIds;
    List<PlayerPosition> playerPositions;
    List<PlayerDetailPosition> detailPositions;
    int32_t positionRank = 0;
    List<PassDetailType> passDetailTypes;

    bool IsMeetMinMaxValue(const BigValue& value) const { return minValue <= value && value <= maxValue; }
};

// Groups of conditions. They are met if all conditions in at least one group are met, or if there is no group.
using BattleAbilityConditions = List<List<BattleAbilityActivationCondition>>;

// Reads a text such as [{condition}, [{condition}, {condition}], ...]. Any other text gives no group.
BattleAbilityConditions ParseAbilityConditions(const std::string& text);

struct BattleAbilityCutInWeightEntry {
    int64_t abilityCutInId = 0;
    double weight = 0;
};

// One effect of an ability.
class BattleAbilityEffectModel : public Object {
public:
    using Master = networking::BattleV2AbilityEffect;

    explicit BattleAbilityEffectModel(std::shared_ptr<const Master> master);

    const Master& AbilityEffectMaster() const { return *master; }
    const BattleAbilityConditions& ActivationConditions() const { return conditions; }
    AbilityEffectType EffectType() const { return effectType; }

    // For each level above 1 the value grows by its addition.
    int64_t GetTurnCount(int64_t level) const { return master->turnCount + master->additionTurnCount * (level - 1); }
    float GetEffectValue(int64_t level) const {
        return static_cast<float>(master->powerRate + master->additionPowerRate * (level - 1)) / 10000.0f;
    }
    float GetEffectPowerValue(int64_t level) const {
        return static_cast<float>(master->powerValue + master->additionPowerValue * (level - 1));
    }
    float GetInvokeRate(int64_t level) const {
        return static_cast<float>(master->invokeRate + master->additionInvokeRate * (level - 1)) / 10000.0f;
    }

private:
    std::shared_ptr<const Master> master;
    AbilityEffectType effectType;
    BattleAbilityConditions conditions;
};

// An ability of one character during one battle.
class BattleAbilityModel : public Object {
public:
    using Master = networking::BattleV2Ability;

    // The record is shared with the battle's input.
    BattleAbilityModel(std::shared_ptr<const Master> master, int64_t level);

    const Master& BattleAbilityMaster() const { return *master; }
    int64_t Id() const { return master->id; }
    AbilityEvaluateTimingType Timing() const { return timing; }
    int64_t AbilityLevel() const { return level; }
    const List<Ref<BattleAbilityEffectModel>>& BattleAbilityEffectModels() const { return effects; }
    const BattleAbilityConditions& ActivationConditions() const { return conditions; }
    const List<BattleAbilityCutInWeightEntry>& CutInWeightEntries() const { return cutInWeights; }

    int32_t ActivateCount() const { return activateCount; }
    void AddActivateCount() { ++activateCount; }
    bool IsRemainActivateCount() const { return activateCount < master->maxInvokeCount; }

    // The id of the cut-in that the last evaluation has chosen; -1 if it has chosen none.
    int64_t LastResolvedCutInId() const { return lastResolvedCutInId; }
    void SetLastResolvedCutInId(int64_t cutInId) { lastResolvedCutInId = cutInId; }

    float GetInvokeRate(int64_t level) const {
        return static_cast<float>(master->invokeRate + master->additionInvokeRate * (level - 1)) / 10000.0f;
    }
    // The remaining turns of the effect that lasts longest.
    int32_t GetRemainTurn() const;
    // A general ability is followed by the normal scene and counts as a low-rarity skill.
    bool IsGeneralAbility() const { return master->cutInType == 1; }

    std::string GetDisplayAbilityName() const;
    std::string GetColoredAbilityName() const;

private:
    std::shared_ptr<const Master> master;
    AbilityEvaluateTimingType timing;
    int64_t level;
    List<Ref<BattleAbilityEffectModel>> effects;
    BattleAbilityConditions conditions;
    List<BattleAbilityCutInWeightEntry> cutInWeights;
    int32_t activateCount = 0;
    int64_t lastResolvedCutInId = -1;
};

}  // namespace engine_core::in_games
