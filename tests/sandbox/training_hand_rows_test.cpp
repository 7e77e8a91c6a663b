/*
 * Checks the rows that explain which hands complete a combo. Generic examples are turned into real
 * cards by Played and must then complete the combo they stand for, so an example can't promise
 * something that the combo rules reject. The other tests ask for the combos of given characters
 * and look at which cards are tied to an exercise.
 */
#include "engine_core/common_ui/training/training_hand_rows.h"

#include <gmock/gmock.h>

#include "engine_core/common_data/training/training_card_hands.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "tests/sandbox/training_tables.h"

namespace engine_core::common_ui {
namespace {

struct TrainingHandRows : common_data::TrainingTables {
    // The hand of an example, with a different player for each person.
    static List<networking::TrainingCard> Played(const TrainingHandRow& row) {
        List<int64_t> players;
        for (const auto& character : Tables().CharaMaster().Values()) {
            // Only plain characters may stand for persons, because the index of a person counts
            // within this list.
            if (character.IsPlainCharacter()) players.Add(character.id);
        }
        auto cards = List<networking::TrainingCard>::Empty();
        int32_t stranger = 5;
        for (const TrainingHandCard& card : row.cards) {
            networking::TrainingCard& played = cards.Add({});
            played.practiceType = static_cast<int64_t>(card.card.exerciseType);
            // Cards with the same person number get the same player. A negative number means
            // somebody else each time, taken from index 5 upwards, so numbered persons have to
            // stay below 5 to remain different from them.
            played.mCharaId = players[card.person < 0 ? stranger++ : card.person];
        }
        return cards;
    }
};

}  // namespace

TEST_F(TrainingHandRows, ExamplesCompleteTheirHands) {
    List<TrainingHandRow> rows = GenericHandRows();
    ASSERT_FALSE(rows.IsEmpty());
    for (const TrainingHandRow& row : rows) {
        auto completed = CompletedHandRows(Played(row));
        // Looks for the combo among all completed ones, because a hand may complete others besides
        // the one it is an example of.
        EXPECT_TRUE(completed.Any(&TrainingHandRow::comboMId, row.comboMId))
            << row.comboMId << " of " << row.cards.Count() << " cards";
    }
}

// Idris and Okan have a combo, whatever they practice.
TEST_F(TrainingHandRows, CombosTellWhichExercisesCount) {
    auto rows = ComboHandRows({10011001, 10013001, 10020001, 10019001});
    ASSERT_EQ(rows.Count(), 2);
    for (const TrainingHandRow& row : rows) {
        ASSERT_EQ(row.cards.Count(), 2);
        // Combo 101 doesn't ask for an exercise, so its cards are marked as any; the first card of
        // another combo's row has to show its exercise.
        EXPECT_EQ(row.cards.First().isAnyExercise, row.comboMId == 101);
    }
}

TEST_F(TrainingHandRows, CombosOfAnybodyHaveACardOfEverybody) {
    using Condition = master_data::TrainingCardRoleComboConditionMasterObject;
    // The new condition of combo 101 names exercise 2 but no character, so anybody's card can meet
    // it. The row then has four cards, and just the third is tied to an exercise.
    Tables().TrainingCardRoleComboConditionMaster().UpdateLocalData(
        New<Condition>(Condition::RecordType{.id = 99, .mTrainingCardRoleComboId = 101, .practiceTypeList = {2}}));
    auto rows = ComboHandRows({10011001, 10013001});
    ASSERT_EQ(rows.Count(), 1);
    std::vector<bool> areAny;
    for (const TrainingHandCard& card : rows.First().cards) areAny.push_back(card.isAnyExercise);
    EXPECT_THAT(areAny, testing::ElementsAre(true, true, false, true));
}

}  // namespace engine_core::common_ui
