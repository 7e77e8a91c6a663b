/*
 * Holds the outcome of a flag-defense battle as plain data. One result record joins four named
 * rankings, a score board and a score history. A ranking is a list of ranks, and each rank carries
 * its own copy of the member's details, so an entry can be displayed without a lookup elsewhere.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/flag_defense/battles.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct ResultMemberInfo {
    int64_t uMasterId = 0;
    std::string name;
    int64_t representativeCharaId = 0;
    int64_t mIconId = 0;
};
RECORD(ResultMemberInfo, uMasterId, name, representativeCharaId, mIconId)

struct ResultRank {
    ResultMemberInfo memberInfo;
    // The rank is stored apart from the list position; nothing here keeps the two in step.
    int64_t rank = 0;
    int64_t value = 0;
};
RECORD(ResultRank, memberInfo, rank, value)

struct ResultRanking {
    std::string name;
    List<ResultRank> rankList;
};
RECORD(ResultRanking, name, rankList)

struct ResultRankingSet {
    ResultRanking destroyCountRanking;
    ResultRanking defenseCountRanking;
    ResultRanking dealtDamageRanking;
    ResultRanking guildCharaAttackCountRanking;
};
RECORD(ResultRankingSet, destroyCountRanking, defenseCountRanking, dealtDamageRanking, guildCharaAttackCountRanking)

struct ResultScoreBoard {
    GuildBattleFlagDefenseMemberStatus memberStatus;
    int64_t score = 0;
};
RECORD(ResultScoreBoard, memberStatus, score)

struct ResultScoreHistory {
    ServerDate createdAt;
    // A bare number, so an unknown value must be expected by code that branches on it.
    int64_t eventType = 0;
    int64_t score = 0;
};
RECORD(ResultScoreHistory, createdAt, eventType, score)

struct GuildBattleFlagDefenseResult {
    int64_t result = 0;
    ResultRankingSet rankingSet;
    List<ResultScoreBoard> scoreBoardList;
    List<ResultScoreHistory> scoreHistoryList;
};
RECORD(GuildBattleFlagDefenseResult, result, rankingSet, scoreBoardList, scoreHistoryList)

}  // namespace engine_core::networking
