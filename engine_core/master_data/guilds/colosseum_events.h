/*
 * Describes colosseum events with their timetables, grades and ranking prizes. The event row is
 * the starting point: its grade group id leads to grade rows and rank labels, its ranking prize
 * group id to prize rows, and its timetable group id to match slots. Two containers have lookups
 * of their own: FindGrade turns a group and a grade number into a row, and FindPrize also takes a
 * cause and a ranking. A caller can take the group ids from the event row and pass them in.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct ColosseumEventMasterValueObject {
    int64_t id = 0;
    std::string name;
    ServerDate startAt;
    ServerDate endAt;
    int64_t cycleDays = 0;
    int64_t intervalMarginDays = 0;
    int64_t requireDaysForJoin = 0;
    // Counted in minutes, while the three fields above count days, so convert before combining
    // them: one day is 1440 minutes.
    int64_t turnUnitMinute = 0;
    int64_t mColosseumGradeGroupId = 0;
    int64_t mColosseumBattlePrizeGroupId = 0;
    int64_t mColosseumRankingPrizeGroupId = 0;
    MasterPrizeConstraintOption prizeConstraintOption;
    int64_t npcUseType = 0;
    int64_t mColosseumNpcGroupId = 0;
    int64_t mCommonStoreCategoryId = 0;
    int64_t gameRuleType = 0;
    int64_t clientHandlingType = 0;
    int64_t inGameType = 0;
    int64_t inGameSystemId = 0;
    int64_t scoreAggregateType = 0;
    int64_t groupSourceType = 0;
    int64_t gradeShiftType = 0;
    int64_t mStaminaId = 0;
    int64_t useStaminaValue = 0;
    int64_t mCostPointEscalationGroupId = 0;
    int64_t deckUseType = 0;
    List<int64_t> deckUseTypeListSub;
    int64_t mColosseumEventSeriesId = 0;
    MasterSeriesOption seriesOption;
    // Entry has its own window apart from startAt and endAt, and displayEndAt is separate again,
    // so no one of these dates can stand in for another.
    ServerDate entryStartAt;
    ServerDate entryEndAt;
    // JSON text that must be parsed before the conditions can be tested, in contrast to the typed
    // option fields above.
    std::string entryConditionJson;
    int64_t participantLimit = 0;
    int64_t displayPriority = 0;
    ServerDate displayEndAt;
    int64_t mColosseumEventTimetableGroupId = 0;
    bool deleteFlg = false;
};
RECORD(ColosseumEventMasterValueObject, id, name, startAt, endAt, cycleDays, intervalMarginDays, requireDaysForJoin,
       turnUnitMinute, mColosseumGradeGroupId, mColosseumBattlePrizeGroupId, mColosseumRankingPrizeGroupId,
       prizeConstraintOption, npcUseType, mColosseumNpcGroupId, mCommonStoreCategoryId, gameRuleType,
       clientHandlingType, inGameType, inGameSystemId, scoreAggregateType, groupSourceType, gradeShiftType, mStaminaId,
       useStaminaValue, mCostPointEscalationGroupId, deckUseType, deckUseTypeListSub, mColosseumEventSeriesId,
       seriesOption, entryStartAt, entryEndAt, entryConditionJson, participantLimit, displayPriority, displayEndAt,
       mColosseumEventTimetableGroupId, deleteFlg)
MASTER_TABLE(ColosseumEvent)

struct ColosseumEventGroupLabelMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t displayPriority = 0;
    bool deleteFlg = false;
};
RECORD(ColosseumEventGroupLabelMasterValueObject, id, name, displayPriority, deleteFlg)
MASTER_TABLE(ColosseumEventGroupLabel)

struct ColosseumEventTimetableMasterValueObject {
    int64_t id = 0;
    int64_t mColosseumEventTimetableGroupId = 0;
    int64_t matchType = 0;
    // The row holds offsets and no ServerDate, so one timetable group can serve events that start
    // on different dates.
    int64_t dayOffset = 0;
    int64_t slotNumber = 0;
    int64_t minuteOffset = 0;
    bool deleteFlg = false;
};
RECORD(ColosseumEventTimetableMasterValueObject, id, mColosseumEventTimetableGroupId, matchType, dayOffset, slotNumber,
       minuteOffset, deleteFlg)
MASTER_TABLE(ColosseumEventTimetable)

struct ColosseumGradeMasterValueObject {
    int64_t id = 0;
    int64_t mColosseumGradeGroupId = 0;
    std::string name;
    // Read together with the group id: FindGrade needs both, and returns the first row it meets if
    // a group repeats a number.
    int64_t gradeNumber = 0;
    int64_t roomCapacity = 0;
    int64_t roomNpcCountMinimum = 0;
    int64_t rankingType = 0;
    bool isVisibleRealUser = false;
    // The last rank that moves up, while demotionRankTop is the first that moves down. With 3 and
    // 8 in a room of 10, ranks 1 to 3 rise, 4 to 7 stay and 8 to 10 fall.
    int64_t promotionRankBottom = 0;
    int64_t demotionRankTop = 0;
    int64_t gradeCapacity = 0;
    bool deleteFlg = false;
};
RECORD(ColosseumGradeMasterValueObject, id, mColosseumGradeGroupId, name, gradeNumber, roomCapacity,
       roomNpcCountMinimum, rankingType, isVisibleRealUser, promotionRankBottom, demotionRankTop, gradeCapacity,
       deleteFlg)
MASTER_TABLE_WITH(ColosseumGrade) {
    // Gives an empty Ref when the group has no row with that number, so test the result before
    // reading it. The second argument is the gradeNumber, not the row's id.
    Ref<const ColosseumGradeMasterObject> FindGrade(int64_t gradeGroupId, int64_t gradeNumber) const;
};

struct ColosseumGradeGroupMasterValueObject {
    // The value that grades, rank labels and events store as mColosseumGradeGroupId; this row adds
    // a name for the group.
    int64_t id = 0;
    std::string name;
    bool deleteFlg = false;
};
RECORD(ColosseumGradeGroupMasterValueObject, id, name, deleteFlg)
MASTER_TABLE(ColosseumGradeGroup)

struct ColosseumGradeRankLabelMasterValueObject {
    int64_t id = 0;
    int64_t mColosseumGradeGroupId = 0;
    std::string name;
    int64_t gradeNumber = 0;
    // A range within one grade, so a single grade can have several labels for different places.
    int64_t rankTop = 0;
    int64_t rankBottom = 0;
    bool deleteFlg = false;
};
RECORD(ColosseumGradeRankLabelMasterValueObject, id, mColosseumGradeGroupId, name, gradeNumber, rankTop, rankBottom,
       deleteFlg)
MASTER_TABLE(ColosseumGradeRankLabel)

struct ColosseumRankingPrizeMasterValueObject {
    int64_t id = 0;
    int64_t mColosseumRankingPrizeGroupId = 0;
    int64_t causeType = 0;
    int64_t gradeNumber = 0;
    // FindPrize treats both ends as part of the range, so a prize for one place has equal ends,
    // such as 1 and 1. Left at the default 0 and 0, a row matches only ranking 0.
    int64_t rankTop = 0;
    int64_t rankBottom = 0;
    List<PrizeJsonWrap> prizeJson;
    int64_t point = 0;
    std::string message;
    bool deleteFlg = false;
};
RECORD(ColosseumRankingPrizeMasterValueObject, id, mColosseumRankingPrizeGroupId, causeType, gradeNumber, rankTop,
       rankBottom, prizeJson, point, message, deleteFlg)
MASTER_TABLE_WITH(ColosseumRankingPrize) {
    // The prizes for the places in a grade. There are different ones for each cause.
    List<Ref<const ColosseumRankingPrizeMasterObject>> FindPrizes(int64_t prizeGroupId, int64_t causeType,
                                                                  int64_t gradeNumber) const;
    // The prize for this rank; null without one.
    Ref<const ColosseumRankingPrizeMasterObject> FindPrize(int64_t prizeGroupId, int64_t causeType, int64_t gradeNumber,
                                                           int64_t ranking) const;
};

}  // namespace engine_core::master_data
