#pragma once

#include "engine_core/common_data/training/training_card_hands.h"

namespace engine_core::common_data {

// How much better a hand gets with a card from the board.
ENUM(SugorokuBoardHandUpgradeLevelType, None, Weak, Medium, Strong)

// What a scenario counts as better.
class SugorokuBoardHandUpgradeSettingData {
public:
    using Row = master_data::TrainingCardRoleComboMetricMasterValueObject;

    // Scenarios without a row of their own go by the rank of the best hand.
    explicit SugorokuBoardHandUpgradeSettingData(
        const Row& row = {.metricType = 1, .weakMinScoreDiff = 1, .mediumMinScoreDiff = 2, .strongMinScoreDiff = 3});

    int64_t ComputeScore(const CompletedHands& hands) const;
    SugorokuBoardHandUpgradeLevelType DetermineUpgradeLevel(int64_t scoreDiff) const;
    // For whoever tunes a scenario.
    std::string Describe(int64_t currentScore) const;

private:
    CLASS_ENUM(SugorokuBoardHandUpgradeMetricType, Disabled, MaxUpgradeMetricPriority, TotalBonusValue, Composite)

    SugorokuBoardHandUpgradeMetricType metricType;
    int64_t weakMinScoreDiff;
    int64_t mediumMinScoreDiff;
    int64_t strongMinScoreDiff;
    int64_t weightUpgradeMetricPriority;
    int64_t weightAddBonus;
    int64_t weightMultiplyBonus;
};

struct HandUpgrade {
    // What the hand completes then; the same as before without an upgrade.
    CompletedHands projectedHands;
    SugorokuBoardHandUpgradeLevelType level = SugorokuBoardHandUpgradeLevelType::None;
    int64_t scoreDiff = 0;
};

// What the card is worth in the place of the card that it replaces best.
HandUpgrade EvaluatePieceUpgrade(const TrainingCardHands& rules, const List<networking::TrainingCard>& cards,
                                 const CompletedHands& currentHands, const networking::TrainingCard& newCard,
                                 const SugorokuBoardHandUpgradeSettingData& settings);

}  // namespace engine_core::common_data
