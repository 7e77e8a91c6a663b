/*
 * Describes who takes part in a battle: players with their items, team placement and decks, and
 * groups with their NPC defense teams. BattleV2Player is the lighter form. BattleV2PlayerCacheData
 * repeats all its fields and adds characters, keeper level, war field and merge extras. The small
 * item and option records are declared first because the larger ones hold them by value.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/characters.h"
#include "engine_core/networking/records/battle/merge_extras.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleV2GvgItem {
    int64_t mPointId = 0;
    int64_t value = 0;
};
RECORD(BattleV2GvgItem, mPointId, value)

struct BattleGameliftReserveItem {
    int64_t id = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    int64_t mAbilityId = 0;
    // The limit and reservedCount are plain numbers, and the record does not hold the count at or
    // below the limit.
    int64_t maxCount = 0;
    int64_t categoryNumber = 0;
    int64_t reservedCount = 0;
};
RECORD(BattleGameliftReserveItem, id, mPointId, value, mAbilityId, maxCount, categoryNumber, reservedCount)

struct PlayerGameliftOptionTeamPlacement {
    // Spots are named by index only. A default record has an empty list and so names no spot.
    List<int64_t> spotIndexList;
};
RECORD(PlayerGameliftOptionTeamPlacement, spotIndexList)

struct PlayerGameliftOptionSetting {
    int64_t userId = 0;
    PlayerGameliftOptionTeamPlacement teamPlacement;
    List<BattleGameliftReserveItem> reserveItemList;
};
RECORD(PlayerGameliftOptionSetting, userId, teamPlacement, reserveItemList)

struct PlayerGameliftOptionDeckInfo {
    int64_t unitNumber = 0;
    std::string name;
    int64_t optionValue = 0;
};
RECORD(PlayerGameliftOptionDeckInfo, unitNumber, name, optionValue)

struct BattleV2Player {
    int64_t playerId = 0;
    int64_t playerType = 0;  // a BattleTeamSideType
    // Because counting starts at 1, the default 0 matches no place. Reading a zero-based list
    // takes one off: playerIndex 3 is element 2.
    int64_t playerIndex = 0;  // place in playerList, from 1
    int64_t groupIndex = 0;
    int64_t mIconId = 0;
    std::string name;
    int64_t optionValue = 0;
    int64_t lifePoint = 0;
    int64_t optionId = 0;  // formation
    List<BattleV2GvgItem> gvgItemList;
    // The setting below has a reserveItemList of its own with the same element type. Nothing here
    // keeps the two equal, so code that changes one has to decide about the other.
    List<BattleGameliftReserveItem> reserveItemList;
    PlayerGameliftOptionSetting setting;
    bool canIncludeComboAbility = false;
    List<PlayerGameliftOptionDeckInfo> deckInfoList;
    List<int64_t> charaAttachedCardIds;
    List<int64_t> mCardAbilityIdList;
    List<WrapperIntList> paramList;
    List<int64_t> mDeckSkinIdList;
};
RECORD(BattleV2Player, playerId, playerType, playerIndex, groupIndex, mIconId, name, optionValue, lifePoint, optionId,
       gvgItemList, reserveItemList, setting, canIncludeComboAbility, deckInfoList, charaAttachedCardIds,
       mCardAbilityIdList, paramList, mDeckSkinIdList)

// A player with the characters, the keeper, the field and the additional data of his side.
struct BattleV2PlayerCacheData {
    // Only this form carries the characters themselves; BattleV2Player has no such list.
    List<BattleV2Chara> charaList;
    int64_t battleFbKeeperLevel = 0;
    int64_t mBattleWarFieldId = 0;
    // optionValue and optionId come earlier here than in BattleV2Player, so copying between the
    // two forms has to go by field name, not by position.
    int64_t optionValue = 0;
    int64_t optionId = 0;
    List<MergeExtraMergeExtra> battleChessMergeExtraList;
    int64_t playerId = 0;
    int64_t playerType = 0;
    int64_t playerIndex = 0;
    int64_t groupIndex = 0;
    int64_t mIconId = 0;
    std::string name;
    int64_t lifePoint = 0;
    List<BattleV2GvgItem> gvgItemList;
    List<BattleGameliftReserveItem> reserveItemList;
    PlayerGameliftOptionSetting setting;
    bool canIncludeComboAbility = false;
    List<PlayerGameliftOptionDeckInfo> deckInfoList;
    List<int64_t> charaAttachedCardIds;
    List<int64_t> mCardAbilityIdList;
    List<WrapperIntList> paramList;
    List<int64_t> mDeckSkinIdList;
};
RECORD(BattleV2PlayerCacheData, charaList, battleFbKeeperLevel, mBattleWarFieldId, optionValue, optionId,
       battleChessMergeExtraList, playerId, playerType, playerIndex, groupIndex, mIconId, name, lifePoint, gvgItemList,
       reserveItemList, setting, canIncludeComboAbility, deckInfoList, charaAttachedCardIds, mCardAbilityIdList,
       paramList, mDeckSkinIdList)

struct BattleV2GvgItemUser {
    int64_t userId = 0;
    // The same element type as gvgItemList in the player records, under another name.
    List<BattleV2GvgItem> pointList;
    List<BattleGameliftReserveItem> reserveItemList;
};
RECORD(BattleV2GvgItemUser, userId, pointList, reserveItemList)

struct NpcGroupOptionUnit {
    int64_t mColosseumNpcId = 0;
    int64_t playerIndex = 0;
    int64_t unitNumber = 0;
};
RECORD(NpcGroupOptionUnit, mColosseumNpcId, playerIndex, unitNumber)

struct NpcGroupOptionDefenseTeam {
    // Ids and unit records are two separate lists, and the struct does not tie their lengths or
    // their order together.
    List<int64_t> unitIdList;
    List<NpcGroupOptionUnit> unitList;
    int64_t spotIndex = 0;
};
RECORD(NpcGroupOptionDefenseTeam, unitIdList, unitList, spotIndex)

struct NpcGroupOptionOption {
    // This wrapper adds one level of nesting: the teams of a group are reached through
    // npcGroupOption.defenseTeamList.
    List<NpcGroupOptionDefenseTeam> defenseTeamList;
};
RECORD(NpcGroupOptionOption, defenseTeamList)

struct BattleV2Group {
    int64_t groupId = 0;
    int64_t groupType = 0;
    // The player records carry a groupIndex as well but no groupId, so this is the field they have
    // in common with a group.
    int64_t groupIndex = 0;
    std::string name;
    int64_t mGuildEmblemId = 0;
    // Held by value, so a group without NPC teams still has this member, with an empty team list
    // inside.
    NpcGroupOptionOption npcGroupOption;
};
RECORD(BattleV2Group, groupId, groupType, groupIndex, name, mGuildEmblemId, npcGroupOption)

}  // namespace engine_core::networking
