/*
 * Holds the weight tables for choosing a command and the numbers that differ between team sizes.
 * The base class looks weights up by strategy alone, while BattleConfigVS10 overrides this with a
 * table by strategy and position. The position index for that table comes from
 * GetPositionIndexCommandWeight. The constructors overwrite defaults of the base class, and each
 * derived one runs after that of its parent, so the last assignment wins.
 */
#include "engine_core/in_games/battle/battle_config.h"

namespace engine_core::in_games {

namespace {

// The weights of commands for each strategy. The commands are: through, forward pass, back pass, shot, long shot,
// cross, long cross, long feed, side pass, side change.
constexpr std::array<BattleConfig::CommandWeights, 4> CommandWeightByStrategy = {{
    // The strategies are: None and all later ones, Aggressive, Dribble, Pass.
    {100, 30, 70, 1000, 40, 200, 20, 0, 0, 0},
    {110, 30, 70, 1000, 200, 200, 100, 0, 0, 0},
    {150, 30, 50, 1000, 10, 200, 10, 0, 0, 0},
    {100, 70, 100, 1000, 10, 400, 10, 0, 0, 0},
}};

// The weights of commands by strategy and position. The strategies are: None, Aggressive and Dribble; Pass; LongFeed;
// Middle; Side. The positions are: center forward, wings, central midfielders, side midfielders, center backs, side
// backs.
constexpr std::array<std::array<BattleConfig::CommandWeights, 6>, 5> CommandWeightByStrategyAndPosition = {{
    {{
        {100, 0, 70, 1000, 100, 0, 0, 0, 70, 0},
        {100, 0, 70, 1000, 100, 30, 20, 0, 30, 20},
        {130, 70, 30, 200, 50, 0, 0, 0, 70, 0},
        {130, 70, 30, 200, 50, 300, 100, 0, 70, 20},
        {130, 70, 0, 150, 30, 0, 0, 200, 70, 0},
        {130, 70, 0, 150, 30, 300, 100, 200, 70, 20},
    }},
    {{
        {100, 0, 100, 1000, 40, 0, 0, 0, 70, 0},
        {100, 0, 100, 1000, 40, 30, 20, 0, 30, 20},
        {100, 100, 70, 150, 20, 0, 0, 0, 70, 0},
        {100, 100, 70, 150, 20, 300, 100, 0, 70, 20},
        {100, 100, 0, 100, 10, 0, 0, 200, 70, 0},
        {100, 100, 0, 100, 10, 300, 100, 200, 70, 20},
    }},
    {{
        {100, 0, 100, 1000, 40, 0, 0, 0, 70, 0},
        {100, 0, 100, 1000, 40, 30, 20, 0, 30, 20},
        {100, 100, 70, 150, 20, 0, 0, 0, 70, 0},
        {100, 100, 70, 150, 20, 300, 100, 0, 70, 20},
        {100, 100, 0, 100, 10, 0, 0, 300, 70, 0},
        {100, 100, 0, 100, 10, 300, 100, 300, 70, 20},
    }},
    {{
        {150, 0, 70, 1000, 20, 0, 0, 0, 70, 0},
        {100, 0, 70, 1000, 20, 30, 20, 0, 100, 20},
        {200, 70, 30, 150, 10, 0, 0, 0, 70, 0},
        {100, 70, 30, 150, 10, 300, 100, 0, 100, 20},
        {200, 70, 0, 100, 10, 0, 0, 200, 70, 0},
        {100, 70, 0, 100, 10, 300, 100, 200, 100, 20},
    }},
    {{
        {100, 0, 70, 1000, 20, 0, 0, 0, 100, 0},
        {150, 0, 70, 1000, 20, 30, 20, 0, 30, 20},
        {100, 70, 30, 150, 10, 0, 0, 0, 100, 0},
        {200, 70, 30, 150, 10, 300, 100, 0, 70, 20},
        {100, 70, 0, 100, 10, 0, 0, 200, 100, 0},
        {200, 70, 0, 100, 10, 300, 100, 200, 70, 20},
    }},
}};

}  // namespace

// The position is ignored here. Strategies 1 to 3 have their own rows; anything else, including
// negative values, falls back to row 0 instead of reading outside the table.
BattleConfig::CommandWeights BattleConfig::GetCommandWeights(int32_t strategyType, int32_t) const {
    bool hasRow = strategyType >= 1 && strategyType <= 3;
    return CommandWeightByStrategy[hasRow ? strategyType : 0];
}

// The three parameters form a ring: speed is supported by physical, physical by technique, and
// technique by speed. Other types have no partner and give None.
StatusParamType BattleConfig::GetMatchUpSubParameter(StatusParamType statusParamType) {
    switch (statusParamType) {
        case StatusParamType::Speed: return StatusParamType::Physical;
        case StatusParamType::Technique: return StatusParamType::Speed;
        case StatusParamType::Physical: return StatusParamType::Technique;
        default: return StatusParamType::None;
    }
}

// The result is the second index into CommandWeightByStrategyAndPosition, so the numbers must
// follow the order of its six rows. Positions without a case, such as None, share row 0 with the
// center forward.
int32_t BattleConfig::GetPositionIndexCommandWeight(PlayerDetailPosition position) {
    switch (position) {
        case PlayerDetailPosition::LWG:
        case PlayerDetailPosition::RWG: return 1;
        case PlayerDetailPosition::OMF:
        case PlayerDetailPosition::DMF: return 2;
        case PlayerDetailPosition::LMF:
        case PlayerDetailPosition::RMF: return 3;
        case PlayerDetailPosition::CB: return 4;
        case PlayerDetailPosition::LSB:
        case PlayerDetailPosition::RSB: return 5;
        default: return 0;
    }
}

// These are the strategies that have a row of their own in CommandWeightByStrategy.
List<DeckStrategy> BattleConfigVS5::GetAvailableDeckStrategies() const {
    return {DeckStrategy::Aggressive, DeckStrategy::Dribble, DeckStrategy::Pass};
}

// Everything not assigned here keeps its default, for example adjustableValuePunchingRate at 0.5.
BattleConfigVS10::BattleConfigVS10() {
    fieldSize = 1200;
    deckSize = 10;
    gridFieldX = 9;
    gridFieldY = 6;
    fieldXGridSubSize = 3;
    fieldYGridSubSize = 2;
    adjustableValueMaxForwardPassCutRate = 0.5f;
    adjustableValueMinForwardPassCutRate = 0.2f;
    adjustableValueMaxMoveValueForDribble = 100;
    adjustableValueMinMoveValueForDribble = 50;
    // The inherited minimum is also -100, so the range shrinks to a single value.
    adjustableValueMaxMoveDistanceForPassCut = -100;
    throughDetailTypeRequiredWiseRank = {10, 10, 10, 10};
    // Each limit is twice the default, for example 14 instead of 7. The weights and the required
    // wisdom of these shot types are unchanged.
    shootDetailTypeRequiredWiseRank = {20, 14, 20, 6, 20};
}

// Dribble is not offered here; if it is passed to GetCommandWeights anyway, it gets the shared row
// 0.
List<DeckStrategy> BattleConfigVS10::GetAvailableDeckStrategies() const {
    return {DeckStrategy::Aggressive, DeckStrategy::Pass, DeckStrategy::LongFeed, DeckStrategy::Middle,
            DeckStrategy::Side};
}

// Strategies 3 to 6 map to rows 1 to 4, the others to row 0. Strategy 4 with position 5 reads row
// 2, whose long feed weight is 300. The position is not checked and must be from 0 to 5.
BattleConfig::CommandWeights BattleConfigVS10::GetCommandWeights(int32_t strategyType, int32_t positionIndex) const {
    bool hasRow = strategyType >= 3 && strategyType <= 6;
    return CommandWeightByStrategyAndPosition[hasRow ? strategyType - 2 : 0][positionIndex];
}

// The field of 1200, the grid and the weights of BattleConfigVS10 stay in force; only the deck
// size of 10 is replaced by 11.
BattleConfigVS11::BattleConfigVS11() {
    deckSize = 11;
    adjustableValuePunchingRate = 0.7f;
    radarCharaScale = 0.65f;
}

}  // namespace engine_core::in_games
