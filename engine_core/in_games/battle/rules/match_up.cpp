/*
 * Decides a match-up between the ball carrier and a defender in two steps that fill the same
 * BattleMatchUpResult. JudgeMatchUpPreResult records who takes part, charges stamina and picks the
 * abilities. JudgeMatchUpFinalResult then puts the offence's active ability into effect and hands
 * over to the judge for the chosen action, of which the run through is decided here. Both steps
 * need the same members and target, since the second finds the ability's user by comparing ids.
 * Chances are rolled with the mediator's shared random generator, so adding, dropping or moving a
 * roll shifts the later ones.
 */
#include "engine_core/in_games/battle/battle_ability_logic.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"

namespace engine_core::in_games {

namespace {

using Timing = AbilityEvaluateTimingType;
using StatType = BattleCharacterStatModel::StatType;

// The timing alone decides the list: some timings map to a replace digest with its own slot, and
// the rest become insert digests without one. An ability whose id isn't positive leaves no digest.
void AddAbilityDigest(BattleMatchUpResult& result, const BattleCharacterRef& user,
                      const Ref<BattleAbilityModel>& ability, Timing timing) {
    if (ability->Id() <= 0) return;
    if (BattleAbilityLogic::IsReplaceDigestByAbilityTiming(timing)) {
        result.AddReplaceDigest(BattleAbilityLogic::ReplaceDigestTimingByAbilityTiming(timing), user, ability);
    } else {
        result.AddInsertDigest(user, ability);
    }
}

// At most one offence ability is chosen. The owner's is tried first, and the target's gets its
// chance only if the owner's is missing or fails a check. If neither passes, the result's ability
// fields stay as they were.
void SetOffenceAbilityData(BattleMatchUpResult& result, MatchUpActionType actionType, const BattleCharacterRef& owner,
                           const BattleCharacterRef& target) {
    auto tryAbility = [&](const BattleCharacterRef& user, const Ref<BattleAbilityModel>& ability, bool isTarget) {
        // The order matters: the roll is made only for an ability whose timing fits the action,
        // and the condition is checked only after a won roll.
        return ability && BattleAbilityLogic::EvaluateAbilityTiming(*ability, actionType, isTarget) &&
               BattleGameLogic::LotteryActiveAbility(*user, *ability) &&
               BattleAbilityLogic::EvaluateAbilityCondition(user, *ability);
    };
    auto use = [&](const BattleCharacterRef& user, const Ref<BattleAbilityModel>& ability, Timing timing) {
        AddAbilityDigest(result, user, ability, timing);
        result.offenceAbilityId = ability->Id();
        result.offenceAbilityUserCharacterId = user->id;
        result.activateAbilityTimingType = timing;
    };

    Ref<BattleAbilityModel> ability = owner->GetAvailableActiveOFAbility();
    if (tryAbility(owner, ability, false)) {
        use(owner, ability, ability->Timing());
        return;
    }
    if (!target) return;
    Ref<BattleAbilityModel> targetAbility = target->GetAvailableActiveOFAbility();
    // The target's ability is recorded as ActiveReceiveCross and not with its own Timing(), and
    // that value also decides which kind of digest it gets.
    if (tryAbility(target, targetAbility, true)) use(target, targetAbility, Timing::ActiveReceiveCross);
}

// Must run after SetOffenceAbilityData, because it reads offenceAbilityId to see whether the
// offence has already used an ability. A missing defender or ability leaves the result unchanged.
void SetDefenceAbilityData(BattleMatchUpResult& result, MatchUpActionType actionType,
                           const BattleCharacterRef& defence) {
    Ref<BattleAbilityModel> ability = defence ? defence->GetAvailableActiveDFAbility() : nullptr;
    if (!ability) return;
    // The defense can't use an ability against one of the offense, except against a shot.
    bool isFree = result.offenceAbilityId < 1;
    // Through and Pass need both a free offence and the matching timing. Shoot and Cross share the
    // shot timing and ignore isFree, so a shot with an ability can still be answered with one.
    // Other actions go on to the roll with no timing check.
    switch (actionType) {
        case MatchUpActionType::Through:
            if (!isFree || ability->Timing() != Timing::ActiveSelectThroughDF) return;
            break;
        case MatchUpActionType::Pass:
            if (!isFree || ability->Timing() != Timing::ActiveSelectPassDF) return;
            break;
        case MatchUpActionType::Shoot:
        case MatchUpActionType::Cross:
            if (ability->Timing() != Timing::ActiveSelectShootDF) return;
            break;
        default: break;
    }
    // Rolled only after the timing filter, so an ability that doesn't fit the action uses up no
    // random number.
    if (!BattleGameLogic::LotteryActiveAbility(*defence, *ability) ||
        !BattleAbilityLogic::EvaluateAbilityCondition(defence, *ability)) {
        return;
    }
    result.defenceAbilityId = ability->Id();
    AddAbilityDigest(result, defence, ability, ability->Timing());
}

// Gives each side the timings that belong to the action, the offence before the defence. Missing
// characters are skipped, so callers may pass a null target or defender.
void EvaluatePassiveAbility(BattleMatchUpResult& result, MatchUpActionType actionType,
                            const BattleCharacterRef& offence, const BattleCharacterRef& target,
                            const BattleCharacterRef& defence) {
    auto evaluate = [&](Timing timing, const BattleCharacterRef& character) {
        if (character) BattleAbilityLogic::EvaluateCharacterAbility(timing, character, result);
    };
    auto evaluateBoth = [&](Timing offenceTiming, Timing defenceTiming) {
        evaluate(offenceTiming, offence);
        evaluate(defenceTiming, defence);
    };
    switch (actionType) {
        case MatchUpActionType::Through: evaluateBoth(Timing::OnSelectThroughOF, Timing::OnSelectThroughDF); break;
        case MatchUpActionType::Pass: evaluateBoth(Timing::OnSelectPassOF, Timing::OnSelectPassDF); break;
        case MatchUpActionType::Shoot: evaluateBoth(Timing::OnSelectShootOF, Timing::OnSelectShootDF); break;
        // A cross is also a shot by its receiver. The target therefore gets the receiving timing
        // and then the shooter's, and the defender is evaluated twice, once against the cross and
        // once against the shot.
        case MatchUpActionType::Cross:
            evaluateBoth(Timing::OnSelectCrossOF, Timing::OnSelectCrossDF);
            evaluate(Timing::OnReceiveCross, target);
            evaluate(Timing::OnSelectShootOF, target);
            evaluate(Timing::OnSelectShootDF, defence);
            break;
        default: evaluateBoth(Timing::None, Timing::None); break;
    }
}

}  // namespace

// Needs an offence, while defence and target may be null. Ability ids and digests aren't cleared
// here, so the result must not still hold those of an earlier match-up: an old offenceAbilityId
// would block the defender's ability.
void BattleGameLogic::JudgeMatchUpPreResult(BattleMatchUpResult& result, MatchUpActionType actionType,
                                            MatchUpActionDetailType actionDetailType, const MatchUpMembers& members,
                                            int32_t currentBallPosition, const BattleCharacterRef& target,
                                            int32_t distanceToGoal) {
    const BattleCharacterRef& offence = members.offence;
    const BattleCharacterRef& defence = members.defence;
    result.actionType = actionType;
    result.actionDetailType = actionDetailType;
    result.offenceCharacterId = offence->id;
    // -1 stands for nobody. Later checks such as `defenceCharacterId < 1` rely on it.
    result.defenceCharacterId = defence ? defence->id : -1;
    result.targetCharacterId = target ? target->id : -1;
    result.SetRoundMembers(members.offenceRound, members.defenceRound);
    result.nextBallPosition = currentBallPosition;
    result.isInShootRange = CanShoot(*offence, distanceToGoal);
    result.isProgress = true;
    // Only a starting value. The judges overwrite it when the action fails, so it tells nothing
    // about the outcome until the final step has run.
    result.matchUpResult = MatchUpResult::Success;

    float stamina = BattleDataMediator::Instance().Config().adjustableValueConsumeStaminaValueForMatchUp;
    AddChangedStaminaValue(offence, stamina, result);
    AddChangedStaminaValue(defence, stamina, result);

    // The offence comes first, as the defender's choice depends on it. Passive abilities follow
    // once both active ones are settled.
    SetOffenceAbilityData(result, actionType, offence, target);
    SetDefenceAbilityData(result, actionType, defence);
    EvaluatePassiveAbility(result, actionType, offence, target, defence);
    // The defender's active ability takes effect already in this step. The offence's waits for
    // JudgeMatchUpFinalResult, where isSwiped is passed on with it.
    if (result.defenceAbilityId > 0) EvaluateActiveAbility(defence, result.defenceAbilityId);
    if (actionType == MatchUpActionType::Cross) result.isNicePass = JudgeIsNicePass(*offence, members.defenceRound);
}

// Completes a result prepared by JudgeMatchUpPreResult, whose actionType, detail type and ability
// ids it reads.
void BattleGameLogic::JudgeMatchUpFinalResult(BattleMatchUpResult& result, const MatchUpMembers& members,
                                              int32_t distanceToGoal, const BattleCharacterRef& target) {
    result.isProgress = false;
    if (result.offenceAbilityId > 0) {
        // The ability belongs either to the ball carrier or to the receiver of a cross, the two
        // that SetOffenceAbilityData tries. Any id other than the carrier's therefore means the
        // target.
        bool isOwner = result.offenceAbilityUserCharacterId == members.offence->id;
        EvaluateActiveAbility(isOwner ? members.offence : target, result.offenceAbilityId, result.isSwiped);
    }
    switch (result.actionType) {
        case MatchUpActionType::Through: JudgeThroughResult(result.actionDetailType, members, result); break;
        case MatchUpActionType::Pass: JudgePassResult(target, members, result.actionDetailType, result); break;
        case MatchUpActionType::Shoot:
            JudgeShootResult(result.actionDetailType, members, result, distanceToGoal, false, nullptr);
            break;
        case MatchUpActionType::Cross:
            JudgeCrossResult(result.actionDetailType, target, members, result, distanceToGoal);
            break;
        default: break;
    }
}

// Looks the ability up again by id, since the result stores no more than that. An id the character
// doesn't have is ignored.
void BattleGameLogic::EvaluateActiveAbility(const BattleCharacterRef& character, int64_t abilityId,
                                            bool extendAbilityEffectLevel) {
    if (Ref<BattleAbilityModel> ability = character->GetAbilityModelByAbilityId(abilityId)) {
        BattleAbilityLogic::EvaluateAbility(character, ability, nullptr, nullptr, true, extendAbilityEffectLevel);
    }
}

// The invoke rate is read at the ability's level plus levelOffset and then scaled by the
// character's coefficient. With a rate of 0.2 at that level and a coefficient of 1.5, the roll is
// made at 0.3.
bool BattleGameLogic::LotteryActiveAbility(const BattleCharacterModel& character, const BattleAbilityModel& ability,
                                           int32_t levelOffset) {
    float rate = ability.GetInvokeRate(ability.AbilityLevel() + levelOffset);
    return BattleDataMediator::Instance().random.LotteryResultByRate(character.CalcAbilityInvokeRateCoefficient() *
                                                                     rate);
}

// Compares the average `wise` of the defenders in the round with the passer's power, which is
// `wise` plus a share of `kick`. With `wise` 100, `kick` 60 and a coefficient of 3, the power is
// 120.
bool BattleGameLogic::JudgeIsNicePass(const BattleCharacterModel& offence, const BattleCharacters& defenceRound) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    BigValue power =
        offence.GetCurrentWise() + offence.GetCurrentKick() / config.adjustableValueKickCoefficientForNicePass;
    BigValue average;
    // With no defenders the average keeps its default value, which avoids a division by zero.
    if (!defenceRound.IsEmpty()) {
        average =
            utilities::BigValueExFunction::Sum(defenceRound, [](const auto& each) { return each->GetCurrentWise(); }) /
            defenceRound.Count();
    }
    float rate =
        ConvertRatio(BigValue::RatioCalculation(average, power), config.adjustableValueRequiredMinValueForNicePass,
                     config.adjustableValueRequiredMaxValueForNicePass, config.adjustableValueMinNicePassActiveRate,
                     config.adjustableValueMaxNicePassActiveRate);
    // The buff is added after the conversion, so it counts in full on top of the configured rates.
    return data.random.LotteryResultByRate(
        rate + offence.GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffNicePassSuccessRateUp));
}

// Both sides are measured by the parameter that is primary for the runner, whatever the defender's
// own strength is. Game time is added for a success and a failure alike.
void BattleGameLogic::JudgeThroughResult(MatchUpActionDetailType actionDetailType, const MatchUpMembers& members,
                                         BattleMatchUpResult& result) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    const BattleCharacterRef& offence = members.offence;
    const BattleCharacterRef& defence = members.defence;
    StatusParamType param = offence->primaryParam;

    BigValue offenceValue = GetMatchUpParameterValue(param, *offence, actionDetailType);
    BigValue defenceValue;
    // The action's detail type applies only to the runner. The defender is always valued as Type0.
    if (defence) defenceValue = GetMatchUpParameterValue(param, *defence, MatchUpActionDetailType::Type0);
    result.changedGameTimeValue += GetAddGameTimeValue(config.adjustableValueAddGameTimeRunThrough);

    // If one side has such an effect, that decides the contest. If both have one, the defender's counts.
    auto isDecided = [](const BattleCharacterRef& character) {
        return character &&
               character->GetActiveAbilityEffectPowerValue(AbilityEffectType::BuffThroughMatchUpValueUp) > 0;
    };
    // The parameter is tested first, so a roll is made only in a physical contest.
    auto isKnockedBack = [&] {
        return param == StatusParamType::Physical &&
               data.random.LotteryResultByRate(config.defaultMatchUpKnockBackWeight);
    };
    // A tie goes to the runner: 100 against 100 succeeds. With the effect on the runner alone, 50
    // against 100 succeeds too, but with it on both sides even 100 against 50 fails.
    bool isSuccess = (offenceValue >= defenceValue || isDecided(offence)) && !isDecided(defence);
    if (isSuccess) {
        BattleAbilityLogic::EvaluateCharacterAbility(Timing::OnSuccessThrough, offence, result);
        // A number above 0 marks the defender as beaten in this round, and JudgePassResult then
        // skips him. It is one more than the highest in his deck, so after 1 and 2 the next one
        // beaten gets 3.
        if (defence) defence->clearedNumOnRound = GetMaxClearedNum(members.defenceDeck) + 1;
        result.matchUpResult = MatchUpResult::Success;
        result.nextBallOwnerId = offence->id;
        if (isKnockedBack()) result.knockBackSideType = KnockBackSideType::Df;
    } else if (data.random.LotteryResultByRate(config.defaultMatchUpDFTakeBallWeight)) {
        result.isSideChanged = true;
        result.isResetRound = true;
        result.matchUpResult = MatchUpResult::Failed;
        // The defender takes the ball outright, so the sides change and the round starts anew. If
        // this roll is lost, the ball is loose and SetLooseBallResult settles who gets it.
        result.nextBallOwnerId = defence->id;
        result.ballInterferenceType = BallInterferenceType::Catched;
        if (isKnockedBack()) result.knockBackSideType = KnockBackSideType::Of;
    } else {
        SetLooseBallResult(members, result, LooseBallReasonType::FailedRunThrough);
        result.ballInterferenceType = BallInterferenceType::Blocked;
    }
    offence->stats.AddActivityStat(StatType::Through, isSuccess);
    if (defence) defence->stats.AddActivityStat(StatType::ThroughBlock, !isSuccess);
}

}  // namespace engine_core::in_games
