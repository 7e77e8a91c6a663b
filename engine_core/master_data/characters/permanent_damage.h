/*
 * Links battle content to the permanent damage that it causes. A relation row names the content by
 * type and id, and holds one correction id and one mapping group id that lead on to the other two
 * tables. FindOfColosseum goes only as far as the relation row.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct CharaPermanentDamageCorrectionMasterValueObject {
    int64_t id = 0;
    int64_t mCharaPermanentDamageCorrectionId = 0;
    int64_t damage = 0;
    std::string paramStdMap;
    List<WrapperIntList> paramList;
    bool deleteFlg = false;
};
RECORD(CharaPermanentDamageCorrectionMasterValueObject, id, mCharaPermanentDamageCorrectionId, damage, paramStdMap,
       paramList, deleteFlg)
MASTER_TABLE(CharaPermanentDamageCorrection)

struct CharaPermanentDamageMappingMasterValueObject {
    int64_t id = 0;
    // Not the id of a row: several rows can carry the same group, and a relation refers to them
    // all at once.
    int64_t mCharaPermanentDamageMappingGroupId = 0;
    int64_t actionNumber = 0;
    int64_t damage = 0;
    bool deleteFlg = false;
};
RECORD(CharaPermanentDamageMappingMasterValueObject, id, mCharaPermanentDamageMappingGroupId, actionNumber, damage,
       deleteFlg)
MASTER_TABLE(CharaPermanentDamageMapping)

struct CharaPermanentDamageRelationMasterValueObject {
    int64_t id = 0;
    int64_t battleContentType = 0;
    // Has a meaning only together with battleContentType, which says what kind of content the
    // number belongs to.
    int64_t battleContentMasterId = 0;
    int64_t seasonType = 0;
    int64_t damageMax = 0;
    int64_t mCharaPermanentDamageCorrectionId = 0;
    int64_t mCharaPermanentDamageMappingGroupId = 0;
    bool deleteFlg = false;
};
RECORD(CharaPermanentDamageRelationMasterValueObject, id, battleContentType, battleContentMasterId, seasonType,
       damageMax, mCharaPermanentDamageCorrectionId, mCharaPermanentDamageMappingGroupId, deleteFlg)
MASTER_TABLE_WITH(CharaPermanentDamageRelation) {
    // Null if the event tires nobody.
    Ref<const CharaPermanentDamageRelationMasterObject> FindOfColosseum(int64_t colosseumEventMId) const;
};

}  // namespace engine_core::master_data
