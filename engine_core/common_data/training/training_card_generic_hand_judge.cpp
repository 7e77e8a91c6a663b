/*
 * Finds which places of a hand form a given poker-like combination. The constructor groups the
 * cards three times: by exercise, by owner, and by both at once for the twins. TryMatch then
 * answers each type from the sizes of these groups and returns the places of the cards that take
 * part, or an empty list if the hand doesn't have it. Since the groups are built once, one judge
 * can be asked about many types, but it knows just the hand it was made from.
 */
#include "engine_core/common_data/training/training_card_generic_hand_judge.h"

#include <numeric>

namespace engine_core::common_data {

using master_data::TrainingCardHandType;
using networking::TrainingCard;

namespace {

constexpr size_t HandNumber = 5;  // cards in a full hand

bool HasSameExercise(const TrainingCard& a, const TrainingCard& b) {
    return a.practiceType == b.practiceType;
}

bool HasSameOwner(const TrainingCard& a, const TrainingCard& b) {
    return a.mCharaId == b.mCharaId;
}

bool IsTwin(const TrainingCard& a, const TrainingCard& b) {
    return HasSameExercise(a, b) && HasSameOwner(a, b);
}

List<int64_t> Sorted(List<int64_t> places) {
    places.Sort();
    return places;
}

// Both arguments are already worked out at the call, so this merely prefers the first one.
List<int64_t> FirstOf(List<int64_t> found, List<int64_t> otherwise) {
    return found.IsEmpty() ? otherwise : found;
}

}  // namespace

TrainingCardGenericHandJudge::TrainingCardGenericHandJudge(const List<TrainingCard>& hand)
    : cardCount(hand.size()), exercises(hand, HasSameExercise), owners(hand, HasSameOwner), twins(hand, IsTwin) {}

bool TrainingCardGenericHandJudge::IsGenericHand(TrainingCardHandType type) {
    // Relies on the enum listing the generic hands without a gap from OnePair to Absolute.
    return type >= TrainingCardHandType::OnePair && type <= TrainingCardHandType::Absolute;
}

List<int64_t> TrainingCardGenericHandJudge::TryMatch(TrainingCardHandType type) const {
    // If both exercises and owners form the hand, the exercises are used.
    switch (type) {
        // OfAKind asks for at least this many, so three cards of the same exercise also match
        // OnePair, with the places of the first two.
        case TrainingCardHandType::OnePair: return FirstOf(exercises.OfAKind(2), owners.OfAKind(2));
        case TrainingCardHandType::TwoPair: return FirstOf(exercises.TwoPairs(), owners.TwoPairs());
        case TrainingCardHandType::Synchro: return twins.OfAKind(2);
        case TrainingCardHandType::ThreeOfAKind: return FirstOf(exercises.OfAKind(3), owners.OfAKind(3));
        case TrainingCardHandType::FullHouse: return FirstOf(exercises.FullHouse(), owners.FullHouse());
        case TrainingCardHandType::Rainbow: return AllIf(exercises.IsAllDifferent() || owners.IsAllDifferent());
        case TrainingCardHandType::FourOfAKind: return FirstOf(exercises.OfAKind(4), owners.OfAKind(4));
        case TrainingCardHandType::Gemini: return twins.TwoPairs();
        case TrainingCardHandType::Trinity: return twins.OfAKind(3);
        case TrainingCardHandType::FiveCard: return AllIf(exercises.IsAllSame() || owners.IsAllSame());
        // Both properties must differ on all cards, whereas Rainbow needs just one of them.
        case TrainingCardHandType::Prism: return AllIf(exercises.IsAllDifferent() && owners.IsAllDifferent());
        case TrainingCardHandType::Eclipse: return twins.FullHouse();
        case TrainingCardHandType::Imperial:
            return AllIf((exercises.IsAllSame() && owners.IsAllDifferent()) ||
                         (owners.IsAllSame() && exercises.IsAllDifferent()));
        case TrainingCardHandType::Fractal: return twins.OfAKind(4);
        case TrainingCardHandType::Absolute: return AllIf(twins.IsAllSame());
        default: return {};
    }
}

List<int64_t> TrainingCardGenericHandJudge::AllIf(bool isComplete) const {
    // An incomplete hand gives an empty list, which stands for no match. Otherwise the list holds
    // 0 to cardCount - 1.
    List<int64_t> places(isComplete ? cardCount : 0);
    std::iota(places.begin(), places.end(), 0);
    return places;
}

template <class IsAlike>
TrainingCardGenericHandJudge::Groups::Groups(const List<TrainingCard>& hand, IsAlike isAlike) : cardCount(hand.size()) {
    for (int64_t place = 0; place < hand.Count(); ++place) {
        // Comparing with the first card of a group is enough, because being alike carries over
        // from card to card. Places are added in rising order, and the groups stand in the order
        // of their first card.
        auto group = std::find_if(groups.begin(), groups.end(), [&](const List<int64_t>& places) {
            return isAlike(hand[places.First()], hand[place]);
        });
        (group == groups.end() ? groups.emplace_back() : *group).Add(place);
    }
}

List<int64_t> TrainingCardGenericHandJudge::Groups::OfAKind(size_t count) const {
    for (const List<int64_t>& places : groups) {
        if (places.size() >= count) return List<int64_t>(places.begin(), places.begin() + count);
    }
    return {};
}

// Four cards of a kind are two pairs.
List<int64_t> TrainingCardGenericHandJudge::Groups::TwoPairs() const {
    List<int64_t> found;
    for (const List<int64_t>& places : LargestFirst()) {
        // Takes whole pairs from a group, up to the four places needed. Groups of 3 and 2 give 2 +
        // 2 places, one group of 4 gives all four, and a single card gives none.
        size_t count = std::min<size_t>(places.size() / 2 * 2, 4 - found.size());
        found.AddRange(std::span(places.data(), count));
    }
    // The places were collected by group size, so they are sorted back into the order of the hand.
    return found.size() == 4 ? Sorted(std::move(found)) : List<int64_t>();
}

List<int64_t> TrainingCardGenericHandJudge::Groups::FullHouse() const {
    auto ordered = LargestFirst();
    bool hasPair = std::any_of(ordered.begin(), ordered.end(), [](const auto& places) { return places.size() == 2; });
    // The pair is checked first, as it also proves that there is a group to read. If the largest
    // group has three cards or more, the pair is another group, so ordered[1] exists below.
    if (!hasPair || ordered[0].size() < 3) return {};
    // In a large hand the second group can have more than two cards, so only two are taken.
    List<int64_t> found(ordered[0].begin(), ordered[0].begin() + 3);
    found.AddRange(std::span(ordered[1].data(), 2));
    return Sorted(std::move(found));
}

bool TrainingCardGenericHandJudge::Groups::IsAllSame() const {
    // Needs exactly five cards, so four cards that are all alike don't count.
    return cardCount == HandNumber && groups.size() == 1;
}

bool TrainingCardGenericHandJudge::Groups::IsAllDifferent() const {
    return cardCount == HandNumber && groups.size() == HandNumber;
}

std::vector<List<int64_t>> TrainingCardGenericHandJudge::Groups::LargestFirst() const {
    auto ordered = groups;
    // The sort is stable, so of groups with the same size the one whose first card comes earlier
    // in the hand is used first.
    std::stable_sort(ordered.begin(), ordered.end(), [](const auto& a, const auto& b) { return a.size() > b.size(); });
    return ordered;
}

}  // namespace engine_core::common_data
