/*
 * Judges passes, crosses and long feeds once the abilities of the match-up are chosen. An ordinary
 * pass first moves the ball, then lets the defenders of the round try one by one to cut it, and
 * the first cut ends the pass. A long feed skips this and depends on whether a defender covers the
 * receiver. A cross turns its receiver into the shooter and goes on as a shot. Outcomes are
 * written to the shared BattleMatchUpResult, but stamina, statistics and cleared numbers also
 * change on the way, so each pass must be judged just once.
 */
#include "engine_core/in_games/battle/battle_ability_logic.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"
#include "platform/data/number.h"

namespace engine_core::in_games {

namespace {

using Timing = AbilityEvaluateTimingType;
using StatType = BattleCharacterStatModel::StatType;

struct MoveRange {
    int32_t min = 0;
    int32_t max = 0;
};

// The bounds are distances to move, not positions on the field. A type without a case gives 0 to
// 0, so the ball gets no distance.
MoveRange GetPassMoveRange(PassDetailType type, int32_t ballPosition) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    switch (BattleGameLogic::GetBasePassType(type)) {
        case PassDetailType::NormalPass:
            return {config.adjustableValueMinMoveValueForBackPass, config.adjustableValueMaxMoveValueForBackPass};
        case PassDetailType::ForwardPass:
            return {config.adjustableValueMinMoveValueForForwardPass, config.adjustableValueMaxMoveValueForForwardPass};
        case PassDetailType::LongPass: {
            // The length is the distance to the centre line, give or take the spread. On a field
            // of 100 with the ball at 30 it is 20, and a spread of 5 gives 15 to 25. Close to the
            // line the lower bound can be negative: 2 with the same spread gives -3 to 7.
            float fromCentreLine = static_cast<float>(ballPosition) + static_cast<float>(config.fieldSize) * -0.5f;
            // The floor comes before the absolute value, so halves round differently on each side
            // of the line. On a field of 101, position 30 gives -20.5 and then 21, while 71 gives
            // 20.5 and then 20.
            int32_t distance = std::abs(static_cast<int32_t>(std::floor(fromCentreLine)));
            int32_t spread = config.adjustableValueMoveRangeValueForLongPass;
            return {distance - spread, distance + spread};
        }
        case PassDetailType::SidePass:
            return {config.adjustableValueMinMoveValueForSidePass, config.adjustableValueMaxMoveValueForSidePass};
        case PassDetailType::SideChange:
            return {config.adjustableValueMinMoveValueForSideChange, config.adjustableValueMaxMoveValueForSideChange};
        default: return {};
    }
}

// A random distance between the two bounds, which can be in any order. The number is drawn even if they are equal.
int32_t GetPassAndPassCutMoveDistance(MoveRange range) {
    float share = BattleDataMediator::Instance().random.GetRandomValue(0.0f, 1.0f);
    // From 10 to 4 with a share of 0.25 this gives -1.5 + 10 = 8.5, which is rounded to the even
    // 8. Swapped bounds work because the difference may be negative.
    float distance = share * static_cast<float>(range.max - range.min) + static_cast<float>(range.min);
    return ToInt32(RoundHalfToEven(distance));
}

float GetWiseBonus(const BattleCharacterModel& character) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    return BattleGameLogic::GetBonusByStatusRank(character, StatusParamType::Wise, data.Config().wiseRankBonusValues,
                                                 data.decks[0], data.decks[1]);
}

// The chance that a defender cuts the pass. `dodge` is the passer's value against that at the beginning of the pass.
float GetPassCutRate(const BattleCharacterModel& defender, const BattleCharacterModel& passer,
                     const BattleCharacterModel& target, const BigValue& dodge, bool isForwardPass) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    double ratio = BigValue::RatioCalculation(defender.GetCurrentWise(), dodge);
    // The rank bonuses shift the ratio before it is converted to a rate. A ratio of 0.8 with
    // bonuses of 0.2 for the defender and 0.1 for the passer becomes 0.9.
    ratio = ratio + GetWiseBonus(defender) - GetWiseBonus(passer);
    float rate = BattleGameLogic::ConvertRatio(
        ratio, config.adjustableValueRequiredMinWiseValueForPassCut,
        config.adjustableValueRequiredMaxWiseValueForPassCut,
        isForwardPass ? config.adjustableValueMinForwardPassCutRate : config.adjustableValueMinPassCutRate,
        isForwardPass ? config.adjustableValueMaxForwardPassCutRate : config.adjustableValueMaxPassCutRate);
    // Added after the conversion, so the buff raises the chance itself and not the ratio.
    rate += defender.GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffPassCutRateUp);
    if (!isForwardPass) return rate;

    // If the receiver has a weak technique, a forward pass is easier to cut.
    auto rank = static_cast<float>(
        BattleGameLogic::GetInListStatusRank(target, data.decks[0], data.decks[1], StatusParamType::Technique));
    auto count = static_cast<float>(data.decks[0].Count() + data.decks[1].Count());
    // Squaring keeps the penalty small for good ranks and lets it grow quickly towards the last.
    // With 22 characters, rank 11 gives 0.5 * 0.5 * 10000 = 2500, and rank 22 gives the upper
    // limit of 10000. The lower limit is the value of rank 1.
    auto squared = [](float share) { return BigValue(static_cast<double>(share * share * 10000.0f)); };
    return rate + BattleGameLogic::ConvertRequestValue(squared(rank / count), squared(1 / count), 10000,
                                                       config.adjustableValueTechnicRankMinForForwardPassCut,
                                                       config.adjustableValueTechnicRankMaxForForwardPassCut);
}

// Settles a pass that has been cut: the cutter either catches the ball or leaves it loose. In both
// cases the passer is charged with a failed pass.
void ApplyPassCut(const BattleCharacterRef& cutter, const MatchUpMembers& members, BattleMatchUpResult& result) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    cutter->stats.AddActivityStat(StatType::PassCut);
    // Evaluated before the catch rate is read, so that an effect gained from the cut can count for
    // the catch.
    BattleAbilityLogic::EvaluateCharacterAbility(Timing::OnSuccessPassCut, cutter, result);
    result.defenceActionCharacterId = cutter->id;

    // The buff scales the configured rate and isn't added to it. A rate of 0.4 with a buff of 0.5
    // gives 1.5 * 0.4 = 0.6.
    float catchRate = (1 + cutter->GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffPassCatchRateUp)) *
                      config.adjustableValuePassCutCatchRate;
    if (data.random.LotteryResultByRate(catchRate)) {
        result.matchUpResult = MatchUpResult::Failed;
        result.ballInterferenceType = BallInterferenceType::Catched;
        result.nextBallOwnerId = cutter->id;
        int32_t distance = GetPassAndPassCutMoveDistance(
            {config.adjustableValueMinMoveDistanceForPassCut, config.adjustableValueMaxMoveDistanceForPassCut});
        // Starts from where the pass has already taken the ball, because JudgePassResult updates
        // nextBallPosition before any defender acts. The move is still reckoned from the passer,
        // not the cutter.
        result.nextBallPosition =
            BattleGameLogic::GetNextBallPosition(distance, result.nextBallPosition, *members.offence, true);
        result.isSideChanged = true;
        result.isResetRound = true;
    } else {
        BattleGameLogic::SetLooseBallResult(members, result, LooseBallReasonType::PassCut);
        // Set after SetLooseBallResult, so Blocked is the value that stands.
        result.ballInterferenceType = BallInterferenceType::Blocked;
    }
    members.offence->stats.AddActivityStat(StatType::Pass, false);
}

// The receiver may use an active ability if the passer's side hasn't used one. It always takes effect one level higher.
void TryReceivePassAbility(const BattleCharacterRef& target, BattleMatchUpResult& result) {
    auto* found = target->AbilityList().Find(&BattleAbilityModel::Timing, Timing::ActiveReceivePass);
    if (!found || result.offenceAbilityId >= 0) return;
    Ref<BattleAbilityModel> ability = *found;
    // The roll uses an offset of 1 to match the higher level at which the ability takes effect.
    // The digest is added only if the roll, the condition and the evaluation all succeed.
    if (BattleGameLogic::LotteryActiveAbility(*target, *ability, 1) &&
        BattleAbilityLogic::EvaluateAbilityCondition(target, *ability) &&
        BattleAbilityLogic::EvaluateCharacterAbility(Timing::ActiveReceivePass, target, nullptr, nullptr, true)) {
        result.AddReplaceDigest(DigestTiming::PassCut, target, ability);
    }
}

// Finds the defenders whose area covers the receiver, after stretching each area to the front by
// frontOffset. The receiver's row is taken at the mediator's current ball position, not at the
// result's next one.
BattleCharacters GetDefenceCharactersInDefenceArea(const BattleCharacterModel& target,
                                                   const BattleCharacters& defenceDeck, int64_t frontOffset) {
    int64_t column = target.GetFieldGridPositionX();
    int64_t row =
        BattleGameLogic::GetOffenceCharacterCurrentGridPosY(target, BattleDataMediator::Instance().ballPosition);
    BattleCharacters defenders;
    for (const auto& defender : defenceDeck) {
        // The stretch is written to the defender himself, so it must be undone after the check, or
        // the next long feed would add to it.
        defender->defenceArea.front += frontOffset;
        if (BattleGameLogic::IsInGridDefenceArea(*defender, column, row)) defenders.Add(defender);
        // This also ends all other changes of his area.
        defender->ResetDefenceArea();
    }
    return defenders;
}

}  // namespace

// Needs a target, unlike the preparation of the match-up, which accepts none.
void BattleGameLogic::JudgePassResult(const BattleCharacterRef& target, const MatchUpMembers& members,
                                      MatchUpActionDetailType actionDetailType, BattleMatchUpResult& result) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    const BattleCharacterRef& passer = members.offence;
    auto type = static_cast<PassDetailType>(actionDetailType);

    AddChangedStaminaValue(passer, config.adjustableValueConsumeStaminaValueForPass, result);
    // The passer gets a number too, one above the highest in his deck, and so is also marked as
    // cleared in this round.
    passer->clearedNumOnRound = GetMaxClearedNum(members.offenceDeck) + 1;
    result.targetCharacterId = target->id;
    // Leaves before the move distance, the game time and the cut attempts, none of which apply to
    // a long feed here.
    if (type == PassDetailType::LongFeed) {
        result.ballInterferenceType = BallInterferenceType::LongFeed;
        LongFeedResult(passer, members.defence, target, members.offenceDeck, members.defenceDeck, result,
                       LooseBallReasonType::LongFeed);
        return;
    }

    int32_t distance = GetPassAndPassCutMoveDistance(GetPassMoveRange(type, result.nextBallPosition));
    result.nextBallPosition = GetNextBallPosition(distance, result.nextBallPosition, *passer, true);
    result.changedGameTimeValue += GetAddGameTimeValue(config.adjustableValueAddGameTimePass);

    bool isForwardPass = GetBasePassType(type) == PassDetailType::ForwardPass;
    // Calculated once and used against every defender. With `wise` 100, technique 80 and a
    // coefficient of 4, the value is 120.
    BigValue dodge = passer->GetCurrentWise() +
                     passer->GetCurrentTechnique() / config.adjustableValueTechnicCoefficientForDodgePassCut;
    auto hasPower = [](const BattleCharacterRef& character) {
        return character->GetActiveAbilityEffectPowerValue(AbilityEffectType::BuffPassCutRateUp) > 0;
    };
    // The order decides who gets the first chance, as the loop stops at the first cut. Defenders
    // after the cutter neither act nor lose stamina.
    for (const auto& defender : WithMarkFirst(members.defenceRound, *passer)) {
        // Those already beaten in this round, for example by a run through, can't cut the pass.
        if (defender->clearedNumOnRound > 0) continue;
        // Must come before GetPassCutRate, which reads the defender's active effects.
        BattleAbilityLogic::EvaluateCharacterAbility(Timing::OnBeforePassCut, defender, result);
        float rate = GetPassCutRate(*defender, *passer, *target, dodge, isForwardPass);
        // Charged for the attempt, whether or not it succeeds, but only after the rate has been
        // calculated.
        AddChangedStaminaValue(defender, config.adjustableValueConsumeStaminaValueForPassCut, result);
        bool isCut = data.random.LotteryResultByRate(rate);
        // A defender with the power effect cuts even after a lost roll and even if the passer has
        // it too. The passer's own effect only cancels a won roll. The roll is made in each case,
        // so these effects don't change how many random numbers are used.
        if (hasPower(defender) || (isCut && !hasPower(passer))) {
            ApplyPassCut(defender, members, result);
            return;
        }
    }

    BattleAbilityLogic::EvaluateCharacterAbility(Timing::OnSuccessPass, passer, result);
    BattleAbilityLogic::EvaluateCharacterAbility(Timing::OnReceivePass, target, result);
    TryReceivePassAbility(target, result);
    SetBattleResultPassSuccess(result, passer, target, LooseBallReasonType::LongFeed);
}

// For a keeper's long feed the match-up result is left to LongFeedResult, which sets a value of
// its own.
void BattleGameLogic::SetBattleResultPassSuccess(BattleMatchUpResult& result, const BattleCharacterRef& offence,
                                                 const BattleCharacterRef& target, LooseBallReasonType reason) {
    if (reason != LooseBallReasonType::LongFeedByGk) result.matchUpResult = MatchUpResult::Success;
    result.nextBallOwnerId = target->id;
    offence->stats.AddActivityStat(StatType::Pass);
}

// The receiver takes the offence's place in the members, so the shot is judged with his values.
// The crosser is passed separately.
void BattleGameLogic::JudgeCrossResult(MatchUpActionDetailType actionDetailType, const BattleCharacterRef& target,
                                       const MatchUpMembers& members, BattleMatchUpResult& result,
                                       int32_t distanceToGoal) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    const BattleCharacterRef& crosser = members.offence;
    AddChangedStaminaValue(crosser, config.adjustableValueConsumeStaminaValueForCross, result);
    result.changedGameTimeValue += GetAddGameTimeValue(config.adjustableValueAddGameTimeCross);
    result.targetCharacterId = target->id;
    // Rolled anew here, and this value replaces the one from the preparation of the match-up. It
    // is the one that counts for the shot.
    result.isNicePass = JudgeIsNicePass(*crosser, members.defenceRound);
    JudgeShootResult(actionDetailType, members.WithOffence(target), result, distanceToGoal, result.isNicePass, crosser);
}

// Without a defender near the receiver the feed arrives for certain. Otherwise the ball is loose
// between the receiver alone and a limited number of those defenders, picked at random.
void BattleGameLogic::LongFeedResult(const BattleCharacterRef& passer, const BattleCharacterRef& defence,
                                     const BattleCharacterRef& target, const BattleCharacters& offenceDeck,
                                     const BattleCharacters& defenceDeck, BattleMatchUpResult& result,
                                     LooseBallReasonType reason) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    BattleCharacters receivers = {target};
    BattleCharacters defenders =
        GetDefenceCharactersInDefenceArea(*target, defenceDeck, config.adjustableValueAddDefenceAreaForLongFeed);
    if (!defenders.IsEmpty()) {
        defenders = GetRandomCharactersInList(defenders, config.maxLooseBallDefenceMemberNumForLongFeed);
        SetLooseBallResult({passer, defence, receivers, defenders, offenceDeck, defenceDeck}, result, reason);
        return;
    }
    BattleAbilityLogic::EvaluateCharacterAbility(Timing::OnSuccessPass, passer, result);
    BattleAbilityLogic::EvaluateCharacterAbility(Timing::OnReceivePass, target, result);
    SetBattleResultPassSuccess(result, passer, target, reason);
    // Comes after SetBattleResultPassSuccess, which for this reason leaves matchUpResult
    // untouched, so a keeper's feed stays distinct from an ordinary success.
    if (reason == LooseBallReasonType::LongFeedByGk) result.matchUpResult = MatchUpResult::LongFeedKeeperSuccess;
}

}  // namespace engine_core::in_games
