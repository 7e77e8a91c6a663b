/*
 * Holds the stat values of status additions, looked up by the addition and its level. A row has
 * two values for each of the eleven stats, a plain one and a rate.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct StatusAdditionLevelMasterValueObject {
    int64_t id = 0;
    int64_t mStatusAdditionId = 0;
    int64_t level = 0;
    int64_t maxLevelGrowth = 0;
    int64_t hp = 0;
    int64_t mp = 0;
    int64_t atk = 0;
    int64_t def = 0;
    int64_t spd = 0;
    int64_t tec = 0;
    int64_t param1 = 0;
    int64_t param2 = 0;
    int64_t param3 = 0;
    int64_t param4 = 0;
    int64_t param5 = 0;
    // The rates repeat the stats above in the same order, so a new stat needs a field in both
    // groups and in the list below.
    int64_t hpRate = 0;
    int64_t mpRate = 0;
    int64_t atkRate = 0;
    int64_t defRate = 0;
    int64_t spdRate = 0;
    int64_t tecRate = 0;
    int64_t param1Rate = 0;
    int64_t param2Rate = 0;
    int64_t param3Rate = 0;
    int64_t param4Rate = 0;
    int64_t param5Rate = 0;
    bool deleteFlg = false;
};
RECORD(StatusAdditionLevelMasterValueObject, id, mStatusAdditionId, level, maxLevelGrowth, hp, mp, atk, def, spd, tec,
       param1, param2, param3, param4, param5, hpRate, mpRate, atkRate, defRate, spdRate, tecRate, param1Rate,
       param2Rate, param3Rate, param4Rate, param5Rate, deleteFlg)
MASTER_TABLE_WITH(StatusAdditionLevel) {
    using MasterContainerBase::FindData;
    // Doesn't fall back to a lower level. The using declaration above keeps the base class's
    // FindData visible, which this overload would otherwise hide.
    Ref<const StatusAdditionLevelMasterObject> FindData(int64_t statusAdditionMId, int64_t level) const;
};

}  // namespace engine_core::master_data
