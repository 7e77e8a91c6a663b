#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::master_data {
struct CharaMasterValueObject;
}
namespace engine_core::networking {
struct BattleV2Chara;
}

namespace engine_core {

// Finds the pictures of a character. It is no id of a card: a character can borrow the pictures of another one. Made by
// CardImageId alone.
enum class ImageId : int64_t {};

ImageId CardImageId(const master_data::CharaMasterValueObject& card);
ImageId CardImageId(const networking::BattleV2Chara& character);
// A card that the tables lack shows its own pictures.
ImageId CardImageId(int64_t mCharaId);

}  // namespace engine_core
