/*
 * Turns the raw role number of a ranked chara into a position, accepting two roles and mapping the
 * rest to None.
 */
#include "engine_core/networking/records/rankings/entries.h"

#include "engine_core/common_data/decks/unit_character_position_type.h"

namespace engine_core::networking {

using common_data::UnitCharacterPositionType;

UnitCharacterPositionType RankDeckChara::PositionType() const {
    auto position = static_cast<UnitCharacterPositionType>(roleNumber);
    // The cast checks nothing and can yield a value that has no name in the enum, hence the
    // comparison.
    bool known = position == UnitCharacterPositionType::Captain || position == UnitCharacterPositionType::SubCaptain;
    return known ? position : UnitCharacterPositionType::None;
}

}  // namespace engine_core::networking
