#pragma once

#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/in_games/battle/battle_texts.h"
#include "engine_core/networking/records/battle/fields.h"
#include "engine_core/networking/records/battle/players.h"

namespace engine_core::in_games {

// The side of a player. The first group plays from the left, all others from the right.
inline TeamSide SideOf(const networking::BattleV2Player& player) {
    return player.groupIndex == 1 ? TeamSide::Left : TeamSide::Right;
}

// One of the two players of a battle.
class BattlePlayerModel : public Object {
public:
    int64_t userId = 0;
    int64_t iconId = 0;
    std::string name;
    TeamSide side = TeamSide::Left;
    int32_t index = 0;  // begins with 1
    bool isBot = false;
    int32_t tactics = 0;  // a DeckStrategy
    List<networking::BattleV2GvgItem> gvgActiveItems;
    List<int64_t> uniformIds;  // the kits for the field players and for the keeper
    int64_t userType = 0;

    explicit BattlePlayerModel(const networking::BattleV2Player& player)
        : userId(player.playerId),
          iconId(player.mIconId),
          name(BattleTexts::Localize(player.name)),
          side(SideOf(player)),
          index(static_cast<int32_t>(player.playerIndex)),
          isBot(player.playerType != static_cast<int64_t>(PlayerType::User)),
          tactics(static_cast<int32_t>(player.optionValue)),
          gvgActiveItems(player.gvgItemList),
          uniformIds(player.mDeckSkinIdList),
          userType(player.playerType) {
        while (uniformIds.Count() < 2) uniformIds.Add(0);
    }
};

// The settings for keepers in battles of smaller teams.
class BattleVarnhemManModel : public Object {
public:
    int64_t level = 0;
    std::string visualKey;
    int64_t requestValueMin = 0;
    int64_t requestValueMax = 0;

    explicit BattleVarnhemManModel(const networking::BattleV2BattleFbKeeper& keeper)
        : level(keeper.level),
          visualKey(keeper.visualKey),
          requestValueMin(keeper.requestValueMin),
          requestValueMax(keeper.requestValueMax) {}
};

}  // namespace engine_core::in_games
