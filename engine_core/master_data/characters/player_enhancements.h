/*
 * Describes player enhancements in three tables. Reward and trigger rows carry an mPlayerEnhanceId
 * that ties them to an enhancement, so one enhancement can have several of both. Rewards are told
 * apart by level, triggers by the type and id of an event. The rows are plain data, and nothing
 * here checks that the links lead anywhere.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct PlayerEnhanceMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    int64_t contentType = 0;
    int64_t mEnhanceId = 0;
    int64_t enhanceType = 0;
    bool deleteFlg = false;
};
RECORD(PlayerEnhanceMasterValueObject, id, adminName, contentType, mEnhanceId, enhanceType, deleteFlg)
MASTER_TABLE(PlayerEnhance)

struct PlayerEnhanceRewardMasterValueObject {
    int64_t id = 0;
    int64_t mPlayerEnhanceId = 0;
    int64_t level = 0;
    // A list, so one level can hold several prizes or none.
    List<PrizeJsonWrap> prizeJson;
    bool deleteFlg = false;
};
RECORD(PlayerEnhanceRewardMasterValueObject, id, mPlayerEnhanceId, level, prizeJson, deleteFlg)
MASTER_TABLE(PlayerEnhanceReward)

struct PlayerEnhanceTriggerMasterValueObject {
    int64_t id = 0;
    int64_t mPlayerEnhanceId = 0;
    int64_t triggerEventType = 0;
    int64_t triggerEventMasterId = 0;
    int64_t triggerRate = 0;
    int64_t dispatchActionType = 0;
    bool deleteFlg = false;
};
RECORD(PlayerEnhanceTriggerMasterValueObject, id, mPlayerEnhanceId, triggerEventType, triggerEventMasterId, triggerRate,
       dispatchActionType, deleteFlg)
MASTER_TABLE(PlayerEnhanceTrigger)

}  // namespace engine_core::master_data
