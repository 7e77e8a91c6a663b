#pragma once

#include "engine_core/master_data/training/card_role_combos.h"
#include "engine_core/networking/records/training/cards.h"

namespace engine_core::common_data {

// Finds hands for which any cards will do, as long as they are all alike or all different: in their exercises, their
// owners, or both.
class TrainingCardGenericHandJudge {
public:
    explicit TrainingCardGenericHandJudge(const List<networking::TrainingCard>& hand);

    static bool IsGenericHand(master_data::TrainingCardHandType type);

    // The places of the cards that form the hand, in ascending order; empty if they don't.
    List<int64_t> TryMatch(master_data::TrainingCardHandType type) const;

private:
    // The places of cards that are alike, in the order in which the first of each group lies in the hand.
    class Groups {
    public:
        template <class IsAlike>
        Groups(const List<networking::TrainingCard>& hand, IsAlike isAlike);

        List<int64_t> OfAKind(size_t count) const;
        List<int64_t> TwoPairs() const;
        List<int64_t> FullHouse() const;
        bool IsAllSame() const;
        bool IsAllDifferent() const;

    private:
        std::vector<List<int64_t>> LargestFirst() const;

        std::vector<List<int64_t>> groups;
        size_t cardCount;
    };

    List<int64_t> AllIf(bool isComplete) const;

    size_t cardCount;
    Groups exercises;
    Groups owners;
    Groups twins;  // the same exercise and the same owner
};

}  // namespace engine_core::common_data
