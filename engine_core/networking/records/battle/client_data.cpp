/*
 * Answers questions about the starting data of a battle by searching its lists. Players,
 * characters and abilities are returned as pointers into those lists, which stay valid only while
 * the record lives and the lists aren't changed. The number of a BattleTeamSideType is compared
 * with playerIndex, except in CreateBattleRoleList, which compares it with playerType.
 */
#include "engine_core/networking/records/battle/client_data.h"

#include "engine_core/in_games/battle/battle_team_side_type.h"
#include "platform/data/ordered_map.h"

DEFINE_LARGE_RECORD(BattleV2ClientData)
DEFINE_LARGE_RECORD(BattleV2ClientDataSingle)

namespace engine_core::networking {

using in_games::BattleTeamSideType;

namespace {

template <class T>
OrderedMap<int64_t, const T*> ById(const List<T>& records) {
    OrderedMap<int64_t, const T*> map;
    // The loop has to take a reference: with a copy, the stored address would be that of a
    // variable which ends with each pass.
    for (const T& record : records) map.Add(record.id, &record);
    return map;
}

}  // namespace

const BattleV2Player* BattleV2ClientData::GetPlayer(BattleTeamSideType side) const {
    return playerList.Find(&BattleV2Player::playerIndex, static_cast<int64_t>(side));
}

// Right is the answer whenever there is no left player, even if playerList is empty.
BattleTeamSideType BattleV2ClientData::GetPlayerTeamSide() const {
    return GetPlayer(BattleTeamSideType::Left) ? BattleTeamSideType::Left : BattleTeamSideType::Right;
}

List<const BattleV2Chara*> BattleV2ClientData::GetTeamCharacters(BattleTeamSideType side) const {
    auto characters = List<const BattleV2Chara*>::Empty();
    for (const auto& character : charaList) {
        if (character.playerIndex == static_cast<int64_t>(side)) characters.Add(&character);
    }
    return characters;
}

OrderedMap<BattleTeamSideType, const BattleV2Player*> BattleV2ClientData::GetPlayerLookup() const {
    OrderedMap<BattleTeamSideType, const BattleV2Player*> players;
    for (BattleTeamSideType side : {BattleTeamSideType::Left, BattleTeamSideType::Right}) {
        // A side without a player is left out instead of being stored as null.
        if (const BattleV2Player* player = GetPlayer(side)) players.Add(side, player);
    }
    return players;
}

OrderedMap<int64_t, const BattleV2Chara*> BattleV2ClientData::GetCharacterLookup() const {
    return ById(charaList);
}

OrderedMap<int64_t, const BattleV2Ability*> BattleV2ClientData::GetAbilityLookup() const {
    return ById(abilityList);
}

List<WrapperIntList> BattleV2ClientData::CreateBattleRoleList() const {
    auto roles = List<WrapperIntList>::Empty();
    for (BattleTeamSideType side : {BattleTeamSideType::Left, BattleTeamSideType::Right}) {
        for (const auto& character : charaList) {
            // playerIndex begins with 1: a character with 2 belongs to playerList[1]. Going
            // through charaList once for each side puts left before right and keeps the order of
            // the list within a side.
            const auto& player = playerList[character.playerIndex - 1];
            if (player.playerType != static_cast<int64_t>(side)) continue;
            roles.Add({{character.tableType, character.id, character.roleNumber}});
        }
    }
    return roles;
}

}  // namespace engine_core::networking
