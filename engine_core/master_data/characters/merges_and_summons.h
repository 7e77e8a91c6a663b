/*
 * Describes ability merges and ability summons in four master tables. A merge is tied to
 * characters by separate rows, which carry the ids of both sides, so one merge can serve several
 * characters and one character can have several merges. A summon names its ability and its race
 * directly in its own row.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct AbilityMergeMasterValueObject {
    int64_t id = 0;
    int64_t mAbilityId = 0;
    std::string mergeKey;
    int64_t forceActivateType = 0;
    int64_t forceActivateId = 0;
    // A list of number lists, whereas excludeList is a flat list of numbers; the two can't be read
    // with the same loop.
    List<WrapperIntList> elementList;
    List<int64_t> excludeList;
    List<int64_t> lotteryIdListInclude;
    List<int64_t> lotteryIdListExclude;
    bool deleteFlg = false;
};
RECORD(AbilityMergeMasterValueObject, id, mAbilityId, mergeKey, forceActivateType, forceActivateId, elementList,
       excludeList, lotteryIdListInclude, lotteryIdListExclude, deleteFlg)
MASTER_TABLE(AbilityMerge)

struct AbilityMergeCharaMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t mAbilityMergeId = 0;
    // A lower bound without an upper one, unlike CardAbilityCharaMasterValueObject, whose rows
    // have both.
    int64_t liberationLevelMin = 0;
    bool deleteFlg = false;
};
RECORD(AbilityMergeCharaMasterValueObject, id, mCharaId, mAbilityMergeId, liberationLevelMin, deleteFlg)
MASTER_TABLE(AbilityMergeChara)

struct AbilitySummonMasterValueObject {
    int64_t id = 0;
    int64_t mAbilityId = 0;
    int64_t visualNumber = 0;
    int64_t summonCharaType = 0;
    int64_t mAbilitySummonRaceId = 0;
    bool deleteFlg = false;
    int64_t type = 0;
    // Starts the same six fields as in CharaNpcMasterValueObject and
    // CharaExtensionParamMasterValueObject. They come after deleteFlg here, and the RECORD list
    // keeps that order.
    int64_t levelBase = 0;
    List<WrapperIntList> paramListBase;
    List<WrapperIntList> paramListLevelAdd;
    List<WrapperIntList> paramListLevelMulti;
    List<WrapperIntList> abilityList;
    List<WrapperIntList> abilityListLevelAdd;
};
RECORD(AbilitySummonMasterValueObject, id, mAbilityId, visualNumber, summonCharaType, mAbilitySummonRaceId, deleteFlg,
       type, levelBase, paramListBase, paramListLevelAdd, paramListLevelMulti, abilityList, abilityListLevelAdd)
MASTER_TABLE(AbilitySummon)

struct AbilitySummonRaceMasterValueObject {
    int64_t id = 0;
    std::string name;
    bool deleteFlg = false;
};
RECORD(AbilitySummonRaceMasterValueObject, id, name, deleteFlg)
MASTER_TABLE(AbilitySummonRace)

}  // namespace engine_core::master_data
