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

// One line of a prize as the player sees it.
struct RewardData {
    RewardType type = RewardType::Point;
    // In the table that belongs to the type.
    int64_t targetMId = 0;
    std::string name;
    std::string unitName;
    int64_t value = 0;
    int64_t valueOriginal = 0;  // before bonuses
    bool isNew = false;
    Optional<int64_t> rarity = {};
    // Drawn for a piece of equipment.
    List<int64_t> subSkillMIds = List<int64_t>::Empty();

    // None for what this version of the game doesn't know: its line is left out, and the rest shown.
    static Optional<RewardData> TryCreate(const networking::PrizeJsonWrap& prize);
    static RewardData OfPoint(const master_data::PointMasterObject& point, int64_t value);
    // Of a character or a scene card.
    static RewardData OfPieces(int64_t cardMId, int64_t value);
    static List<RewardData> ListOf(const List<networking::PrizeJsonWrap>& prizes);

    // What a match has brought: without what is hidden, and each point once.
    static List<RewardData> ListOf(const List<networking::HuntPrizeSet>& prizes);

    // Some rewards are one of a kind.
    bool NeedShowNum() const;
    // The player has it already, or others of it.
    bool HasSame() const;
};

}  // namespace engine_core::common_data
