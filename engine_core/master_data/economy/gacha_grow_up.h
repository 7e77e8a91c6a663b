/*
 * Describes the rows that set up a gacha's growth: its conditions, the costs of carrying it out,
 * and the options for doing so in bulk or with filters. Conditions and executions point to a
 * GachaGrowUp row, and sub-costs point to an execution. An execution in turn names an option, to
 * which the bulk, filter and filter group rows belong. Several of the rows store a table in
 * columns, as lists whose entries seem to match by index but whose lengths are not checked here.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct GachaGrowUpMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mPlayerEnhanceId = 0;
    int64_t clientHandlingType = 0;
    int64_t specialActionType = 0;
    int64_t multipleType = 0;
    bool deleteFlg = false;
};
RECORD(GachaGrowUpMasterValueObject, id, name, mPlayerEnhanceId, clientHandlingType, specialActionType, multipleType,
       deleteFlg)
MASTER_TABLE(GachaGrowUp)

struct GachaGrowUpConditionMasterValueObject {
    int64_t id = 0;
    int64_t mGachaGrowUpId = 0;
    // The condition is spread over five lists, from here to masterTypeList. Reading them side by
    // side by index needs a check of each size, as a shorter list would be read past its end.
    List<int64_t> conditionTypeList;
    List<int64_t> conditionTypeSubList;
    List<int64_t> conditionValueList;
    List<std::string> conditionTextList;
    List<int64_t> masterTypeList;
    bool deleteFlg = false;
};
RECORD(GachaGrowUpConditionMasterValueObject, id, mGachaGrowUpId, conditionTypeList, conditionTypeSubList,
       conditionValueList, conditionTextList, masterTypeList, deleteFlg)
MASTER_TABLE(GachaGrowUpCondition)

struct GachaGrowUpExecutionMasterValueObject {
    int64_t id = 0;
    int64_t mGachaGrowUpId = 0;
    // Types, ids and values of the costs are in three lists. Adding or removing a cost means
    // changing all three at the same position, or later costs would be paired wrongly.
    List<int64_t> costTypeList;
    List<int64_t> masterIdCostList;
    List<int64_t> valueCostList;
    int64_t prizeCount = 0;
    int64_t mPlayerEnhanceIdPrizeUp = 0;
    int64_t prizeUpLevelRate = 0;
    // The execution points to the option, not the other way round, so several executions can share
    // one option and a change to it affects them all.
    int64_t mGachaGrowUpOptionId = 0;
    bool deleteFlg = false;
};
RECORD(GachaGrowUpExecutionMasterValueObject, id, mGachaGrowUpId, costTypeList, masterIdCostList, valueCostList,
       prizeCount, mPlayerEnhanceIdPrizeUp, prizeUpLevelRate, mGachaGrowUpOptionId, deleteFlg)
MASTER_TABLE(GachaGrowUpExecution)

struct GachaGrowUpExecutionSubCostMasterValueObject {
    int64_t id = 0;
    // Belongs to one execution, not to the whole GachaGrowUp; that is reached through the
    // execution row.
    int64_t mGachaGrowUpExecutionId = 0;
    int64_t costType = 0;
    int64_t masterIdCost = 0;
    // An integer, so a rate with a fraction can't be stored directly. Mind the order of
    // multiplying and dividing, since integer division drops the remainder.
    int64_t valueConvertRate = 0;
    bool deleteFlg = false;
};
RECORD(GachaGrowUpExecutionSubCostMasterValueObject, id, mGachaGrowUpExecutionId, costType, masterIdCost,
       valueConvertRate, deleteFlg)
MASTER_TABLE(GachaGrowUpExecutionSubCost)

struct GachaGrowUpOptionMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    bool canAutoExec = false;
    bool canFiltering = false;
    int64_t mPlayerEnhanceIdBulkExec = 0;
    bool deleteFlg = false;
};
RECORD(GachaGrowUpOptionMasterValueObject, id, adminName, canAutoExec, canFiltering, mPlayerEnhanceIdBulkExec,
       deleteFlg)
MASTER_TABLE(GachaGrowUpOption)

struct GachaGrowUpOptionBulkMasterValueObject {
    int64_t id = 0;
    // An option can have several bulk rows, as each of them carries the option's id.
    int64_t mGachaGrowUpOptionId = 0;
    std::string name;
    int64_t levelMin = 0;
    int64_t bulkCount = 0;
    bool deleteFlg = false;
};
RECORD(GachaGrowUpOptionBulkMasterValueObject, id, mGachaGrowUpOptionId, name, levelMin, bulkCount, deleteFlg)
MASTER_TABLE(GachaGrowUpOptionBulk)

struct GachaGrowUpOptionFilterMasterValueObject {
    int64_t id = 0;
    int64_t mGachaGrowUpOptionId = 0;
    std::string name;
    // Group numbers are plain numbers and not row ids. Compare mGachaGrowUpOptionId as well, or
    // filters of different options with the same number would be mixed up.
    int64_t groupNumber = 0;
    int64_t filterIndex = 0;
    int64_t prizeType = 0;
    int64_t paramType = 0;
    List<std::string> selectNameList;
    // The values are apart from selectNameList, and nothing here keeps the two equally long. Check
    // both before using one index for them.
    List<int64_t> selectValueList;
    bool deleteFlg = false;
};
RECORD(GachaGrowUpOptionFilterMasterValueObject, id, mGachaGrowUpOptionId, name, groupNumber, filterIndex, prizeType,
       paramType, selectNameList, selectValueList, deleteFlg)
MASTER_TABLE(GachaGrowUpOptionFilter)

struct GachaGrowUpOptionFilterGroupMasterValueObject {
    int64_t id = 0;
    int64_t mGachaGrowUpOptionId = 0;
    int64_t groupNumber = 0;
    // Refers to a group by number, in contrast to the links by id elsewhere. Nothing here rules
    // out a parent that doesn't exist or groups that contain each other, so code that climbs from
    // group to group needs its own way to stop.
    int64_t groupNumberParent = 0;
    int64_t operatorType = 0;
    bool canEditActive = false;
    bool deleteFlg = false;
};
RECORD(GachaGrowUpOptionFilterGroupMasterValueObject, id, mGachaGrowUpOptionId, groupNumber, groupNumberParent,
       operatorType, canEditActive, deleteFlg)
MASTER_TABLE(GachaGrowUpOptionFilterGroup)

}  // namespace engine_core::master_data
