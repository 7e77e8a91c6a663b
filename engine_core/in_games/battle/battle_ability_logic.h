#pragma once

#include "engine_core/in_games/battle/battle_character_model.h"
#include "engine_core/in_games/battle/battle_match_up_result.h"

namespace engine_core::in_games {

// Decides at certain moments of the battle which abilities activate, which of their effects take hold, on whom, and for
// how long. Every chance is a draw from the battle's random numbers. The order of these draws must not change.
class BattleAbilityLogic {
public:
    BattleAbilityLogic() = delete;

    using ActivatedAbilities = List<ActivatedAbility>;

    // Evaluates all abilities for one moment of the battle. Activated ones are added to one of the lists, depending on
    // whether the log reports them before or after the match-up. Either list may be missing. Returns the result of the
    // last ability; false if there is none.
    static void EvaluateCharactersAbility(AbilityEvaluateTimingType timing, const BattleCharacters& characters,
                                          ActivatedAbilities& activated);
    static bool EvaluateCharacterAbility(AbilityEvaluateTimingType timing, const BattleCharacterRef& character,
                                         BattleMatchUpResult& result);
    static bool EvaluateCharacterAbility(AbilityEvaluateTimingType timing, const BattleCharacterRef& character,
                                         ActivatedAbilities* before, ActivatedAbilities* after,
                                         bool extendAbilityEffectLevel = false);
    static bool EvaluateAbility(const BattleCharacterRef& character, const Ref<BattleAbilityModel>& ability,
                                ActivatedAbilities* before, ActivatedAbilities* after, bool forceInvoke,
                                bool extendAbilityEffectLevel);

    // Whether the ability can activate again, and its conditions are met. This draws no random number.
    static bool EvaluateAbilityCondition(const BattleCharacterRef& character, const BattleAbilityModel& ability);
    static bool EvaluateAbilityTiming(const BattleAbilityModel& ability, MatchUpActionType actionType,
                                      bool isTargetCharacter);
    static int64_t PickCutInIdByWeights(const List<BattleAbilityCutInWeightEntry>& entries);
    static BattleCharacters GetAbilityEffectTarget(const BattleAbilityEffectModel& effect,
                                                   const BattleCharacterRef& character);
    static void DecrementAbilityRemainTurn(AbilityTurnDecrementTiming timing,
                                           const std::array<BattleCharacters, 2>& decks);

    static bool IsActiveAbility(AbilityEvaluateTimingType timing);
    static bool IsStatusEffect(AbilityEffectType type);
    static bool IsAddLogBeforeMatchUp(AbilityEvaluateTimingType timing);
    static bool IsReplaceDigestByAbilityTiming(AbilityEvaluateTimingType timing) { return IsActiveAbility(timing); }
    static DigestTiming ReplaceDigestTimingByAbilityTiming(AbilityEvaluateTimingType timing);
};

}  // namespace engine_core::in_games
