#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct StaminaMasterValueObject {
    // A value of `cureType`: the energy is refilled once a day. Others recover step by step.
    static constexpr int64_t CureOnceADay = 2;

    int64_t id = 0;
    std::string name;
    int64_t cureType = 0;
    int64_t max = 0;
    int64_t cureSecond = 0;
    bool deleteFlg = false;
};
RECORD(StaminaMasterValueObject, id, name, cureType, max, cureSecond, deleteFlg)
MASTER_TABLE(Stamina)

struct StaminaAdditionMasterValueObject {
    int64_t id = 0;
    int64_t mStaminaId = 0;
    int64_t adminTagId = 0;
    int64_t additionValue = 0;
    bool deleteFlg = false;
};
RECORD(StaminaAdditionMasterValueObject, id, mStaminaId, adminTagId, additionValue, deleteFlg)
MASTER_TABLE_WITH(StaminaAddition) {
    // The energy that a tag adds each day; null without any.
    Ref<const StaminaAdditionMasterObject> FindByTag(int64_t adminTagId, int64_t mStaminaId) const;
};

struct StaminaCureMasterValueObject {
    int64_t id = 0;
    int64_t mStaminaId = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    int64_t cureType = 0;
    int64_t cureValue = 0;
    bool deleteFlg = false;
};
RECORD(StaminaCureMasterValueObject, id, mStaminaId, mPointId, value, cureType, cureValue, deleteFlg)
MASTER_TABLE(StaminaCure)

struct StaminaUseToMasterValueObject {
    int64_t id = 0;
    int64_t mStaminaId = 0;
    int64_t useType = 0;
    bool deleteFlg = false;
};
RECORD(StaminaUseToMasterValueObject, id, mStaminaId, useType, deleteFlg)
MASTER_TABLE(StaminaUseTo)

}  // namespace engine_core::master_data
