#include "engine_core/addressables/image_id.h"

#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/battle/characters.h"
#include "platform/data/number.h"

namespace engine_core {

ImageId CardImageId(const master_data::CharaMasterValueObject& card) {
    return ImageId{ParseInteger(card.standingImageMCharaId).ValueOr(card.id)};
}

ImageId CardImageId(const networking::BattleV2Chara& character) {
    return ImageId{ParseInteger(character.standingImageMCharaId).ValueOr(character.mCharaId)};
}

ImageId CardImageId(int64_t mCharaId) {
    auto card = Tables().CharaMaster().FindData(mCharaId);
    return card ? CardImageId(*card) : ImageId{mCharaId};
}

}  // namespace engine_core
