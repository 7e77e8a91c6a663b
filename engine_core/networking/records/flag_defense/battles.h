/*
 * Holds the records of a guild battle over flags: who defends where, a log entry for each fight,
 * the status and result of a fight, and a guild's characters and members. The log entry carries
 * its own formation snapshot by value, so later changes to the formation do not reach it. Users
 * and guilds appear as ids, and position numbers recur in the formation and member records.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/results.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct GuildBattleFlagDefenseDefensePosition {
    int64_t type = 0;
    int64_t gMasterId = 0;
    int64_t position = 0;
    int64_t uMasterId = 0;
};
RECORD(GuildBattleFlagDefenseDefensePosition, type, gMasterId, position, uMasterId)

struct GuildBattleFlagDefenseDefenseFormationSnapshot {
    List<GuildBattleFlagDefenseDefensePosition> left;
    List<GuildBattleFlagDefenseDefensePosition> right;
};
RECORD(GuildBattleFlagDefenseDefenseFormationSnapshot, left, right)

struct GuildBattleFlagDefenseAnimationLog {
    // Kept apart from the id field below; the two are separate numbers, so do not use one for the
    // other.
    int64_t animationLogId = 0;
    std::string logData;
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
    int64_t beforeHealthDegree = 0;
    // Values for the other side have the prefix opponent here, while
    // GuildBattleFlagDefenseInGameStatus marks the sides with the suffixes Player and Enemy. Take
    // care to map the right side when copying between them.
    int64_t opponentBeforeHealthDegree = 0;
    int64_t dealtDamage = 0;
    int64_t opponentDealtDamage = 0;
    int64_t battleResult = 0;
    List<int64_t> mAbilityPassiveIdList;
    List<int64_t> opponentMAbilityPassiveIdList;
    ServerDate createdAt;
    GuildBattleFlagDefenseDefenseFormationSnapshot defenseFormationSnapshot;
};
RECORD(GuildBattleFlagDefenseAnimationLog, animationLogId, logData, id, uMasterId, sourceType, name, mIconId,
       opponentUserType, opponentUMasterId, opponentName, opponentMIconId, isAttackFromMyself, beforeHealthDegree,
       opponentBeforeHealthDegree, dealtDamage, opponentDealtDamage, battleResult, mAbilityPassiveIdList,
       opponentMAbilityPassiveIdList, createdAt, defenseFormationSnapshot)

struct GuildBattleFlagDefenseBeginFormation {
    int64_t uMasterId = 0;
    int64_t position = 0;
};
RECORD(GuildBattleFlagDefenseBeginFormation, uMasterId, position)

struct GuildBattleFlagDefenseInGameStatus {
    bool isAttackOnEnemyBarrier = false;
    bool isAttackFromDetached = false;
    bool isAttackOnGuildBoss = false;
    int64_t beforeHealthDegreePlayer = 0;
    int64_t beforeHealthDegreeEnemy = 0;
};
RECORD(GuildBattleFlagDefenseInGameStatus, isAttackOnEnemyBarrier, isAttackFromDetached, isAttackOnGuildBoss,
       beforeHealthDegreePlayer, beforeHealthDegreeEnemy)

struct GuildBattleFlagDefenseInGameResult {
    // The only field, so the result adds nothing to InGameResultData but a level of nesting.
    InGameResultData data;
};
RECORD(GuildBattleFlagDefenseInGameResult, data)

struct GuildBattleFlagDefenseGuildChara {
    int64_t id = 0;
    int64_t gMasterId = 0;
    int64_t mCharaId = 0;
    std::string name;
    int64_t level = 0;
    int64_t maxLevel = 0;
    int64_t selectedFlg = 0;
    int64_t appearanceFlg = 0;
    int64_t hp = 0;
    int64_t mp = 0;
    int64_t atk = 0;
    int64_t def = 0;
    int64_t spd = 0;
    // A number here, while DeckBase keeps its combatPower as text that has to be parsed first.
    int64_t combatPower = 0;
};
RECORD(GuildBattleFlagDefenseGuildChara, id, gMasterId, mCharaId, name, level, maxLevel, selectedFlg, appearanceFlg, hp,
       mp, atk, def, spd, combatPower)

struct GuildBattleFlagDefenseMemberStatus {
    int64_t uMasterId = 0;
    int64_t position = 0;
    // The one field that GuildBattleFlagDefenseBeginFormation lacks; the rest of the two records
    // is alike.
    int64_t mGuildBattleRoleId = 0;
};
RECORD(GuildBattleFlagDefenseMemberStatus, uMasterId, position, mGuildBattleRoleId)

struct GuildBattleFlagDefenseGuildStatus {
    // A full copy, not a reference into gCharaList. If a character's level goes from 4 to 5 in the
    // list, the copy here still says 4 until it is updated too. When nothing was filled in, it is
    // a record with id 0, not null.
    GuildBattleFlagDefenseGuildChara selectedGChara;
    List<GuildBattleFlagDefenseGuildChara> gCharaList;
    List<GuildBattleFlagDefenseMemberStatus> memberStatusList;
};
RECORD(GuildBattleFlagDefenseGuildStatus, selectedGChara, gCharaList, memberStatusList)

}  // namespace engine_core::networking
