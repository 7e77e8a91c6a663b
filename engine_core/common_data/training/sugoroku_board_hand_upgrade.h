#pragma once

#include "engine_core/common_data/training/training_card_hands.h"

namespace engine_core::common_data {

// How much better a hand becomes with a card from the board.
ENUM(SugorokuBoardHandUpgradeLevelType, None, Weak, Medium, Strong)

// The settings of a scenario that tell how much higher the score of a hand has to be to count as better.
class SugorokuBoardHandUpgradeSettingData {
public:
    using Row = master_data::TrainingCardRoleComboMetricMasterValueObject;

    // Without settings for a scenario, the rank of the best hand decides.
    explicit SugorokuBoardHandUpgradeSettingData(
        const Row& row = {.metricType = 1, .weakMinScoreDiff = 1, .mediumMinScoreDiff = 2, .strongMinScoreDiff = 3});

    int64_t ComputeScore(const CompletedHands& hands) const;
    SugorokuBoardHandUpgradeLevelType DetermineUpgradeLevel(int64_t scoreDiff) const;
    // Describes the settings, for the design of scenarios.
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
    // The combos of the hand with the new card. Without an upgrade they are the present ones.
    CompletedHands projectedHands;
    SugorokuBoardHandUpgradeLevelType level = SugorokuBoardHandUpgradeLevelType::None;
    int64_t scoreDiff = 0;
};

// How much better the hand becomes if the card replaces the one whose place suits it best.
HandUpgrade EvaluatePieceUpgrade(const TrainingCardHands& rules, const List<networking::TrainingCard>& cards,
                                 const CompletedHands& currentHands, const networking::TrainingCard& newCard,
                                 const SugorokuBoardHandUpgradeSettingData& settings);

}  // namespace engine_core::common_data
