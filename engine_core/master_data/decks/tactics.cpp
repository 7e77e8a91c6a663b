/*
 * Defines the deck tables and the lookups that their header declares. Two lookups collect the rows
 * that share a foreign key and sort them before returning, so that callers get a defined order;
 * the third picks a single row by two conditions. Each call builds its own result and changes
 * nothing in the table.
 */
#include "engine_core/master_data/decks/tactics.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(DeckAutoFormation)
DEFINE_MASTER_TABLE(DeckTactics)
DEFINE_MASTER_TABLE(DeckTacticsDetail)
DEFINE_MASTER_TABLE(DeckUnitRole)
DEFINE_MASTER_TABLE(DeckUnitRoleAction)
DEFINE_MASTER_TABLE(DeckUnitRoleOperation)

List<Ref<const DeckAutoFormationMasterObject>> DeckAutoFormationMasterContainer::FindByCharacter(
    int64_t mCharaId) const {
    auto formations = List<Ref<const DeckAutoFormationMasterObject>>::Empty();
    for (const auto& row : RowsBy(&DeckAutoFormationMasterValueObject::mCharaId, mCharaId)) formations.Add(&row);
    // Sorts from the highest priority to the lowest. The sort is stable, so equal priorities keep
    // the order in which RowsBy gave them: 10, 30, 10 becomes 30, the first 10, the second 10.
    std::ranges::stable_sort(formations, std::greater(), [](const auto& row) { return row->priority; });
    return formations;
}

List<Ref<const DeckTacticsDetailMasterObject>> DeckTacticsDetailMasterContainer::FindByTactics(
    int64_t mDeckTacticsId) const {
    auto units = List<Ref<const DeckTacticsDetailMasterObject>>::Empty();
    for (const auto& unit : RowsBy(&DeckTacticsDetailMasterValueObject::mDeckTacticsId, mDeckTacticsId)) {
        units.Add(&unit);
    }
    // The empty comparator means ascending order here, unlike the formations above.
    std::ranges::stable_sort(units, {}, [](const auto& unit) { return unit->unitNumber; });
    return units;
}

Ref<const DeckUnitRoleOperationMasterObject> DeckUnitRoleOperationMasterContainer::FindDefault(
    int64_t mDeckUnitRoleId) const {
    // A role has other operations too, so both conditions must hold for the same row. If two rows
    // of a role are marked as default, the first one found wins.
    return FindFirst([&](const auto& row) { return row.mDeckUnitRoleId == mDeckUnitRoleId && row.isDefault; });
}

}  // namespace engine_core::master_data
