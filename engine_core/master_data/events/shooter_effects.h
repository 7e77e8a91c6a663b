/*
 * Holds effect values and the chain that leads to a temporary effect. A trigger row has a timing
 * and a condition and names a slot group; the slot group lists slots, a slot lists effect groups
 * with rates, and the effect rows carry the group id. ShooterSvEffect stands outside that chain
 * and is referred to by id from character, area phase and option rows.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct ShooterSvEffectMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    int64_t effectType = 0;
    int64_t effectValue = 0;
    int64_t effectValueSub = 0;
    // The two factor columns run parallel to effectValue and effectValueSub, so consider all four
    // numbers when changing how an effectType is read.
    int64_t effectValueFactor = 0;
    int64_t effectValueSubFactor = 0;
    int64_t timing = 0;
    int64_t conditionValue = 0;
    int64_t duration = 0;
    std::string effectValueText;
};
RECORD(ShooterSvEffectMasterValueObject, id, deleteFlg, effectType, effectValue, effectValueSub, effectValueFactor,
       effectValueSubFactor, timing, conditionValue, duration, effectValueText)
MASTER_TABLE(ShooterSvEffect)

struct ShooterSvTmpEffectMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    int64_t mShooterSvTmpEffectGroupId = 0;
    int64_t rarity = 0;
    int64_t effectType = 0;
    int64_t effectValue = 0;
    int64_t effectValueSub = 0;
    int64_t duration = 0;
    List<int64_t> needsMBattleTagIdList;
};
RECORD(ShooterSvTmpEffectMasterValueObject, id, deleteFlg, mShooterSvTmpEffectGroupId, rarity, effectType, effectValue,
       effectValueSub, duration, needsMBattleTagIdList)
MASTER_TABLE(ShooterSvTmpEffect)

struct ShooterSvTmpEffectSlotMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    List<int64_t> mShooterSvTmpEffectGroupIdList;
    // Pairs with the group id list by position, so both must keep the same length and order. For
    // example, groups 5 and 6 with rates 70 and 30 give group 5 the 70.
    List<int64_t> rateList;
    // A group id, while the additional one below is a single effect id; the two must be looked up
    // in different columns.
    int64_t mShooterSvTmpEffectGroupIdFailsafe = 0;
    int64_t mShooterSvTmpEffectIdAdditional = 0;
};
RECORD(ShooterSvTmpEffectSlotMasterValueObject, id, deleteFlg, mShooterSvTmpEffectGroupIdList, rateList,
       mShooterSvTmpEffectGroupIdFailsafe, mShooterSvTmpEffectIdAdditional)
MASTER_TABLE(ShooterSvTmpEffectSlot)

struct ShooterSvTmpEffectSlotGroupMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    std::string name;
    std::string description;
    List<int64_t> mShooterSvTmpEffectSlotIdList;
};
RECORD(ShooterSvTmpEffectSlotGroupMasterValueObject, id, deleteFlg, name, description, mShooterSvTmpEffectSlotIdList)
MASTER_TABLE(ShooterSvTmpEffectSlotGroup)

struct ShooterSvTmpEffectTriggerMasterValueObject {
    int64_t id = 0;
    bool deleteFlg = false;
    // Characters and areas store this group id, so several triggers can belong to one of them.
    int64_t mShooterSvTmpEffectTriggerGroupId = 0;
    int64_t timing = 0;
    int64_t conditionValue = 0;
    int64_t mShooterSvTmpEffectSlotGroupId = 0;
};
RECORD(ShooterSvTmpEffectTriggerMasterValueObject, id, deleteFlg, mShooterSvTmpEffectTriggerGroupId, timing,
       conditionValue, mShooterSvTmpEffectSlotGroupId)
MASTER_TABLE(ShooterSvTmpEffectTrigger)

}  // namespace engine_core::master_data
