/*
 * Turns judged results into what is shown and recorded, and holds a few rules for the battle as a
 * whole. Cut-in scenes are drawn by weight from the outcome of a match-up, digests are counted in
 * the users' statistics, and the highlight logs are cut down to the most important ones. Other
 * methods here test for the end of the battle, pick the speed and header of a digest and set each
 * character's ability coefficient. Limits and weights come mostly from the mediator's config,
 * while the scene weights are constants here.
 */
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"

namespace engine_core::in_games {

namespace {

// The weights for the values of MatchUpDigestType: no scene, the normal scene, and the scene with some words hidden.
struct SceneWeights {
    std::array<int32_t, 3> lose;
    std::array<int32_t, 3> win;
    std::array<int32_t, 3> ability;
};
// Each row has the order none, normal, hidden words. A run through without an ability never gets
// the normal scene, and with an ability there is always some scene, as the first weight is 0.
constexpr SceneWeights ThroughScenes = {{67, 0, 33}, {67, 0, 33}, {0, 50, 50}};
constexpr SceneWeights ShootScenes = {{80, 0, 20}, {30, 40, 30}, {0, 50, 50}};

// No roll is made for a pass or without a defender. An offence ability takes precedence over the
// outcome, so its weights apply to wins and losses alike.
MatchUpDigestType GetMatchUpDigestType(const BattleMatchUpResult& result) {
    if (result.defenceCharacterId < 1 || result.actionType == MatchUpActionType::Pass) return MatchUpDigestType::None;
    bool isShot = result.actionType == MatchUpActionType::Shoot || result.actionType == MatchUpActionType::Cross;
    const SceneWeights& scenes = isShot ? ShootScenes : ThroughScenes;
    const auto& weights = result.offenceAbilityId >= 1                     ? scenes.ability
                          : result.matchUpResult == MatchUpResult::Success ? scenes.win
                                                                           : scenes.lose;
    // The drawn index is cast straight to the enum, so the order of the weights must match the
    // values of MatchUpDigestType.
    return static_cast<MatchUpDigestType>(BattleDataMediator::Instance().random.GetRandomIndex(weights));
}

// Both ends are included. The answer depends on the order in which DigestType declares its values,
// so a new value placed between two bounds joins that range.
bool IsBetween(DigestType type, DigestType first, DigestType last) {
    return type >= first && type <= last;
}

bool IsCross(DigestType type) {
    return type == DigestType::CrossL || type == DigestType::CrossR;
}

}  // namespace

// Counts one use for each digest in the two lists, so a second call with the same result would
// count them all again.
void BattleGameLogic::AddAbilityActivityStat(const BattleMatchUpResult& result) {
    using StatType = BattleCharacterStatModel::StatType;
    for (const List<AbilityDigest>* digests : {&result.replaceDigests, &result.insertDigests}) {
        for (const AbilityDigest& digest : *digests) {
            digest.character->stats.AddActivityStat(
                digest.ability->IsGeneralAbility() ? StatType::LowRarityActiveSkill : StatType::HighRarityActiveSkill,
                true, digest.ability->Id());
        }
    }
}

// Reaching the required score is enough: with 3 required, scores of 2 and 3 end the battle. An
// empty list doesn't.
bool BattleGameLogic::IsMeetEndBattleConditionByScore(const List<int32_t>& scores) {
    int32_t required = BattleDataMediator::Instance().Config().requiredScore;
    return scores.Any([=](int32_t score) { return score >= required; });
}

bool BattleGameLogic::IsMeetEndBattleConditionByTime(float time) {
    return time >= BattleDataMediator::Instance().Config().battleTime;
}

// Compares each character's base `wise` with the average over both decks, so one strong deck
// lowers the coefficient's basis for the other.
void BattleGameLogic::SetAbilityInvokeRateCoefficient(const std::array<BattleCharacters, 2>& decks) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    BigValue total;
    for (const BattleCharacters& deck : decks) {
        for (const auto& character : deck) total += character->GetBaseParameter(StatusParamType::Wise);
    }
    // If nobody has any intelligence (`wise`), nobody gets a bonus for being above the average.
    if (total == BigValue()) return;
    // Can't divide by zero: with two empty decks the total is still its default value, and the
    // method has already returned.
    BigValue average = total / (decks[0].Count() + decks[1].Count());
    for (const BattleCharacters& deck : decks) {
        for (const auto& character : deck) {
            character->abilityInvokeRateCoefficient =
                ConvertRatio(BigValue::RatioCalculation(character->GetBaseParameter(StatusParamType::Wise), average),
                             config.adjustableValueRequiredMinWiseValueForAbilityInvokeRate,
                             config.adjustableValueRequiredMaxWiseValueForAbilityInvokeRate,
                             config.adjustableValueMinAbilityInvokeRateCoefficient,
                             config.adjustableValueMaxAbilityInvokeRateCoefficient);
        }
    }
}

// Call it after the match-up has its final outcome, because matchUpResult is set to Success
// provisionally before that. Without a scene, abilityCutInId is left unchanged.
void BattleGameLogic::SetMatchUpDigestType(BattleMatchUpResult& result) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    result.matchUpDigestType = GetMatchUpDigestType(result);
    if (result.matchUpDigestType == MatchUpDigestType::None) return;
    const BattleConfig::CutIns& cutIns = result.matchUpResult == MatchUpResult::Success
                                             ? data.Config().matchUpWinCutIns
                                             : data.Config().matchUpLoseCutIns;
    // The index drawn from the weights picks the id, so both lists must have the same order and
    // length.
    result.abilityCutInId = cutIns.ids[data.random.GetRandomIndex(cutIns.weights)];
}

// Works by exclusion: a new digest type shows the header unless it is added here or falls within
// one of the two ranges.
bool BattleGameLogic::IsShowingHeaderDigestType(DigestType digestType) {
    return !IsCross(digestType) && !IsBetween(digestType, DigestType::Shoot, DigestType::ShootResultPostR) &&
           !IsBetween(digestType, DigestType::Goal, DigestType::Goal_GameSet) && digestType != DigestType::Special;
}

// The checks go from the captain's own scenes to the last goal and then to types that run at
// normal speed for everyone.
bool BattleGameLogic::IsPlayAsNormalSpeedDigest(DigestType digestType, bool isMainCharacterPlayerCaptain,
                                                bool isTargetCharacterPlayerCaptain, bool isLastScore) {
    if (isMainCharacterPlayerCaptain) return true;
    bool isBallOnItsWay =
        IsCross(digestType) || digestType == DigestType::PassSuccess || digestType == DigestType::LongFeed;
    if (isTargetCharacterPlayerCaptain && isBallOnItsWay) return true;
    if (isLastScore &&
        (IsCross(digestType) || IsBetween(digestType, DigestType::Shoot, DigestType::ShootResultCatchR))) {
        return true;
    }
    return digestType == DigestType::KickOffL || digestType == DigestType::MatchUp || digestType == DigestType::Goal ||
           digestType == DigestType::Goal_GameSet || digestType == DigestType::Special;
}

// Gives the index of the first limit that isn't below the distance, so the limits should ascend.
// With 10, 20 and 30, a distance of 15 gives 1 and 20 also gives 1. Beyond the last limit the
// index equals the number of limits, here 3.
int32_t BattleGameLogic::GetGroundSpriteIndex(int32_t distanceToGoal) {
    const auto& distances = BattleDataMediator::Instance().Config().matchUpGroundSpriteTypeByDistanceFromGoal;
    auto first = std::find_if(distances.begin(), distances.end(), [=](int32_t each) { return each >= distanceToGoal; });
    return static_cast<int32_t>(first - distances.begin());
}

// Goals and half-time substitutions are always kept and don't count towards maxCount. With 2
// goals, 5 other logs and a maxCount of 3, the list has 5 entries.
List<networking::BattleV2HighlightLog> BattleGameLogic::GetFilteredHighlightLogs(
    const List<networking::BattleV2HighlightLog>& highlightLogs, int32_t maxCount) {
    auto byTime = [](const auto& a, const auto& b) { return std::tie(a.round, a.time) < std::tie(b.round, b.time); };
    auto kept = List<networking::BattleV2HighlightLog>::Empty();
    List<networking::BattleV2HighlightLog> others;
    for (const auto& log : highlightLogs) {
        switch (static_cast<HighlightLogActionType>(log.actionType)) {
            case HighlightLogActionType::Goal:
            case HighlightLogActionType::GoalFromCross:
            case HighlightLogActionType::GoalFromPass:
            case HighlightLogActionType::HalfTimeSubstitution: kept.Add(log); break;
            default: others.Add(log); break;
        }
    }
    // Sorted by importance only to choose which logs stay. Equal priorities favour the earlier
    // log.
    others.Sort([&](const auto& a, const auto& b) {
        int32_t priorityA = GetBattleV2HighlightLogPriority(a);
        int32_t priorityB = GetBattleV2HighlightLogPriority(b);
        return priorityA != priorityB ? priorityA < priorityB : byTime(a, b);
    });
    for (int32_t i = 0; i < std::min(maxCount, others.Count()); ++i) kept.Add(others[i]);
    // Puts the chosen logs back in the order of play, which the sort by priority had broken up.
    kept.Sort(byTime);
    return kept;
}

// A lower number is more important. With 5 actions in the order, logs with an ability get 0 to 4,
// or 5 if their action isn't listed. Without one they get 6 to 10, or 11, so the two groups can't
// overlap.
int32_t BattleGameLogic::GetBattleV2HighlightLogPriority(const networking::BattleV2HighlightLog& log) {
    const auto& order = BattleConfig::HighlightLogPriorityOrder;
    auto place = std::find(order.begin(), order.end(), static_cast<HighlightLogActionType>(log.actionType));
    auto priority = static_cast<int32_t>(place - order.begin());
    // All highlights with an ability are more important than those without one.
    return log.mAbilityId >= 1 ? priority : priority + static_cast<int32_t>(order.size()) + 1;
}

}  // namespace engine_core::in_games
