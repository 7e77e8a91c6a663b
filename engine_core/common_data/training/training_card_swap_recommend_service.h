#pragma once

#include "engine_core/common_data/training/training_card_hands.h"

namespace engine_core::common_data {

// Scores a hand with another card in one of its places. Members are compared in their order, and the first difference
// decides.
struct TrainingCardSwapScore {
    int64_t combatPowerPreview = 0;  // forecast by the server; 0 before it is known
    int64_t totalMultiplierScore = 0;  // the factor of all completed hands together, in ten-thousandths
    int64_t roleRankScore = 0;  // the sum of the rarities of all completed hands
    int64_t cardPerformance = 0;  // how much better the new card is than the one that it replaces
    int64_t comboProximity = 0;  // how far character combos have come
    int64_t genericProximity = 0;  // how far all other hands have come
    int64_t handPreservation = 0;  // 1 if no completed hand gets lost

    auto operator<=>(const TrainingCardSwapScore&) const = default;
};

struct TrainingCardSwapSlotData {
    int64_t handSlotIndex = 0;
    TrainingCardSwapScore score;
    CompletedHands establishedList;
};

struct TrainingCardSwapRecommendResult {
    // The places whose cards may go for the new one; empty if all should stay.
    List<int64_t> recommendedDiscardIndices;
    bool shouldAutoSwap = false;
    int64_t autoSwapDiscardIndex = -1;
    // All places in which the card could go, the best first.
    List<TrainingCardSwapSlotData> slotDataList;
};

// Recommends which card of the hand to exchange for a new one.
class TrainingCardSwapRecommendService {
public:
    // The hand's combat power with the new card, by the place that it would take.
    using Previews = OrderedMap<int64_t, int64_t>;

    static TrainingCardSwapRecommendResult Evaluate(const List<networking::TrainingCard>& currentHand,
                                                    const networking::TrainingCard& newCard,
                                                    const Previews& cardPreviewByIndex, int64_t currentHandCombatPower,
                                                    const TrainingCardHands::Additions& additions);
};

}  // namespace engine_core::common_data
