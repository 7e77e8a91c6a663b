/*
 * Works out a shot from the first block attempt to the goal, the catch or the loose ball.
 * JudgeShootResult leads through the stages: a full block ends the shot, while a lighter contact
 * only weakens it before the keeper is tested. All stages write to the same BattleMatchUpResult,
 * and some read what an earlier one has stored there. Abilities are evaluated between the stages,
 * and the draws share one random generator, so moving a step can change the outcome.
 */
#include "engine_core/in_games/battle/battle_ability_logic.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"
#include "platform/data/number.h"

namespace engine_core::in_games {

namespace {

using Timing = AbilityEvaluateTimingType;
using StatType = BattleCharacterStatModel::StatType;

// The result of one defender's attempt to block a shot.
struct ShotBlock {
    // True as soon as a defender reaches the ball, even if type is None or Touched. Only the type
    // Blocked stops the shot, so the two fields can't stand in for each other.
    bool isBlocked = false;
    BallInterferenceType type = BallInterferenceType::None;
};

// Calculates a power whose exponent is a multiple of one half. Square roots have the same result on every machine,
// unlike the library's function for powers.
float Power(float base, float exponent) {
    // An exponent of 1.5 gives 3 halves. For base 4 the root is 2, and 2 * 2 * 2 = 8 is the
    // result. An exponent of 0 is accepted and gives 1, but one such as 0.3 throws.
    float halves = exponent * 2;
    if (halves < 0 || halves != std::floor(halves)) {
        throw ArgumentOutOfRangeError("exponent", "Only positive multiples of one half are supported");
    }
    double root = std::sqrt(static_cast<double>(base));
    double power = 1;
    for (int32_t i = 0; i < static_cast<int32_t>(halves); ++i) power *= root;
    return static_cast<float>(power);
}

// Draws for a full block first and for a touch only if that fails. With rates of 0.3 and 0.5 the
// outcome is Blocked in 30% of cases, Touched in 35% and None in 35%.
BallInterferenceType GetShootBlockInterferenceType(const BattleCharacterModel& offence,
                                                   const BattleCharacterModel& blocker) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    float effect = blocker.GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffShootBlockBlockRateUp);
    // The mean of speed and technique stands against the shooter's kick. A blocker with 60 and 100
    // has a mean of 80, which is a ratio of 0.8 against a kick of 100.
    double ratio = BigValue::RatioCalculation((blocker.GetCurrentSpeed() + blocker.GetCurrentTechnique()) / 2,
                                              offence.GetCurrentKick());
    auto rateBetween = [&](float min, float max) {
        return BattleGameLogic::ConvertRatio(ratio, config.adjustableValueShootBlockInterferenceTypeRequestMin,
                                             config.adjustableValueShootBlockInterferenceTypeRequestMax, min, max);
    };
    float blockRate = rateBetween(config.adjustableValueShootBlockInterferenceTypeBlockedRateMin,
                                  config.adjustableValueShootBlockInterferenceTypeBlockedRateMax);
    // The effect scales the block rate instead of being added to it: 0.5 turns a rate of 0.2 into
    // 0.3. The touch rate below doesn't use it.
    if (data.random.LotteryResultByRate((effect + 1) * blockRate)) return BallInterferenceType::Blocked;
    float touchRate = rateBetween(config.adjustableValueShootBlockInterferenceTypeTouchRateMin,
                                  config.adjustableValueShootBlockInterferenceTypeTouchRateMax);
    return data.random.LotteryResultByRate(touchRate) ? BallInterferenceType::Touched : BallInterferenceType::None;
}

// Decides whether a shot is blocked. The defenders try one after the other, beginning with the one who marks the
// shooter, and the first who reaches the ball decides.
ShotBlock JudgeShootBlock(MatchUpActionDetailType actionDetailType, const MatchUpMembers& members,
                          BattleMatchUpResult& result, float knockBackRate) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    const BattleCharacterRef& shooter = members.offence;
    // The shooter evades with his full wise value plus a part of his kick. With 100, 60 and a
    // coefficient of 3 this is 100 + 60 / 3 = 120.
    BigValue dodge = shooter->GetCurrentWise() +
                     shooter->GetCurrentKick() / config.adjustableValueTechnicCoefficientToDodgeShootBlock;
    // This shifts the chance of each defender. A well placed shot turns a block rate of 0.4 into
    // 0.1, and a badly placed one turns it into 0.7.
    float course = 0;
    if (actionDetailType == static_cast<MatchUpActionDetailType>(ShootDetailType::NiceCourseShoot)) course = -0.3f;
    if (actionDetailType == static_cast<MatchUpActionDetailType>(ShootDetailType::BadCourseShoot)) course = 0.3f;

    for (const auto& defender : BattleGameLogic::WithMarkFirst(members.defenceRound, *shooter)) {
        // Cleared defenders are passed over before their ability and stamina are handled, so they
        // neither trigger anything nor pay.
        if (defender->clearedNumOnRound > 0) continue;
        // This comes before the rate is calculated, so that effects it activates can count in the
        // totals read below.
        BattleAbilityLogic::EvaluateCharacterAbility(Timing::OnBeforeShootBlock, defender, result);
        // The attempt costs stamina even if it fails. Defenders after the first successful one
        // don't try and therefore don't pay.
        BattleGameLogic::AddChangedStaminaValue(defender, config.adjustableValueConsumeStaminaValueForShootBlock,
                                                result);
        float rate = BattleGameLogic::ConvertRatio(BigValue::RatioCalculation(defender->GetCurrentWise(), dodge),
                                                   config.adjustableValueRequiredMinWiseValueForShootBlock,
                                                   config.adjustableValueRequiredMaxWiseValueForShootBlock,
                                                   config.adjustableValueMinShootBlockRate,
                                                   config.adjustableValueMaxShootBlockRate);
        if (shooter->markCharacter == defender) rate += config.adjustableValueShootBlockSuccessRateForMarkCharacter;
        rate += defender->GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffShootBlockSuccessRateUp);
        // The draw is made even when the block is forced, so a forced block uses up a random
        // number like any other attempt.
        bool isSuccess = data.random.LotteryResultByRate(course + rate);
        bool isForced = defender->GetActiveAbilityEffectPowerValue(AbilityEffectType::BuffShootBlockSuccessRateUp) > 0;
        if (!isForced && !isSuccess) continue;

        defender->stats.AddActivityStat(StatType::ShootBlock);
        BattleAbilityLogic::EvaluateCharacterAbility(Timing::OnSuccessShootBlock, defender, result);
        result.defenceActionCharacterId = defender->id;
        result.shootBlockType = GetShootBlockInterferenceType(*shooter, *defender);
        // A forced block overrides whatever type was drawn, so it ends the shot.
        if (isForced) result.shootBlockType = BallInterferenceType::Blocked;
        // Knock-back is drawn only when the shot goes on. After a full block knockBackSideType
        // keeps its earlier value.
        if (result.shootBlockType != BallInterferenceType::Blocked) {
            result.knockBackSideType =
                data.random.LotteryResultByRate(knockBackRate) ? KnockBackSideType::Df : KnockBackSideType::None;
        }
        return {true, result.shootBlockType};
    }
    return {};
}

// Relies on JudgeShootBlock having stored the blocker's id in the result. The blocker either keeps
// the ball, which changes sides and resets the round, or the ball gets loose.
void ApplyBlockedShot(const MatchUpMembers& members, BattleMatchUpResult& result) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    BattleCharacterRef blocker = data.GetBattleCharacter(result.defenceActionCharacterId);
    float catchRate = blocker->GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffShootBlockCatchRateUp);
    if (data.random.LotteryResultByRate(catchRate)) {
        result.isSideChanged = true;
        result.isResetRound = true;
        result.nextBallOwnerId = blocker->id;
    } else {
        BattleGameLogic::SetLooseBallResult(members, result, LooseBallReasonType::ShootBlockedByPlayer);
    }
}

void TryLotteryGoalKeeperActiveAbility(BattleMatchUpResult& result, const BattleCharacterRef& keeper, Timing timing) {
    Ref<BattleAbilityModel> ability = keeper->GetAvailableGoalKeeperActiveAbility(timing);
    // The lottery is held before the condition is checked, so an ability can win it and still not
    // start. The digest entry and the evaluation follow only if both succeed.
    if (!ability || !BattleGameLogic::LotteryActiveAbility(*keeper, *ability) ||
        !BattleAbilityLogic::EvaluateAbilityCondition(keeper, *ability)) {
        return;
    }
    result.AddReplaceDigest(DigestTiming::ShootResult, keeper, ability);
    BattleGameLogic::EvaluateActiveAbility(keeper, ability->Id());
}

BigValue GetShootPower(const BattleCharacterModel& shooter, MatchUpActionDetailType actionDetailType,
                       const ShotBlock& block, int32_t distanceToGoal, bool isNicePass) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    BigValue power = shooter.GetCurrentKick() * data.random.GetRandomValue(config.adjustableValueShootRandValueMin,
                                                                           config.adjustableValueShootRandValueMax);
    float factor = 1;
    if (block.isBlocked) {
        // The second penalty applies to the type None, where a defender got to the ball without
        // touching it properly. Full blocks don't reach this method, because JudgeShootResult
        // returns first.
        factor -= block.type == BallInterferenceType::Touched ? config.adjustableValueShootRatioPenaltyBlockTouched
                                                              : config.adjustableValueShootRatioPenaltyBlockMiss;
    }
    // The ability effect cancels the penalty for distance altogether, whatever the distance is.
    if (!shooter.IsSpecificActiveAbilityEffectTypeActive(AbilityEffectType::BuffIgnoreShootRangePenalty) &&
        !BattleGameLogic::IsEnoughCloseToShoot(shooter, distanceToGoal)) {
        factor -= config.adjustableValueShootRatioPenaltyOutOfRange;
    }
    if (isNicePass) factor += config.adjustableValueNicePassForShootRatio;
    if (actionDetailType == static_cast<MatchUpActionDetailType>(ShootDetailType::BadMeetShoot)) {
        factor -= config.adjustableValueShootRatioCorrectionByMeetType;
    }
    if (actionDetailType == static_cast<MatchUpActionDetailType>(ShootDetailType::NiceMeetShoot)) {
        factor += config.adjustableValueShootRatioCorrectionByMeetType;
    }
    // Effects can reduce the power to nothing. It stays at least 1, because the keeper's power is compared with it.
    return BigValue::Max(power * factor, 1);
}

// Draws once for the goal and, only for a very likely goal, a second time for the net. The
// keeper's stamina cost is recorded here, while ApplyGoal records the score itself.
bool IsScored(const BattleCharacterModel& shooter, const BattleCharacterRef& keeper, const BigValue& shootPower,
              float netBreakRate, BattleMatchUpResult& result) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    float rate = BattleGameLogic::GetShootSuccessRateWithGk(shooter, *keeper, shootPower) +
                 shooter.GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffShootSuccessRateUp);
    if (!data.random.LotteryResultByRate(rate)) return false;
    BattleGameLogic::AddChangedStaminaValue(keeper, config.adjustableValueConsumeStaminaValueForGoal, result);
    // The rate is used as a measure of how superior the shot was. Below the required value no
    // second draw takes place, and the net holds.
    if (rate >= config.adjustableValueRequiredShootKnockBackRate && data.random.LotteryResultByRate(netBreakRate)) {
        result.isBreakThroughNet = true;
    }
    return true;
}

// How the keeper deals with a shot that isn't a goal: he catches it, punches it (blocked), or only touches it.
BallInterferenceType GetShootFailedInterferenceType(const BattleCharacterRef& keeper, const BigValue& shootPower,
                                                    BattleMatchUpResult& result) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    // A shot that is strong against the keeper's wise value lowers the chance of a catch. With a
    // maximum of 0.9, a subtraction of 0.4 and an exponent of 1, a ratio of 1 leaves 0.5 and a
    // ratio of 1.5 leaves 0.3.
    auto ratio = static_cast<float>(BigValue::RatioCalculation(shootPower, keeper->GetCurrentWise()));
    // This is drawn before the effects are looked at, so it uses a random number even when an
    // effect decides. The configured exponent must be a multiple of one half, or Power throws.
    bool isCaught = data.random.LotteryResultByRate(config.adjustableValueMaxKeeperCatchRate -
                                                    config.adjustableValueKeeperCatchSubtraction *
                                                        Power(ratio, config.adjustableValueKeeperCatchPowRate));
    auto hasEffect = [&](AbilityEffectType type) { return keeper->GetTotalActiveAbilityEffectValue(type) > 0; };
    // The effects have a fixed priority: the one for catching beats the one for punching, and that
    // one beats the drawn catch.
    if (hasEffect(AbilityEffectType::BuffChooseBallCatchRateUp)) return BallInterferenceType::Catched;
    bool isPunched = hasEffect(AbilityEffectType::BuffChooseBallPunchingGkRateUp);
    if (!isPunched && isCaught) return BallInterferenceType::Catched;
    // A catch has returned by now, so only a keeper who punches or touches the ball pays this
    // stamina.
    BattleGameLogic::AddChangedStaminaValue(keeper, config.adjustableValueConsumeStaminaValueForGoal, result);
    return isPunched ? BallInterferenceType::Blocked : BallInterferenceType::Touched;
}

// The left goal line is 0, which lies outside the range of 1 to fieldSize that GetNextBallPosition
// returns. It serves as a starting point for distances and not as a ball position.
int32_t GetOwnGoalLine(const BattleCharacterModel& keeper) {
    return keeper.side == TeamSide::Right ? BattleDataMediator::Instance().Config().fieldSize : 0;
}

// Gives the ball to one of the back players after the keeper's throw. Without effects, the ball starts from where the
// shot was stopped.
void KeeperThrowResult(const BattleCharacterRef& keeper, const BattleCharacters& keeperDeck,
                       BattleMatchUpResult& result) {
    // The deck needs at least one character in this row, because the random choice below is used
    // without a check.
    BattleCharacters backLine;
    for (const auto& character : keeperDeck) {
        if (BattleGameLogic::GetRoleGridPosY(*character) == 3) backLine.Add(character);
    }
    result.nextBallOwnerId = BattleGameLogic::GetRandomCharacterInList(backLine)->id;

    int32_t goalLine = GetOwnGoalLine(*keeper);
    // nextBallPosition must already hold the place where the shot was stopped. For a right-side
    // keeper on a field of 100 with the ball at 90 the distance is 10. A multiplier of 1.5 and an
    // addition of 4 make it 19, and the ball goes to 81.
    int32_t distance = std::abs(result.nextBallPosition - goalLine);
    float multiply = keeper->GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffBallThrowDistanceUpMultiply);
    // A total of 0 means that no effect is present, so it must not be multiplied in, or the
    // distance would vanish.
    if (multiply != 0) distance = ToInt32(RoundHalfToEven(multiply * static_cast<float>(distance)));
    distance += ToInt32(
        RoundHalfToEven(keeper->GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffBallThrowDistanceUpAddition)));
    result.nextBallPosition = BattleGameLogic::GetNextBallPosition(distance, goalLine, *keeper, false);
}

void KeeperLongFeedResult(const BattleCharacterRef& keeper, const BattleCharacters& offenceDeck,
                          const BattleCharacters& keeperDeck, BattleMatchUpResult& result) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    // The keeper's kick is measured against the best kicker of the shooting team and not against
    // his own team mates.
    BigValue highestKick;
    for (const auto& character : offenceDeck) highestKick = BigValue::Max(highestKick, character->GetCurrentKick());
    float rate = BattleGameLogic::ConvertRatio(BigValue::RatioCalculation(keeper->GetCurrentKick(), highestKick),
                                               config.adjustableValueRequiredMinValueForKeeperLongFeed,
                                               config.adjustableValueRequiredMaxValueForKeeperLongFeed,
                                               config.adjustableValueMinKeeperLongFeedRate,
                                               config.adjustableValueMaxKeeperLongFeedRate);
    // The cast cuts off the fraction, unlike the rounding for a throw. A rate of 0.5 with a move
    // distance of 31 and a base of 20 gives 35.5 and thus 35.
    auto distance =
        static_cast<int32_t>(rate * static_cast<float>(config.adjustableValueMoveDistanceForKeeperLongFeed) +
                             static_cast<float>(config.adjustableValueBaseMoveDistanceForKeeperLongFeed));
    float multiply = keeper->GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffLongFeedDistanceUpMultiply);
    if (multiply != 0) distance = static_cast<int32_t>(multiply * static_cast<float>(distance));
    distance += static_cast<int32_t>(
        keeper->GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffLongFeedDistanceUpAddition));

    // This compares a row of the formation with a distance on the field. As a result, the ball always goes to somebody
    // in the last row.
    auto difference = [&](const auto& character) { return std::abs(character->gridPositionY - distance); };
    int64_t least = std::numeric_limits<int64_t>::max();
    BattleCharacters candidates;
    for (const auto& character : keeperDeck) {
        // Collects everybody who shares the smallest difference. For 34, 33 and 33 the first is
        // dropped when the second arrives, and the third joins the second. The keeper can't pass
        // to himself.
        if (character->position == PlayerPosition::GK || difference(character) > least) continue;
        if (difference(character) < least) candidates.Clear();
        least = difference(character);
        candidates.Add(character);
    }
    BattleCharacterRef target = BattleGameLogic::GetRandomCharacterInList(candidates);
    result.nextBallPosition = BattleGameLogic::GetNextBallPosition(distance, GetOwnGoalLine(*keeper), *keeper, false);
    // The keeper's own deck comes before the shooters' deck, because his team now plays the ball.
    // The position has been stored beforehand, so it is in the result that this call receives.
    BattleGameLogic::LongFeedResult(keeper, nullptr, target, keeperDeck, offenceDeck, result,
                                    LooseBallReasonType::LongFeedByGk);
}

// Records a goal for the shooter, a successful cross for the assistant if there is one, and a
// failed save for the keeper. The goal's time comes on top of the time that JudgeShootResult has
// added for the shot.
void ApplyGoal(const BattleCharacterRef& shooter, const BattleCharacterRef& keeper, const BattleCharacterRef& assistant,
               BattleMatchUpResult& result) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    shooter->stats.AddActivityStat(StatType::Shoot);
    if (assistant) assistant->stats.AddActivityStat(StatType::Cross);
    // The shot is counted before the ability is evaluated, so the shooter's statistics include
    // this goal by then.
    BattleAbilityLogic::EvaluateCharacterAbility(Timing::OnSuccessShoot, shooter, result);
    result.scoredCharacterId = shooter->id;
    result.changedGameTimeValue += BattleGameLogic::GetAddGameTimeValue(config.adjustableValueAddGameTimeGoal);
    result.matchUpResult = MatchUpResult::Success;
    result.isSideChanged = true;
    result.isResetRound = true;
    keeper->stats.AddActivityStat(StatType::GoalSaveFailed);
}

// After a catch the keeper's team takes over, and the keeper brings the ball back into play by a
// throw or a long feed. That choice also sets the next position of the ball.
void ApplyCatch(const BattleCharacterRef& keeper, const MatchUpMembers& members, BattleMatchUpResult& result) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    result.isSideChanged = true;
    result.isResetRound = true;
    result.matchUpResult = MatchUpResult::Failed;
    result.ballInterferenceType = BallInterferenceType::Catched;
    result.changedGameTimeValue += BattleGameLogic::GetAddGameTimeValue(config.adjustableValueAddGameTimeKeeperThrow);

    float throwRate = config.adjustableValueBallThrowRate;
    float throwEffect = keeper->GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffChooseBallThrowGkRateUp);
    float feedEffect = keeper->GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffChooseLongFeedGkRateUp);
    // An effect for throwing takes precedence, and one for long feeds counts only without it. From
    // a base of 0.6, a throw effect of 1.5 gives 0.9, while a feed effect of 0.25 gives 0.6 * 0.75
    // = 0.45.
    if (throwEffect > 0) {
        throwRate *= throwEffect;
    } else if (feedEffect > 0) {
        throwRate *= 1 - feedEffect;
    }
    if (data.random.LotteryResultByRate(throwRate)) {
        KeeperThrowResult(keeper, members.defenceDeck, result);
        keeper->stats.AddActivityStat(StatType::BallThrow);
    } else {
        KeeperLongFeedResult(keeper, members.offenceDeck, members.defenceDeck, result);
        keeper->stats.AddActivityStat(StatType::GoalKick);
    }
    // The catch is counted in addition to the throw or goal kick, so one save adds two entries to
    // the keeper's statistics.
    keeper->stats.AddActivityStat(StatType::BallCatch);
    TryLotteryGoalKeeperActiveAbility(result, keeper, Timing::ActiveGoalBallTouch);
}

// Only the draw for the punch decides how the ball gets loose. The save counts for the keeper even if a defender has
// blocked the shot.
void ApplyRebound(const BattleCharacterRef& keeper, BallInterferenceType interference, const MatchUpMembers& members,
                  BattleMatchUpResult& result) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    bool isPunched = data.random.LotteryResultByRate(data.Config().adjustableValuePunchingRate);
    // Either the new draw or an earlier decision for a punch counts as a save and lets the
    // keeper's abilities react. Without both, the ball is treated as coming off the post.
    if (isPunched || interference == BallInterferenceType::Blocked) {
        keeper->stats.AddActivityStat(StatType::BallPanting);
        BattleAbilityLogic::EvaluateCharacterAbility(Timing::GoalBallTouch, keeper, result);
        TryLotteryGoalKeeperActiveAbility(result, keeper, Timing::ActiveGoalBallTouch);
    }
    BattleGameLogic::SetLooseBallResult(
        members, result,
        isPunched ? LooseBallReasonType::ShootBlockedByKeeper : LooseBallReasonType::ShootBlockedByGoalpost);
    // This is set after SetLooseBallResult, so it holds whatever that call writes to the result.
    result.ballInterferenceType = isPunched ? BallInterferenceType::Blocked : BallInterferenceType::HitGoalPost;
}

}  // namespace

// Expects the shooter in members.offence and adds to a result that may already hold values from
// earlier steps. Shot time and the shooter's stamina are charged before anything is decided, so
// they apply to blocked shots as well.
void BattleGameLogic::JudgeShootResult(MatchUpActionDetailType actionDetailType, const MatchUpMembers& members,
                                       BattleMatchUpResult& result, int32_t distanceToGoal, bool isNicePass,
                                       const BattleCharacterRef& assistant) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    const BattleCharacterRef& shooter = members.offence;
    AddChangedStaminaValue(shooter, config.adjustableValueConsumeStaminaValueForShoot, result);
    result.changedGameTimeValue += GetAddGameTimeValue(config.adjustableValueAddGameTimeShoot);
    // Both ways of missing, a full block and a shot that the keeper stops, count through this. A
    // goal is counted in ApplyGoal instead, so each shot is recorded once.
    auto countMiss = [&] {
        shooter->stats.AddActivityStat(StatType::Shoot, false);
        if (assistant) assistant->stats.AddActivityStat(StatType::Cross, false);
    };

    // Read once before the abilities of the defenders and the keeper are evaluated. The same value
    // decides both the knock-back of a defender and the broken net.
    float knockBackRate = shooter->GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffShootKnockBackRateUp);
    ShotBlock block = JudgeShootBlock(actionDetailType, members, result, knockBackRate);
    // A shot that was touched or just reached goes on with the block's details, which
    // GetShootPower turns into a penalty.
    if (block.type == BallInterferenceType::Blocked) {
        countMiss();
        ApplyBlockedShot(members, result);
        return;
    }

    BattleCharacterRef keeper = data.GetGoalKeeper(BattleDataMediator::GetOtherSide(shooter->side));
    // The keeper's abilities come before the power and the goal are calculated, so that their
    // effects can count for this shot.
    BattleAbilityLogic::EvaluateCharacterAbility(Timing::CheckGoal, keeper, result);
    TryLotteryGoalKeeperActiveAbility(result, keeper, Timing::ActiveCheckGoal);

    // The power contains a random part, so it is calculated once and shared. The goal check and
    // the catch chance then judge the same shot.
    BigValue shootPower = GetShootPower(*shooter, actionDetailType, block, distanceToGoal, isNicePass);
    if (IsScored(*shooter, keeper, shootPower, knockBackRate, result)) {
        ApplyGoal(shooter, keeper, assistant, result);
        return;
    }
    countMiss();
    BallInterferenceType interference = GetShootFailedInterferenceType(keeper, shootPower, result);
    if (interference == BallInterferenceType::Catched) {
        ApplyCatch(keeper, members, result);
    } else {
        ApplyRebound(keeper, interference, members, result);
    }
}

float BattleGameLogic::GetShootSuccessRateWithGk(const BattleCharacterModel& offence,
                                                 const BattleCharacterModel& keeper, const BigValue& shootPower) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    // The shot's power is the divisor here. GetShootPower keeps it at 1 or more, so
    // JudgeShootResult doesn't pass a zero.
    float keeperShare = Power(static_cast<float>(BigValue::RatioCalculation(keeper.GetCurrentKick(), shootPower)),
                              config.adjustableValueShootCoefficient);
    // If the values are equal, speed counts first and then physical.
    StatusParamType best = StatusParamType::Speed;
    for (StatusParamType param : {StatusParamType::Physical, StatusParamType::Technique}) {
        if (offence.GetCurrentParameter(param) > offence.GetCurrentParameter(best)) best = param;
    }
    // The keeper is compared in the parameter that is best for the shooter, even if it is the
    // keeper's weakest. A keeper with 80 against a shooter's 100 gives a share of 0.8 before the
    // exponent.
    float bestShare = Power(static_cast<float>(BigValue::RatioCalculation(keeper.GetCurrentParameter(best),
                                                                          offence.GetCurrentParameter(best))),
                            config.adjustableValueMaxStatusShootSuccessCoefficient);
    return (config.adjustableValueShootSuccessRateMaxAdd - config.adjustableValueShootSuccessRateMinSub * keeperShare) +
           (config.adjustableValueMaxStatusShootSuccessRateMaxAdd -
            config.adjustableValueMaxStatusShootSuccessRateMinSub * bestShare);
}

}  // namespace engine_core::in_games
