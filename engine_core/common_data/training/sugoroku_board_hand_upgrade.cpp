/*
 * Reduces the completed combos of a hand to one score and grades how far a new card would raise
 * it. EvaluatePieceUpgrade scores the present combos, then tries the new card in each place and
 * scores the combos that the rules find for each trial. The best gain goes through the thresholds
 * of the same settings that gave the scores, since a difference has another scale under each
 * metric.
 */
#include "engine_core/common_data/training/sugoroku_board_hand_upgrade.h"

#include "platform/data/format.h"
#include "platform/data/number.h"
#include "platform/data/text.h"

namespace engine_core::common_data {

using master_data::TrainingCardHandCalculationType;
using networking::TrainingCard;

namespace {

constexpr int64_t BaseScore = 10000;
constexpr int64_t BonusValueDenominator = 10000;

// The hands must not be empty, which ComputeScore checks before it calls this.
int64_t HighestPriority(const CompletedHands& hands) {
    int64_t highest = hands.First().combo->upgradeMetricPriority;
    for (const CompletedHand& hand : hands) highest = std::max(highest, hand.combo->upgradeMetricPriority);
    return highest;
}

int64_t SumOfBonuses(const CompletedHands& hands, TrainingCardHandCalculationType type) {
    int64_t sum = 0;
    for (const CompletedHand& hand : hands) {
        if (hand.combo->CalculationType() == type) sum += hand.combo->bonusValue;
    }
    return sum;
}

// Each factor is cut to whole units before the next one.
int64_t TotalBonusValue(const CompletedHands& hands) {
    // With an Add bonus of 500 and a multiplying one of 2000, value starts as 10500 * 10000,
    // becomes 10500 * 12000 and is returned as 12600.
    int64_t value = (BaseScore + SumOfBonuses(hands, TrainingCardHandCalculationType::Add)) * BonusValueDenominator;
    for (const CompletedHand& hand : hands) {
        if (hand.combo->CalculationType() == TrainingCardHandCalculationType::Add) continue;
        value = value / BonusValueDenominator * (BonusValueDenominator + hand.combo->bonusValue);
    }
    return value / BonusValueDenominator;
}

}  // namespace

SugorokuBoardHandUpgradeSettingData::SugorokuBoardHandUpgradeSettingData(const Row& row)
    : metricType(static_cast<SugorokuBoardHandUpgradeMetricType>(row.metricType)),
      weakMinScoreDiff(row.weakMinScoreDiff),
      mediumMinScoreDiff(row.mediumMinScoreDiff),
      strongMinScoreDiff(row.strongMinScoreDiff) {
    // "3:0:1"
    List<std::string> weights = Split(row.weights, ":");
    // A part that is absent or isn't an integer takes its default, so "3" alone gives the weights
    // 3, 0 and 0.
    auto weight = [&](int64_t part, int64_t otherwise) {
        return part < weights.Count() ? ParseInteger(weights[part]).ValueOr(otherwise) : otherwise;
    };
    weightUpgradeMetricPriority = weight(0, 1);
    weightAddBonus = weight(1, 0);
    weightMultiplyBonus = weight(2, 0);
}

int64_t SugorokuBoardHandUpgradeSettingData::ComputeScore(const CompletedHands& hands) const {
    if (metricType == SugorokuBoardHandUpgradeMetricType::Disabled) return 0;
    // Stands before the check for an empty hand, because a hand without combos still has the base
    // score of 10000 under this metric.
    if (metricType == SugorokuBoardHandUpgradeMetricType::TotalBonusValue) return TotalBonusValue(hands);
    if (hands.IsEmpty()) return 0;
    if (metricType != SugorokuBoardHandUpgradeMetricType::Composite) return HighestPriority(hands);
    // With weights 3, 0 and 1, a highest priority of 4 and multiplying bonuses of 2000 in sum, the
    // score is 4 * 3 + 0 + 2000 = 2012.
    return HighestPriority(hands) * weightUpgradeMetricPriority +
           SumOfBonuses(hands, TrainingCardHandCalculationType::Add) * weightAddBonus +
           SumOfBonuses(hands, TrainingCardHandCalculationType::Multiply) * weightMultiplyBonus;
}

SugorokuBoardHandUpgradeLevelType SugorokuBoardHandUpgradeSettingData::DetermineUpgradeLevel(int64_t scoreDiff) const {
    // Goes from the highest threshold down, so a difference that reaches several gets the
    // strongest level. With 1, 2 and 3, a difference of 2 is Medium.
    if (scoreDiff >= strongMinScoreDiff) return SugorokuBoardHandUpgradeLevelType::Strong;
    if (scoreDiff >= mediumMinScoreDiff) return SugorokuBoardHandUpgradeLevelType::Medium;
    if (scoreDiff >= weakMinScoreDiff) return SugorokuBoardHandUpgradeLevelType::Weak;
    return SugorokuBoardHandUpgradeLevelType::None;
}

std::string SugorokuBoardHandUpgradeSettingData::Describe(int64_t currentScore) const {
    return Format("[役上昇判定] Metric={0}  Weak≥{1}  Medium≥{2}  Strong≥{3}  currentScore={4}", NameOf(metricType),
                  weakMinScoreDiff, mediumMinScoreDiff, strongMinScoreDiff, currentScore);
}

HandUpgrade EvaluatePieceUpgrade(const TrainingCardHands& rules, const List<TrainingCard>& cards,
                                 const CompletedHands& currentHands, const TrainingCard& newCard,
                                 const SugorokuBoardHandUpgradeSettingData& settings) {
    int64_t currentScore = settings.ComputeScore(currentHands);
    int64_t bestScore = currentScore;
    HandUpgrade upgrade{currentHands};
    for (int64_t discarded = 0; discarded < cards.Count(); ++discarded) {
        List<TrainingCard> trial = cards;
        trial[discarded] = newCard;
        CompletedHands hands = rules.EnumerateAllCompletedHandsByCards(trial);
        int64_t score = settings.ComputeScore(hands);
        // A tie keeps the earlier place, and a trial that merely equals the present score leaves
        // the present combos in the result.
        if (score <= bestScore) continue;
        bestScore = score;
        upgrade.projectedHands = std::move(hands);
    }
    // Can't be negative, as bestScore starts at currentScore.
    upgrade.scoreDiff = bestScore - currentScore;
    upgrade.level = settings.DetermineUpgradeLevel(upgrade.scoreDiff);
    return upgrade;
}

}  // namespace engine_core::common_data
