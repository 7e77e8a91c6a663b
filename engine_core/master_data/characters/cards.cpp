#include "engine_core/master_data/characters/cards.h"

#include "engine_core/master_data/master_manager.h"
#include "platform/data/number.h"

namespace engine_core::master_data {

int64_t CharaMasterValueObject::CardTypeNumber() const {
    return ParseInteger<int64_t>(cardType).ValueOr(0);
}

DEFINE_MASTER_TABLE(Chara)
DEFINE_MASTER_TABLE(CharaRarityChange)
DEFINE_MASTER_TABLE(Element)
DEFINE_MASTER_TABLE(Rarity)

}  // namespace engine_core::master_data
