#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/rankings/entries.h"
#include "framework/core/server_date.h"
#include "platform/data/number.h"
#include "platform/record.h"

namespace engine_core::networking {

struct GuildMemberMemberStatus {
    int64_t uMasterId = 0;
    std::string name;
    int64_t mIconId = 0;
    std::string combatPower;
    std::string maxCombatPower;  // decimal text
    int64_t maxDeckRank = 0;
    int64_t mTitleId = 0;
    int64_t mGuildRoleId = 0;
    ServerDate joinedAt;
    std::string lastLogin;
    int64_t guildParticipationPriorityType = 0;

    int64_t MaxCombatPowerAsLong() const { return ParseInteger(maxCombatPower).ValueOr(0); }
};
RECORD(GuildMemberMemberStatus, uMasterId, name, mIconId, combatPower, maxCombatPower, maxDeckRank, mTitleId,
       mGuildRoleId, joinedAt, lastLogin, guildParticipationPriorityType)

struct UserGuildJoinRequestUserStatus {
    int64_t gJoinRequestId = 0;
    int64_t uMasterId = 0;
    std::string name;
    int64_t mIconId = 0;
    std::string maxCombatPower;  // decimal text
    std::string lastLogin;
    int64_t mTitleId = 0;
    int64_t maxDeckRank = 0;
    int64_t participationPriorityType = 0;
    int64_t guildInvitationPlayStyleType = 0;

    int64_t MaxCombatPowerAsLong() const { return ParseInteger(maxCombatPower).ValueOr(0); }
};
RECORD(UserGuildJoinRequestUserStatus, gJoinRequestId, uMasterId, name, mIconId, maxCombatPower, lastLogin, mTitleId,
       maxDeckRank, participationPriorityType, guildInvitationPlayStyleType)

struct GuildEditInfo {
    int64_t changeNameCostMPointId = 0;
    int64_t changeNameCostMPointValue = 0;
    int64_t editBuildEmblemCostMPointId = 0;
    int64_t editBuildEmblemMPointValue = 0;
    int64_t isAlreadyEditBuildEmblem = 0;
};
RECORD(GuildEditInfo, changeNameCostMPointId, changeNameCostMPointValue, editBuildEmblemCostMPointId,
       editBuildEmblemMPointValue, isAlreadyEditBuildEmblem)

struct BuildEmblemEmblemLayer {
    int64_t mGuildEmblemLayerId = 0;
    int64_t mGuildEmblemId = 0;
    int64_t color = 0;
    double scale = 0;
    int64_t posX = 0;
    int64_t posY = 0;
    int64_t rotation = 0;
};
RECORD(BuildEmblemEmblemLayer, mGuildEmblemLayerId, mGuildEmblemId, color, scale, posX, posY, rotation)

// A guild as its members see it.
struct GuildGuildStatus {
    int64_t gMasterId = 0;
    std::string name;
    std::string introduction;
    int64_t mGuildEmblemId = 0;
    int64_t mGuildPlayStyleId = 0;
    int64_t autoEnrollmentFlg = 0;
    std::string combatPower;  // decimal text
    std::string tactics;
    int64_t mGuildRankId = 0;
    int64_t nextGuildRankPoint = 0;
    int64_t guildRankPoint = 0;
    int64_t guildBattleStyleType = 0;
    int64_t membersWantedFlg = 0;
    std::string membersWantedComment;
    List<GuildMemberMemberStatus> guildMemberList;
    List<int64_t> mGuildEmblemIdList;
    List<UserGuildJoinRequestUserStatus> joinRequestList;
    ServerDate myJoinAt;
    int64_t participationPriorityType = 0;
    int64_t gUnionId = 0;
    std::string lang;
    GuildEditInfo editInfo;
    BuildEmblemEmblemLayer emblemLayerList;  // one layer, in spite of its name

    bool LooksForMembers() const { return membersWantedFlg == 1; }
    // Whether everybody can join at once. Otherwise the master decides about each request.
    bool IsOpenToAll() const { return autoEnrollmentFlg == 1; }
    int64_t CombatPowerAsLong() const { return ParseInteger(combatPower).ValueOr(0); }
};
RECORD(GuildGuildStatus, gMasterId, name, introduction, mGuildEmblemId, mGuildPlayStyleId, autoEnrollmentFlg,
       combatPower, tactics, mGuildRankId, nextGuildRankPoint, guildRankPoint, guildBattleStyleType, membersWantedFlg,
       membersWantedComment, guildMemberList, mGuildEmblemIdList, joinRequestList, myJoinAt, participationPriorityType,
       gUnionId, lang, editInfo, emblemLayerList)

struct GuildSearchGuildStatus {
    int64_t gMasterId = 0;
    std::string name;
    std::string combatPower;  // decimal text
    int64_t mGuildPlayStyleId = 0;
    int64_t mGuildEmblemId = 0;
    int64_t introduction = 0;  // a number here, a text in GuildGuildStatus
    int64_t mGuildRankId = 0;
    int64_t autoEnrollmentFlg = 0;
    int64_t guildBattleStyleType = 0;
    std::string lang;
    std::string membersWantedComment;
    int64_t numberOfPeople = 0;
    int64_t guildMasterMIconId = 0;
    int64_t membersWantedFlg = 0;
    int64_t participationPriorityType = 0;

    bool LooksForMembers() const { return membersWantedFlg == 1; }
    int64_t CombatPowerAsLong() const { return ParseInteger(combatPower).ValueOr(0); }
};
RECORD(GuildSearchGuildStatus, gMasterId, name, combatPower, mGuildPlayStyleId, mGuildEmblemId, introduction,
       mGuildRankId, autoEnrollmentFlg, guildBattleStyleType, lang, membersWantedComment, numberOfPeople,
       guildMasterMIconId, membersWantedFlg, participationPriorityType)

struct GuildInvitationInvitationStatus {
    int64_t gMasterId = 0;
    std::string name;
    int64_t mGuildEmblemId = 0;
    int64_t mGuildPlayStyleId = 0;
    std::string lang;
    int64_t autoEnrollmentFlg = 0;
    std::string combatPower;  // decimal text
    int64_t mGuildRankId = 0;
    int64_t numberOfPeople = 0;
    int64_t guildMasterMIconId = 0;
    int64_t guildBattleStyleType = 0;
    std::string message;
    ServerDate expireAt;
    int64_t participationPriorityType = 0;

    int64_t CombatPowerAsLong() const { return ParseInteger(combatPower).ValueOr(0); }
};
RECORD(GuildInvitationInvitationStatus, gMasterId, name, mGuildEmblemId, mGuildPlayStyleId, lang, autoEnrollmentFlg,
       combatPower, mGuildRankId, numberOfPeople, guildMasterMIconId, guildBattleStyleType, message, expireAt,
       participationPriorityType)

struct UserGuildInvitationUserStatus {
    int64_t uMasterId = 0;
    std::string name;
    int64_t mIconId = 0;
    std::string maxCombatPower;  // decimal text
    std::string lastLogin;
    int64_t mTitleId = 0;
    int64_t maxDeckRank = 0;
    int64_t guildRank = 0;
    int64_t playStyleType = 0;
    int64_t guildBattleType = 0;
    std::string message;
    int64_t participationPriorityType = 0;
    std::string lang;

    int64_t MaxCombatPowerAsLong() const { return ParseInteger(maxCombatPower).ValueOr(0); }
};
RECORD(UserGuildInvitationUserStatus, uMasterId, name, mIconId, maxCombatPower, lastLogin, mTitleId, maxDeckRank,
       guildRank, playStyleType, guildBattleType, message, participationPriorityType, lang)

struct GuildGuildInternal {
    int64_t myRank = 0;
    int64_t myValue = 0;
    int64_t mPointId = 0;
    List<RankUser> userRankList;
};
RECORD(GuildGuildInternal, myRank, myValue, mPointId, userRankList)

struct GuildLogGuildActionLog {
    std::string message;
    int64_t type = 0;
    ServerDate createdAt;
};
RECORD(GuildLogGuildActionLog, message, type, createdAt)

struct GuildBattleMatchingMatchingStatus {
    int64_t gMasterId = 0;
    int64_t opponentGMasterId = 0;
    std::string opponentGuildName;
    int64_t resultType = 0;
    ServerDate startAt;
};
RECORD(GuildBattleMatchingMatchingStatus, gMasterId, opponentGMasterId, opponentGuildName, resultType, startAt)

struct GuildBattleMatchingPeriod {
    ServerDate startAt;
    ServerDate endAt;
};
RECORD(GuildBattleMatchingPeriod, startAt, endAt)

}  // namespace engine_core::networking
