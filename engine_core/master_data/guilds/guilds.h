/*
 * Describes the rows of the guild tables. A plain struct holds the fields of one row, RECORD names
 * them again for the code that reads and writes records, and MASTER_TABLE builds the row and
 * container classes on top. Rows point to each other by numeric id, so a related row has to be
 * looked up with its FindRow. A field added to a struct belongs in its RECORD list as well.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct GuildBattleFlagDefenseMasterValueObject {
    int64_t id = 0;
    int64_t eventType = 0;
    std::string name;
    // One lock date and two pairs of start and end. The record doesn't keep them in order, so
    // compare the dates you need.
    ServerDate deckLockAt;
    ServerDate battleStartAt;
    ServerDate battleEndAt;
    ServerDate admissionStartAt;
    ServerDate admissionEndAt;
    bool deleteFlg = false;
};
RECORD(GuildBattleFlagDefenseMasterValueObject, id, eventType, name, deckLockAt, battleStartAt, battleEndAt,
       admissionStartAt, admissionEndAt, deleteFlg)
MASTER_TABLE(GuildBattleFlagDefense)

struct GuildBattleRoleMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string adminName;
    std::string description;
    std::string descriptionEx;
    // Text, unlike `colorList` in GuildEmblem, so it has to be parsed before single ids can be
    // used.
    std::string mAbilityPassiveIdList;
    int64_t count = 0;
    int64_t sortPriority = 0;
    bool deleteFlg = false;
};
RECORD(GuildBattleRoleMasterValueObject, id, name, adminName, description, descriptionEx, mAbilityPassiveIdList, count,
       sortPriority, deleteFlg)
MASTER_TABLE(GuildBattleRole)

struct GuildEmblemMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    std::string name;
    // By its name an id of GuildEmblemLayer, whose row has the limits for scale, position and
    // rotation.
    int64_t mGuildEmblemLayerId = 0;
    int64_t type = 0;
    List<int64_t> colorList;
    bool deleteFlg = false;
};
RECORD(GuildEmblemMasterValueObject, id, adminName, name, mGuildEmblemLayerId, type, colorList, deleteFlg)
MASTER_TABLE(GuildEmblem)

struct GuildEmblemLayerMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    std::string name;
    // Scales can be fractions, while the limits for position and rotation below are whole numbers.
    double scaleMin = 0;
    double scaleMax = 0;
    double scaleDefault = 0;
    int64_t posXMin = 0;
    int64_t posXMax = 0;
    int64_t posXDefault = 0;
    int64_t posYMin = 0;
    int64_t posYMax = 0;
    int64_t posYDefault = 0;
    int64_t rotationMin = 0;
    int64_t rotationMax = 0;
    int64_t rotationDefault = 0;
    int64_t priority = 0;
    bool deleteFlg = false;
};
RECORD(GuildEmblemLayerMasterValueObject, id, adminName, name, scaleMin, scaleMax, scaleDefault, posXMin, posXMax,
       posXDefault, posYMin, posYMax, posYDefault, rotationMin, rotationMax, rotationDefault, priority, deleteFlg)
MASTER_TABLE(GuildEmblemLayer)

struct GuildPlayStyleMasterValueObject {
    int64_t id = 0;
    std::string name;
    bool deleteFlg = false;
};
RECORD(GuildPlayStyleMasterValueObject, id, name, deleteFlg)
MASTER_TABLE(GuildPlayStyle)

struct GuildRankMasterValueObject {
    int64_t id = 0;
    std::string name;
    // By their names, this and the next field are ids in this same table. They stay 0 if the data
    // sets none.
    int64_t previousMGuildRankId = 0;
    int64_t nextMGuildRankId = 0;
    int64_t colosseumGradeNumber = 0;
    int64_t combatPowerRankNumber = 0;
    bool deleteFlg = false;
};
RECORD(GuildRankMasterValueObject, id, name, previousMGuildRankId, nextMGuildRankId, colosseumGradeNumber,
       combatPowerRankNumber, deleteFlg)
MASTER_TABLE(GuildRank)

struct GuildRoleMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t accessLevel = 0;
    bool deleteFlg = false;
};
RECORD(GuildRoleMasterValueObject, id, name, accessLevel, deleteFlg)
MASTER_TABLE(GuildRole)

}  // namespace engine_core::master_data
