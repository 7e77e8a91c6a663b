/*
 * Looks up in the tables what a card's row only refers to by id, and shapes card names for
 * display.
 */
#include "engine_core/common_data/characters/card_master_wrap_data.h"

#include "engine_core/common_data/characters/card_growth.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/format.h"
#include "platform/data/text.h"

namespace engine_core::common_data {

using master_data::CharaMasterValueObject;

int64_t CardRarity(const CharaMasterValueObject& card) {
    auto rarity = Tables().RarityMaster().FindData(card.mRarityId);
    // A rarity id without a row counts as 0.
    return rarity ? rarity->value : 0;
}

int64_t CardMaxLiberationLevel(const CharaMasterValueObject& card) {
    // Only the rows of this card's liberation id are passed on; if there are none, the result is
    // 0.
    return MaxLiberationLevel(
        card, Tables().EnhanceLevelMaster().RowsBy(&master_data::EnhanceLevelMasterValueObject::mEnhanceId,
                                                   card.mEnhanceIdLiberation));
}

std::string SingleLine(std::string text) {
    // Nothing takes the tag's place, so "A<br>B" becomes "AB".
    return ReplaceAll(text, "<br>", "");
}

std::string PieceNameOf(const std::string& name) {
    return Format(Texts().ParamUnitAndFormat().PieceFormat(), name);
}

}  // namespace engine_core::common_data
