#pragma once

#include "engine_core/in_games/battle/battle_character_model.h"
#include "engine_core/in_games/battle/battle_match_up_result.h"

namespace engine_core::in_games {

// Decides at given moments of the battle whether abilities activate, which of their effects take hold, on whom and for
// how long. Every lottery is a draw of the battle's generator and happens exactly where it stands here.
class BattleAbilityLogic {
public:
    BattleAbilityLogic() = delete;

    using ActivatedAbilities = List<ActivatedAbility>;

    // Evaluates the abilities of one timing. Activated ones go to a list by whether the log tells them before or after
    // the match-up; either list may be missing. The answer is that of the last ability, false without any.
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

    // Whether it can activate again and its conditions hold. Draws nothing.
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
