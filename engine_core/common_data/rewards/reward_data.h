#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {
struct HuntPrizeSet;
struct PrizeJsonWrap;
}  // namespace engine_core::networking
namespace engine_core::master_data {
class PointMasterObject;
}

namespace engine_core::common_data {

ENUM(RewardType, AssistEquipment, CharacterPiece, SceneCardPiece, ChatStamp, PlainCharacter, Point, SceneCard,
     UserTitle, UserIcon, Present, DeckSkin, GuildEmblem)

// A reward as the player sees it.
struct RewardData {
    RewardType type = RewardType::Point;
    // The id in the table that belongs to `type`.
    int64_t targetMId = 0;
    std::string name;
    std::string unitName;
    int64_t value = 0;
    int64_t valueOriginal = 0;  // the number before bonuses
    bool isNew = false;
    Optional<int64_t> rarity = {};
    // The skills that were drawn for a piece of equipment.
    List<int64_t> subSkillMIds = List<int64_t>::Empty();

    // No value if this version of the game doesn't know the reward. The others are shown without it.
    static Optional<RewardData> TryCreate(const networking::PrizeJsonWrap& prize);
    static RewardData OfPoint(const master_data::PointMasterObject& point, int64_t value);
    // Pieces of a character or a scene card.
    static RewardData OfPieces(int64_t cardMId, int64_t value);
    static List<RewardData> ListOf(const List<networking::PrizeJsonWrap>& prizes);

    // The rewards of a match. Hidden ones are left out, and the others added up.
    static List<RewardData> ListOf(const List<networking::HuntPrizeSet>& prizes);

    // Whether to show the number. Rewards such as titles are normally single ones.
    bool NeedShowNum() const;
    // Whether the player has this reward already, or other pieces of the same kind.
    bool HasSame() const;
};

}  // namespace engine_core::common_data
