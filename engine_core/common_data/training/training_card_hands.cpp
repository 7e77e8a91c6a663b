/*
 * Sorts the rows of combos into three stores and finds which of them a hand completes or certain
 * characters could complete. Rows of combos must be added before their conditions, because a
 * condition is attached by looking up its combo. A judged hand passes through generic combos,
 * character combos and combos of single cards in turn, and the results are then sorted together by
 * rarity. `WantedCards` turns the conditions of a character combo into a list of cards for both
 * the judging of real cards and the listing of possible hands, so a change there affects both. The
 * multiplier functions at the end use no stored rows.
 */
#include "engine_core/common_data/training/training_card_hands.h"

#include "engine_core/common_data/training/exercise_type.h"
#include "platform/data/format.h"
#include "platform/data/number.h"
#include "platform/log.h"

namespace engine_core::common_data {

using master_data::TrainingCardHandCalculationType;
using master_data::TrainingCardHandType;
using networking::TrainingCard;

namespace {

constexpr auto AnyExercise = static_cast<int64_t>(ExerciseType::Random);  // stands for any exercise in a condition
constexpr auto FirstExercise = static_cast<int64_t>(ExerciseType::BodyTraining);
constexpr auto LastExercise = static_cast<int64_t>(ExerciseType::ImageTraining);

// Applies to character combos only: a combo that wants a single card is neither found in a hand
// nor listed as possible. Combos of single cards take another path and aren't bound by it.
constexpr size_t SmallestCombo = 2;  // in cards
constexpr int32_t MostPossibleHands = 1000;  // of a single combo

template <class Hands>
void SortByRarity(Hands& hands) {
    hands.Sort([](const auto& a, const auto& b) { return a.combo->rarity < b.combo->rarity; });
}

// The ids without repetitions, in the order of their first appearance.
List<int64_t> Distinct(const List<int64_t>& ids) {
    List<int64_t> distinct;
    for (int64_t id : ids) {
        if (!distinct.Contains(id)) distinct.Add(id);
    }
    return distinct;
}

bool CanComplete(const TrainingCardHands::CharacterCombo& combo, const List<int64_t>& characters) {
    for (const auto* condition : combo.conditions) {
        // A condition that lists `Random` itself rules the whole combo out. A free choice of
        // exercise comes from a list that is shorter than the list of owners; see `WantedCards`.
        if (condition->practiceTypeList.Contains(AnyExercise)) return false;
        for (int64_t character : condition->mCharaIdList) {
            if (!characters.Contains(character)) return false;
        }
    }
    // Without conditions the loop has nothing to refuse, so such a combo has to be turned down
    // here.
    return !combo.conditions.empty();
}

// An unused card of the wanted owner with the wanted exercise, or with the first of all exercises that he has; -1
// without one.
int64_t FindPlace(const List<TrainingCard>& cards, const List<bool>& isUsed, const TrainingCard& wanted) {
    int64_t found = -1;
    for (int64_t place = 0; place < cards.Count(); ++place) {
        const TrainingCard& card = cards[place];
        if (isUsed[place] || card.mCharaId != wanted.mCharaId) continue;
        if (wanted.practiceType != AnyExercise) {
            if (card.practiceType == wanted.practiceType) return place;
        } else if (card.practiceType >= FirstExercise && card.practiceType <= LastExercise) {
            // The strict comparison keeps the earlier of two cards with the same exercise, so the
            // result depends only on the order of the hand.
            if (found < 0 || card.practiceType < cards[found].practiceType) found = place;
        }
    }
    return found;
}

// The places of the wanted cards in the hand. No place is used twice. The result is empty if a card is missing.
List<int64_t> FindPlaces(const List<TrainingCard>& cards, const List<TrainingCard>& wanted) {
    // An empty list from `WantedCards` means that the combo is out of reach, and it ends here too.
    if (wanted.size() < SmallestCombo || wanted.size() > cards.size()) return {};
    List<int64_t> places(wanted.size());
    List<bool> isUsed(cards.size());
    // Conditions that want a certain exercise choose first: nothing else can serve them.
    for (bool choosesFreely : {false, true}) {
        for (int64_t i = 0; i < wanted.Count(); ++i) {
            if ((wanted[i].practiceType == AnyExercise) != choosesFreely) continue;
            // The result keeps the order of `wanted`, although the places are filled in two
            // passes. Say a character has his lowest exercise at place 0 and a higher one at place
            // 1, and the combo wants any exercise and then the lowest. The second wish takes place
            // 0 first, the free one gets place 1, and the result is {1, 0}. In a single pass the
            // free wish would take place 0 and the combo would fail.
            places[i] = FindPlace(cards, isUsed, wanted[i]);
            if (places[i] < 0) return {};
            isUsed[places[i]] = true;
        }
    }
    return places;
}

// Moves on to the next combination of exercises for the cards that may have any. The last card changes fastest. False
// after the last combination.
bool NextExercises(List<TrainingCard>& cards, const List<TrainingCard>& wanted) {
    // Counts like an odometer: a card that passes the last exercise returns to the first one and
    // the card before it moves on. Cards with a fixed exercise are skipped, so without any free
    // card the first call already returns false. Both lists need the same length and order.
    for (int64_t i = cards.Count() - 1; i >= 0; --i) {
        if (wanted[i].practiceType != AnyExercise) continue;
        if (++cards[i].practiceType <= LastExercise) return true;
        cards[i].practiceType = FirstExercise;
    }
    return false;
}

}  // namespace

void TrainingCardHands::Add(const Combo& combo) {
    if (combo.HandType() == TrainingCardHandType::CharacterCombo) {
        // Keeps an index and not a pointer, since the vector may move its elements as it grows.
        // The size has to be read before the new element is appended.
        characterComboById[combo.id] = characterCombos.size();
        characterCombos.push_back({&combo, {}});
    } else if (combo.HandType() == TrainingCardHandType::MTrainingCardId) {
        // If several rows name the same card, the last one added wins.
        for (int64_t card : combo.mTrainingCardIdList) comboByCard[card] = &combo;
    } else if (TrainingCardGenericHandJudge::IsGenericHand(combo.HandType())) {
        // Inserting behind all rows of the same type keeps the list sorted by type and leaves
        // equal types in the order in which they were added.
        auto behind = std::upper_bound(genericCombos.begin(), genericCombos.end(), &combo,
                                       [](const Combo* a, const Combo* b) { return a->type < b->type; });
        genericCombos.insert(behind, &combo);
    }
}

void TrainingCardHands::Add(const Condition& condition) {
    auto combo = characterComboById.find(condition.mTrainingCardRoleComboId);
    // Conditions of a combo that isn't stored as a character combo are dropped. The order of the
    // calls becomes the order of the wanted cards, and thus of the places in a completed hand.
    if (combo != characterComboById.end()) characterCombos[combo->second].conditions.push_back(&condition);
}

CompletedHands TrainingCardHands::EnumerateAllCompletedHandsByCards(const List<TrainingCard>& cards) const {
    if (cards.IsEmpty()) throw ArgumentError("cards", "役判定には少なくとも1枚以上の手札が必要です。");
    auto completed = CompletedHands::Empty();

    TrainingCardGenericHandJudge judge(cards);
    for (const Combo* combo : genericCombos) {
        List<int64_t> places = judge.TryMatch(combo->HandType());
        if (!places.IsEmpty()) completed.Add({combo, std::move(places)});
    }

    List<int64_t> characters;
    for (const TrainingCard& card : cards) characters.Add(card.mCharaId);
    // Each character counts once, however many of the cards are his. A condition that names nobody
    // then wants one card from each of them, not one for each card in the hand.
    characters = Distinct(characters);
    for (const CharacterCombo& combo : characterCombos) {
        List<int64_t> places = FindPlaces(cards, WantedCards(combo, characters));
        if (!places.IsEmpty()) completed.Add({combo.row, std::move(places)});
    }

    for (int64_t place = 0; place < cards.Count(); ++place) {
        auto combo = comboByCard.find(cards[place].mTrainingCardId);
        // One card is enough here, and two copies of it complete the hand twice, each with its own
        // place.
        if (combo != comboByCard.end()) completed.Add({combo->second, {place}});
    }

    SortByRarity(completed);
    return completed;
}

List<TrainingCard> TrainingCardHands::WantedCards(const CharacterCombo& combo, const List<int64_t>& characters) const {
    List<TrainingCard> wanted;
    if (!CanComplete(combo, characters)) return wanted;
    for (const Condition* condition : combo.conditions) {
        // A condition that names nobody means everybody.
        const List<int64_t>& owners = condition->mCharaIdList.IsEmpty() ? characters : condition->mCharaIdList;
        const List<int64_t>& exercises = condition->practiceTypeList;
        for (int64_t i = 0; i < owners.Count(); ++i) {
            // Owners and exercises are paired by position. Owners {11, 12} with exercises {3} want
            // exercise 3 from 11 and any exercise from 12. Exercises beyond the number of owners
            // have no effect.
            wanted.Add({.mCharaId = canOwnCards(owners[i]) ? owners[i] : 0,
                        .practiceType = i < exercises.Count() ? exercises[i] : AnyExercise});
        }
    }
    return wanted;
}

List<const TrainingCardHands::Combo*> TrainingCardHands::EnumerateAllGenericHands() const {
    List<const Combo*> hands(genericCombos.begin(), genericCombos.end());
    hands.Sort([](const Combo* a, const Combo* b) { return a->rarity < b->rarity; });
    return hands;
}

List<PossibleHand> TrainingCardHands::EnumerateAllComboHandsByCharacterMIds(const List<int64_t>& characterMIds) const {
    auto possible = List<PossibleHand>::Empty();
    List<int64_t> characters = Distinct(characterMIds);
    for (const CharacterCombo& combo : characterCombos) {
        List<TrainingCard> wanted = WantedCards(combo, characters);
        // The same lower limit as in `FindPlaces`, so nothing is listed as possible that a real
        // hand could not complete for its size.
        if (wanted.size() < SmallestCombo) continue;
        List<TrainingCard> cards = wanted;
        for (TrainingCard& card : cards) {
            // `NextExercises` only counts upwards, so each free card has to start at the first
            // exercise or combinations would be left out.
            if (card.practiceType == AnyExercise) card.practiceType = FirstExercise;
        }
        int32_t count = 0;
        // The first combination is listed before moving on, so a combo with only fixed exercises
        // still gives its one hand.
        do {
            possible.Add({combo.row, cards});
        } while (++count < MostPossibleHands && NextExercises(cards, wanted));
        if (count == MostPossibleHands) Log::Warning(Format("Combo {0} has more hands than are listed", combo.row->id));
    }
    SortByRarity(possible);
    return possible;
}

float TrainingCardHands::CalcCardRoleComboRate(const CompletedHands& hands, const Additions& additions) {
    List<Bonus> bonuses;
    for (const CompletedHand& hand : hands) {
        // The addition joins the hand's own bonus before the type is considered, so for a
        // multiplying hand it raises that hand's factor.
        const int64_t* addition = additions.Find(hand.combo->id);
        bonuses.Add({hand.combo->CalculationType(), hand.combo->bonusValue + (addition ? *addition : 0)});
    }
    return static_cast<float>(RoundHalfAwayFromZero(CalcComboMultiplierRaw(bonuses) * 100.0));
}

// Calculates in doubles and in this order, as the server does: a bonus of 50 gives 100 percent, not 101.
double TrainingCardHands::CalcComboMultiplierRaw(const List<Bonus>& bonuses) {
    // Additions are collected into one factor, while the other bonuses compound. Two additions of
    // 1000 give 1.2, but two multiplications of 1000 give 1.1 * 1.1 = 1.21. Each type other than
    // `Add` multiplies. Without bonuses the result is 1.
    int64_t sum = 0;
    double product = 1.0;
    for (const Bonus& bonus : bonuses) {
        if (bonus.type == TrainingCardHandCalculationType::Add) {
            sum += bonus.value;
        } else {
            product *= (bonus.value + 10000.0) / 10000.0;
        }
    }
    return product * ((sum + 10000.0) / 10000.0);
}

}  // namespace engine_core::common_data
