/*
 * Describes combo abilities and the characters that belong to them, in two master tables. The
 * characters aren't listed in the ability's row: each has an element row that points back with
 * mCharaComboAbilityId.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct CharaComboAbilityMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t requireCount = 0;
    List<int64_t> mAbilityIdList;
    // Levels are kept apart from the ids in mAbilityIdList, and the struct doesn't force both
    // lists to the same length.
    List<int64_t> abilityLevelList;
    ServerDate startAt;
    int64_t sortNumber = 0;
    int64_t useType = 0;
    bool deleteFlg = false;
};
RECORD(CharaComboAbilityMasterValueObject, id, name, requireCount, mAbilityIdList, abilityLevelList, startAt,
       sortNumber, useType, deleteFlg)
MASTER_TABLE(CharaComboAbility)

struct CharaComboAbilityElementMasterValueObject {
    int64_t id = 0;
    int64_t mCharaComboAbilityId = 0;
    int64_t mCharaId = 0;
    bool isTarget = false;
    bool deleteFlg = false;
};
RECORD(CharaComboAbilityElementMasterValueObject, id, mCharaComboAbilityId, mCharaId, isTarget, deleteFlg)
MASTER_TABLE(CharaComboAbilityElement)

}  // namespace engine_core::master_data
