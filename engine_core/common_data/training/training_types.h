#pragma once

#include <cstdint>

// The meaning of the server's numbers in a running training.
namespace engine_core::common_data {

enum class TrainingInTurnPhase : int32_t {
    BeforeTurn = 1001,
    OneStepBoardAction = 1501,
    ActionSelection = 2001,
    RestOrBattle = 3001,
    EventAdv = 4001,
    AfterTurn = 5001,
};

enum class TrainingSectionProgressStateType : int32_t { BeforeStart, Progressing, EndSuccess, EndFail };

enum class TrainingEventType : int32_t {
    Talk = 1,
    Exercise = 2,
    Rest = 3,
    Battle = 4,
    OneStepBoard = 11,
    RollDice = 41,
    ApplyMoveAndCardSwap = 42,
    LastSpurt = 43,
    ResumeAtLastSpurt = 100001,
    ResumeAtRolledDice = 100002,
};

enum class TrainingBattleType : int32_t { Scenario = 1, Guerrilla = 2 };

enum class SugorokuBoardPieceType : int32_t {
    Background,
    RouteStartPoint,
    RouteNormal,
    RouteBranchRouteStart,
    RouteBranchEnd,
    RouteWarpOneWay,
    RouteWarpTwoWay,
    RouteTraining,
    SelectCard,
};

enum class SugorokuBoardMapChangeEffectType : int32_t { None, GradeUpPieceEffect, AddPieceEffect, AddPieceItem };

enum class TrainingBoardRewardType : int32_t {
    Dice = 1,
    Event = 2,
    BoardEventStatus = 3,
    Item = 4,
    Coach = 5,
    Card = 10005,
    BoardEvent = 10006,
};

enum class TrainingBoardRewardTriggerType : int32_t { PassedCheckPointAtTutorial, PassedCheckPoint, StoppedAtPiece };

enum class TrainingDiceType : int32_t { Normal = 1, Fixed, Multiple, Selectable };

enum class TrainingBoardEventEffectType : int32_t {
    None,
    ExerciseStatus,
    GuerrillaEvent,
    ExerciseAddSpecificCard,
    ExerciseAddDiceRerollCharges,
};

enum class ExerciseStatusEventEffectType : int32_t {
    ExerciseRareCardChance = 1,
    ExerciseAddStatusBonus,
    ExerciseAddExtraBonus,
    ExerciseMitigationCondition,
    ExerciseCoachTriggerRateUp,
    ExerciseAddBoardItems,
    ExerciseRestCondition,
};

}  // namespace engine_core::common_data
