/*
 * Converts positions on the field into grid columns and rows, and answers questions about distance
 * and reach with them. Ball positions run from 0 to `fieldSize`; Left attacks upwards and Right
 * downwards. Sizes come from the mediator's configuration, and nothing is modified here.
 */
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"

namespace engine_core::in_games {

int32_t BattleGameLogic::GetRemainDistanceToGoal(TeamSide side, int32_t currentBallPosition) {
    switch (side) {
        case TeamSide::Left: return BattleDataMediator::Instance().Config().fieldSize - currentBallPosition;
        case TeamSide::Right: return currentBallPosition;
        default: return -1;
    }
}

int64_t BattleGameLogic::GetRoleGridPosX(const BattleCharacterModel& character) {
    // Grid positions count from 1, so one is taken off before the division and added back after
    // it. With a sub size of 5, position 5 gives column 1 and position 6 gives column 2.
    return (character.gridPositionX - 1) / BattleDataMediator::Instance().Config().fieldXGridSubSize + 1;
}

int64_t BattleGameLogic::GetRoleGridPosY(const BattleCharacterModel& character) {
    return (character.gridPositionY - 1) / BattleDataMediator::Instance().Config().fieldYGridSubSize + 1;
}

int32_t BattleGameLogic::GetCurrentBallGridPosY(int32_t ballPosition) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    // With a `fieldSize` of 1000 and a `gridFieldY` of 10, a row is 50 long, so position 1000
    // gives row 20.
    return std::clamp(ballPosition, 0, config.fieldSize) / (config.fieldSize / (2 * config.gridFieldY));
}

int64_t BattleGameLogic::GetOffenceCharacterCurrentGridPosY(const BattleCharacterModel& character,
                                                            int32_t currentBallPosition) {
    int64_t ballRow = GetCurrentBallGridPosY(currentBallPosition);
    const BattleCharacterRef& owner = BattleDataMediator::Instance().GetBallOwner();
    if (!owner || owner == &character) return ballRow;
    // Shifts the formation so that the ball owner stands on the ball row. With ball row 12, owner
    // row 8 and character row 10, the result is 14.
    return character.GetFieldGridPositionY() + ballRow - owner->GetFieldGridPositionY();
}

bool BattleGameLogic::IsInGridDefenceArea(const BattleCharacterModel& defender, int64_t fieldGridPosX,
                                          int64_t fieldGridPosY) {
    if (defender.position == PlayerPosition::GK) return false;
    auto area = defender.GetEffectiveDefenceArea();
    // How far the target is to the right and in front of the defender, from the defender's point of view.
    int64_t toRight = fieldGridPosX - defender.GetFieldGridPositionX();
    int64_t toFront = fieldGridPosY - defender.GetFieldGridPositionY();
    // Right plays towards lower rows, so both axes are mirrored for it.
    if (defender.side == TeamSide::Right) {
        toRight = -toRight;
        toFront = -toFront;
    }
    return -area.left <= toRight && toRight <= area.right && -area.back <= toFront && toFront <= area.front;
}

}  // namespace engine_core::in_games
