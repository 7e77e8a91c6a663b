#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

// The enumerations of battles. The server's input and stored logs contain their numbers, so these must not change.

namespace engine_core::in_games {

// clang-format off
// Why the battle is played.
enum class BattleType {
    None, StoryBattle, TrainingBattle, RivalryBattle, VersusPlayerBattle, ExecLeagueMatch, ReplayLeagueMatch,
    RpcServerBattle,
};
// The reason for which the player has entered the battle scene.
enum class InGameSingleBattleCauseType {
    DebugDummyDataTest, InTraining, VersusEnemy, DebugInTrainingReplay, GuildBattle, PracticeBattle,
};
// The result from the view of the player's team.
ENUM(BattleResultType, Win = 1, Lose, Draw)
// The result by sides.
enum class BattleResult { WinLeft = 1, WinRight, Draw };
// Players per team. Every battle is eleven a side.
enum class BattleMode { VS_5 = 5, VS_10 = 10, VS_11 };
// TeamSizeMax also stands for no side at all.
enum class TeamSide { Left, Right, TeamSizeMax };
enum class PlayerType { User = 1, NPC };
enum class TeamRoleType { None, Captain };
enum class RoleNumberType { None, Adviser = 11, SupportAdviser };
enum class PlayerPosition { None, FW, MF, DF, GK };
enum class PlayerDetailPosition { None, CF, LWG, RWG, OMF, DMF, LMF, RMF, CB, LSB, RSB, GK };
enum class PositionRank { None = 1, C, B, A, S };
enum class StatusParamType { None, Speed, Technique, Physical, Kick, Wise, Stamina };
enum class PieceType { Normal, Yellow, Red, Gold };
enum class DeckStrategy { None, Aggressive, Dribble, Pass, LongFeed, Middle, Side };
// The place of a command in a weight table.
enum class CommandWeightIndex {
    Through, ForwardPass, BackPass, Shoot, LongShoot, Cross, LongCross, LongFeed, SidePass, SideChange,
};

enum class MatchUpActionType { None, Through, Pass, Shoot, Cross };
// The kind of a command: a ThroughDetailType, a PassDetailType or a ShootDetailType.
enum class MatchUpActionDetailType { Type0, Type1, Type2, Type3, Type4, Type5, Type6, Type7, Type8, Type9 };
enum class ThroughDetailType { Normal, Nice, Bad, TooBad };
enum class PassDetailType {
    NormalPass, NormalNicePass, NormalBadPass, ForwardPass, ForwardNicePass, ForwardBadPass, LongPass, LongFeed,
    SidePass, SideChange,
};
enum class ShootDetailType { NormalShoot, NiceMeetShoot, BadMeetShoot, NiceCourseShoot, BadCourseShoot };
enum class MatchUpResult { None, Success, Failed, LooseBall, LongFeedKeeperSuccess, BallOut };
enum class BallInterferenceType { None, Touched, Blocked, Catched, HitGoalPost, LongFeed };
enum class LooseBallReasonType {
    None, FailedRunThrough, PassCut, ShootBlockedByPlayer, ShootBlockedByKeeper, ShootBlockedByGoalpost,
    LongFeed, LongFeedByGk,
};
// Which side is knocked back.
enum class KnockBackSideType { None, Of, Df };
// The commands that a match-up's scene offers. They can be combined.
enum class LogActionBits { HasPass = 1, HasLongPass = 2, HasBackPass = 4, HasShoot = 8, HasCross = 16 };

enum class AbilityType { None, Normal, GuildBattleManual, GuildBattleAuto };
// The moments in which abilities are evaluated. OF is the offense, DF the defense. Values from 101 on are for active
// abilities.
enum class AbilityEvaluateTimingType {
    None, OnGameStart, OnRoundStart, OnBeforeMatchUp, OnSelectThroughOF, OnSelectThroughDF, OnSuccessThrough,
    OnSelectPassOF, OnSelectPassDF, OnSuccessPass, OnReceivePass, OnSelectShootOF, OnSelectShootDF, OnSuccessShoot,
    OnSelectCrossOF, OnSelectCrossDF, OnReceiveCross, OnBeforePassCut = 31, OnSuccessPassCut, OnBeforeShootBlock,
    OnSuccessShootBlock, OnLooseBall = 41, OnAfterAllyGoal = 51, OnAfterEnemyGoal, OnThrowIn, CheckGoal = 60,
    GoalBallTouch, ActiveSelectThroughOF = 101, ActiveSelectThroughDF, ActiveSelectPassOF, ActiveSelectPassDF,
    ActiveReceivePass, ActiveSelectShootOF, ActiveSelectShootDF, ActiveSelectCrossOF, ActiveReceiveCross = 110,
    ActiveOnLooseBall, ActiveCheckGoal, ActiveGoalBallTouch,
};
enum class AbilityActivationConditionType {
    None, ScoreDiff, AllyScore, EnemyScore, SelfScoreCount, SelfPosition, StatusRankAtTeam, StatusRankAtRound,
    StatusRankAtWholeTeam, StatusRankAtRoundWholeTeam, BallPosition, CurrentStamina, AllySpecificCharacterAtTeam,
    EnemySpecificCharacterAtTeam, MatchUpSpecificCharacter, MatchUpPrimaryStatusDifference = 16,
    AllySpecificCharacterBallOwner, EnemySpecificCharacterBallOwner, BaseStatusValueMinMax,
    BaseStatusRankAtWholeTeam, SelfDetailPosition, SelfPositionRank, SelfPassDetailType, OverCombatPower,
    UnderCombatPower,
};
enum class AbilityEffectType {
    BuffSpeedUpAddition = 1, BuffTechniqueUpAddition, BuffPhysicalUpAddition, BuffWiseUpAddition,
    BuffKickUpAddition, BuffShootRangeUpAddition, BuffStaminaUpAddition, BuffSpeedUpMultiply = 21,
    BuffTechniqueUpMultiply, BuffPhysicalUpMultiply, BuffWiseUpMultiply, BuffKickUpMultiply,
    BuffShootRangeUpMultiply, BuffStaminaUpMultiply, BuffIgnoreShootRangePenalty = 51, BuffLooseBallCatchRateUp,
    BuffLooseBallForceParticipation, BuffLooseBallForceNonParticipation, BuffChooseThroughRateUp = 61,
    BuffChoosePassRateUp, BuffChooseShootRateUp, BuffChooseCrossRateUp, BuffChooseForwardPassRateUp,
    BuffChooseBackPassRateUp, BuffChooseLongFeedRateUp, BuffChooseSidePassRateUp, BuffChooseSideChangeRateUp,
    BuffChooseBallThrowGkRateUp = 81, BuffChooseLongFeedGkRateUp, BuffChooseBallCatchRateUp,
    BuffBallThrowDistanceUpAddition, BuffBallThrowDistanceUpMultiply, BuffLongFeedDistanceUpAddition,
    BuffLongFeedDistanceUpMultiply, BuffChooseBallPunchingGkRateUp, BuffDribbleDistanceUp = 101,
    BuffThroughMatchUpValueUp, BuffPassCutRateUp, BuffPassCatchRateUp, BuffShootSuccessRateUp,
    BuffShootBlockSuccessRateUp, BuffShootBlockBlockRateUp, BuffNicePassSuccessRateUp, BuffMatchUpPowerRandMinUp,
    BuffMatchUpPowerRandMaxUp, BuffRoundJoinRateUp, BuffPassableRateUp, BuffPassableRateDown,
    BuffDefenceAreaAddition, BuffShootKnockBackRateUp, BuffShootBlockCatchRateUp,
};
// The characters who are affected. From 1001 on there is a value for each detailed position, first for the own team and
// then for the enemy's.
enum class AbilityTargetType {
    None, Self, MatchUpEnemy, AllyTeam, EnemyTeam, AllyRoundTeam, EnemyRoundTeam, ActionTarget,
    HighestStatusAllyTeam, HighestStatusEnemyTeam, LowestStatusAllyTeam, LowestStatusEnemyTeam, AllyCaptain,
    EnemyCaptain, AllyGoalKeeper, EnemyGoalKeeper, AllyCfPosition = 1001, AllyLwgPosition, AllyRwgPosition,
    AllyOmfPosition, AllyDmfPosition, AllyLmfPosition, AllyRmfPosition, AllyCbPosition, AllyLsbPosition,
    AllyRsbPosition, AllyGkPosition, EnemyCfPosition = 2001, EnemyLwgPosition, EnemyRwgPosition, EnemyOmfPosition,
    EnemyDmfPosition, EnemyLmfPosition, EnemyRmfPosition, EnemyCbPosition, EnemyLsbPosition, EnemyRsbPosition,
    EnemyGkPosition,
};
// The moments in which the remaining turns of an effect are reduced.
enum class AbilityTurnDecrementTiming { None, OnKickOff, OnMarkChanged, OnBeforeMatchUp, OnOffenceSideChanged };

enum class LogTiming { None, KickOff, OnMatchUp, MatchUpResult, ThrowIn, LooseBall, OnBattleEnd, DoNextMatchUp };
// The kind of a line in the text log.
enum class ActionLogTiming {
    None, KickOff, MatchUp, Dribble, ThroughAttempt, ThroughSuccess, ThroughFail, BallSteal, BallRepel, PassTo,
    LongFeedTo, PassSuccess, PassIntercept, PassCutDeflect, BallStealContinuation, Shoot, BallTowardGoal,
    CrossGreat, CrossNormal, CrossFromTo, SecondBall, BallOut, ThrowIn,
};
// The moment of the match that a scene shows.
enum class DigestTiming {
    Stop = -1, None, KickOff, Dribble, MatchUp, Through, Cross, Pass, PassCut, LongFeed, Shoot, ShootBlock,
    ShootResult, Goal, GoalGameSet, SecondBall, OutBall, ThrowIn, LongFeedKeeper, TimeUp, Special,
};
// The scenes. L and R are mirrored variants of the same scene.
enum class DigestType {
    Stop = -1, None, KickOffL, KickOffR, DribbleL, DribbleR, MatchUp, TechnicMatchUpWinL, TechnicMatchUpWinR,
    TechnicMatchUpLoseL, TechnicMatchUpLoseR, PhysicalMatchUpWinL, PhysicalMatchUpWinR, PhysicalMatchUpLoseL,
    PhysicalMatchUpLoseR, PhysicalMatchUpWinBlowAwayL, PhysicalMatchUpWinBlowAwayR, PhysicalMatchUpLoseBlowAwayL,
    PhysicalMatchUpLoseBlowAwayR, SpeedMatchUpWinL, SpeedMatchUpWinR, SpeedMatchUpLoseL, SpeedMatchUpLoseR, CrossL,
    CrossR, PassFailed, PassSuccess, PassCutBlock, PassCutCatch, LongFeed, Shoot, ShootBlockL, ShootBlockR,
    ShootBlockTouchL, ShootBlockTouchR, ShootBlockNotReachL, ShootBlockNotReachR, ShootBlockBlowAwayL,
    ShootBlockBlowAwayR, ShootResultSuccessL, ShootResultSuccessR, ShootResultSuccessBreakL,
    ShootResultSuccessBreakR, ShootResultPunchL, ShootResultPunchR, ShootResultPostL, ShootResultPostR,
    ShootResultCatchL, ShootResultCatchR, Goal, Goal_GameSet, SecondBall2, SecondBall3, SecondBall4, OutBall,
    ThrowIn, ThrowInKeeper, LongFeedKeeper, TimeUp, Special, Max,
};
enum class MatchUpDigestType { None, Normal, HideSomeWords };
enum class HighlightLogActionType {
    None, Goal, GoalFromCross, GoalFromPass, GkSaveCatch, GkSavePunch, ShootBlock, PassCutCatch, ThroughSuccess,
    ThroughBlock, HalfTimeSubstitution,
};
// clang-format on

}  // namespace engine_core::in_games
