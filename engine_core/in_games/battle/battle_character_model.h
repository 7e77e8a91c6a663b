#pragma once

#include "engine_core/addressables/image_id.h"
#include "engine_core/in_games/battle/battle_ability_model.h"
#include "engine_core/in_games/battle/battle_character_stat_model.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/networking/records/battle/characters.h"

namespace engine_core::in_games {

// The running sum of all effects on one parameter.
struct ActiveAbilityValueData {
    float addition = 0;
    float multiply = 0;  // 0.1 is +10 %

    float GetMultiplyValue() const { return std::max(multiply + 1.0f, 0.0f); }
};

// One effect that is active on a character.
struct ActiveAbilityEffectData {
    Ref<BattleAbilityEffectModel> abilityEffectModel;
    int64_t level = 0;
    int64_t remainTurn = 0;  // a value below 0 never counts down
    int64_t activatedCharaId = 0;
};

// A character on the pitch during one battle. His parameters depend on his stamina and on the active effects.
class BattleCharacterModel : public Object {
public:
    BattleCharacterModel(const networking::BattleV2Chara& charaData, bool isAceCharacter);
    void ConfigureByPlayerData(int64_t userId, int32_t playerIndex, TeamSide side);
    // Each entry has an ability's id and its level. Unknown ids are skipped.
    void SetAbilityData(const std::shared_ptr<const List<networking::BattleV2Ability>>& allAbilities,
                        const List<networking::WrapperIntList>& abilityIdAndLevelData);

    std::shared_ptr<const networking::BattleV2Chara> record;  // the character at the beginning of the battle
    int64_t id = 0;  // his id within the battle
    int64_t uCharaId = 0;
    int64_t mCharaId = 0;
    int64_t parentMCharaId = 0;
    ImageId imageId{};
    int64_t userId = 0;
    int32_t playerIndex = 0;
    TeamSide side = TeamSide::Left;
    std::string name;  // a key of the language dictionary
    std::string nickname;
    int64_t rank = 0;
    bool isAceCharacter = false;
    bool isPlayerAceCharacter = false;
    int64_t permanentDamageBefore = 0;
    int64_t permanentDamageAfter = 0;
    BigValue combatPower;

    PlayerPosition position = PlayerPosition::None;
    PlayerDetailPosition detailPosition = PlayerDetailPosition::None;
    PositionRank positionRank = PositionRank::None;
    int64_t gridPositionX = 0;  // his cell in the own half; row 1 lies at the center line
    int64_t gridPositionY = 0;
    float offsetX = 0;
    float offsetY = 0;
    bool isKickOffPlayer = false;
    bool isParticipateKickoff = false;

    // Changed by the rules during a round.
    StatusParamType primaryParam = StatusParamType::None;
    Link<BattleCharacterModel> markCharacter;
    Link<BattleCharacterModel> actionTargetCharacter;
    int32_t markedCount = 0;
    // -1 while he is in play; otherwise the order in which he was beaten or passed the ball
    int32_t clearedNumOnRound = 0;
    int32_t scoredCount = 0;
    BattleCharacterStatModel stats;

    // Parameters.
    BigValue GetBaseParameter(StatusParamType type) const;
    BigValue GetCurrentParameter(StatusParamType type) const;
    BigValue GetCurrentSpeed() const { return GetCurrentParameter(StatusParamType::Speed); }
    BigValue GetCurrentTechnique() const { return GetCurrentParameter(StatusParamType::Technique); }
    BigValue GetCurrentPhysical() const { return GetCurrentParameter(StatusParamType::Physical); }
    BigValue GetCurrentKick() const { return GetCurrentParameter(StatusParamType::Kick); }
    BigValue GetCurrentWise() const { return GetCurrentParameter(StatusParamType::Wise); }
    // The value with all effects, but without that of the stamina.
    const BigValue& GetEffectiveParameter(StatusParamType type) const { return parameters[Index(type)].value; }
    const BigValue& ShootRange() const { return parameters[ShootRangeIndex].value; }
    // The highest of speed, technique and physical. If some are equal, the first one in this order.
    StatusParamType GetConsParam() const;

    const BigValue& MaxStamina() const { return maxStamina; }
    const BigValue& CurrentStamina() const { return currentStamina; }
    void ConsumeStamina(const BigValue& value);
    float GetStaminaRate() const;
    float GetCurrentStaminaCoefficientForParameter() const;

    // Abilities.
    float abilityInvokeRateCoefficient = 1;  // depends on his base wisdom
    float abilityInvokeRateByPosition = 1;
    float CalcAbilityInvokeRateCoefficient() const {
        return abilityInvokeRateCoefficient * abilityInvokeRateByPosition;
    }
    const List<Ref<BattleAbilityModel>>& AbilityList() const { return abilities; }
    List<Ref<BattleAbilityModel>> GetAvailableAbilities(AbilityEvaluateTimingType timing) const;
    Ref<BattleAbilityModel> GetAvailableActiveOFAbility() const;
    Ref<BattleAbilityModel> GetAvailableActiveDFAbility() const;
    Ref<BattleAbilityModel> GetAvailableGoalKeeperActiveAbility(AbilityEvaluateTimingType timing) const;
    Ref<BattleAbilityModel> GetAbilityModelByAbilityId(int64_t abilityId) const;

    // Effects. An effect that comes again from the same character is only renewed. From several characters it adds up.
    void AddActiveAbilityData(const Ref<BattleAbilityEffectModel>& effect, int64_t level, int64_t activatedCharaId);
    void DecrementAbilityEffectTurn(AbilityTurnDecrementTiming timing);
    int32_t GetSpecificActiveAbilityEffectTypeActiveCount(AbilityEffectType type) const;
    bool IsSpecificActiveAbilityEffectTypeActive(AbilityEffectType type) const {
        return GetSpecificActiveAbilityEffectTypeActiveCount(type) > 0;
    }
    float GetTotalActiveAbilityEffectValue(AbilityEffectType type) const;
    float GetActiveAbilityEffectPowerValue(AbilityEffectType type) const;

    // The cell on the whole field, whose rows grow toward the right team's goal.
    int64_t GetFieldGridPositionX() const;
    int64_t GetFieldGridPositionY() const;

    // The cells around a defender that he guards. Left and right are those of his own side.
    struct DefenceArea {
        int64_t left = 0;
        int64_t right = 0;
        int64_t front = 0;
        int64_t back = 0;
    };
    DefenceArea defenceArea;
    void ResetDefenceArea() { defenceArea = baseDefenceArea; }
    DefenceArea GetEffectiveDefenceArea() const;

    std::string GetDisplayName() const;
    std::string GetShortName() const;
    std::string GetNameWithTeamSideColorCode() const;

private:
    struct Parameter {
        BigValue base;
        BigValue value;  // the value with all effects
        ActiveAbilityValueData effects;
    };
    // All active effects that come from the same character, in their order.
    struct EffectGroup {
        int64_t activatedCharaId;
        List<ActiveAbilityEffectData> effects;
    };
    static constexpr size_t ShootRangeIndex = 7;

    static constexpr size_t Index(StatusParamType type) { return static_cast<size_t>(type); }
    template <class Action>
    void ForEachEffect(AbilityEffectType type, Action action) const;
    void OnStatusEffectChanged(const ActiveAbilityEffectData& data, bool isRemoved);
    void OnStaminaEffectChanged(float value, bool isAddition, bool isRemoved);

    std::array<Parameter, 8> parameters;  // in the order of StatusParamType, followed by the shoot range
    BigValue maxStamina;
    BigValue currentStamina;
    List<Ref<BattleAbilityModel>> abilities;
    // An empty group keeps its place, because the order of additions affects the rounding.
    std::vector<EffectGroup> activeAbilityEffects;
    DefenceArea baseDefenceArea;
};

using BattleCharacterRef = Ref<BattleCharacterModel>;
using BattleCharacters = List<BattleCharacterRef>;

}  // namespace engine_core::in_games
