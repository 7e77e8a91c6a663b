/*
 * Describes what enhancing a point brings: more capacity, optional effects, or automatic
 * production. Each kind ties a point to a player enhancement. Capacity and optional effects store
 * the level in the same row, while production is split in two: one row for the link and further
 * rows for the levels, joined by mPointEnhanceProductionId.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct PointEnhanceCapacityMasterValueObject {
    int64_t id = 0;
    int64_t mPointId = 0;
    int64_t mPlayerEnhanceId = 0;
    // Part of what identifies a row, together with mPointId and mPlayerEnhanceId. A search without
    // the level can find rows of several levels.
    int64_t level = 0;
    int64_t max = 0;
    int64_t protectionValue = 0;
    bool deleteFlg = false;
};
RECORD(PointEnhanceCapacityMasterValueObject, id, mPointId, mPlayerEnhanceId, level, max, protectionValue, deleteFlg)
MASTER_TABLE(PointEnhanceCapacity)

struct PointEnhanceOptionalMasterValueObject {
    int64_t id = 0;
    int64_t mPointId = 0;
    int64_t mPlayerEnhanceId = 0;
    int64_t level = 0;
    // Gives optionValue its meaning, so values of different types shouldn't be added up or
    // compared.
    int64_t optionType = 0;
    int64_t optionValue = 0;
    bool deleteFlg = false;
};
RECORD(PointEnhanceOptionalMasterValueObject, id, mPointId, mPlayerEnhanceId, level, optionType, optionValue, deleteFlg)
MASTER_TABLE(PointEnhanceOptional)

struct PointEnhanceProductionMasterValueObject {
    int64_t id = 0;
    int64_t mPointId = 0;
    int64_t mPlayerEnhanceId = 0;
    bool deleteFlg = false;
};
RECORD(PointEnhanceProductionMasterValueObject, id, mPointId, mPlayerEnhanceId, deleteFlg)
MASTER_TABLE(PointEnhanceProduction)

struct PointEnhanceProductionLevelMasterValueObject {
    int64_t id = 0;
    // The point and the enhancement are not repeated here; they are found in the production row
    // with this id.
    int64_t mPointEnhanceProductionId = 0;
    int64_t level = 0;
    int64_t autoAddValue = 0;
    // Belongs to production at this level and is separate from the `max` of PointEnhanceCapacity,
    // though both have the same name.
    int64_t max = 0;
    bool deleteFlg = false;
};
RECORD(PointEnhanceProductionLevelMasterValueObject, id, mPointEnhanceProductionId, level, autoAddValue, max, deleteFlg)
MASTER_TABLE(PointEnhanceProductionLevel)

}  // namespace engine_core::master_data
