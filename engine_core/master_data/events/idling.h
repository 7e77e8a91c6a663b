/*
 * Declares the row layouts for two idling reception tables and two quick assist tables. Numbers
 * and flags start at zero or false, so a row that nothing has filled has known values. RECORD then
 * takes the field names, and MASTER_TABLE takes the shared name stem to declare the table.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct IdlingReceptionQuickMasterValueObject {
    int64_t id = 0;
    int64_t costMPointId = 0;
    bool deleteFlg = false;
    int64_t idlingMinutes = 0;
    // Raw JSON text, unlike prizeJson in QuickAssist, which is already a typed list, so a reader
    // has to parse it first.
    std::string receivableIdlingPrizeTypeListJson;
    bool canReceivePrizeLottery = false;
    int64_t mServerId = 0;
};
// RECORD sees only the names it is given, so a new field must be added here as well as in the
// struct.
RECORD(IdlingReceptionQuickMasterValueObject, id, costMPointId, deleteFlg, idlingMinutes,
       receivableIdlingPrizeTypeListJson, canReceivePrizeLottery, mServerId)
MASTER_TABLE(IdlingReceptionQuick)

struct IdlingReceptionQuickPrimaryMasterValueObject {
    int64_t id = 0;
    int64_t stepNumber = 0;
    int64_t executionLimitCount = 0;
    int64_t costMPointId = 0;
    // The plain IdlingReceptionQuick row has a cost point id but no amount; this variant stores
    // the amount and a cost type too.
    int64_t costValue = 0;
    int64_t quickCostType = 0;
    bool deleteFlg = false;
    int64_t idlingMinutes = 0;
    std::string receivableIdlingPrizeTypeListJson;
    bool canReceivePrizeLottery = false;
    int64_t mServerId = 0;
};
RECORD(IdlingReceptionQuickPrimaryMasterValueObject, id, stepNumber, executionLimitCount, costMPointId, costValue,
       quickCostType, deleteFlg, idlingMinutes, receivableIdlingPrizeTypeListJson, canReceivePrizeLottery, mServerId)
MASTER_TABLE(IdlingReceptionQuickPrimary)

struct QuickAssistMasterValueObject {
    int64_t id = 0;
    // Refers to the id of QuickAssistGroup, where dailyLimit is kept once for the whole group.
    int64_t mQuickAssistGroupId = 0;
    int64_t targetContentType = 0;
    int64_t targetContentMasterId = 0;
    int64_t minutes = 0;
    List<PrizeJsonWrap> prizeJson;
    int64_t executeUserLimit = 0;
    int64_t visualNumber = 0;
    bool deleteFlg = false;
};
RECORD(QuickAssistMasterValueObject, id, mQuickAssistGroupId, targetContentType, targetContentMasterId, minutes,
       prizeJson, executeUserLimit, visualNumber, deleteFlg)
MASTER_TABLE(QuickAssist)

struct QuickAssistGroupMasterValueObject {
    int64_t id = 0;
    int64_t targetUserGroupType = 0;
    int64_t dailyLimit = 0;
    bool deleteFlg = false;
};
RECORD(QuickAssistGroupMasterValueObject, id, targetUserGroupType, dailyLimit, deleteFlg)
MASTER_TABLE(QuickAssistGroup)

}  // namespace engine_core::master_data
