/*
 * Holds the row types for rankings, seasons and server groups. Choices are stored as plain int64_t
 * numbers, and the enums nested in two of the structs give names to some of them. Where an id
 * could belong to several tables, a second number tells which one is meant, as `tableType` does
 * for `masterId`. RankingContentRelation and SeasonContent name battle content by the same pair of
 * fields, and `seasonType` occurs in both Season and SeasonContent.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct RankingClientPreviewMasterValueObject {
    // A regular ranking is always listed. One for an event is only listed while it is displayed.
    enum HoldingType { RegularRanking = 1, EventRanking };
    // The table to which `masterId` belongs: the setting of a ranking of points, or of users.
    enum TableType { PointRanking = 1, UserRanking };

    int64_t id = 0;
    std::string name;
    // Read this before `masterId`: the id 5 means a setting for points if this is 1, and one for
    // users if it is 2. The default 0 matches neither.
    int64_t tableType = 0;
    int64_t masterId = 0;
    List<int64_t> mCommonRankingIdList;
    // 1 is a regular ranking and 2 one for an event, since EventRanking follows the explicit 1.
    int64_t holdingType = 0;
    ServerDate startAt;
    ServerDate endAt;
    // Separate from `startAt` and `endAt`, so the data can display a ranking before it starts or
    // after it ends.
    ServerDate displayStartAt;
    ServerDate displayEndAt;
    int64_t imageId = 0;
    int64_t displayPriority = 0;
    std::string description;
    std::string helpImageIdList;
    std::string helpDescriptionList;
    int64_t clientHandlingType = 0;
    List<int64_t> mRankingClientPreviewIdListSub;
    bool deleteFlg = false;
};
RECORD(RankingClientPreviewMasterValueObject, id, name, tableType, masterId, mCommonRankingIdList, holdingType, startAt,
       endAt, displayStartAt, displayEndAt, imageId, displayPriority, description, helpImageIdList, helpDescriptionList,
       clientHandlingType, mRankingClientPreviewIdListSub, deleteFlg)
MASTER_TABLE(RankingClientPreview)

struct RankingContentRelationMasterValueObject {
    int64_t id = 0;
    int64_t battleContentType = 0;
    int64_t battleContentMasterId = 0;
    int64_t rankingType = 0;
    int64_t rankingValue = 0;
    List<int64_t> targetRangeTypeList;
    bool deleteFlg = false;
};
RECORD(RankingContentRelationMasterValueObject, id, battleContentType, battleContentMasterId, rankingType, rankingValue,
       targetRangeTypeList, deleteFlg)
MASTER_TABLE(RankingContentRelation)

struct SeasonMasterValueObject {
    int64_t id = 0;
    int64_t seasonType = 0;
    ServerDate startAt;
    ServerDate endAt;
    bool deleteFlg = false;
};
RECORD(SeasonMasterValueObject, id, seasonType, startAt, endAt, deleteFlg)
MASTER_TABLE(Season)

struct SeasonContentMasterValueObject {
    int64_t id = 0;
    int64_t battleContentType = 0;
    int64_t battleContentMasterId = 0;
    int64_t seasonType = 0;
    bool deleteFlg = false;
};
RECORD(SeasonContentMasterValueObject, id, battleContentType, battleContentMasterId, seasonType, deleteFlg)
MASTER_TABLE(SeasonContent)

struct ServerGroupMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    std::string name;
    // A group is stored as a range of server ids, not as a list of them.
    int64_t mServerIdMin = 0;
    int64_t mServerIdMax = 0;
    int64_t visualNumber = 0;
    bool deleteFlg = false;
};
RECORD(ServerGroupMasterValueObject, id, adminName, name, mServerIdMin, mServerIdMax, visualNumber, deleteFlg)
MASTER_TABLE(ServerGroup)

struct UserRankingSettingMasterValueObject {
    enum TriggerType { TotalPower = 1, CharacterPower };
    // The characters of a training who count for the ranking.
    enum TargetPositionType { TrainingTargetCharacter = 1, SupportTargetCharacter };
    // The kind of ids in `targetIdList`.
    enum TargetType { Characters = 1, Parents, Rarities };
    // The property by which a daily ranking is divided.
    enum AdditionalParamType { ProfileExtension = 1, ProfileExtensionGrouping, Character, ParentCharacter };

    int64_t id = 0;
    int64_t triggerType = 0;
    int64_t targetPositionType = 0;
    int64_t targetType = 0;
    // The meaning depends on `targetType`: an entry of 3 is the id of a character if that is 1, of
    // a parent if 2, and of a rarity if 3.
    List<int64_t> targetIdList;
    int64_t conditionalExpressionType = 0;
    std::string enabledTypeFlg;
    int64_t displayRankCount = 0;
    // The values run from 1 to 4 in the order of AdditionalParamType, so Character is 3. The
    // default 0 names none of them.
    int64_t additionalParamType = 0;
    int64_t additionalParamId = 0;
    bool isDaily = false;
    bool deleteFlg = false;
};
RECORD(UserRankingSettingMasterValueObject, id, triggerType, targetPositionType, targetType, targetIdList,
       conditionalExpressionType, enabledTypeFlg, displayRankCount, additionalParamType, additionalParamId, isDaily,
       deleteFlg)
MASTER_TABLE(UserRankingSetting)

}  // namespace engine_core::master_data
