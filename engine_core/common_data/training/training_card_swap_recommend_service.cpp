/*
 * Tries a new card in each place of the hand and recommends the places where the exchange pays
 * off. `Evaluate` judges the current hand first, since each changed hand is checked against it for
 * lost combos. Each changed hand then gets a score whose members are compared in order, so the
 * proximity measures only matter when multiplier, rarities and card values are equal. Only places
 * that share the best score can be recommended, and they must also pass a test of combat power.
 * The helpers above it rely on its check that the hand isn't empty.
 */
#include "engine_core/common_data/training/training_card_swap_recommend_service.h"

#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/cards.h"
#include "platform/data/number.h"

namespace engine_core::common_data {

using localizations::LanguageDictionaryMasterManager;
using master_data::TrainingCardHandCalculationType;
using master_data::TrainingCardHandType;
using networking::TrainingCard;

namespace {

using Cards = List<TrainingCard>;

// Whether the card belongs to nobody. Such cards are exchanged first.
bool IsFlatCard(const TrainingCard& card) {
    return OwnerInHand(card.mCharaId) == 0;
}

// Rarity is compared first and grade only between equal rarities, because the generated comparison
// follows the order of the members.
struct CardValue {
    int64_t rarity = 0;
    int64_t grade = 0;

    auto operator<=>(const CardValue&) const = default;
};

CardValue ValueOf(const TrainingCard& card) {
    auto row = Tables().TrainingCardMaster().FindData(card.mTrainingCardId);
    // A card without a row counts as rarity 0 and grade 0.
    return row ? CardValue{row->rarity, row->grade} : CardValue();
}

// The factor that all completed hands give together. Unlike the rate that players see, it treats an unknown calculation
// type as an addition, and it isn't rounded.
double EffectiveMultiplier(const CompletedHands& hands, const TrainingCardHands::Additions& additions) {
    int64_t sum = 0;
    double product = 1;
    for (const CompletedHand& hand : hands) {
        const int64_t* addition = additions.Find(hand.combo->id);
        int64_t bonus = hand.combo->bonusValue + (addition ? *addition : 0);
        if (hand.combo->CalculationType() == TrainingCardHandCalculationType::Multiply) {
            // A multiplying bonus of 1000 and an added one of 2000 give 1.1 * 1.2 = 1.32. Without
            // hands the result is 1.
            product *= bonus / 10000.0 + 1;
        } else {
            sum += bonus;
        }
    }
    return product * (sum / 10000.0 + 1);
}

int64_t RoleRankScore(const CompletedHands& hands) {
    int64_t score = 0;
    // A combo that is completed twice, for example by two copies of a card, counts twice.
    for (const CompletedHand& hand : hands) score += hand.combo->rarity;
    return score;
}

// Positive if the new card is better. Replacing a card of nobody with rarity 1 and grade 1 by an
// owned one with rarity 3 and grade 2 gives 10 * 2 + 1 + 1000 = 1021, and the reverse gives -1021.
// The difference of the two truth values is 1, 0 or -1, so ownership has no influence if both
// cards are owned or neither is.
int64_t CardPerformance(const TrainingCard& discarded, const TrainingCard& newCard) {
    CardValue before = ValueOf(discarded);
    CardValue after = ValueOf(newCard);
    return 10 * (after.rarity - before.rarity) + (after.grade - before.grade) +
           1000 * (IsFlatCard(discarded) - IsFlatCard(newCard));
}

// An empty list in the condition admits any exercise or any owner, but a card that belongs to
// nobody never fits. Owners and exercises aren't paired by position as they are when a hand is
// judged, so this measures progress and doesn't prove that a combo is complete.
bool Fits(const TrainingCard& card, const TrainingCardHands::Condition& condition) {
    const auto& exercises = condition.practiceTypeList;
    const auto& owners = condition.mCharaIdList;
    return !IsFlatCard(card) && (exercises.IsEmpty() || exercises.Contains(card.practiceType)) &&
           (owners.IsEmpty() || owners.Contains(card.mCharaId));
}

// How far character combos have come: the number of conditions that are met, each by a card of its own, multiplied by
// the rarity of the combo.
int64_t ComboProximity(const TrainingCardHands& rules, const Cards& hand) {
    int64_t proximity = 0;
    for (const auto& combo : rules.CharacterCombos()) {
        // Each combo starts with the full hand again, as the same card may serve several combos.
        Cards unused = hand;
        for (const auto* condition : combo.conditions) {
            int32_t place = unused.FindIndex([&](const TrainingCard& card) { return Fits(card, *condition); });
            // Counting ends at the first condition without a card, so later ones add nothing even
            // if they could be met. With rarity 4 and three conditions, meeting the first two
            // gives 8, and missing the first gives 0.
            if (place < 0) break;
            // Takes the card out so that it can't meet a second condition of this combo.
            unused.RemoveAt(place);
            proximity += combo.row->rarity;
        }
    }
    return proximity;
}

// The number of cards in each group of equal ones, the largest group first.
struct GroupSizes {
    std::vector<int64_t> sizes;

    template <class IsAlike>
    GroupSizes(const Cards& hand, IsAlike isAlike) {
        // `firsts` holds one card for each group, at the same index as the group's size. A new
        // card is compared with that one alone, so `isAlike` has to be transitive.
        Cards firsts;
        for (const TrainingCard& card : hand) {
            int32_t group = firsts.FindIndex([&](const TrainingCard& first) { return isAlike(first, card); });
            if (group < 0) {
                firsts.Add(card);
                sizes.push_back(1);
            } else {
                ++sizes[group];
            }
        }
        // Sorting through reverse iterators puts the largest first. It has to wait until all cards
        // are counted, because it breaks the link between `sizes` and `firsts`.
        std::sort(sizes.rbegin(), sizes.rend());
    }

    // Needs at least one card, as does `FullHouse`.
    int64_t Largest() const { return sizes[0]; }
    int64_t Count() const { return static_cast<int64_t>(sizes.size()); }
    int64_t Pairs() const {
        int64_t pairs = 0;
        // A group of four counts as two pairs, and a group of three as one.
        for (int64_t size : sizes) pairs += size / 2;
        return pairs;
    }
    int64_t FullHouse() const {
        // The number of cards already in line for three of one kind and two of another: sizes {3,
        // 2} give 5, {4, 1} give 3 + 1 = 4, and {5} gives 3.
        return std::min<int64_t>(sizes[0], 3) + (sizes.size() > 1 ? std::min<int64_t>(sizes[1], 2) : 0);
    }
};

int64_t GenericProximity(const Cards& hand) {
    auto hasSameExercise = [](const auto& a, const auto& b) { return a.practiceType == b.practiceType; };
    auto hasSameOwner = [](const auto& a, const auto& b) { return a.mCharaId == b.mCharaId; };
    GroupSizes exercises(hand, hasSameExercise);
    GroupSizes owners(hand, hasSameOwner);
    GroupSizes twins(hand, [&](const auto& a, const auto& b) { return hasSameExercise(a, b) && hasSameOwner(a, b); });

    // Hands of equal cards may be built from exercises or from owners, so the better of the two
    // counts.
    int64_t largest = std::max(exercises.Largest(), owners.Largest());
    // Caps the progress at what a hand needs, so that surplus cards don't count further. Most
    // entries below count cards or groups, but `TwoPair` counts pairs. `Imperial` halves the sum
    // of the largest group of one kind and the number of groups of the other: five equal exercises
    // with five owners give (5 + 5) / 2 = 5, and four equal ones with three owners give 7 / 2, cut
    // to 3.
    auto upTo = [](int64_t most, int64_t value) { return std::min(value, most); };
    const std::pair<TrainingCardHandType, int64_t> progress[] = {
        {TrainingCardHandType::OnePair, upTo(2, largest)},
        {TrainingCardHandType::TwoPair, upTo(2, exercises.Pairs() + owners.Pairs())},
        {TrainingCardHandType::Synchro, upTo(2, twins.Largest())},
        {TrainingCardHandType::ThreeOfAKind, upTo(3, largest)},
        {TrainingCardHandType::FullHouse, std::max(exercises.FullHouse(), owners.FullHouse())},
        {TrainingCardHandType::Rainbow, std::max(exercises.Count(), owners.Count())},
        {TrainingCardHandType::FourOfAKind, upTo(4, largest)},
        {TrainingCardHandType::Gemini, upTo(4, 2 * twins.Pairs())},
        {TrainingCardHandType::Trinity, upTo(3, twins.Largest())},
        {TrainingCardHandType::FiveCard, largest},
        {TrainingCardHandType::Prism, std::min(exercises.Count(), owners.Count())},
        {TrainingCardHandType::Eclipse, twins.FullHouse()},
        {TrainingCardHandType::Imperial,
         std::max(exercises.Largest() + owners.Count(), owners.Largest() + exercises.Count()) / 2},
        {TrainingCardHandType::Fractal, upTo(4, twins.Largest())},
        {TrainingCardHandType::Absolute, twins.Largest()},
    };
    int64_t proximity = 0;
    // The number of the hand's type is its weight, so changing the values of the enum also changes
    // the recommendations.
    for (auto [type, cards] : progress) proximity += static_cast<int64_t>(type) * cards;
    return proximity;
}

// Whether two hands are steps of the same combo, which then have the same name.
bool IsCounterpart(const CompletedHand& a, const CompletedHand& b) {
    if (a.combo->type != b.combo->type) return false;
    // For generic hands the type alone decides. Other hands also need the same name in the current
    // language, which is looked up below.
    if (TrainingCardGenericHandJudge::IsGenericHand(a.combo->HandType())) return true;
    const auto& texts = LanguageDictionaryMasterManager::Instance();
    return texts.GetValueOrDefault(a.combo->name) == texts.GetValueOrDefault(b.combo->name);
}

bool ArePreserved(const CompletedHands& before, const CompletedHands& after) {
    // True if nothing was completed before. One later hand may stand in for several earlier ones.
    return !before.Any([&](const CompletedHand& hand) {
        return !after.Any([&](const CompletedHand& other) { return IsCounterpart(hand, other); });
    });
}

// The place of the card to exchange: a card that belongs to nobody, otherwise the card with the lowest value.
int64_t SelectAutoSwapIndex(const Cards& hand, const List<int64_t>& places) {
    // The tuple compares ownership, value and place in turn. `false` sorts before `true`, so cards
    // of nobody come first, and among them the value decides as well. Equal cards give the lower
    // place. `places` must not be empty, since the result of the search is dereferenced.
    return *std::min_element(places.begin(), places.end(), [&](int64_t a, int64_t b) {
        auto rank = [&](int64_t place) { return std::tuple(!IsFlatCard(hand[place]), ValueOf(hand[place]), place); };
        return rank(a) < rank(b);
    });
}

}  // namespace

TrainingCardSwapRecommendResult TrainingCardSwapRecommendService::Evaluate(
    const Cards& currentHand, const TrainingCard& newCard, const Previews& cardPreviewByIndex,
    int64_t currentHandCombatPower, const TrainingCardHands::Additions& additions) {
    if (currentHand.IsEmpty()) throw ArgumentError("currentHand", "手札が空です。");
    TrainingCardHands rules = Tables().TrainingCardRoleComboMaster().Hands();
    CompletedHands currentHands = rules.EnumerateAllCompletedHandsByCards(currentHand);
    // Leaves the combat power preview and the card performance at 0, because they depend on the
    // exchanged place. The loop fills them in for each place, while the current hand keeps the
    // zeros.
    auto score = [&](const Cards& hand, const CompletedHands& hands) {
        return TrainingCardSwapScore{
            .totalMultiplierScore = ToInt64(EffectiveMultiplier(hands, additions) * 10000),
            .roleRankScore = RoleRankScore(hands),
            .comboProximity = ComboProximity(rules, hand),
            .genericProximity = GenericProximity(hand),
            .handPreservation = ArePreserved(currentHands, hands),
        };
    };

    TrainingCardSwapRecommendResult result;
    for (int64_t place = 0; place < currentHand.Count(); ++place) {
        Cards hand = currentHand;
        hand[place] = newCard;
        CompletedHands hands = rules.EnumerateAllCompletedHandsByCards(hand);
        TrainingCardSwapScore slotScore = score(hand, hands);
        // A place without a preview keeps 0 and therefore ranks behind those with a positive one.
        if (const int64_t* preview = cardPreviewByIndex.Find(place)) slotScore.combatPowerPreview = *preview;
        slotScore.cardPerformance = CardPerformance(currentHand[place], newCard);
        result.slotDataList.Add({place, slotScore, std::move(hands)});
    }
    result.slotDataList.Sort([](const auto& a, const auto& b) { return a.score > b.score; });

    const TrainingCardSwapScore& best = result.slotDataList.First().score;
    // The current hand has 0 as its combat power here, so any positive preview gets past this
    // test. The comparison with the real combat power follows in the loop.
    if (best <= score(currentHand, currentHands)) return result;
    double currentMultiplier = EffectiveMultiplier(currentHands, additions);
    for (const TrainingCardSwapSlotData& slot : result.slotDataList) {
        // The list is sorted, so all places with the best score lie at its front.
        if (slot.score != best) break;
        const int64_t* preview = cardPreviewByIndex.Find(slot.handSlotIndex);
        // With a current combat power of 5000, a preview of 5001 is enough by itself. A preview of
        // 5000, or none, also needs a higher multiplier from the completed hands, and 4999 is
        // refused whatever the hands give.
        bool isStronger = preview && *preview > currentHandCombatPower;
        bool isNotWeaker = !preview || *preview >= currentHandCombatPower;
        if (isStronger || (isNotWeaker && EffectiveMultiplier(slot.establishedList, additions) > currentMultiplier)) {
            result.recommendedDiscardIndices.Add(slot.handSlotIndex);
        }
    }
    // Returning here keeps the index at -1 and spares `SelectAutoSwapIndex` an empty list.
    if (result.recommendedDiscardIndices.IsEmpty()) return result;
    result.shouldAutoSwap = true;
    result.autoSwapDiscardIndex = SelectAutoSwapIndex(currentHand, result.recommendedDiscardIndices);
    return result;
}

}  // namespace engine_core::common_data
