/*
 * Defines the card tables and answers questions that take more than one row: whether a card can be
 * raised, which rarity it has at a level of liberation, and which kinds of equipment exist. The
 * methods follow ids from a card to other tables through Tables(), or to its parent in the same
 * table. They change no rows, and the rows they return are the tables' own, held by Ref.
 */
#include "engine_core/master_data/characters/cards.h"

#include "engine_core/master_data/characters/status_additions.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/format.h"
#include "platform/data/number.h"
#include "platform/log.h"

namespace engine_core::master_data {

int64_t CharaMasterValueObject::CardTypeNumber() const {
    // Text that can't be parsed counts as 0. That is none of the numbers the card type checks
    // compare with, so such a row is neither character, scene card nor equipment.
    return ParseInteger<int64_t>(cardType).ValueOr(0);
}

bool CharaMasterValueObject::CanLevelUp() const {
    auto& limits = Tables().StatusAdditionLevelMaster();
    // Both conditions are needed: a card with a price but without any level rows for its
    // liberation has no limits to raise. The price comes first, which spares the search for cards
    // without one.
    return priceFromPiece > 0 &&
           !limits.RowsBy(&StatusAdditionLevelMasterValueObject::mStatusAdditionId, mStatusAdditionIdLiberation)
                .IsEmpty();
}

DEFINE_MASTER_TABLE(Chara)
DEFINE_MASTER_TABLE(CharaRarityChange)
DEFINE_MASTER_TABLE(Element)
DEFINE_MASTER_TABLE(Rarity)

Ref<const RarityMasterObject> RarityMasterContainer::FindData(int64_t characterMId, int64_t liberationLevel) const {
    // This container holds rarities, so the card has to come from its own table. The check for
    // null must stay ahead of the loop, which reads the card's category.
    Ref<const CharaMasterObject> card = CharaMasterObject::FindRow(characterMId);
    if (!card) return {};
    Ref<const CharaRarityChangeMasterObject> reached;
    for (const auto& change : Tables().CharaRarityChangeMaster().RowsBy(
             &CharaRarityChangeMasterValueObject::mCharaRarityChangeCategoryId, card->mCharaRarityChangeCategoryId)) {
        // A change applies from its own level on. With changes at levels 2 and 4, level 3 skips
        // the second and takes the first; level 1 skips both.
        if (change.liberationLevel > liberationLevel) continue;
        // Keeps the highest level so far, so the rows needn't be sorted. If two changes have the
        // same level, the later row wins.
        if (!reached || change.liberationLevel >= reached->liberationLevel) reached = &change;
    }
    // Without a reached change, the card keeps the rarity in its own row. This calls the lookup by
    // id from the base class, not this method again.
    return FindData(reached ? reached->mRarityId : card->mRarityId);
}

List<Ref<const CharaMasterObject>> CharaMasterContainer::FindAssistEquipmentTypes() const {
    auto types = List<Ref<const CharaMasterObject>>::Empty();
    for (const CharaMasterObject& card : Values()) {
        if (!card.IsAssistEquipment()) continue;
        // In this container, FindData searches the cards, so the kind is itself a row of the card
        // table.
        Ref<const CharaMasterObject> type = FindData(card.parentMCharaId);
        // A parent that exists but isn't equipment is refused as well. The piece is then logged
        // and left out, and the search goes on.
        if (!type || !type->IsAssistEquipment()) {
            Log::Warning(Format("Equipment {0} belongs to no kind", card.id));
        } else if (!types.Contains(type)) {
            // A kind is added when the first piece that refers to it is met. If row 1 has parent
            // 5, and rows 2 and 3 have parent 4, the result is 5, 4.
            types.Add(type);
        }
    }
    return types;
}

}  // namespace engine_core::master_data
