/*
 * Runs the abilities of characters at a given timing of the battle. Control goes from a list of
 * characters to each character's abilities with that timing, then to the ability's conditions and
 * its effects, which have conditions and a draw of their own. An effect that passes is added to
 * its targets, and the ability is counted and logged. Conditions and targets read the current
 * state from the shared BattleDataMediator. Its random generator also supplies the draws, so an
 * added, dropped or moved draw shifts those after it.
 */
#include "engine_core/in_games/battle/battle_ability_logic.h"

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"

namespace engine_core::in_games {

namespace {

using Timing = AbilityEvaluateTimingType;
using Condition = BattleAbilityActivationCondition;

// Counts characters, not ids: with the ids 5 and 7, a deck with two characters of parent 5 and one
// of parent 7 gives 3.
int64_t CountOfIds(const BattleCharacters& characters, const List<int64_t>& parentMCharaIds) {
    return std::count_if(characters.begin(), characters.end(),
                         [&](const auto& each) { return parentMCharaIds.Contains(each->parentMCharaId); });
}

// The side is the one that must have the ball. If the other side is on offence, or there is no
// owner, the condition isn't met.
bool IsSpecificBallOwner(TeamSide side, const Condition& condition) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    if (side != data.offenceSide) return false;
    const BattleCharacterRef& owner = data.GetBattleCharacter(side, data.ballOwnerCharacterId);
    return owner && condition.sameCharaIds.Contains(owner->parentMCharaId);
}

// The mark's value of the character's strongest parameter, as ten-thousandths of the character's own. The maximum
// counts in whole multiples of 10000 only.
bool IsPrimaryStatusDifferenceMet(const BattleCharacterModel& character, const Condition& condition) {
    // Without a marked opponent there is nothing to compare, so even a condition without bounds
    // fails.
    if (!character.markCharacter) return false;
    StatusParamType param = character.GetConsParam();
    BigValue own = character.GetCurrentParameter(param);
    BigValue marks = character.markCharacter->GetCurrentParameter(param);
    // A bound of 0 or less is left open. With an own value of 200, a minimum of 12000 needs a mark
    // of at least 240, and a maximum of 25000 allows up to 400, since it counts as 2 times.
    return (condition.minValue <= 0 || BigValue::MulRate(own, condition.minValue) <= marks) &&
           (condition.maxValue <= 0 || marks <= own * (condition.maxValue / BigValue::DefaultRateValue));
}

// Ally and enemy are relative to the character's own side, so one condition serves both teams.
// Comparisons with minimum and maximum include both ends.
bool IsMet(const BattleCharacterRef& character, const Condition& condition) {
    using enum AbilityActivationConditionType;
    const BattleDataMediator& data = BattleDataMediator::Instance();
    TeamSide side = character->side;
    TeamSide otherSide = BattleDataMediator::GetOtherSide(side);
    // An empty second list limits the ranking to the character's own side.
    auto isRankMet = [&](const BattleCharacters& charactersA, const BattleCharacters& charactersB,
                         bool isBase = false) {
        return condition.IsMeetMinMaxValue(
            BattleGameLogic::GetInListStatusRank(*character, charactersA, charactersB, condition.statusType, isBase));
    };
    switch (condition.conditionType) {
        case ScoreDiff: return condition.IsMeetMinMaxValue(data.GetScore(side) - data.GetScore(otherSide));
        case AllyScore: return condition.IsMeetMinMaxValue(data.GetScore(side));
        case EnemyScore: return condition.IsMeetMinMaxValue(data.GetScore(otherSide));
        case SelfScoreCount: return condition.IsMeetMinMaxValue(character->scoredCount);
        case SelfPosition: return condition.playerPositions.Contains(character->position);
        case StatusRankAtTeam: return isRankMet(data.GetTeamDeck(side), {});
        case StatusRankAtRound: return isRankMet(data.GetRoundCharacters(side), {});
        case StatusRankAtWholeTeam: return isRankMet(data.GetTeamDeck(side), data.GetTeamDeck(otherSide));
        case StatusRankAtRoundWholeTeam:
            return isRankMet(data.GetRoundCharacters(side), data.GetRoundCharacters(otherSide));
        case BallPosition: return condition.IsMeetMinMaxValue(data.GetBallPositionFromAllyGoal(side));
        case CurrentStamina:
            // Rounded up, so that 0 is left for an empty stamina: a rate of 0.001 already counts
            // as 1 percent.
            return condition.IsMeetMinMaxValue(static_cast<int32_t>(std::ceil(character->GetStaminaRate() * 100.0f)));
        case AllySpecificCharacterAtTeam:
            return condition.IsMeetMinMaxValue(CountOfIds(data.GetTeamDeck(side), condition.sameCharaIds));
        case EnemySpecificCharacterAtTeam:
            return condition.IsMeetMinMaxValue(CountOfIds(data.GetTeamDeck(otherSide), condition.sameCharaIds));
        case MatchUpSpecificCharacter:
            // Without a mark the id is -1, which matches only if the condition itself lists -1.
            return condition.sameCharaIds.Contains(character->markCharacter ? character->markCharacter->parentMCharaId
                                                                            : -1);
        case MatchUpPrimaryStatusDifference: return IsPrimaryStatusDifferenceMet(*character, condition);
        case AllySpecificCharacterBallOwner: return IsSpecificBallOwner(side, condition);
        case EnemySpecificCharacterBallOwner: return IsSpecificBallOwner(otherSide, condition);
        case BaseStatusValueMinMax:
            return condition.IsMeetMinMaxValue(character->GetBaseParameter(condition.statusType));
        case BaseStatusRankAtWholeTeam: return isRankMet(data.GetTeamDeck(side), data.GetTeamDeck(otherSide), true);
        case SelfDetailPosition: return condition.detailPositions.Contains(character->detailPosition);
        // Only a lower limit, taken from its own field; the minimum and maximum play no part here.
        case SelfPositionRank: return static_cast<int32_t>(character->positionRank) >= condition.positionRank;
        case SelfPassDetailType:
            // The number of the detail type may be read as a kind of pass only once the action is
            // known to be a pass.
            return data.nextMatchUpResult.actionType == MatchUpActionType::Pass &&
                   condition.passDetailTypes.Contains(
                       static_cast<PassDetailType>(data.nextMatchUpResult.actionDetailType));
        // With equal combat power neither this condition nor the next one is met.
        case OverCombatPower: return data.GetTeamTotalCombatPower(side) > data.GetTeamTotalCombatPower(otherSide);
        case UnderCombatPower: return data.GetTeamTotalCombatPower(side) < data.GetTeamTotalCombatPower(otherSide);
        // A type without a case is never met. It blocks its own group, but another group can still
        // succeed.
        default: return false;
    }
}

// With the groups [A, B] and [C], C alone is enough, and so are A and B together.
bool AreMet(const BattleCharacterRef& character, const BattleAbilityConditions& groups) {
    return groups.IsEmpty() || groups.Any([&](const auto& group) {
        return std::all_of(group.begin(), group.end(), [&](const auto& each) { return IsMet(character, each); });
    });
}

template <class Filter>
BattleCharacters Filtered(const BattleCharacters& characters, Filter filter) {
    // The order of the characters is kept, because it decides who remains when the number of
    // targets is limited.
    BattleCharacters kept;
    for (const auto& character : characters) {
        if (filter(*character)) kept.Add(character);
    }
    return kept;
}

// Turns a reference that may be null into a list, so that the loop over the targets never meets a
// null.
BattleCharacters OneOrNone(BattleCharacterRef character) {
    return character ? BattleCharacters{std::move(character)} : BattleCharacters();
}

}  // namespace

void BattleAbilityLogic::EvaluateCharactersAbility(Timing timing, const BattleCharacters& characters,
                                                   ActivatedAbilities& activated) {
    // There is no list for later entries here. An ability whose timing belongs after the match-up
    // still activates, but isn't logged.
    for (const auto& character : characters) EvaluateCharacterAbility(timing, character, &activated, nullptr);
}

bool BattleAbilityLogic::EvaluateCharacterAbility(Timing timing, const BattleCharacterRef& character,
                                                  BattleMatchUpResult& result) {
    return EvaluateCharacterAbility(timing, character, &result.beforeAbilityLogs, &result.afterAbilityLogs);
}

bool BattleAbilityLogic::EvaluateCharacterAbility(Timing timing, const BattleCharacterRef& character,
                                                  ActivatedAbilities* before, ActivatedAbilities* after,
                                                  bool extendAbilityEffectLevel) {
    bool isActivated = false;
    // The effects of one ability are added before the next is evaluated, so the order of the list
    // matters for the conditions as well as for the draws.
    for (const auto& ability : character->AbilityList()) {
        if (ability->Timing() != timing) continue;
        isActivated = EvaluateAbility(character, ability, before, after, false, extendAbilityEffectLevel);
    }
    return isActivated;
}

// Checks the conditions, then draws for a passive ability or picks a cut-in for an active one, and
// then goes through the effects. The result tells whether the ability itself activated. It is true
// even if none of its effects takes hold.
bool BattleAbilityLogic::EvaluateAbility(const BattleCharacterRef& character, const Ref<BattleAbilityModel>& ability,
                                         ActivatedAbilities* before, ActivatedAbilities* after, bool forceInvoke,
                                         bool extendAbilityEffectLevel) {
    BattleRandom& random = BattleDataMediator::Instance().random;
    // Reset before the first return, so that a failed evaluation doesn't leave the cut-in of an
    // earlier one behind.
    ability->SetLastResolvedCutInId(-1);
    // Comes before all draws: an ability whose conditions fail uses up no random number.
    if (!EvaluateAbilityCondition(character, *ability)) return false;

    int64_t level = ability->AbilityLevel();
    int64_t cutInId = -1;
    bool choosesEffects = false;
    if (!IsActiveAbility(ability->Timing())) {
        // A passive ability is never forced.
        if (forceInvoke) return false;
        // The factors multiply: 1.0 * (1.2 * 0.25) gives a rate of 0.3. Keep the parentheses,
        // since another grouping of the float products can round differently and turn a close
        // draw.
        float rate = character->abilityInvokeRateByPosition *
                     (character->abilityInvokeRateCoefficient * ability->GetInvokeRate(level));
        if (!random.LotteryResultByRate(rate)) return false;
    } else if (!ability->CutInWeightEntries().IsEmpty()) {
        // An active ability activates without a draw on its rate. If it has weights, one cut-in is
        // drawn, and only the effects with that id can follow. Without weights nothing is drawn
        // here, and all effects are candidates.
        cutInId = PickCutInIdByWeights(ability->CutInWeightEntries());
        choosesEffects = true;
    }
    ability->SetLastResolvedCutInId(cutInId);

    for (const auto& effect : ability->BattleAbilityEffectModels()) {
        // Effects of other cut-ins are skipped before their draw, so they use up no random number.
        if (choosesEffects && effect->AbilityEffectMaster().mAbilityCutInId != cutInId) continue;
        if (!AreMet(character, effect->ActivationConditions())) continue;
        if (!random.LotteryResultByRate(effect->GetInvokeRate(level))) continue;
        // The targets are looked up anew for each effect, after the effects before it have been
        // added.
        for (const auto& target : GetAbilityEffectTarget(*effect, character)) {
            // The extension raises the level only here. At level 3 the effect is drawn with the
            // rate of level 3, but its targets receive it at level 4.
            target->AddActiveAbilityData(effect, extendAbilityEffectLevel ? level + 1 : level, character->id);
        }
    }
    // Counts the activation, not the effects: an ability whose effects all fail their draws still
    // uses up one of its activations.
    ability->AddActivateCount();
    ActivatedAbilities* log = IsAddLogBeforeMatchUp(ability->Timing()) ? before : after;
    // A missing list drops only the log entry; the effects and the count stay.
    if (log) log->Add({character, ability});
    return true;
}

bool BattleAbilityLogic::EvaluateAbilityCondition(const BattleCharacterRef& character,
                                                  const BattleAbilityModel& ability) {
    return ability.IsRemainActivateCount() && AreMet(character, ability.ActivationConditions());
}

// Tells whether an ability fits the chosen action. A cross has one timing for the character who
// plays it and another for the one who receives it. The other actions have none for the target, so
// a target character gets false there. Passive abilities fit no action.
bool BattleAbilityLogic::EvaluateAbilityTiming(const BattleAbilityModel& ability, MatchUpActionType actionType,
                                               bool isTargetCharacter) {
    Timing expected = Timing::None;
    switch (actionType) {
        case MatchUpActionType::Through: expected = Timing::ActiveSelectThroughOF; break;
        case MatchUpActionType::Pass: expected = Timing::ActiveSelectPassOF; break;
        case MatchUpActionType::Shoot: expected = Timing::ActiveSelectShootOF; break;
        case MatchUpActionType::Cross:
            return ability.Timing() == (isTargetCharacter ? Timing::ActiveReceiveCross : Timing::ActiveSelectCrossOF);
        default: return false;
    }
    return !isTargetCharacter && ability.Timing() == expected;
}

// Draws an entry in proportion to its weight. With the weights 1 and 3 the total is 4: a random
// number of 0.2 gives 0.8 and picks the first entry, and 0.5 gives 2 and picks the second. An
// empty list returns before anything is drawn.
int64_t BattleAbilityLogic::PickCutInIdByWeights(const List<BattleAbilityCutInWeightEntry>& entries) {
    if (entries.IsEmpty()) return -1;
    double total = 0;
    // Negative weights count as 0, in line with the loop below that skips them. Otherwise the
    // total and the running sum would disagree.
    for (const auto& entry : entries) total += std::max(entry.weight, 0.0);
    double drawn = total * BattleDataMediator::Instance().random.NextDouble();
    double sum = 0;
    for (const auto& entry : entries) {
        if (entry.weight <= 0) continue;
        sum += entry.weight;
        if (drawn < sum) return entry.abilityCutInId;
    }
    // Reached if no weight is positive. The total is then 0, but a random number has been used up
    // all the same.
    return entries.Last().abilityCutInId;
}

BattleCharacters BattleAbilityLogic::GetAbilityEffectTarget(const BattleAbilityEffectModel& effect,
                                                            const BattleCharacterRef& character) {
    using enum AbilityTargetType;
    const BattleDataMediator& data = BattleDataMediator::Instance();
    TeamSide allySide = character->side;
    TeamSide enemySide = BattleDataMediator::GetOtherSide(allySide);
    auto targetType = static_cast<AbilityTargetType>(effect.AbilityEffectMaster().targetType);
    // Matters only to the targets with the highest or lowest status.
    auto statusType = static_cast<StatusParamType>(effect.AbilityEffectMaster().targetStatusType);
    auto captainOf = [&](TeamSide side) {
        // The captain is the first character in the deck that is marked as ace; a deck without one
        // gives no target.
        auto* captain = data.GetTeamDeck(side).Find([](const auto& each) { return each->isAceCharacter; });
        return captain ? OneOrNone(*captain) : BattleCharacters();
    };
    auto atPosition = [&](TeamSide side, AbilityTargetType base) {
        // Relies on the position targets having the same order as the detailed positions, which
        // start at 1 here. The third target type of a block is base + 2, which gives position 3. A
        // value inserted into only one of the enums would shift the positions after it.
        auto position =
            static_cast<PlayerDetailPosition>(static_cast<int32_t>(targetType) - static_cast<int32_t>(base) + 1);
        return Filtered(data.GetTeamDeck(side), [=](const auto& each) { return each.detailPosition == position; });
    };

    BattleCharacters targets;
    switch (targetType) {
        case Self: targets = {character}; break;
        case MatchUpEnemy: targets = OneOrNone(character->markCharacter.Get()); break;
        case AllyTeam: targets = data.GetTeamDeck(allySide); break;
        case EnemyTeam: targets = data.GetTeamDeck(enemySide); break;
        case AllyRoundTeam: targets = data.GetRoundCharacters(allySide); break;
        case EnemyRoundTeam: targets = data.GetRoundCharacters(enemySide); break;
        case ActionTarget: targets = OneOrNone(character->actionTargetCharacter.Get()); break;
        case HighestStatusAllyTeam: targets = OneOrNone(data.GetHighestStatusCharacter(allySide, statusType)); break;
        case HighestStatusEnemyTeam: targets = OneOrNone(data.GetHighestStatusCharacter(enemySide, statusType)); break;
        case LowestStatusAllyTeam: targets = OneOrNone(data.GetLowestStatusCharacter(allySide, statusType)); break;
        case LowestStatusEnemyTeam: targets = OneOrNone(data.GetLowestStatusCharacter(enemySide, statusType)); break;
        case AllyCaptain: targets = captainOf(allySide); break;
        case EnemyCaptain: targets = captainOf(enemySide); break;
        case AllyGoalKeeper: targets = OneOrNone(data.GetGoalKeeper(allySide)); break;
        case EnemyGoalKeeper: targets = OneOrNone(data.GetGoalKeeper(enemySide)); break;
        default:
            // Position targets are searched in the whole deck, not just among the characters of
            // the round. A type outside both ranges leaves the list empty, so the effect reaches
            // nobody.
            if (targetType >= AllyCfPosition && targetType <= AllyGkPosition) {
                targets = atPosition(allySide, AllyCfPosition);
            } else if (targetType >= EnemyCfPosition && targetType <= EnemyGkPosition) {
                targets = atPosition(enemySide, EnemyCfPosition);
            }
            break;
    }
    // The limit holds for every target type, even for the character himself, so 0 or less leaves
    // no target. With 11 characters and a limit of 3, the first three of the list remain.
    int64_t count = std::max<int64_t>(0, effect.AbilityEffectMaster().targetNumber);
    if (targets.Count() > count) targets.resize(static_cast<size_t>(count));
    return targets;
}

// One call counts down the effects of both decks. A second call for the same moment would shorten
// them again.
void BattleAbilityLogic::DecrementAbilityRemainTurn(AbilityTurnDecrementTiming timing,
                                                    const std::array<BattleCharacters, 2>& decks) {
    for (const BattleCharacters& deck : decks) {
        for (const auto& character : deck) character->DecrementAbilityEffectTurn(timing);
    }
}

// Depends on the order of the enum: a timing placed between the two ends becomes active, and so
// skips the draw on its rate. The value 109 counts as passive in any case.
bool BattleAbilityLogic::IsActiveAbility(Timing timing) {
    return timing >= Timing::ActiveSelectThroughOF && timing <= Timing::ActiveGoalBallTouch &&
           static_cast<int32_t>(timing) != 109;
}

// Two ranges of the enum, one for additions and one for multiplications. A type inserted within
// either range counts as a status effect too.
bool BattleAbilityLogic::IsStatusEffect(AbilityEffectType type) {
    return (type >= AbilityEffectType::BuffSpeedUpAddition && type <= AbilityEffectType::BuffStaminaUpAddition) ||
           (type >= AbilityEffectType::BuffSpeedUpMultiply && type <= AbilityEffectType::BuffStaminaUpMultiply);
}

// A timing that isn't listed is logged after the match-up, so a new one that belongs before it
// needs a case here.
bool BattleAbilityLogic::IsAddLogBeforeMatchUp(Timing timing) {
    switch (timing) {
        case Timing::OnGameStart:
        case Timing::OnRoundStart:
        case Timing::OnBeforeMatchUp:
        case Timing::OnSelectThroughOF:
        case Timing::OnSelectThroughDF:
        case Timing::OnSelectPassOF:
        case Timing::OnSelectPassDF:
        case Timing::OnSelectShootOF:
        case Timing::OnSelectShootDF:
        case Timing::OnSelectCrossOF:
        case Timing::OnSelectCrossDF:
        case Timing::OnReceiveCross:
        case Timing::OnAfterAllyGoal:
        case Timing::OnAfterEnemyGoal:
        case Timing::OnThrowIn:
        case Timing::ActiveSelectThroughOF:
        case Timing::ActiveSelectThroughDF:
        case Timing::ActiveSelectPassOF:
        case Timing::ActiveSelectPassDF:
        case Timing::ActiveSelectShootOF:
        case Timing::ActiveSelectShootDF:
        case Timing::ActiveSelectCrossOF:
        case Timing::ActiveReceiveCross: return true;
        default: return false;
    }
}

// Chooses the scene for an active timing. Defenders have scenes of their own against a pass and a
// shot, but share the one for a run through. Receiving a cross leads to the shot, not to the
// cross. Passive timings give None.
DigestTiming BattleAbilityLogic::ReplaceDigestTimingByAbilityTiming(Timing timing) {
    switch (timing) {
        case Timing::ActiveSelectThroughOF:
        case Timing::ActiveSelectThroughDF: return DigestTiming::Through;
        case Timing::ActiveSelectPassOF:
        case Timing::ActiveReceivePass: return DigestTiming::Pass;
        case Timing::ActiveSelectPassDF: return DigestTiming::PassCut;
        case Timing::ActiveSelectShootOF:
        case Timing::ActiveReceiveCross: return DigestTiming::Shoot;
        case Timing::ActiveSelectShootDF: return DigestTiming::ShootBlock;
        case Timing::ActiveSelectCrossOF: return DigestTiming::Cross;
        case Timing::ActiveOnLooseBall: return DigestTiming::SecondBall;
        case Timing::ActiveCheckGoal:
        case Timing::ActiveGoalBallTouch: return DigestTiming::ShootResult;
        default: return DigestTiming::None;
    }
}

}  // namespace engine_core::in_games
