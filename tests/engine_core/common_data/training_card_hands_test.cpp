/*
 * Checks which hands a set of exercise cards completes, which cards belong to them, and what they
 * are worth. The main test gives the same random tables and hands to the real rules and to a plain
 * exhaustive judge, turns both results into text and compares them, including their order. The
 * other tests use small fixed hands, where the expected places, rates and scores can be worked out
 * by head. The cards of a hand are named by their place in it, counted from 0.
 */
#include "engine_core/common_data/training/training_card_hands.h"

#include <gmock/gmock.h>

#include <random>
#include <set>

#include "engine_core/common_data/training/sugoroku_board_hand_upgrade.h"
#include "platform/data/format.h"
#include "platform/data/text.h"

namespace engine_core::common_data {
namespace {

using master_data::TrainingCardHandType;
using networking::TrainingCard;
using testing::ElementsAre;
using testing::IsEmpty;
using Combo = TrainingCardHands::Combo;
using Condition = TrainingCardHands::Condition;
using enum TrainingCardHandType;

// The number is also the character code of Z, so a hand written as text must not use that letter
// for an ordinary owner.
constexpr int64_t Stranger = 90;  // neither a character nor a scene card

bool CanOwnCards(int64_t id) {
    return id != Stranger;
}

// Reads a hand: "1A 2B" is exercise 1 of A and exercise 2 of B.
List<TrainingCard> Hand(std::string_view text) {
    List<TrainingCard> hand;
    // Each card takes three characters, the last one being the space, so an exercise must be a
    // single digit. The owner's id is the code of his letter: "1A" is exercise 1 of character 65.
    for (size_t i = 0; i < text.size(); i += 3) hand.Add({.mCharaId = text[i + 1], .practiceType = text[i] - '0'});
    return hand;
}

Combo Row(int64_t id, TrainingCardHandType type, int64_t rarity = 0) {
    return {.id = id, .type = static_cast<int64_t>(type), .rarity = rarity};
}

std::string IdOf(const Combo& combo) {
    return std::to_string(combo.id);
}

// The cards are written in the order given, so two results are equal only if their cards also come
// in the same order. Exercise 3 of character 10 in combo 1 reads "1: 10/3".
std::string Describe(const Combo& combo, const List<TrainingCard>& cards) {
    std::string text = IdOf(combo) + ":";
    for (const TrainingCard& card : cards) text += Format(" {0}/{1}", card.mCharaId, card.practiceType);
    return text;
}

// A simple version for comparison. It lists every hand that the characters could form, and looks for the first one of
// each combo whose cards are all there. It takes thousands of times as long.
class SlowJudge {
public:
    SlowJudge(const List<Combo>& combos, const List<Condition>& conditions) : combos(combos), conditions(conditions) {}

    // Collects generic hands, then character combos, then combos of single cards. The order of
    // these three passes matters, since it decides between hands of equal rarity.
    List<std::string> Completed(const List<TrainingCard>& hand) const {
        std::vector<std::pair<int64_t, std::string>> completed;
        Counts counts(hand);
        // The outer loop runs over the types, so generic hands of equal rarity are ordered by type
        // first and by their row in the table second.
        for (int64_t type = 2; type <= 16; ++type) {
            for (const Combo& combo : combos) {
                if (combo.type != type || !counts.Complete(combo.HandType())) continue;
                completed.emplace_back(combo.rarity, IdOf(combo));
            }
        }
        for (const Combo& combo : combos) {
            if (combo.type != 1) continue;
            for (const List<TrainingCard>& cards : Assignments(combo, hand)) {
                // A combo needs at least two cards. The first assignment that the hand can fill is
                // the one reported, so the order in which Assignments lists them is part of the
                // rule.
                if (cards.size() < 2 || !Holds(hand, cards)) continue;
                completed.emplace_back(combo.rarity, Describe(combo, cards));
                break;
            }
        }
        for (const TrainingCard& card : hand) {
            // The search runs backwards: if several combos list the same card, the last row wins.
            // Each card completes at most one such combo, but two cards can complete the same one.
            for (auto combo = combos.end(); combo != combos.begin();) {
                if ((--combo)->type != 17 || !combo->mTrainingCardIdList.Contains(card.mTrainingCardId)) continue;
                completed.emplace_back(combo->rarity, Describe(*combo, {card}));
                break;
            }
        }
        // The sort must be stable, or hands of equal rarity would lose the order of the passes
        // above.
        std::stable_sort(completed.begin(), completed.end(), [](auto& a, auto& b) { return a.first < b.first; });
        List<std::string> texts;
        for (auto& hand : completed) texts.Add(hand.second);
        return texts;
    }

private:
    // Counts each exercise, each owner, and each pair of both.
    struct Counts {
        size_t cards;
        std::map<int64_t, int> exercises, owners, twins;

        explicit Counts(const List<TrainingCard>& hand) : cards(hand.size()) {
            for (const TrainingCard& card : hand) {
                ++exercises[card.practiceType];
                ++owners[card.mCharaId];
                // Exercise and owner share one key: exercise 2 of character 65 is 2065. This works
                // as long as the owners' ids stay below 1000.
                ++twins[card.practiceType * 1000 + card.mCharaId];
            }
        }
        bool Complete(TrainingCardHandType type) const;
    };

    static bool Holds(const List<TrainingCard>& hand, const List<TrainingCard>& cards) {
        // Each card found is taken out of a copy, so a combo that asks for the same card twice
        // needs two of them in the hand.
        List<TrainingCard> left = hand;
        for (const TrainingCard& card : cards) {
            int32_t place = left.FindIndex([&](const TrainingCard& held) {
                return held.mCharaId == card.mCharaId && held.practiceType == card.practiceType;
            });
            if (place < 0) return false;
            left.RemoveAt(place);
        }
        return true;
    }

    // Lists each way to give the characters of a combo their exercises, one card per character and
    // condition. An empty result means that the combo can't be completed with this hand.
    List<List<TrainingCard>> Assignments(const Combo& combo, const List<TrainingCard>& hand) const {
        List<int64_t> characters;
        for (const TrainingCard& card : hand) {
            if (!characters.Contains(card.mCharaId)) characters.Add(card.mCharaId);
        }
        bool hasConditions = false;
        // It starts with one empty assignment, which each character then extends. Starting with no
        // assignment at all would leave nothing to extend.
        List<List<TrainingCard>> all = {{}};
        for (const Condition& condition : conditions) {
            if (condition.mTrainingCardRoleComboId != combo.id) continue;
            hasConditions = true;
            // A single -1 among the exercises rules out the whole combo, even if its other
            // conditions could be met.
            if (condition.practiceTypeList.Contains(-1)) return {};
            for (int64_t id : condition.mCharaIdList) {
                if (!characters.Contains(id)) return {};
            }
            // Without named characters, the condition applies to each owner in the hand, in the
            // order in which they first appear. That order also decides which owner gets which
            // fixed exercise.
            const auto& owners = condition.mCharaIdList.IsEmpty() ? characters : condition.mCharaIdList;
            for (int64_t i = 0; i < owners.Count(); ++i) {
                List<int64_t> exercises = {0, 1, 2, 3, 4};
                // The exercises belong to the characters by position; those beyond the end of the
                // list are free. With two characters and the list {3}, the first must do exercise
                // 3 and the second may do any of five, which gives five assignments.
                if (i < condition.practiceTypeList.Count()) exercises = {condition.practiceTypeList[i]};
                List<List<TrainingCard>> longer;
                for (const List<TrainingCard>& cards : all) {
                    for (int64_t exercise : exercises) {
                        // An owner who can't have cards is looked up as 0. A condition that names
                        // the Stranger thus needs one of his cards in the hand to get this far,
                        // and a card of owner 0 to be met.
                        longer.Add(cards).Add(
                            {.mCharaId = CanOwnCards(owners[i]) ? owners[i] : 0, .practiceType = exercise});
                    }
                }
                all = std::move(longer);
            }
        }
        return hasConditions ? all : List<List<TrainingCard>>();
    }

    // Both tables are only referenced, so they must outlive the judge.
    const List<Combo>& combos;
    const List<Condition>& conditions;
};

// Most types look at exercises and owners separately: two cards with like exercises and two with a
// like owner don't make two pairs. Only the types that use the twins ask for cards that agree in
// both.
bool SlowJudge::Counts::Complete(TrainingCardHandType type) const {
    auto has = [](const auto& counts, int least) {
        return std::any_of(counts.begin(), counts.end(), [&](auto& entry) { return entry.second >= least; });
    };
    auto pairs = [](const auto& counts) {
        int pairs = 0;
        // Four like cards count as two pairs, since 4 / 2 = 2, while three count as one.
        for (auto& entry : counts) pairs += entry.second / 2;
        return pairs;
    };
    auto full = [&](const auto& counts) {
        // One group needs at least three cards and another exactly two. In a hand of seven, 5 and
        // 2 would also do.
        return has(counts, 3) && std::any_of(counts.begin(), counts.end(), [](auto& e) { return e.second == 2; });
    };
    // Exactly five cards are needed here, so four like cards or six don't count.
    auto same = [&](const auto& counts) { return cards == 5 && counts.size() == 1; };
    auto different = [&](const auto& counts) { return cards == 5 && counts.size() == 5; };
    switch (type) {
        case OnePair: return has(exercises, 2) || has(owners, 2);
        case TwoPair: return pairs(exercises) >= 2 || pairs(owners) >= 2;
        case Synchro: return has(twins, 2);
        case ThreeOfAKind: return has(exercises, 3) || has(owners, 3);
        case FullHouse: return full(exercises) || full(owners);
        case Rainbow: return different(exercises) || different(owners);
        case FourOfAKind: return has(exercises, 4) || has(owners, 4);
        case Gemini: return pairs(twins) >= 2;
        case Trinity: return has(twins, 3);
        case FiveCard: return same(exercises) || same(owners);
        case Prism: return different(exercises) && different(owners);
        case Eclipse: return full(twins);
        case Imperial: return (same(exercises) && different(owners)) || (same(owners) && different(exercises));
        case Fractal: return has(twins, 4);
        case Absolute: return same(twins);
        default: return false;
    }
}

// Makes tables and hands from a seed. All draws come from one generator, so an added or moved draw
// changes everything that follows for that seed.
struct RandomTables {
    std::mt19937 random;
    List<Combo> combos;
    List<Condition> conditions;

    int64_t Number(int64_t low, int64_t high) { return std::uniform_int_distribution<int64_t>(low, high)(random); }
    int64_t Owner() {
        // Owners are 0 to 4 or the Stranger. So few of them make groups of like cards frequent.
        int64_t owner = Number(0, 5);
        return owner == 5 ? Stranger : owner;
    }

    explicit RandomTables(uint32_t seed) : random(seed) {
        for (int64_t id = 1; id <= 16; ++id) {
            // Rows 1 to 8 are generic hands, 9 and 10 combos of single cards, and 11 to 16
            // character combos.
            auto type = static_cast<TrainingCardHandType>(id <= 8 ? Number(2, 16) : id <= 10 ? 17 : 1);
            Combo& combo = combos.Add(Row(id, type, Number(1, 5)));
            combo.mTrainingCardIdList = {Number(1, 8), Number(1, 8)};
            if (type != CharacterCombo) continue;
            // Four of five character combos get exactly one condition. The others get none, one or
            // two, which also covers combos that can't be completed and combos whose conditions
            // add up.
            for (int64_t i = Number(0, 4) ? 1 : Number(0, 2); i > 0; --i) {
                Condition& condition = conditions.Add({.mTrainingCardRoleComboId = id});
                for (int64_t j = Number(0, 9) ? Number(2, 3) : 0; j > 0; --j) condition.mCharaIdList.Add(Owner());
                // The simple version is too slow for many free choices. If a condition names no characters, it applies
                // to all of them.
                int64_t fixed = condition.mCharaIdList.IsEmpty() ? Number(4, 6) : Number(1, 3);
                // A hand has at most six different owners. With four exercises fixed, two stay
                // free, which makes 25 assignments for a condition. Now and then a -1 makes the
                // combo impossible.
                for (; fixed > 0; --fixed) condition.practiceTypeList.Add(Number(0, 40) ? Number(0, 4) : -1);
            }
        }
    }

    List<TrainingCard> Hand() {
        List<TrainingCard> hand;
        // Most hands have five cards, since several types ask for exactly that many. There is at
        // least one card, because the real rules throw on an empty hand.
        for (int64_t i = Number(0, 9) ? 5 : Number(1, 7); i > 0; --i) {
            hand.Add({.mTrainingCardId = Number(1, 40),
                      .mCharaId = Owner(),
                      .practiceType = Number(0, 40) ? Number(0, 4) : Number(-1, 7)});
        }
        return hand;
    }
};

}  // namespace

TEST(TrainingCardHandsTest, FindsTheHandsOfTheSlowWay) {
    int64_t characterCombos = 0;
    for (uint32_t seed = 0; seed < 100; ++seed) {
        RandomTables tables(seed);
        TrainingCardHands rules(tables.combos, tables.conditions, CanOwnCards);
        SlowJudge slow(tables.combos, tables.conditions);
        for (int i = 0; i < 100; ++i) {
            List<TrainingCard> hand = tables.Hand();
            List<std::string> found;
            for (const CompletedHand& completed : rules.EnumerateAllCompletedHandsByCards(hand)) {
                List<TrainingCard> cards;
                std::set<int64_t> places(completed.places.begin(), completed.places.end());
                ASSERT_EQ(places.size(), completed.places.size()) << "a card counts twice";
                for (int64_t place : completed.places) cards.Add(hand[place]);
                // The slow judge only knows that a generic hand is there, not which cards form it.
                // So only the id is compared here, and the places are left to the test with fixed
                // hands.
                bool isGeneric = TrainingCardGenericHandJudge::IsGenericHand(completed.combo->HandType());
                found.Add(isGeneric ? IdOf(*completed.combo) : Describe(*completed.combo, cards));
                characterCombos += completed.combo->HandType() == CharacterCombo;
            }
            ASSERT_EQ(Join(found, "\n"), Join(slow.Completed(hand), "\n")) << "seed " << seed << ", hand " << i;
        }
    }
    // If the random tables hardly produced any character combos, both sides would agree on nearly
    // nothing and the comparison would prove little.
    EXPECT_GT(characterCombos, 1000);
}

TEST(TrainingCardHandsTest, LikeCardsFormHandsWhereTheyLie) {
    struct Case {
        TrainingCardHandType type;
        const char* hand;
        List<int64_t> places;
    };
    // The places are in ascending order, and none means no match. Where several groups would do,
    // the one that starts first is taken: in "1A 2B 2C 1D 3E" it is the pair at 0 and 3, not the
    // one at 1 and 2. Cards beyond the needed number are left out, as the third 2 in "1A 2B 2C 2D
    // 1E".
    const Case cases[] = {
        {OnePair, "1A 2B 1C 3D 4E", {0, 2}},
        {OnePair, "1A 2B 2C 1D 3E", {0, 3}},
        {OnePair, "1A 2B 3A 0C 4D", {0, 2}},
        {TwoPair, "1A 2B 1C 2D 3E", {0, 1, 2, 3}},
        {TwoPair, "1A 1B 1C 1D 2E", {0, 1, 2, 3}},
        {TwoPair, "1A 1B 2C 3C 4E", {}},
        {TwoPair, "1A 2B 2C 2D 1E", {0, 1, 2, 4}},
        {Synchro, "1A 2B 1A 3C 1D", {0, 2}},
        {ThreeOfAKind, "2A 2B 1C 2D 3E", {0, 1, 3}},
        {ThreeOfAKind, "1A 2B 1B 3B 4E", {1, 2, 3}},
        {FullHouse, "1A 2B 1C 2D 1E", {0, 1, 2, 3, 4}},
        {FullHouse, "2A 2A 2A 2B 2C", {}},
        {Rainbow, "0A 1A 2B 3B 4C", {0, 1, 2, 3, 4}},
        {FourOfAKind, "1A 1B 1C 2D 1E", {0, 1, 2, 4}},
        {Gemini, "1A 2B 1A 2B 3C", {0, 1, 2, 3}},
        {Trinity, "1A 1A 2B 1A 3C", {0, 1, 3}},
        {FiveCard, "0A 1A 1A 3A 4A", {0, 1, 2, 3, 4}},
        {Prism, "0A 1B 2C 3D 4E", {0, 1, 2, 3, 4}},
        {Eclipse, "1A 1A 2B 1A 2B", {0, 1, 2, 3, 4}},
        {Imperial, "1A 1B 1C 1D 1E", {0, 1, 2, 3, 4}},
        {Fractal, "1A 1A 1A 2B 1A", {0, 1, 2, 4}},
        {Absolute, "1A 1A 1A 1A 1A", {0, 1, 2, 3, 4}},
        {Absolute, "1A 1A 1A 1A", {}},
    };
    for (const Case& one : cases) {
        EXPECT_THAT(TrainingCardGenericHandJudge(Hand(one.hand)).TryMatch(one.type),
                    testing::ElementsAreArray(one.places))
            << one.hand;
    }
}

TEST(TrainingCardHandsTest, ListsWhatCharactersCouldForm) {
    List<Combo> combos = {Row(1, CharacterCombo, 2), Row(2, CharacterCombo, 1), Row(3, TwoPair, 3), Row(4, OnePair, 1)};
    List<Condition> conditions = {{1, 1, {3}, {10, 11}}, {2, 2, {}, {}}, {3, 2, {}, {}}};
    TrainingCardHands rules(combos, conditions, CanOwnCards);

    // The result is ordered by rarity, not by row, and has no character combos in it.
    EXPECT_THAT(rules.EnumerateAllGenericHands(), ElementsAre(&combos[3], &combos[2]));
    // Two conditions apply to all characters. They ask each of the six for two cards, so there are 5^12 possibilities.
    auto possible = rules.EnumerateAllComboHandsByCharacterMIds({10, 11, 10, 12, 13, 14, 15});
    // Combo 2 is less rare and comes first, cut off after 1000 hands. Combo 1 follows with five:
    // character 10 is bound to exercise 3, and 11 is free. The repeated 10 in the list counts
    // once.
    ASSERT_EQ(possible.Count(), 1005);
    EXPECT_EQ(Describe(*possible[1000].combo, possible[1000].cards), "1: 10/3 11/0");
    EXPECT_EQ(Describe(*possible[1004].combo, possible[1004].cards), "1: 10/3 11/4");
    EXPECT_THAT(rules.EnumerateAllComboHandsByCharacterMIds({}), IsEmpty());
    EXPECT_THROW(rules.EnumerateAllCompletedHandsByCards({}), ArgumentError);
}

// A bonus of 500 stands for 5 percent. Type 1 bonuses are summed, and type 2 bonuses then multiply
// the result.
TEST(TrainingCardHandsTest, BonusesAddUpBeforeTheyMultiply) {
    Combo adds = {.id = 1, .calculationType = 1, .bonusValue = 500, .upgradeMetricPriority = 4};
    Combo addsLittle = {.id = 2, .calculationType = 1, .bonusValue = 50};
    Combo multiplies = {.id = 3, .calculationType = 2, .bonusValue = 500, .upgradeMetricPriority = 7};
    Combo multipliesMuch = {.id = 4, .calculationType = 2, .bonusValue = 3333};
    using Rows = List<const Combo*>;
    auto completed = [](const Rows& rows) {
        CompletedHands hands;
        for (const Combo* row : rows) hands.Add({row, {}});
        return hands;
    };
    auto rate = [&](const Rows& rows, const TrainingCardHands::Additions& additions = {}) {
        return TrainingCardHands::CalcCardRoleComboRate(completed(rows), additions);
    };
    EXPECT_EQ(rate({}), 100);
    EXPECT_EQ(rate({&adds}), 105);
    // 100.5 is cut to 100.
    EXPECT_EQ(rate({&addsLittle}), 100);
    // 100 + 5 = 105, times 1.05 is 110.25, cut to 110.
    EXPECT_EQ(rate({&adds, &multiplies}), 110);
    // The addition for combo 1 raises its bonus to 1000. The one for combo 2 has no effect, since
    // that combo isn't in the hand.
    EXPECT_EQ(rate({&adds}, {{1, 500}, {2, 900}}), 110);

    auto score = [&](int64_t metric, const char* weights, const Rows& rows) {
        return SugorokuBoardHandUpgradeSettingData({.metricType = metric, .weights = weights})
            .ComputeScore(completed(rows));
    };
    EXPECT_EQ(score(0, "", {&adds}), 0);
    // The highest priority counts, not the sum of 4 and 7.
    EXPECT_EQ(score(1, "", {&adds, &multiplies}), 7);
    EXPECT_EQ(score(1, "", {}), 0);
    EXPECT_EQ(score(2, "", {}), 10000);
    // 10000 * 1.3333 * 1.3333 is 17776.9, and the fraction is dropped.
    EXPECT_EQ(score(2, "", {&multipliesMuch, &multipliesMuch}), 17776);
    // The first weight goes to the priority 7, the second to the bonus of 500. The empty part
    // between the colons is skipped.
    EXPECT_EQ(score(3, "2::5", {&adds, &multiplies}), 7 * 2 + 500 * 5);
    // A weight that isn't a number counts as 1, and blanks around a number are ignored.
    EXPECT_EQ(score(3, "x: 3 ", {&adds, &multiplies}), 7 + 500 * 3);
}

TEST(TrainingCardHandsTest, ACardOfTheBoardIsWorthItsBestPlace) {
    List<Combo> combos = {{.id = 1, .type = 2, .upgradeMetricPriority = 1},
                          {.id = 2, .type = 5, .upgradeMetricPriority = 3}};
    TrainingCardHands rules(combos, List<Condition>(), CanOwnCards);
    auto upgrade = [&](const char* hand, const char* card) {
        List<TrainingCard> cards = Hand(hand);
        CompletedHands now = rules.EnumerateAllCompletedHandsByCards(cards);
        return EvaluatePieceUpgrade(rules, cards, now, Hand(card)[0], SugorokuBoardHandUpgradeSettingData());
    };
    EXPECT_EQ(upgrade("0A 1B 2C 3D 4E", "0F").level, SugorokuBoardHandUpgradeLevelType::Weak);
    // A new card with exercise 1 can keep the pair of exercise 0 but adds nothing that is in the
    // table, so there is no gain.
    EXPECT_EQ(upgrade("0A 0B 2C 3D 4E", "1F").level, SugorokuBoardHandUpgradeLevelType::None);
    HandUpgrade best = upgrade("0A 0B 2C 3D 4E", "0F");
    EXPECT_EQ(best.level, SugorokuBoardHandUpgradeLevelType::Medium);
    // Three like cards have priority 3, and the pair had 1. The new card goes to place 2, the
    // first of the places that keep the pair.
    EXPECT_EQ(best.scoreDiff, 2);
    EXPECT_THAT(best.projectedHands.Last().places, ElementsAre(0, 1, 2));
}

}  // namespace engine_core::common_data
