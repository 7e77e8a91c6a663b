/*
 * Finds which slots a kind of deck has and which conditions its format sets. The way from a deck
 * type to its slots leads through two tables: DeckFormatUse gives the format, and the slot table
 * gives the rows of that format.
 */
#include "engine_core/master_data/decks/deck_formats.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(DeckFormatCondition)
DEFINE_MASTER_TABLE(DeckFormatSlot)
DEFINE_MASTER_TABLE(DeckFormatUse)
DEFINE_MASTER_TABLE(DeckUseTypeDerivation)

using common_data::ConditionCardType;
using common_data::DeckType;

Ref<const DeckFormatConditionMasterObject> DeckFormatConditionMasterContainer::FindByOperator(
    int64_t deckFormatMId, std::string_view operatorType) const {
    // The first row with this operator wins; the text must match exactly, including its case.
    for (const auto& row : RowsBy(&DeckFormatConditionMasterValueObject::mDeckFormatId, deckFormatMId)) {
        if (row.operatorType == operatorType) return &row;
    }
    return {};
}

List<Ref<const DeckFormatSlotMasterObject>> DeckFormatSlotMasterContainer::FindSlots(DeckType useType) const {
    auto slots = List<Ref<const DeckFormatSlotMasterObject>>::Empty();
    const auto& uses = Tables().DeckFormatUseMaster();
    // Only the first row for a use type counts. If it names format 12, the slots are the rows with
    // mDeckFormatId 12.
    auto use = uses.RowsBy(&DeckFormatUseMasterValueObject::useType, static_cast<int64_t>(useType)).First();
    if (!use) return slots;
    for (const auto& row : RowsBy(&DeckFormatSlotMasterValueObject::mDeckFormatId, use->mDeckFormatId)) slots.Add(&row);
    // Rows may come in any order. A stable sort keeps the table's order for slots with equal
    // indexes.
    std::ranges::stable_sort(slots, {}, [](const auto& slot) { return slot->index; });
    return slots;
}

List<Ref<const DeckFormatSlotMasterObject>> DeckFormatSlotMasterContainer::FindSlots(DeckType useType,
                                                                                     ConditionCardType cardType) const {
    auto slots = FindSlots(useType);
    // Removing slots keeps the order but leaves gaps: of the indexes 0 to 3, perhaps only 0 and 2
    // remain. Use the slot's index, not its position in this list.
    slots.RemoveAll([&](const auto& slot) { return slot->conditionCardType != static_cast<int64_t>(cardType); });
    return slots;
}

}  // namespace engine_core::master_data
