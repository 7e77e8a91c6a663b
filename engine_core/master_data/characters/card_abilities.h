/*
 * Describes four master tables about card abilities: the abilities themselves, a blacklist, the
 * link between characters and abilities, and limits. Blacklist and character rows don't repeat an
 * ability's data but refer to it with mCardAbilityId. Each table declared here needs its
 * DEFINE_MASTER_TABLE in card_abilities.cpp.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct CardAbilityMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mRarityId = 0;
    int64_t visualNumber = 0;
    List<WrapperIntList> abilityList;
    List<int64_t> conditionTypeList;
    // Separate from conditionTypeList. Nothing in the struct makes the two equally long, so code
    // that walks them by a common index has to check both sizes.
    List<int64_t> conditionValueList;
    int64_t duplicateDrawCount = 0;
    bool deleteFlg = false;
};
RECORD(CardAbilityMasterValueObject, id, name, mRarityId, visualNumber, abilityList, conditionTypeList,
       conditionValueList, duplicateDrawCount, deleteFlg)
MASTER_TABLE(CardAbility)

struct CardAbilityBlacklistMasterValueObject {
    int64_t id = 0;
    int64_t battleContentType = 0;
    int64_t masterId = 0;
    int64_t mCardAbilityId = 0;
    bool deleteFlg = false;
};
RECORD(CardAbilityBlacklistMasterValueObject, id, battleContentType, masterId, mCardAbilityId, deleteFlg)
MASTER_TABLE(CardAbilityBlacklist)

struct CardAbilityCharaMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t mCardAbilityId = 0;
    int64_t levelMin = 0;
    int64_t levelMax = 0;
    bool deleteFlg = false;
};
RECORD(CardAbilityCharaMasterValueObject, id, mCharaId, mCardAbilityId, levelMin, levelMax, deleteFlg)
MASTER_TABLE(CardAbilityChara)

struct CardAbilityLimitMasterValueObject {
    int64_t id = 0;
    int64_t limitType = 0;
    int64_t masterId = 0;
    int64_t priority = 0;
    int64_t limit = 0;
    bool deleteFlg = false;
};
RECORD(CardAbilityLimitMasterValueObject, id, limitType, masterId, priority, limit, deleteFlg)
MASTER_TABLE(CardAbilityLimit)

}  // namespace engine_core::master_data
