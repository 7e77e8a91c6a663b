#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

// A group of matches against the game's own teams.
struct HuntMasterValueObject {
    static constexpr int64_t Regular = 1;
    static constexpr int64_t Tutorial = 99999;

    int64_t id = 0;
    std::string name;
    int64_t lotteryType = 0;
    bool hasChoicePrize = false;
    bool isClosedOnceWin = false;
    bool canBulkStart = false;
    int64_t useMStaminaId = 0;
    int64_t useStaminaValue = 0;
    std::string description;
    std::string descriptionShort;
    int64_t difficulty = 0;
    std::string helpImageIdList;
    std::string helpDescriptionList;
    std::string descriptionUrl;
    List<int64_t> adminTagIdList;
    int64_t deckUseType = 0;
    bool deleteFlg = false;
};
RECORD(HuntMasterValueObject, id, name, lotteryType, hasChoicePrize, isClosedOnceWin, canBulkStart, useMStaminaId,
       useStaminaValue, description, descriptionShort, difficulty, helpImageIdList, helpDescriptionList, descriptionUrl,
       adminTagIdList, deckUseType, deleteFlg)
MASTER_TABLE(Hunt)

// While these characters are in the team, its victories earn more of these points.
struct HuntSpecificCharaMasterValueObject {
    // Whether the time lies within the period. The exact start and end don't belong to it.
    bool IsInHeld(DateTime now) const;
    // Empty if the table's text can't be read.
    List<int64_t> CharacterIds() const;
    List<int64_t> PointIds() const;

    int64_t id = 0;
    int64_t mHuntTimetableId = 0;
    std::string mCharaIdList;
    std::string mPointIdList;
    int64_t rate = 0;
    ServerDate startAt;
    ServerDate endAt;
    bool deleteFlg = false;
};
RECORD(HuntSpecificCharaMasterValueObject, id, mHuntTimetableId, mCharaIdList, mPointIdList, rate, startAt, endAt,
       deleteFlg)
MASTER_TABLE(HuntSpecificChara)

// The time in which a group of matches is open. The row has the same id as the group.
struct HuntTimetableMasterValueObject {
    enum class Type { Normal = 1, Tutorial = 99 };
    // A value of `playCountType`: every match counts toward the limit. With other values only victories do.
    static constexpr int64_t CountsTries = 2;
    bool Is(Type wanted) const { return type == static_cast<int64_t>(wanted); }
    // Whether players can see the event. This lasts some time longer than the event itself. The start and the end
    // belong to it. Without a start the event never opens.
    bool IsInHeld(DateTime now) const;
    // Whether the event is open or begins within a day.
    bool IsInHeldOrComingSoon(DateTime now) const;
    // The last moment at which the matches can be played. If there is no date, they can be played as long as players
    // see them.
    DateTime LastPlay() const { return endAt.Or(DateTime::Max()); }
    bool CanBePlayed(DateTime now) const { return IsInHeld(now) && now <= LastPlay(); }
    // 0 means that there is no limit.
    bool HasDailyLimit() const { return dailyPlayCount != 0; }

    int64_t id = 0;
    int64_t mHuntId = 0;
    ServerDate startAt;
    int64_t type = 0;
    ServerDate endAt;
    ServerDate viewEndAt;
    int64_t keyMPointId = 0;
    int64_t mCommonStoreCategoryId = 0;
    int64_t mPointId = 0;
    int64_t priority = 0;
    std::string descriptionUrl;
    int64_t playCountType = 0;
    int64_t dailyPlayCount = 0;
    int64_t clientHandlingType = 0;
    bool deleteFlg = false;
};
RECORD(HuntTimetableMasterValueObject, id, mHuntId, startAt, type, endAt, viewEndAt, keyMPointId,
       mCommonStoreCategoryId, mPointId, priority, descriptionUrl, playCountType, dailyPlayCount, clientHandlingType,
       deleteFlg)
MASTER_TABLE_WITH(HuntTimetable) {
    // The first timetable of a group, whether it is open or not.
    Ref<const HuntTimetableMasterObject> FindByHunt(int64_t mHuntId) const;
};

}  // namespace engine_core::master_data
