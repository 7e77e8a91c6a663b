#include "engine_core/in_games/battle/battle_character_model.h"

#include "engine_core/in_games/battle/battle_ability_logic.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/battle_texts.h"

namespace engine_core::in_games {

namespace {

BigValue CalculateParamWithAbilityEffect(const BigValue& baseValue, const ActiveAbilityValueData& data) {
    double multiplier = data.GetMultiplyValue();
    BigValue value = BigValue::CalculationCeiling(baseValue, multiplier) + static_cast<double>(data.addition);
    return value <= 0 ? BigValue(1) : value;
}

// Whether the type is a parameter. Abilities can contain any number.
bool IsParameter(StatusParamType type) {
    return type > StatusParamType::None && type <= StatusParamType::Stamina;
}

}  // namespace

BattleCharacterModel::BattleCharacterModel(const networking::BattleV2Chara& charaData, bool isAceCharacter)
    : id(charaData.charaIndex),
      uCharaId(charaData.id),
      mCharaId(charaData.mCharaId),
      parentMCharaId(charaData.parentMCharaId),
      imageId(CardImageId(charaData)),
      name(charaData.name),
      nickname(charaData.nickname),
      rank(charaData.rank),
      isAceCharacter(isAceCharacter),
      permanentDamageBefore(charaData.permanentDamageBefore),
      permanentDamageAfter(charaData.permanentDamageAfter),
      combatPower(charaData.combatPower),
      stats(id, mCharaId, name) {
    const networking::BattleV2FbPosition& slot = charaData.fbPosition;
    position = static_cast<PlayerPosition>(slot.categoryType);
    detailPosition = static_cast<PlayerDetailPosition>(slot.mBattleFbPositionType);
    positionRank = static_cast<PositionRank>(slot.positionRank);
    gridPositionX = slot.slotPosX;
    gridPositionY = slot.slotPosY;
    offsetX = slot.offsetX;
    offsetY = slot.offsetY;
    isKickOffPlayer = slot.isBattleStartPosition;
    isParticipateKickoff = slot.isParticipateKickoff;
    abilityInvokeRateByPosition = static_cast<float>(slot.positionAbilityInvokeRate) / 10000.0f;
    baseDefenceArea = {slot.defPosX1, slot.defPosX2, slot.defPosY1, slot.defPosY2};
    ResetDefenceArea();

    parameters[Index(StatusParamType::Speed)].base = charaData.param4;
    parameters[Index(StatusParamType::Technique)].base = charaData.param2;
    parameters[Index(StatusParamType::Physical)].base = charaData.atk;
    parameters[Index(StatusParamType::Kick)].base = charaData.param5;
    parameters[Index(StatusParamType::Wise)].base = charaData.param3;
    parameters[Index(StatusParamType::Stamina)].base = charaData.param1;
    parameters[ShootRangeIndex].base = charaData.exParam1;
    for (size_t i = 1; i < parameters.size(); ++i) {
        parameters[i].value = CalculateParamWithAbilityEffect(parameters[i].base, parameters[i].effects);
    }
    maxStamina = currentStamina = parameters[Index(StatusParamType::Stamina)].base;
}

void BattleCharacterModel::ConfigureByPlayerData(int64_t userId, int32_t playerIndex, TeamSide side) {
    this->userId = userId;
    this->playerIndex = playerIndex;
    this->side = side;
    isPlayerAceCharacter = isAceCharacter && side == BattleDataMediator::Instance().playerSide;
}

void BattleCharacterModel::SetAbilityData(const std::shared_ptr<const List<networking::BattleV2Ability>>& allAbilities,
                                          const List<networking::WrapperIntList>& abilityIdAndLevelData) {
    for (const networking::WrapperIntList& entry : abilityIdAndLevelData) {
        auto* master = allAbilities->Find(&networking::BattleV2Ability::id, entry.l[0]);
        if (!master) continue;
        // Each ability's record keeps the whole list alive.
        abilities.Add(New<BattleAbilityModel>(std::shared_ptr<const networking::BattleV2Ability>(allAbilities, master),
                                              entry.l[1]));
    }
}

BigValue BattleCharacterModel::GetBaseParameter(StatusParamType type) const {
    return IsParameter(type) ? parameters[Index(type)].base : BigValue(0);
}

BigValue BattleCharacterModel::GetCurrentParameter(StatusParamType type) const {
    if (!IsParameter(type)) return 0;
    if (type == StatusParamType::Stamina) return currentStamina;
    return BigValue::CalculationCeiling(parameters[Index(type)].value, GetCurrentStaminaCoefficientForParameter());
}

StatusParamType BattleCharacterModel::GetConsParam() const {
    BigValue speed = GetCurrentSpeed();
    BigValue technique = GetCurrentTechnique();
    BigValue physical = GetCurrentPhysical();
    if (speed >= technique && speed >= physical) return StatusParamType::Speed;
    return technique >= physical ? StatusParamType::Technique : StatusParamType::Physical;
}

void BattleCharacterModel::ConsumeStamina(const BigValue& value) {
    currentStamina = BigValue::Clamp(currentStamina - value, 0, maxStamina);
}

float BattleCharacterModel::GetStaminaRate() const {
    if (maxStamina == 0) return 0;
    return static_cast<float>(BigValue::RatioCalculation(currentStamina, maxStamina));
}

float BattleCharacterModel::GetCurrentStaminaCoefficientForParameter() const {
    float rate = GetStaminaRate();
    // All but 0.5 compare in double precision, where a rate of exactly 0.7f is still below 0.7.
    double wideRate = rate;
    if (wideRate >= 0.7) return 1.0f;
    if (rate >= 0.5f) return 0.8f;
    if (wideRate >= 0.3) return 0.6f;
    if (wideRate >= 0.1) return 0.5f;
    return 0.4f;
}

List<Ref<BattleAbilityModel>> BattleCharacterModel::GetAvailableAbilities(AbilityEvaluateTimingType timing) const {
    auto available = List<Ref<BattleAbilityModel>>::Empty();
    for (const auto& ability : abilities) {
        if (ability->Timing() == timing && ability->IsRemainActivateCount()) available.Add(ability);
    }
    return available;
}

Ref<BattleAbilityModel> BattleCharacterModel::GetAvailableActiveOFAbility() const {
    for (const auto& ability : abilities) {
        switch (ability->Timing()) {
            case AbilityEvaluateTimingType::ActiveSelectThroughOF:
            case AbilityEvaluateTimingType::ActiveSelectPassOF:
            case AbilityEvaluateTimingType::ActiveReceivePass:
            case AbilityEvaluateTimingType::ActiveSelectShootOF:
            case AbilityEvaluateTimingType::ActiveSelectCrossOF:
            case AbilityEvaluateTimingType::ActiveReceiveCross:
                if (ability->IsRemainActivateCount()) return ability;
                break;
            default: break;
        }
    }
    return {};
}

Ref<BattleAbilityModel> BattleCharacterModel::GetAvailableActiveDFAbility() const {
    for (const auto& ability : abilities) {
        switch (ability->Timing()) {
            case AbilityEvaluateTimingType::ActiveSelectThroughDF:
            case AbilityEvaluateTimingType::ActiveSelectPassDF:
            case AbilityEvaluateTimingType::ActiveSelectShootDF:
                if (ability->IsRemainActivateCount()) return ability;
                break;
            default: break;
        }
    }
    return {};
}

Ref<BattleAbilityModel> BattleCharacterModel::GetAvailableGoalKeeperActiveAbility(
    AbilityEvaluateTimingType timing) const {
    if (position != PlayerPosition::GK) return {};
    auto* found = abilities.Find(
        [&](const auto& ability) { return ability->Timing() == timing && ability->IsRemainActivateCount(); });
    return found ? *found : Ref<BattleAbilityModel>();
}

Ref<BattleAbilityModel> BattleCharacterModel::GetAbilityModelByAbilityId(int64_t abilityId) const {
    auto* found = abilities.Find(&BattleAbilityModel::Id, abilityId);
    return found ? *found : Ref<BattleAbilityModel>();
}

void BattleCharacterModel::AddActiveAbilityData(const Ref<BattleAbilityEffectModel>& effect, int64_t level,
                                                int64_t activatedCharaId) {
    auto group = std::find_if(activeAbilityEffects.begin(), activeAbilityEffects.end(),
                              [&](const EffectGroup& each) { return each.activatedCharaId == activatedCharaId; });
    if (group == activeAbilityEffects.end()) {
        activeAbilityEffects.push_back({activatedCharaId, {}});
        group = std::prev(activeAbilityEffects.end());
    }
    int64_t turns = effect->GetTurnCount(level);
    if (auto* same = group->effects.Find(&ActiveAbilityEffectData::abilityEffectModel, effect)) {
        same->remainTurn = turns;
        return;
    }
    const auto& added = group->effects.Add({effect, level, turns, activatedCharaId});
    if (BattleAbilityLogic::IsStatusEffect(effect->EffectType())) OnStatusEffectChanged(added, false);
}

void BattleCharacterModel::DecrementAbilityEffectTurn(AbilityTurnDecrementTiming timing) {
    for (EffectGroup& group : activeAbilityEffects) {
        for (size_t i = group.effects.size(); i-- > 0;) {
            ActiveAbilityEffectData& data = group.effects[i];
            if (data.abilityEffectModel->AbilityEffectMaster().turnDecrementTiming != static_cast<int64_t>(timing) ||
                data.remainTurn < 0 || data.remainTurn-- > 1) {
                continue;
            }
            ActiveAbilityEffectData ended = std::move(data);
            group.effects.RemoveAt(i);
            if (BattleAbilityLogic::IsStatusEffect(ended.abilityEffectModel->EffectType())) {
                OnStatusEffectChanged(ended, true);
            }
        }
    }
}

void BattleCharacterModel::OnStatusEffectChanged(const ActiveAbilityEffectData& data, bool isRemoved) {
    // The changed parameters are in the order of the effect types, which is the same for additions (from 1) and
    // multiplications (from 21).
    static constexpr size_t changedParameters[] = {
        Index(StatusParamType::Speed),   Index(StatusParamType::Technique), Index(StatusParamType::Physical),
        Index(StatusParamType::Wise),    Index(StatusParamType::Kick),      ShootRangeIndex,
        Index(StatusParamType::Stamina),
    };
    int32_t type = static_cast<int32_t>(data.abilityEffectModel->EffectType());
    bool isAddition = type < static_cast<int32_t>(AbilityEffectType::BuffSpeedUpMultiply);
    size_t index = changedParameters[type % 20 - 1];
    Parameter& parameter = parameters[index];

    float value = data.abilityEffectModel->GetEffectValue(data.level);
    if (isRemoved) value = -value;
    (isAddition ? parameter.effects.addition : parameter.effects.multiply) += value;
    parameter.value = CalculateParamWithAbilityEffect(parameter.base, parameter.effects);
    if (index == Index(StatusParamType::Stamina)) OnStaminaEffectChanged(value, isAddition, isRemoved);
}

void BattleCharacterModel::OnStaminaEffectChanged(float value, bool isAddition, bool isRemoved) {
    const Parameter& stamina = parameters[Index(StatusParamType::Stamina)];
    // When an effect begins, the stamina rises together with its maximum. When it ends, only the maximum falls.
    if (!isRemoved) {
        BigValue gain = isAddition ? BigValue(1) * value : stamina.base * value;
        if (gain > 0) currentStamina += gain;
    }
    maxStamina = stamina.base * stamina.effects.GetMultiplyValue() + static_cast<double>(stamina.effects.addition);
    currentStamina = BigValue::Clamp(currentStamina, 0, maxStamina);
}

template <class Action>
void BattleCharacterModel::ForEachEffect(AbilityEffectType type, Action action) const {
    for (const EffectGroup& group : activeAbilityEffects) {
        for (const ActiveAbilityEffectData& data : group.effects) {
            if (data.abilityEffectModel->EffectType() == type) action(data);
        }
    }
}

int32_t BattleCharacterModel::GetSpecificActiveAbilityEffectTypeActiveCount(AbilityEffectType type) const {
    int32_t count = 0;
    ForEachEffect(type, [&](const auto&) { ++count; });
    return count;
}

float BattleCharacterModel::GetTotalActiveAbilityEffectValue(AbilityEffectType type) const {
    float total = 0;
    ForEachEffect(type, [&](const auto& data) { total += data.abilityEffectModel->GetEffectValue(data.level); });
    return total;
}

float BattleCharacterModel::GetActiveAbilityEffectPowerValue(AbilityEffectType type) const {
    float total = 0;
    ForEachEffect(type, [&](const auto& data) { total += data.abilityEffectModel->GetEffectPowerValue(data.level); });
    return total;
}

int64_t BattleCharacterModel::GetFieldGridPositionX() const {
    return side == TeamSide::Right ? BattleDataMediator::Instance().Config().gridFieldX + 1 - gridPositionX
                                   : gridPositionX;
}

int64_t BattleCharacterModel::GetFieldGridPositionY() const {
    int64_t rows = BattleDataMediator::Instance().Config().gridFieldY;
    return side == TeamSide::Right ? rows + gridPositionY : rows + 1 - gridPositionY;
}

BattleCharacterModel::DefenceArea BattleCharacterModel::GetEffectiveDefenceArea() const {
    auto addition = static_cast<int64_t>(GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffDefenceAreaAddition));
    auto widen = [&](int64_t extent) { return std::max<int64_t>(0, extent + addition); };
    return {widen(defenceArea.left), widen(defenceArea.right), widen(defenceArea.front), widen(defenceArea.back)};
}

std::string BattleCharacterModel::GetDisplayName() const {
    return BattleTexts::Localize(name);
}

std::string BattleCharacterModel::GetShortName() const {
    Optional<std::string> key = BattleTexts::shortNameKey ? BattleTexts::shortNameKey(mCharaId) : std::nullopt;
    return BattleTexts::Localize(key.ValueOr(name));
}

std::string BattleCharacterModel::GetNameWithTeamSideColorCode() const {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    std::string_view color =
        side == data.playerSide ? data.Config().allyTeamStringColorCode : data.Config().enemyTeamStringColorCode;
    return "<color=#" + std::string(color) + ">" + GetShortName() + "</color>";
}

}  // namespace engine_core::in_games
