#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/community/guilds.h"
#include "engine_core/networking/records/rankings/entries.h"
#include "engine_core/networking/records/rankings/rankings.h"

namespace engine_core::networking {

struct RankingGetGuildAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
};
RECORD_DERIVED(RankingGetGuildAPIPost, AppAPIPostBase, mPointId)
struct RankingGetGuildAPIResponse : AppAPIResponseBase {
    GuildBase ranking;
};
RECORD_DERIVED(RankingGetGuildAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetGuild, "ranking/getGuild")

struct RankingGetGuildCommonRankListAPIPost : AppAPIPostBase {
    int64_t mRankingClientPreviewId = 0;
    int64_t isDisplayAroundRanking = 0;
};
RECORD_DERIVED(RankingGetGuildCommonRankListAPIPost, AppAPIPostBase, mRankingClientPreviewId, isDisplayAroundRanking)
struct RankingGetGuildCommonRankListAPIResponse : AppAPIResponseBase {
    UserRankingGuild ranking;
    UserRankingGuild aroundRanking;
};
RECORD_DERIVED(RankingGetGuildCommonRankListAPIResponse, AppAPIResponseBase, ranking, aroundRanking)
ENDPOINT(RankingGetGuildCommonRankList, "ranking/getGuildCommonRankList")

struct RankingGetGuildCommonRankListMultiServerAPIPost : AppAPIPostBase {
    int64_t mRankingClientPreviewId = 0;
};
RECORD_DERIVED(RankingGetGuildCommonRankListMultiServerAPIPost, AppAPIPostBase, mRankingClientPreviewId)
struct RankingGetGuildCommonRankListMultiServerAPIResponse : AppAPIResponseBase {
    UserRankingGuild ranking;
};
RECORD_DERIVED(RankingGetGuildCommonRankListMultiServerAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetGuildCommonRankListMultiServer, "ranking/getGuildCommonRankListMultiServer")

struct RankingGetGuildCommonRankListSingleServerAPIPost : AppAPIPostBase {
    int64_t mRankingClientPreviewId = 0;
};
RECORD_DERIVED(RankingGetGuildCommonRankListSingleServerAPIPost, AppAPIPostBase, mRankingClientPreviewId)
struct RankingGetGuildCommonRankListSingleServerAPIResponse : AppAPIResponseBase {
    UserRankingGuild ranking;
};
RECORD_DERIVED(RankingGetGuildCommonRankListSingleServerAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetGuildCommonRankListSingleServer, "ranking/getGuildCommonRankListSingleServer")

struct RankingGetGuildInternalAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
};
RECORD_DERIVED(RankingGetGuildInternalAPIPost, AppAPIPostBase, mPointId)
struct RankingGetGuildInternalAPIResponse : AppAPIResponseBase {
    GuildGuildInternal ranking;
};
RECORD_DERIVED(RankingGetGuildInternalAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetGuildInternal, "ranking/getGuildInternal")

struct RankingGetGuildMultiServerAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
};
RECORD_DERIVED(RankingGetGuildMultiServerAPIPost, AppAPIPostBase, mPointId)
struct RankingGetGuildMultiServerAPIResponse : AppAPIResponseBase {
    GuildBase ranking;
};
RECORD_DERIVED(RankingGetGuildMultiServerAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetGuildMultiServer, "ranking/getGuildMultiServer")

struct RankingGetGuildSingleServerAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
};
RECORD_DERIVED(RankingGetGuildSingleServerAPIPost, AppAPIPostBase, mPointId)
struct RankingGetGuildSingleServerAPIResponse : AppAPIResponseBase {
    GuildBase ranking;
};
RECORD_DERIVED(RankingGetGuildSingleServerAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetGuildSingleServer, "ranking/getGuildSingleServer")

struct RankingGetTagAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
};
RECORD_DERIVED(RankingGetTagAPIPost, AppAPIPostBase, mPointId)
struct RankingGetTagAPIResponse : AppAPIResponseBase {
    TagBase ranking;
};
RECORD_DERIVED(RankingGetTagAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetTag, "ranking/getTag")

struct RankingGetTagHistoryAPIPost : AppAPIPostBase {
    int64_t mFestivalTimetableId = 0;
};
RECORD_DERIVED(RankingGetTagHistoryAPIPost, AppAPIPostBase, mFestivalTimetableId)
struct RankingGetTagHistoryAPIResponse : AppAPIResponseBase {
    TagBase ranking;
};
RECORD_DERIVED(RankingGetTagHistoryAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetTagHistory, "ranking/getTagHistory")

struct RankingGetUserAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
};
RECORD_DERIVED(RankingGetUserAPIPost, AppAPIPostBase, mPointId)
struct RankingGetUserAPIResponse : AppAPIResponseBase {
    UserBase ranking;
};
RECORD_DERIVED(RankingGetUserAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetUser, "ranking/getUser")

struct RankingGetUserCommonRankListAPIPost : AppAPIPostBase {
    int64_t mRankingClientPreviewId = 0;
    int64_t isDisplayAroundRanking = 0;
    int64_t additionalParam = 0;
    std::string date;
};
RECORD_DERIVED(RankingGetUserCommonRankListAPIPost, AppAPIPostBase, mRankingClientPreviewId, isDisplayAroundRanking,
               additionalParam, date)
struct RankingGetUserCommonRankListAPIResponse : AppAPIResponseBase {
    UserRankingUser ranking;
    UserRankingUser aroundRanking;
};
RECORD_DERIVED(RankingGetUserCommonRankListAPIResponse, AppAPIResponseBase, ranking, aroundRanking)
ENDPOINT(RankingGetUserCommonRankList, "ranking/getUserCommonRankList")

struct RankingGetUserCommonRankListLightAPIPost : AppAPIPostBase {
    int64_t mRankingClientPreviewId = 0;
};
RECORD_DERIVED(RankingGetUserCommonRankListLightAPIPost, AppAPIPostBase, mRankingClientPreviewId)
struct RankingGetUserCommonRankListLightAPIResponse : AppAPIResponseBase {
    UserRankingUserLight ranking;
};
RECORD_DERIVED(RankingGetUserCommonRankListLightAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetUserCommonRankListLight, "ranking/getUserCommonRankListLight")

struct RankingGetUserCommonRankListMultiServerAPIPost : AppAPIPostBase {
    int64_t mRankingClientPreviewId = 0;
};
RECORD_DERIVED(RankingGetUserCommonRankListMultiServerAPIPost, AppAPIPostBase, mRankingClientPreviewId)
struct RankingGetUserCommonRankListMultiServerAPIResponse : AppAPIResponseBase {
    UserRankingUser ranking;
};
RECORD_DERIVED(RankingGetUserCommonRankListMultiServerAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetUserCommonRankListMultiServer, "ranking/getUserCommonRankListMultiServer")

struct RankingGetUserCommonRankListSingleServerAPIPost : AppAPIPostBase {
    int64_t mRankingClientPreviewId = 0;
    int64_t additionalParam = 0;
    std::string date;
};
RECORD_DERIVED(RankingGetUserCommonRankListSingleServerAPIPost, AppAPIPostBase, mRankingClientPreviewId,
               additionalParam, date)
struct RankingGetUserCommonRankListSingleServerAPIResponse : AppAPIResponseBase {
    UserRankingUser ranking;
};
RECORD_DERIVED(RankingGetUserCommonRankListSingleServerAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetUserCommonRankListSingleServer, "ranking/getUserCommonRankListSingleServer")

struct RankingGetUserHistoryAPIPost : AppAPIPostBase {
    int64_t mFestivalTimetableId = 0;
};
RECORD_DERIVED(RankingGetUserHistoryAPIPost, AppAPIPostBase, mFestivalTimetableId)
struct RankingGetUserHistoryAPIResponse : AppAPIResponseBase {
    UserBase ranking;
};
RECORD_DERIVED(RankingGetUserHistoryAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetUserHistory, "ranking/getUserHistory")

struct RankingGetUserMultiServerAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
};
RECORD_DERIVED(RankingGetUserMultiServerAPIPost, AppAPIPostBase, mPointId)
struct RankingGetUserMultiServerAPIResponse : AppAPIResponseBase {
    UserBase ranking;
};
RECORD_DERIVED(RankingGetUserMultiServerAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetUserMultiServer, "ranking/getUserMultiServer")

struct RankingGetUserRankTeamListAPIPost : AppAPIPostBase {
    int64_t mRankingClientPreviewId = 0;
    int64_t targetUMasterId = 0;
};
RECORD_DERIVED(RankingGetUserRankTeamListAPIPost, AppAPIPostBase, mRankingClientPreviewId, targetUMasterId)
struct RankingGetUserRankTeamListAPIResponse : AppAPIResponseBase {
    RankDeckInfo deckInfo;
};
RECORD_DERIVED(RankingGetUserRankTeamListAPIResponse, AppAPIResponseBase, deckInfo)
ENDPOINT(RankingGetUserRankTeamList, "ranking/getUserRankTeamList")

struct RankingGetUserRoomAPIPost : AppAPIPostBase {
    int64_t mRankingClientPreviewId = 0;
};
RECORD_DERIVED(RankingGetUserRoomAPIPost, AppAPIPostBase, mRankingClientPreviewId)
struct RankingGetUserRoomAPIResponse : AppAPIResponseBase {
    RoomRoomRanking ranking;
};
RECORD_DERIVED(RankingGetUserRoomAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetUserRoom, "ranking/getUserRoom")

struct RankingGetUserSingleServerAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
};
RECORD_DERIVED(RankingGetUserSingleServerAPIPost, AppAPIPostBase, mPointId)
struct RankingGetUserSingleServerAPIResponse : AppAPIResponseBase {
    UserBase ranking;
};
RECORD_DERIVED(RankingGetUserSingleServerAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetUserSingleServer, "ranking/getUserSingleServer")

struct RankingGetUserTagInternalAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
    int64_t adminTagId = 0;
};
RECORD_DERIVED(RankingGetUserTagInternalAPIPost, AppAPIPostBase, mPointId, adminTagId)
struct RankingGetUserTagInternalAPIResponse : AppAPIResponseBase {
    UserUserTag ranking;
};
RECORD_DERIVED(RankingGetUserTagInternalAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetUserTagInternal, "ranking/getUserTagInternal")

struct RankingGetUserTagInternalHistoryAPIPost : AppAPIPostBase {
    int64_t mPointId = 0;
    int64_t adminTagId = 0;
};
RECORD_DERIVED(RankingGetUserTagInternalHistoryAPIPost, AppAPIPostBase, mPointId, adminTagId)
struct RankingGetUserTagInternalHistoryAPIResponse : AppAPIResponseBase {
    UserUserTag ranking;
};
RECORD_DERIVED(RankingGetUserTagInternalHistoryAPIResponse, AppAPIResponseBase, ranking)
ENDPOINT(RankingGetUserTagInternalHistory, "ranking/getUserTagInternalHistory")

}  // namespace engine_core::networking
