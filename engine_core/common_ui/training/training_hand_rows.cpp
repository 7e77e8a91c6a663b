/*
 * Builds the rows that explain card hands, each made of a combo's id and the cards that form it.
 * Generic hands take their cards from the pattern table through ExampleCards, whereas combos and
 * completed hands take them from the hands enumerated by the master data. The enumeration order is
 * reversed in the result, so its last hands come first.
 */
#include "engine_core/common_ui/training/training_hand_rows.h"

#include <algorithm>
#include <ranges>

#include "engine_core/common_data/training/training_card_hands.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_ui {

using common_data::ExerciseType;
using common_data::TrainingCardHands;
using master_data::TrainingCardHandType;
using networking::TrainingCard;

namespace {

// Examples of hands. Each card has two letters: the exercise from a to e, and the person from 0 to 4 or a dash for
// anybody.
constexpr std::pair<TrainingCardHandType, std::string_view> Examples[] = {
    {TrainingCardHandType::OnePair, "a-a-"},         {TrainingCardHandType::OnePair, "a0b0"},
    {TrainingCardHandType::TwoPair, "a-a-b-b-"},     {TrainingCardHandType::TwoPair, "a0b0a1c1"},
    {TrainingCardHandType::Synchro, "a0a0"},         {TrainingCardHandType::ThreeOfAKind, "a-a-a-"},
    {TrainingCardHandType::ThreeOfAKind, "a0b0c0"},  {TrainingCardHandType::FullHouse, "a-a-a-b-b-"},
    {TrainingCardHandType::FullHouse, "a0b0c0a1b1"}, {TrainingCardHandType::Rainbow, "a-b-c-d-e-"},
    {TrainingCardHandType::Rainbow, "a0a1b2b3c4"},   {TrainingCardHandType::FourOfAKind, "a-a-a-a-"},
    {TrainingCardHandType::FourOfAKind, "a0a0b0c0"}, {TrainingCardHandType::Gemini, "a0a0b1b1"},
    {TrainingCardHandType::Trinity, "a0a0a0"},       {TrainingCardHandType::FiveCard, "a-a-a-a-a-"},
    {TrainingCardHandType::FiveCard, "a0a0b0b0c0"},  {TrainingCardHandType::Prism, "a0b1c2d3e4"},
    {TrainingCardHandType::Eclipse, "a0a0a0b1b1"},   {TrainingCardHandType::Imperial, "a0a1a2a3a4"},
    {TrainingCardHandType::Imperial, "a0b0c0d0e0"},  {TrainingCardHandType::Fractal, "a0a0a0a0"},
    {TrainingCardHandType::Absolute, "a0a0a0a0a0"},
};

// Reads two letters per card: "a0b0" gives two cards with the exercises 0 and 1, both of person 0.
// The loop's bound needs a complete pair, so a single letter left at the end is ignored.
List<TrainingHandCard> ExampleCards(std::string_view pattern) {
    auto cards = List<TrainingHandCard>::Empty();
    for (size_t i = 0; i + 1 < pattern.size(); i += 2) {
        TrainingHandCard& card = cards.Add({});
        card.card.exerciseType = static_cast<ExerciseType>(pattern[i] - 'a');
        // A dash keeps the default of -1, which stands for anybody.
        if (pattern[i + 1] != '-') card.person = pattern[i + 1] - '0';
    }
    return cards;
}

}  // namespace

List<TrainingHandRow> GenericHandRows() {
    auto rows = List<TrainingHandRow>::Empty();
    auto hands = Tables().TrainingCardRoleComboMaster().Hands().EnumerateAllGenericHands();
    for (const TrainingCardHands::Combo* combo : std::views::reverse(hands)) {
        // The whole table is searched for each combo, so a type with two patterns gets two
        // neighbouring rows with the same id, in the table's order. A type without a pattern gets
        // no row.
        for (const auto& [type, example] : Examples) {
            if (type == combo->HandType()) rows.Add({combo->id, ExampleCards(example)});
        }
    }
    return rows;
}

List<TrainingHandRow> ComboHandRows(const List<int64_t>& characterMIds) {
    auto rows = List<TrainingHandRow>::Empty();
    if (characterMIds.IsEmpty()) return rows;
    // The set drops repeated ids, so a character who is listed twice counts once where a condition
    // asks for everybody.
    const std::set<int64_t> everybody(characterMIds.begin(), characterMIds.end());
    const auto& conditions = Tables().TrainingCardRoleComboConditionMaster();
    for (const common_data::PossibleHand& hand :
         Tables().TrainingCardRoleComboMaster().Hands().EnumerateAllComboHandsByCharacterMIds(characterMIds)) {
        // The combo is already in the list: its hands differ only in exercises that don't count.
        if (rows.Any(&TrainingHandRow::comboMId, hand.combo->id)) continue;
        using Condition = master_data::TrainingCardRoleComboConditionMasterValueObject;
        // This reference points into `rows`, so nothing else may be added to that list while the
        // row is being filled.
        TrainingHandRow& row = rows.Add({hand.combo->id, List<TrainingHandCard>::Empty()});
        for (const Condition& condition : conditions.RowsBy(&Condition::mTrainingCardRoleComboId, hand.combo->id)) {
            // A condition that names no character wants a card of every character.
            size_t count = condition.mCharaIdList.IsEmpty() ? everybody.size() : condition.mCharaIdList.size();
            // The conditions share out the hand's cards in order, and the number of cards already
            // in the row is the next position. If the first condition wants two cards and the
            // second one, they get the cards 0 and 1, then 2. The conditions therefore have to
            // come in the same order as the cards of the enumerated hand.
            for (size_t i = 0; i < count; ++i) {
                const TrainingCard& card = hand.cards[row.cards.Count()];
                // Only as many cards as the condition lists practices keep their exercise. With
                // one practice and three characters, the second and third card accept any
                // exercise; with no practices, all three do.
                row.cards.Add({.card = OwnedExerciseCardMinimumData(card),
                               .isAnyExercise = i >= condition.practiceTypeList.size()});
            }
        }
    }
    // Reversing has to wait until the loop is done, because the check for duplicates keeps the
    // first enumerated hand of a combo.
    std::ranges::reverse(rows);
    return rows;
}

List<TrainingHandRow> CompletedHandRows(const List<TrainingCard>& hand) {
    auto rows = List<TrainingHandRow>::Empty();
    if (hand.IsEmpty()) return rows;
    for (const common_data::CompletedHand& completed :
         Tables().TrainingCardRoleComboMaster().Hands().EnumerateAllCompletedHandsByCards(hand)) {
        TrainingHandRow& row = rows.Add({completed.combo->id, List<TrainingHandCard>::Empty()});
        // The places are indexes into the same `hand` that was enumerated. Unlike above, a combo
        // that is enumerated twice gets two rows here.
        for (int64_t place : completed.places) row.cards.Add({.card = OwnedExerciseCardMinimumData(hand[place])});
    }
    std::ranges::reverse(rows);
    return rows;
}

}  // namespace engine_core::common_ui
