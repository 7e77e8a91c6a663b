/*
 * Holds plain data about a union: its name and introduction, the guilds that ask to join and the
 * guilds in it. UnionUnionStatus keeps both kinds of guild record in lists, so they must be
 * declared before it. Each RECORD line lists the fields of the struct above it in declaration
 * order, so a field that is added, renamed or removed has to change in both places.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct UnionUnionJoinRequestGuildStatus {
    int64_t gUnionJoinRequestId = 0;
    int64_t gMasterId = 0;
    std::string name;
    // Text, not a number: compared as strings, "900" sorts after "1000", so convert before
    // ordering guilds by it.
    std::string combatPower;
    int64_t mGuildPlayStyleId = 0;
    int64_t mGuildEmblemId = 0;
    int64_t introduction = 0;  // a number here, a text in UnionUnionGuildStatus
    int64_t mGuildRankId = 0;
    int64_t autoEnrollmentFlg = 0;
    int64_t guildBattleStyleType = 0;
    std::string membersWantedComment;
    int64_t numberOfPeople = 0;
    int64_t guildMasterMIconId = 0;
    int64_t membersWantedFlg = 0;
    int64_t participationPriorityType = 0;
};
RECORD(UnionUnionJoinRequestGuildStatus, gUnionJoinRequestId, gMasterId, name, combatPower, mGuildPlayStyleId,
       mGuildEmblemId, introduction, mGuildRankId, autoEnrollmentFlg, guildBattleStyleType, membersWantedComment,
       numberOfPeople, guildMasterMIconId, membersWantedFlg, participationPriorityType)

struct UnionUnionGuildStatus {
    int64_t gMasterId = 0;
    int64_t unionRole = 0;
    std::string name;
    std::string combatPower;
    int64_t mGuildPlayStyleId = 0;
    int64_t mGuildEmblemId = 0;
    // Assigning the numeric introduction of a join request to this string compiles but stores a
    // single character, so format the number first.
    std::string introduction;
    int64_t mGuildRankId = 0;
    int64_t autoEnrollmentFlg = 0;
    int64_t guildBattleStyleType = 0;
    std::string membersWantedComment;
    int64_t numberOfPeople = 0;
    int64_t guildMasterMIconId = 0;
    int64_t membersWantedFlg = 0;
    int64_t participationPriorityType = 0;
};
RECORD(UnionUnionGuildStatus, gMasterId, unionRole, name, combatPower, mGuildPlayStyleId, mGuildEmblemId, introduction,
       mGuildRankId, autoEnrollmentFlg, guildBattleStyleType, membersWantedComment, numberOfPeople, guildMasterMIconId,
       membersWantedFlg, participationPriorityType)

struct UnionUnionStatus {
    int64_t gUnionId = 0;
    std::string name;
    std::string introduction;
    List<UnionUnionJoinRequestGuildStatus> joinRequestGuildStatusList;
    List<UnionUnionGuildStatus> unionGuildStatusList;
};
RECORD(UnionUnionStatus, gUnionId, name, introduction, joinRequestGuildStatusList, unionGuildStatusList)

}  // namespace engine_core::networking
