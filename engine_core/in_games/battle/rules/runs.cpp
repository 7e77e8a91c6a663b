/*
 * Works out a dribble and holds the helpers for stamina, game time and ball movement that shots
 * use too. JudgeDribbleResult gathers every effect in a BattleMatchUpResult and changes no
 * character itself. It derives the distance from speed and abilities, turns it into a new ball
 * position and then checks the shooting range from there. The right side moves toward lower
 * positions and the left side toward higher ones.
 */
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"
#include "platform/data/number.h"

namespace engine_core::in_games {

namespace {

int32_t GetDribbleMoveDistance(const BattleCharacterModel& offence, int32_t min, int32_t max,
                               const BattleCharacters& offenceRound, const BattleCharacters& defenceRound) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    // Without defenders the run has a fixed length. Speed, the limits and the rank bonus play no
    // part.
    if (defenceRound.IsEmpty()) return config.adjustableValueMoveValueForDribbleWithoutMatchUp;

    BigValue highestSpeed;
    for (const BattleCharacters* round : {&offenceRound, &defenceRound}) {
        for (const auto& character : *round) {
            highestSpeed = BigValue::Max(highestSpeed, character->GetCurrentSpeed());
        }
    }
    double distance = BigValue::RatioCalculation(offence.GetCurrentSpeed(), highestSpeed) * max;
    // Speed 60 against a highest of 80 with max 20 gives 15. Halves go to the even number, so 12.5
    // becomes 12. The clamp requires min not to exceed max.
    int32_t limited = std::clamp(ToInt32(RoundHalfToEven(distance)), min, max);
    if (!data.UsesGridRules()) return limited;
    // The bonus comes after the clamp, so the distance can go beyond max under the grid rules. The
    // rank is taken among both whole decks and not just the round.
    return limited + BattleGameLogic::GetBonusByStatusRank(offence, StatusParamType::Speed, config.speedRankBonusValues,
                                                           data.decks[0], data.decks[1]);
}

}  // namespace

void BattleGameLogic::AddChangedStaminaValue(const BattleCharacterRef& character, float coefficient,
                                             BattleMatchUpResult& result) {
    if (!character) return;
    // The amount is a share of the average maximum and not of the character's own, so one
    // coefficient means the same change for everybody.
    const BigValue& unit = BattleDataMediator::Instance().averageMaxStamina;
    result.AddChangedStaminaValue(character->id, BigValue::CalculationCeiling(unit, coefficient));
}

void BattleGameLogic::AddChangedStaminaValues(const BattleCharacters& characters, float coefficient,
                                              BattleMatchUpResult& result) {
    for (const auto& character : characters) AddChangedStaminaValue(character, coefficient, result);
}

float BattleGameLogic::GetAddGameTimeValue(int32_t defaultValue) {
    return BattleDataMediator::Instance().random.GetRandomValue(0.9f, 1.1f) * static_cast<float>(defaultValue);
}

// A positive distance leads toward the opponent's goal. A move of 40 from position 30 gives 70 for
// the left side, while for the right side it gives -10, which the clamp raises to 1.
int32_t BattleGameLogic::GetNextBallPosition(int32_t moveDistance, int32_t currentBallPosition,
                                             const BattleCharacterModel& offence, bool isRandomize) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    if (isRandomize) {
        int32_t range = data.Config().adjustableValueMoveBallRange;
        // The variation is added before the direction is applied. If it is larger than a short
        // move, the ball goes backward: 2 with a draw of -5 becomes -3.
        moveDistance += data.random.GetRandomValue(-range, range);
    }
    int32_t position = currentBallPosition + (offence.side == TeamSide::Right ? -moveDistance : moveDistance);
    return std::clamp(position, 1, data.Config().fieldSize);
}

BattleMatchUpResult BattleGameLogic::JudgeDribbleResult(
    const BattleCharacterRef& offence, const BattleCharacters& offenceRound, const BattleCharacters& defenceRound,
    const BattleCharacters& offenceDeck, const BattleCharacters& defenceDeck, int32_t currentBallPosition) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    BattleMatchUpResult result;
    result.SetRoundMembers(offenceRound, defenceRound);

    // The owner's recovery is taken back afterward. Each amount is rounded on its own, so it doesn't quite cancel.
    float recovery = config.adjustableValueRecoveryStaminaValueOnAttack;
    AddChangedStaminaValue(offence, config.adjustableValueConsumeStaminaValueOnAttack, result);
    AddChangedStaminaValues(offenceDeck, recovery, result);
    AddChangedStaminaValues(defenceDeck, recovery, result);
    AddChangedStaminaValue(offence, -recovery, result);

    result.changedGameTimeValue += GetAddGameTimeValue(config.adjustableValueAddGameTimeDribble);

    // Rounding down applies to negative effects as well: 2.7 becomes 2, but -0.5 becomes -1.
    auto effect = static_cast<int32_t>(
        std::floor(offence->GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffDribbleDistanceUp)));
    // The effect shifts both limits, and neither falls below minDribbleMoveValue. With a range of
    // 5 to 15, an effect of -20 and a minDribbleMoveValue of 1, both limits become 1.
    int32_t min = std::max(effect + config.adjustableValueMinMoveValueForDribble, config.minDribbleMoveValue);
    int32_t max = std::max(effect + config.adjustableValueMaxMoveValueForDribble, config.minDribbleMoveValue);
    int32_t distance = GetDribbleMoveDistance(*offence, min, max, offenceRound, defenceRound);
    // The random variation applies only if there are defenders, so a free run covers exactly its
    // fixed distance unless the field ends.
    result.nextBallPosition = GetNextBallPosition(distance, currentBallPosition, *offence, !defenceRound.IsEmpty());
    result.nextBallOwnerId = offence->id;
    // The range is measured from the new position, so this tells whether the owner can shoot after
    // the run. A distance equal to the range counts as inside.
    result.isInShootRange = offence->ShootRange() >= GetRemainDistanceToGoal(offence->side, result.nextBallPosition);
    return result;
}

}  // namespace engine_core::in_games
