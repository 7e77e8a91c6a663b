/*
 * Holds the plain data of a flag-defense battle: the match, the user's own state, both guilds,
 * chat lines and attack logs. The small records come first because the larger ones contain them by
 * value: a guild is a boss plus a member list, and the field data joins a game, a user, two guilds
 * and three lists. The stand-by data reuses only the game and chat records. Nothing here computes
 * or checks values. Each struct is followed by a RECORD line naming its fields in declared order,
 * so the two must be changed together.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/flag_defense/battles.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

// Shared by the field data and the stand-by data, so a change here reaches both. The two sides are
// parallel player and enemy fields, not nested records.
struct FieldDataGame {
    int64_t sGuildBattleFlagDefenseMatchingId = 0;
    int64_t sGuildBattleFlagDefenseGroupId = 0;
    int64_t playerGMasterId = 0;
    std::string playerGMasterName;
    int64_t playerGMasterMEmblemId = 0;
    int64_t playerRepresentativeCharaId = 0;
    int64_t enemyGMasterId = 0;
    std::string enemyGMasterName;
    int64_t enemyGMasterMEmblemId = 0;
    int64_t enemyRepresentativeCharaId = 0;
    ServerDate battleStartAt;
    ServerDate battleEndAt;
    // A stored moment that does not advance by itself. It lets times be compared within one
    // record: with battleEndAt at 12:30 and currentTime at 12:10, 20 minutes were left when the
    // record was made.
    ServerDate currentTime;
    bool isEnded = false;
    // Starts at 0, like both guild ids above. In a default object it therefore equals both of
    // them, so a match with a guild id means something only once the ids are filled in.
    int64_t victoryGMasterId = 0;
    bool isTimeout = false;
    int64_t maxDetachedAttackCount = 0;
};
RECORD(FieldDataGame, sGuildBattleFlagDefenseMatchingId, sGuildBattleFlagDefenseGroupId, playerGMasterId,
       playerGMasterName, playerGMasterMEmblemId, playerRepresentativeCharaId, enemyGMasterId, enemyGMasterName,
       enemyGMasterMEmblemId, enemyRepresentativeCharaId, battleStartAt, battleEndAt, currentTime, isEnded,
       victoryGMasterId, isTimeout, maxDetachedAttackCount)

struct FieldDataUser {
    int64_t uMasterId = 0;
    std::string name;
    int64_t healthDegree = 0;
    int64_t currentMorale = 0;
    int64_t usedMedicineCount = 0;
    int64_t medicinePossessionCount = 0;
    int64_t maxRepairUseCount = 0;
    ServerDate lastAttackTime;
    ServerDate lastDefenseTime;
    ServerDate lastRepairTime;
    // The cool times are bare integers beside dates, and the type carries no unit. Code that adds
    // one to a last-use time has to know the unit itself.
    int64_t attackCoolTime = 0;
    int64_t defenseCoolTime = 0;
    int64_t repairCoolTime = 0;
    ServerDate lastHealthDegreeChangeTime;
    bool isDefending = false;
    int64_t detachedAttackCount = 0;
    int64_t maxDetachedAttackCount = 0;
    // The barrier has its own health and medicine fields, parallel to the normal ones above. They
    // are all int64_t, so mixing up the two sets compiles without a warning.
    bool isBarrierActive = false;
    int64_t barrierHealthDegree = 0;
    int64_t usedBarrierMedicineCount = 0;
    int64_t barrierMedicinePossessionCount = 0;
};
RECORD(FieldDataUser, uMasterId, name, healthDegree, currentMorale, usedMedicineCount, medicinePossessionCount,
       maxRepairUseCount, lastAttackTime, lastDefenseTime, lastRepairTime, attackCoolTime, defenseCoolTime,
       repairCoolTime, lastHealthDegreeChangeTime, isDefending, detachedAttackCount, maxDetachedAttackCount,
       isBarrierActive, barrierHealthDegree, usedBarrierMedicineCount, barrierMedicinePossessionCount)

struct FieldDataBoss {
    int64_t groupType = 0;
    int64_t gMasterId = 0;
    int64_t mCharaId = 0;
    std::string name;
    int64_t level = 0;
    int64_t maxHp = 0;
    // Both HP values are integers and start at 0. A ratio needs a test for maxHp 0 first, and a
    // conversion before dividing: 2500 / 10000 is 0 in integers, not a quarter.
    int64_t currentHp = 0;
    bool isExposed = false;
};
RECORD(FieldDataBoss, groupType, gMasterId, mCharaId, name, level, maxHp, currentHp, isExposed)

struct FieldDataMember {
    int64_t position = 0;
    int64_t userType = 0;
    int64_t uMasterId = 0;
    int64_t mGuildBattleRoleId = 0;
    int64_t groupType = 0;
    int64_t gMasterId = 0;
    int64_t healthDegree = 0;
    ServerDate lastHealthDegreeChangeTime;
    // The names differ from those in FieldDataUser, for example useRepairCount here and
    // usedMedicineCount there, so the two records can't be matched field by field by name.
    int64_t useRepairCount = 0;
    int64_t maxRepairUseCount = 0;
    int64_t mIconId = 0;
    int64_t representativeCharaId = 0;
    int64_t detachedRepresentativeCharaId = 0;
    std::string name;
    bool isBarrierEnabled = false;
    int64_t barrierHealthDegree = 0;
    int64_t useBarrierRepairCount = 0;
    int64_t currentMorale = 0;
};
RECORD(FieldDataMember, position, userType, uMasterId, mGuildBattleRoleId, groupType, gMasterId, healthDegree,
       lastHealthDegreeChangeTime, useRepairCount, maxRepairUseCount, mIconId, representativeCharaId,
       detachedRepresentativeCharaId, name, isBarrierEnabled, barrierHealthDegree, useBarrierRepairCount, currentMorale)

struct FieldDataGuild {
    // Held by value, so a boss object exists even if nothing filled it in; it then has gMasterId 0
    // and maxHp 0.
    FieldDataBoss boss;
    List<FieldDataMember> memberList;
};
RECORD(FieldDataGuild, boss, memberList)

struct FieldDataChat {
    int64_t id = 0;
    int64_t uMasterId = 0;
    std::string name;
    ServerDate createdAt;
    int64_t chatType = 0;
    std::string message;
    int64_t mIconId = 0;
    int64_t sideType = 0;
};
RECORD(FieldDataChat, id, uMasterId, name, createdAt, chatType, message, mIconId, sideType)

struct GuildBattleFlagDefenseAttackLog {
    int64_t id = 0;
    int64_t uMasterId = 0;
    int64_t sourceType = 0;
    std::string name;
    int64_t mIconId = 0;
    int64_t opponentUserType = 0;
    int64_t opponentUMasterId = 0;
    std::string opponentName;
    int64_t opponentMIconId = 0;
    bool isAttackFromMyself = false;
    // Health is recorded only as it was before the fight; the record has no field for the health
    // afterwards.
    int64_t beforeHealthDegree = 0;
    int64_t opponentBeforeHealthDegree = 0;
    int64_t dealtDamage = 0;
    int64_t opponentDealtDamage = 0;
    int64_t battleResult = 0;
    List<int64_t> mAbilityPassiveIdList;
    List<int64_t> opponentMAbilityPassiveIdList;
    ServerDate createdAt;
    // Contained by value, so the full type must be known here and a forward declaration would not
    // be enough.
    GuildBattleFlagDefenseDefenseFormationSnapshot defenseFormationSnapshot;
};
RECORD(GuildBattleFlagDefenseAttackLog, id, uMasterId, sourceType, name, mIconId, opponentUserType, opponentUMasterId,
       opponentName, opponentMIconId, isAttackFromMyself, beforeHealthDegree, opponentBeforeHealthDegree, dealtDamage,
       opponentDealtDamage, battleResult, mAbilityPassiveIdList, opponentMAbilityPassiveIdList, createdAt,
       defenseFormationSnapshot)

// The whole field of a running flag-defense battle.
struct GuildBattleFlagDefenseFieldData {
    FieldDataGame game;
    FieldDataUser user;
    // Both sides have the same type, so only the member name tells them apart.
    FieldDataGuild player;
    FieldDataGuild enemy;
    List<FieldDataChat> chat;
    List<GuildBattleFlagDefenseAttackLog> log;
    List<int64_t> skill;
};
RECORD(GuildBattleFlagDefenseFieldData, game, user, player, enemy, chat, log, skill)

struct GuildBattleFlagDefenseStandByData {
    FieldDataGame game;
    List<FieldDataChat> chat;
};
RECORD(GuildBattleFlagDefenseStandByData, game, chat)

}  // namespace engine_core::networking
