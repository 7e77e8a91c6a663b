/*
 * Describes the rows of the exploration maps: groups, the maps in them, and the objects,
 * facilities, costs and treasures on a map. A map names its group with `mExplorationMapGroupId`,
 * and the things on it name the map with `mExplorationMapId`. The period is stored with the group
 * and not with the map, so code that needs a map's dates has to go through the group.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct ExplorationMapMasterValueObject {
    int64_t id = 0;
    int64_t mExplorationMapGroupId = 0;
    std::string name;
    int64_t width = 0;
    int64_t height = 0;
    // The kind of stamina and the amount are separate members. Both start at 0, so a row without
    // them names no particular stamina.
    int64_t useMStaminaId = 0;
    int64_t useStaminaValue = 0;
    int64_t activationType = 0;
    int64_t mapCycleDays = 0;
    int64_t mapCycleAddNumber = 0;
    int64_t exploreRadius = 0;
    int64_t awayLimitRadiusExtension = 0;
    int64_t hintViewRadius = 0;
    bool deleteFlg = false;
};
RECORD(ExplorationMapMasterValueObject, id, mExplorationMapGroupId, name, width, height, useMStaminaId, useStaminaValue,
       activationType, mapCycleDays, mapCycleAddNumber, exploreRadius, awayLimitRadiusExtension, hintViewRadius,
       deleteFlg)
MASTER_TABLE(ExplorationMap)

struct ExplorationMapFacilityMasterValueObject {
    int64_t id = 0;
    int64_t mExplorationMapId = 0;
    int64_t facilityNumber = 0;
    // Types and ids are kept in two lists. Nothing in the struct makes them equally long, so check
    // both sizes before pairing entries by index.
    List<int64_t> facilityTypeList;
    List<int64_t> facilityMasterIdList;
    bool deleteFlg = false;
};
RECORD(ExplorationMapFacilityMasterValueObject, id, mExplorationMapId, facilityNumber, facilityTypeList,
       facilityMasterIdList, deleteFlg)
MASTER_TABLE(ExplorationMapFacility)

struct ExplorationMapGroupMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mapGroupType = 0;
    ServerDate startAt;
    ServerDate endAt;
    bool deleteFlg = false;
};
RECORD(ExplorationMapGroupMasterValueObject, id, name, mapGroupType, startAt, endAt, deleteFlg)
MASTER_TABLE(ExplorationMapGroup)

struct ExplorationMapObjectMasterValueObject {
    int64_t id = 0;
    int64_t mExplorationMapId = 0;
    int64_t objectNumber = 0;
    std::string name;
    // The coordinates are signed and aren't checked against `width` and `height`, which belong to
    // another row, the map's.
    int64_t x = 0;
    int64_t y = 0;
    int64_t visualNumber = 0;
    bool isVisualFlipped = false;
    int64_t effectNumber = 0;
    int64_t eventType = 0;
    int64_t eventMasterId = 0;
    int64_t eventValue = 0;
    // This is unparsed text, while the `prizeJson` of a treasure is already a list of prizes. Code
    // that reads it has to parse it and handle a failure.
    std::string eventJson;
    // An object can list several numbers here. The cost rows carry a `costGroupNumber` and not the
    // `id` of an object.
    List<int64_t> costGroupList;
    int64_t openType = 0;
    int64_t openExpireMinute = 0;
    int64_t executeLimit = 0;
    int64_t executeIntervalMinute = 0;
    // The conditions are spread over four lists for types, ids, values and texts. A change to one
    // entry may need a change in the others, and the struct doesn't notice if their lengths
    // differ.
    List<int64_t> conditionTypeList;
    List<int64_t> conditionMasterIdList;
    List<int64_t> conditionValueList;
    List<std::string> conditionTextList;
    int64_t executionType = 0;
    int64_t calcLabel = 0;
    bool deleteFlg = false;
};
RECORD(ExplorationMapObjectMasterValueObject, id, mExplorationMapId, objectNumber, name, x, y, visualNumber,
       isVisualFlipped, effectNumber, eventType, eventMasterId, eventValue, eventJson, costGroupList, openType,
       openExpireMinute, executeLimit, executeIntervalMinute, conditionTypeList, conditionMasterIdList,
       conditionValueList, conditionTextList, executionType, calcLabel, deleteFlg)
MASTER_TABLE(ExplorationMapObject)

struct ExplorationMapObjectCostMasterValueObject {
    int64_t id = 0;
    int64_t mExplorationMapId = 0;
    // Several rows can share this number within a map, so a search for it can give more than one
    // cost.
    int64_t costGroupNumber = 0;
    int64_t costType = 0;
    int64_t masterIdCost = 0;
    int64_t valueCost = 0;
    bool deleteFlg = false;
};
RECORD(ExplorationMapObjectCostMasterValueObject, id, mExplorationMapId, costGroupNumber, costType, masterIdCost,
       valueCost, deleteFlg)
MASTER_TABLE(ExplorationMapObjectCost)

struct ExplorationMapTreasureMasterValueObject {
    int64_t id = 0;
    int64_t mExplorationMapId = 0;
    int64_t treasureNumber = 0;
    List<PrizeJsonWrap> prizeJson;
    bool deleteFlg = false;
};
RECORD(ExplorationMapTreasureMasterValueObject, id, mExplorationMapId, treasureNumber, prizeJson, deleteFlg)
MASTER_TABLE(ExplorationMapTreasure)

}  // namespace engine_core::master_data
