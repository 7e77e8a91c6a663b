/*
 * Gathers the tuning numbers of a battle in one object, with defaults as member initializers and
 * variants as derived classes. A variant assigns other numbers in its constructor and overrides
 * the virtual methods where a different number is not enough, as for command weights that depend
 * on the position. Code that holds a BattleConfig reference thus gets the right values without
 * knowing the team size. The members are public and not const, so a change to a shared object is
 * seen by everyone who reads it.
 */
#pragma once

#include "engine_core/in_games/battle/battle_enums.h"

namespace engine_core::in_games {

// The constants of the simulation. All rules take their numbers from here. For another size of teams, a derived class
// changes only those that differ. Rates are fractions of 1, unless the name says something else.
class BattleConfig {
public:
    using CommandWeights = std::array<int32_t, 10>;  // by CommandWeightIndex

    // Entry i of the weights belongs to entry i of the ids, so both arrays must be reordered
    // together.
    struct CutIns {
        std::array<int64_t, 5> ids;  // 0: no cut-in
        std::array<int32_t, 5> weights;
    };

    // Lets a derived config be deleted through a pointer to this class.
    virtual ~BattleConfig() = default;

    // Presentation and match length; seconds are battle time.
    std::string_view allyTeamStringColorCode = "8E9FFA";
    // The color codes are six hex digits without a leading #. A string_view does not own its text,
    // so a replacement must outlive the config.
    std::string_view enemyTeamStringColorCode = "F661B4";
    std::string_view abilityColorCode = "FFC000";
    float abilityActivationWaitSec = 3;
    float battleTime = 300;
    int32_t requiredScore = 3;
    int32_t displayMatchMinutes = 45;

    // Field geometry.
    int32_t fieldSize = 1000;
    // The defaults describe the small game of five. BattleConfigVS10 raises this to 10 and
    // BattleConfigVS11 to 11.
    int32_t deckSize = 5;
    // A grid of one cell by one means that the field is not divided. BattleConfigVS10 sets 9 by 6,
    // with sub sizes of 3 and 2 that divide it evenly.
    int32_t gridFieldX = 1;
    int32_t gridFieldY = 1;
    int32_t fieldXGridSubSize = 1;
    int32_t fieldYGridSubSize = 1;

    // Match-ups and shot blocks.
    float adjustableValueMatchUpParamMinRandValueMin = 0.7f;
    // The lower limit has a range of its own, from 0.7 to 0.95. It has to stay below the upper
    // limit of 1.1 that follows.
    float adjustableValueMatchUpParamMinRandValueMax = 0.95f;
    float adjustableValueMatchUpParamRandValueMax = 1.1f;
    float adjustableValueRequiredSubParamMaxValueForMatchUp = 0.7f;
    float adjustableValueRequiredSubParamMinValueForMatchUp = 0.3f;
    float adjustableValueShootBlockSuccessRateForMarkCharacter = 0.3f;
    // The limits for wisdom, 0.5 and 2, go with the rate limits 0.1 and 0.7 below. Tune the four
    // together and keep each maximum above its minimum.
    float adjustableValueRequiredMaxWiseValueForShootBlock = 2;
    float adjustableValueRequiredMinWiseValueForShootBlock = 0.5f;
    float adjustableValueMaxShootBlockRate = 0.7f;
    float adjustableValueMinShootBlockRate = 0.1f;
    float adjustableValueTechnicCoefficientToDodgeShootBlock = 3;

    // Shots and keepers.
    float adjustableValueShootRandValueMax = 1.1f;
    float adjustableValueShootRandValueMin = 0.9f;
    float adjustableValueShootSuccessRateMaxAdd = 0.75f;
    // The amounts named Sub are stored as positive numbers, unlike the recovery of stamina, which
    // carries its own minus sign.
    float adjustableValueShootSuccessRateMinSub = 0.35f;
    float adjustableValueShootCoefficient = 1.5f;
    float adjustableValueRequiredShootKnockBackRate = 0.6f;
    float adjustableValueMaxStatusShootSuccessRateMaxAdd = 0.25f;
    float adjustableValueMaxStatusShootSuccessRateMinSub = 0.15f;
    float adjustableValueMaxStatusShootSuccessCoefficient = 1.5f;
    float adjustableValueMaxKeeperCatchRate = 0.7f;
    float adjustableValueKeeperCatchSubtraction = 0.4f;
    float adjustableValueKeeperCatchPowRate = 1.5f;
    float adjustableValueRequiredMinValueForKeeperLongFeed = 0.6f;
    float adjustableValueRequiredMaxValueForKeeperLongFeed = 3;
    float adjustableValueMinKeeperLongFeedRate = 0.1f;
    float adjustableValueMaxKeeperLongFeedRate = 1;
    int32_t adjustableValueMoveDistanceForKeeperLongFeed = 200;
    // Distances like this are fixed and do not grow with the field: 500 is half of the default
    // field, but only about 42 % of the 1200 units in BattleConfigVS10.
    int32_t adjustableValueBaseMoveDistanceForKeeperLongFeed = 500;
    // BattleConfigVS11 raises this to 0.7.
    float adjustableValuePunchingRate = 0.5f;

    // Passes and runs; distances in field units, negative ones lead back toward the own goal.
    float adjustableValueRequiredMaxValueForNicePass = 2.5f;
    float adjustableValueRequiredMinValueForNicePass = 0.7f;
    float adjustableValueMaxNicePassActiveRate = 0.7f;
    float adjustableValueMinNicePassActiveRate = 0;
    float adjustableValueKickCoefficientForNicePass = 3;
    float adjustableValueNicePassForShootRatio = 0.2f;
    float adjustableValueForwardPassOrBackPassRate = 0.5f;
    float adjustableValueRequiredMaxWiseValueForPassCut = 3;
    float adjustableValueRequiredMinWiseValueForPassCut = 0.6f;
    float adjustableValueMaxPassCutRate = 0.3f;
    float adjustableValueMinPassCutRate = 0;
    // BattleConfigVS10 replaces this pair with 0.5 and 0.2.
    float adjustableValueMaxForwardPassCutRate = 0.3f;
    float adjustableValueMinForwardPassCutRate = 0;
    float adjustableValueTechnicCoefficientForDodgePassCut = 3;
    float adjustableValueTechnicRankMaxForForwardPassCut = 0.3f;
    float adjustableValueTechnicRankMinForForwardPassCut = 0;
    // BattleConfigVS10 halves both limits to 100 and 50.
    int32_t adjustableValueMaxMoveValueForDribble = 200;
    int32_t adjustableValueMinMoveValueForDribble = 100;
    // This stays at 100 in the larger games, where it equals the upper limit of a dribble with a
    // match-up.
    int32_t adjustableValueMoveValueForDribbleWithoutMatchUp = 100;
    int32_t adjustableValueMoveBallRange = 5;
    int32_t adjustableValueMaxMoveValueForForwardPass = 200;
    int32_t adjustableValueMinMoveValueForForwardPass = 100;
    // With negative distances the maximum is the shorter way back: -20 is greater than -70.
    // Swapping the two would turn the range around.
    int32_t adjustableValueMaxMoveValueForBackPass = -20;
    int32_t adjustableValueMinMoveValueForBackPass = -70;
    int32_t adjustableValueMoveRangeValueForLongPass = -70;
    int32_t adjustableValueMinMoveDistanceForPassCut = -100;
    // BattleConfigVS10 lowers this to -100, which is also the minimum.
    int32_t adjustableValueMaxMoveDistanceForPassCut = 100;
    int32_t adjustableValueMinMoveDistanceForShootBlockByPlayer = -10;
    int32_t adjustableValueMaxMoveDistanceForShootBlockByPlayer = 150;
    int32_t adjustableValueMinMoveDistanceForShootBlockByKeeper = 50;
    int32_t adjustableValueMaxMoveDistanceForShootBlockByKeeper = 150;

    // Shot power, ability invocation, long passes.
    float adjustableValueShootRatioPenaltyOutOfRange = 0.25f;
    // The penalties are positive shares; a minus sign here would turn them into a bonus when they
    // are subtracted.
    float adjustableValueShootRatioPenaltyBlockMiss = 0.05f;
    float adjustableValueShootRatioPenaltyBlockTouched = 0.3f;
    float adjustableValueShootRatioCorrectionByMeetType = 0.3f;
    // The limits for wisdom equal those for the coefficient below. A linear mapping between them
    // therefore only clamps: 0.8 stays 0.8, and 1.5 becomes 1.1.
    float adjustableValueRequiredMaxWiseValueForAbilityInvokeRate = 1.1f;
    float adjustableValueRequiredMinWiseValueForAbilityInvokeRate = 0.5f;
    float adjustableValueMaxAbilityInvokeRateCoefficient = 1.1f;
    float adjustableValueMinAbilityInvokeRateCoefficient = 0.5f;
    // A fixed distance, in contrast to AdjustableValueNeedDistanceFromGoalToLongFeed, which
    // follows fieldSize.
    int32_t adjustableValueNeedDistanceFromGoalToLongPass = 700;
    int32_t adjustableValueMoveValueForLongFeedOffenceWin = 350;
    int32_t adjustableValueMoveValueForLongFeedOffenceLose = 150;
    int32_t adjustableValueMinMoveValueForSidePass = 50;
    int32_t adjustableValueMaxMoveValueForSidePass = 100;
    int32_t adjustableValueMinMoveValueForSideChange = 50;
    int32_t adjustableValueMaxMoveValueForSideChange = 100;

    // Stamina as a share of the average full stamina (negative: recovery), and seconds added per action.
    float adjustableValueConsumeStaminaValueOnAttack = 0.03f;
    // The sign makes this a recovery. With an average full stamina of 10000 it gives back 200,
    // while a match-up at 0.1 costs 1000.
    float adjustableValueRecoveryStaminaValueOnAttack = -0.02f;
    float adjustableValueConsumeStaminaValueForMatchUp = 0.1f;
    float adjustableValueConsumeStaminaValueForPass = 0.05f;
    float adjustableValueConsumeStaminaValueForCross = 0.05f;
    float adjustableValueConsumeStaminaValueForShoot = 0.05f;
    float adjustableValueConsumeStaminaValueForShootBlock = 0.05f;
    float adjustableValueConsumeStaminaValueForPassCut = 0.05f;
    float adjustableValueConsumeStaminaValueForLooseBall = 0.05f;
    float adjustableValueConsumeStaminaValueForGoal = 0.1f;
    // These seconds are what uses up battleTime: at 5 each, 60 dribbles would fill the 300
    // seconds.
    int32_t adjustableValueAddGameTimeDribble = 5;
    int32_t adjustableValueAddGameTimeRunThrough = 5;
    int32_t adjustableValueAddGameTimePass = 2;
    int32_t adjustableValueAddGameTimeCross = 2;
    int32_t adjustableValueAddGameTimeShoot = 2;
    int32_t adjustableValueAddGameTimeLooseBall = 5;
    int32_t adjustableValueAddGameTimeBallOut = 10;
    int32_t adjustableValueAddGameTimeThrowIn = 2;
    int32_t adjustableValueAddGameTimeKeeperThrow = 2;
    int32_t adjustableValueAddGameTimeGoal = 10;

    // Interference, commands and their targets.
    float adjustableValuePassCutCatchRate = 0.4f;
    float adjustableValueShootBlockInterferenceTypeRequestMax = 2;
    float adjustableValueShootBlockInterferenceTypeRequestMin = 0.5f;
    // The maxima for blocked and touched, 0.6 and 1, add up to more than 1, so the two rates are
    // not shares of one whole.
    float adjustableValueShootBlockInterferenceTypeBlockedRateMax = 0.6f;
    float adjustableValueShootBlockInterferenceTypeBlockedRateMin = 0.1f;
    float adjustableValueShootBlockInterferenceTypeTouchRateMax = 1;
    float adjustableValueShootBlockInterferenceTypeTouchRateMin = 0.2f;
    float adjustableValueAppropriateShootRangeDistanceCoefficient = 0.7f;
    // Counted in rows of the grid, not in field units, and of the same integer type as the grid
    // positions of the characters.
    int64_t adjustableValueForwardPassTargetRoleGridY = 1;
    int64_t adjustableValueLongFeedTargetRoleGridY = 2;
    int64_t adjustableValueAddDefenceAreaForLongFeed = 4;
    int64_t adjustableValueAddDefenceAreaForSecondBallInOwnGoal = 6;

    // Tables, indexed by the detail type they weigh.
    std::array<int32_t, 5> matchUpGroundSpriteTypeByDistanceFromGoal = {100, 250, 400, 600, 1000};
    // The bonuses for speed are whole numbers, those for wisdom fractions. Neither table rises
    // from one rank to the next, though neighbors can be equal.
    std::array<int32_t, 5> speedRankBonusValues = {100, 80, 60, 60, 50};
    std::array<float, 5> wiseRankBonusValues = {0.3f, 0.2f, 0.1f, 0.1f, 0};
    float adjustableValueBallThrowRate = 0.5f;
    // This table and the next two share one index. Entry 1 has a weight of 15, a required wisdom
    // of 800 and a required rank of 5. The weights add up to 100, so each reads as a percentage.
    std::array<int32_t, 4> throughDetailTypeWeight = {65, 15, 15, 5};
    std::array<int32_t, 4> throughDetailTypeRequiredWise = {0, 800, 0, 0};
    std::array<int32_t, 4> throughDetailTypeRequiredWiseRank = {10, 5, 10, 10};
    // Back and forward passes share one range of six types. The first three have weight only here
    // and the last three only in the forward table, so a weight of 0 keeps a type out of the other
    // direction. Each table adds up to 100.
    std::array<int32_t, 6> backPassDetailTypeWeight = {40, 30, 30, 0, 0, 0};
    std::array<int32_t, 6> backPassDetailTypeRequiredWise = {0, 500, 0, 0, 0, 0};
    std::array<int32_t, 6> backPassDetailTypeRequiredWiseRank = {10, 10, 10, 0, 0, 0};
    std::array<int32_t, 6> forwardPassDetailTypeWeight = {0, 0, 0, 80, 10, 10};
    std::array<int32_t, 6> forwardPassDetailTypeRequiredWise = {0, 0, 0, 1000, 1500, 700};
    std::array<int32_t, 6> forwardPassDetailTypeRequiredWiseRank = {0, 0, 0, 8, 7, 5};
    // The first type takes 76 of 100 and the other four 6 each. Keep the sum when changing one of
    // them if the values should still read as percentages.
    std::array<int32_t, 5> shootDetailTypeWeight = {76, 6, 6, 6, 6};
    std::array<int32_t, 5> shootDetailTypeRequiredWise = {0, 700, 0, 1500, 0};
    std::array<int32_t, 5> shootDetailTypeRequiredWiseRank = {10, 7, 10, 3, 10};

    // Other values.
    std::array<float, 3> forwardJoinCoefficient = {0.8f, 0.6f, 0.4f};
    // The three weights are relative and add up to 1.5. A draw among all of them would give about
    // 67 %, 20 % and 13 %.
    float defaultMatchUpDFTakeBallWeight = 1;
    float defaultMatchUpKnockBackWeight = 0.3f;
    float defaultThrowInWeight = 0.2f;
    int32_t maxLooseBallMatchUpMemberNum = 4;
    int32_t maxLooseBallDefenceMemberNumForLongFeed = 2;
    int32_t minDribbleMoveValue = 10;
    float radarCharaScale = 1;

    // The weights of each table add up to 100. After a win, 10 of 100 fall on id 0 and thus show
    // nothing; after a loss it is 45, and the last cut-in has just 1.
    CutIns matchUpWinCutIns = {{0, 90000001, 90000002, 90000003, 90000004}, {10, 15, 20, 25, 30}};
    CutIns matchUpLoseCutIns = {{0, 90000005, 90000006, 90000007, 90000008}, {45, 35, 15, 4, 1}};

    // Computed on each call, so it follows a fieldSize that a derived constructor changes: 500 by
    // default, 600 with 1200. An odd size is rounded down.
    int32_t AdjustableValueNeedDistanceFromGoalToLongFeed() const { return fieldSize / 2; }

    // The strategies that a player can choose for his deck.
    virtual List<DeckStrategy> GetAvailableDeckStrategies() const = 0;
    // Returns a copy that the caller may change.
    virtual CommandWeights GetCommandWeights(int32_t strategyType, int32_t positionIndex) const;

    // The parameter that supports another one in a match-up.
    static StatusParamType GetMatchUpSubParameter(StatusParamType statusParamType);
    // Gives the positionIndex that GetCommandWeights expects, always from 0 to 5. It is static
    // because the mapping does not depend on any setting.
    static int32_t GetPositionIndexCommandWeight(PlayerDetailPosition position);

    // The kinds of highlights, the most important first.
    static constexpr std::array HighlightLogPriorityOrder = {
        HighlightLogActionType::Goal,           HighlightLogActionType::GoalFromCross,
        HighlightLogActionType::GoalFromPass,   HighlightLogActionType::GkSaveCatch,
        HighlightLogActionType::GkSavePunch,    HighlightLogActionType::ShootBlock,
        HighlightLogActionType::PassCutCatch,   HighlightLogActionType::ThroughBlock,
        HighlightLogActionType::ThroughSuccess, HighlightLogActionType::HalfTimeSubstitution,
    };

protected:
    // Only derived classes can call this, since a config without a list of strategies is
    // incomplete.
    BattleConfig() = default;
};

// Keeps all default numbers and the weights by strategy alone, so the position of a character does
// not change them.
class BattleConfigVS5 : public BattleConfig {
public:
    List<DeckStrategy> GetAvailableDeckStrategies() const override;
};

// The settings for fields with a grid. The positions of characters decide who takes part in a round, and which actions
// the owner of the ball prefers.
class BattleConfigVS10 : public BattleConfig {
public:
    BattleConfigVS10();

    List<DeckStrategy> GetAvailableDeckStrategies() const override;
    // The position counts here, so callers must pass a valid index even though the base version
    // ignores it.
    CommandWeights GetCommandWeights(int32_t strategyType, int32_t positionIndex) const override;
};

// The settings that all battles use.
class BattleConfigVS11 : public BattleConfigVS10 {
public:
    // Runs after the constructor of BattleConfigVS10, so it needs to set only what differs from
    // that one.
    BattleConfigVS11();
};

}  // namespace engine_core::in_games
