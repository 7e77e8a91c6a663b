#include "engine_core/master_data/characters/cards.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Chara)
DEFINE_MASTER_TABLE(CharaRarityChange)
DEFINE_MASTER_TABLE(Element)
DEFINE_MASTER_TABLE(Rarity)

}  // namespace engine_core::master_data
