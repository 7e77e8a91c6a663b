/*
 * Describes growth curves and what their levels cost or require. EnhanceMasterValueObject is the
 * curve, and the rows of the other tables refer to it with mEnhanceId. Those with a level as well
 * describe one step of the curve: experience, armaments, conditions, failures, points or time. To
 * go from experience to requirements, a reader first gets the level from
 * EnhanceLevelMasterContainer::FindReached, then searches the other tables by curve and level.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct EnhanceMasterValueObject {
    int64_t id = 0;
    std::string name;
    // FindReached doesn't consult this value. What it returns is bounded by the curve's
    // EnhanceLevel rows alone.
    int64_t maxLevel = 0;
    bool deleteFlg = false;
};
RECORD(EnhanceMasterValueObject, id, name, maxLevel, deleteFlg)
MASTER_TABLE(Enhance)

struct EnhanceLevelMasterValueObject {
    int64_t id = 0;
    int64_t mEnhanceId = 0;
    int64_t level = 0;
    // The total for this level, not the step from the previous one: FindReached compares it
    // directly with the total it is given. With 0, 100 and 300 for levels 1, 2 and 3, a total of
    // 250 gives level 2.
    int64_t totalExp = 0;
    bool deleteFlg = false;
};
RECORD(EnhanceLevelMasterValueObject, id, mEnhanceId, level, totalExp, deleteFlg)
MASTER_TABLE_WITH(EnhanceLevel) {
    using MasterContainerBase::FindData;
    // Null if the curve doesn't have this level.
    Ref<const EnhanceLevelMasterObject> FindData(int64_t enhanceMId, int64_t level) const;
    // The highest level that can be reached with this experience; null if it isn't enough for any.
    Ref<const EnhanceLevelMasterObject> FindReached(int64_t enhanceMId, int64_t totalExp) const;
};

struct EnhanceLevelArmamentMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    int64_t mEnhanceId = 0;
    int64_t level = 0;
    int64_t mArmamentId = 0;
    // The level of the armament, not to be confused with level above, which is the one on the
    // curve.
    int64_t armamentLevel = 0;
    int64_t armamentLiberationLevel = 0;
    int64_t failurePenaltyType = 0;
};
RECORD(EnhanceLevelArmamentMasterValueObject, id, deleteFlg, mEnhanceId, level, mArmamentId, armamentLevel,
       armamentLiberationLevel, failurePenaltyType)
MASTER_TABLE(EnhanceLevelArmament)

struct EnhanceLevelConditionMasterValueObject {
    int64_t id = 0;
    int64_t mEnhanceId = 0;
    int64_t level = 0;
    List<int64_t> conditionTypeList;
    List<int64_t> conditionTypeSubList;
    // The condition is spread over four lists, this one and those for type, subtype and text. The
    // struct doesn't keep their lengths equal, so a common index has to be checked against each.
    List<int64_t> conditionValueList;
    List<std::string> conditionTextList;
    bool deleteFlg = false;
};
RECORD(EnhanceLevelConditionMasterValueObject, id, mEnhanceId, level, conditionTypeList, conditionTypeSubList,
       conditionValueList, conditionTextList, deleteFlg)
MASTER_TABLE(EnhanceLevelCondition)

struct EnhanceLevelFailureMasterValueObject {
    int64_t id = 0;
    int64_t mEnhanceId = 0;
    int64_t level = 0;
    int64_t rate = 0;
    // Also a field of EnhanceLevelArmamentMasterValueObject, so code that handles penalties may
    // have to consider both tables.
    int64_t failurePenaltyType = 0;
    bool deleteFlg = false;
};
RECORD(EnhanceLevelFailureMasterValueObject, id, mEnhanceId, level, rate, failurePenaltyType, deleteFlg)
MASTER_TABLE(EnhanceLevelFailure)

struct EnhanceLevelPointMasterValueObject {
    int64_t id = 0;
    int64_t mEnhanceId = 0;
    int64_t level = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    bool deleteFlg = false;
};
RECORD(EnhanceLevelPointMasterValueObject, id, mEnhanceId, level, mPointId, value, deleteFlg)
MASTER_TABLE(EnhanceLevelPoint)

struct EnhanceLevelTimeMasterValueObject {
    int64_t id = 0;
    int64_t mEnhanceId = 0;
    int64_t level = 0;
    int64_t minutes = 0;
    bool deleteFlg = false;
};
RECORD(EnhanceLevelTimeMasterValueObject, id, mEnhanceId, level, minutes, deleteFlg)
MASTER_TABLE(EnhanceLevelTime)

struct EnhancePointExpMasterValueObject {
    int64_t id = 0;
    int64_t mEnhanceId = 0;
    int64_t mPointId = 0;
    // Depends on both the curve and the point: the same point can be worth different experience on
    // another curve. There is no level in this row, so the value is the same along the whole
    // curve.
    int64_t exp = 0;
    bool deleteFlg = false;
};
RECORD(EnhancePointExpMasterValueObject, id, mEnhanceId, mPointId, exp, deleteFlg)
MASTER_TABLE(EnhancePointExp)

struct EnhanceTimeQuickMasterValueObject {
    int64_t id = 0;
    int64_t mEnhanceId = 0;
    int64_t quickType = 0;
    // Isn't named after a table, unlike mEnhanceId, so read it together with quickType.
    int64_t masterId = 0;
    int64_t costUnitValue = 0;
    int64_t minutes = 0;
    bool deleteFlg = false;
};
RECORD(EnhanceTimeQuickMasterValueObject, id, mEnhanceId, quickType, masterId, costUnitValue, minutes, deleteFlg)
MASTER_TABLE(EnhanceTimeQuick)

}  // namespace engine_core::master_data
