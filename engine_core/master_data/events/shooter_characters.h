/*
 * Sets out the actors and objects of a shooter battle, from characters and their assists to
 * enemies, structures and drops. The links run through ids: an assist character belongs to an
 * assist group, and an enemy lists drop table ids that drop item rows share. Enemy and structure
 * rows have a group id as well, which an area row uses to choose them.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct ShooterSvAssistCharaMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    int64_t mShooterSvAssistGroupId = 0;
    int64_t rate = 0;
    int64_t mCharaNpcId = 0;
    // Holds a group id, so it can stand for several ShooterSvTmpEffect rows instead of a single
    // effect.
    int64_t mShooterSvTmpEffectGroupIdLeft = 0;
    int64_t duration = 0;
};
RECORD(ShooterSvAssistCharaMasterValueObject, id, deleteFlg, mShooterSvAssistGroupId, rate, mCharaNpcId,
       mShooterSvTmpEffectGroupIdLeft, duration)
MASTER_TABLE(ShooterSvAssistChara)

struct ShooterSvAssistGroupMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    int64_t assistType = 0;
    int64_t assistTargetType = 0;
    int64_t probabilityBase = 0;
    int64_t probabilityMax = 0;
    int64_t assistMaxCount = 0;
    // The assist character row has a duration too, so check which of the two rows a value was read
    // from.
    int64_t duration = 0;
    int64_t coolTime = 0;
};
RECORD(ShooterSvAssistGroupMasterValueObject, id, deleteFlg, assistType, assistTargetType, probabilityBase,
       probabilityMax, assistMaxCount, duration, coolTime)
MASTER_TABLE(ShooterSvAssistGroup)

struct ShooterSvCharaMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    int64_t mCharaId = 0;
    int64_t mShooterSvTmpEffectTriggerGroupId = 0;
    // These effects are named directly by id, whereas the trigger group above reaches its effects
    // in steps: trigger, slot group, slot, then effect group.
    List<int64_t> mShooterSvEffectIdList;
};
RECORD(ShooterSvCharaMasterValueObject, id, deleteFlg, mCharaId, mShooterSvTmpEffectTriggerGroupId,
       mShooterSvEffectIdList)
MASTER_TABLE(ShooterSvChara)

struct ShooterSvDropItemMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    // Rows with the same table id make up one drop table; the table has no row type of its own
    // here.
    int64_t mShooterSvDropItemTableId = 0;
    int64_t visualNumber = 0;
    int64_t rate = 0;
    int64_t effectType = 0;
    int64_t effectValue = 0;
    int64_t effectValueSub = 0;
    int64_t duration = 0;
};
RECORD(ShooterSvDropItemMasterValueObject, id, deleteFlg, mShooterSvDropItemTableId, visualNumber, rate, effectType,
       effectValue, effectValueSub, duration)
MASTER_TABLE(ShooterSvDropItem)

struct ShooterSvEnemyMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    int64_t mShooterSvEnemyGroupId = 0;
    int64_t mCharaNpcId = 0;
    // Structures have a column of this name too, so an equal number alone does not link an enemy
    // to a structure.
    int64_t mappingNumber = 0;
    // Lets one enemy draw on several drop tables; the entries match mShooterSvDropItemTableId, not
    // a drop item's own id.
    List<int64_t> mShooterSvDropItemTableIdList;
};
RECORD(ShooterSvEnemyMasterValueObject, id, deleteFlg, mShooterSvEnemyGroupId, mCharaNpcId, mappingNumber,
       mShooterSvDropItemTableIdList)
MASTER_TABLE(ShooterSvEnemy)

struct ShooterSvStructureMasterValueObject {
    int64_t id = 0;
    int64_t mShooterSvStructureGroupId = 0;
    int64_t mappingNumber = 0;
    int64_t visualNumber = 0;
    int64_t actionType = 0;
    List<WrapperIntList> abilityList;
    bool deleteFlg = false;
};
RECORD(ShooterSvStructureMasterValueObject, id, mShooterSvStructureGroupId, mappingNumber, visualNumber, actionType,
       abilityList, deleteFlg)
MASTER_TABLE(ShooterSvStructure)

}  // namespace engine_core::master_data
