/*
 * Holds two kinds of rows that belong to a character: event rewards with a minimum rank, and stat
 * corrections with a minimum level. A correction row has no upper bound of its own. FindData lets
 * it apply from its minLevel until the next higher minLevel of the same character takes over, so a
 * new row shortens the range of the one before.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct CharaTrainingCoachRankRewardMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t minRank = 0;
    int64_t priority = 0;
    int64_t rate = 0;
    int64_t mTrainingEventRewardId = 0;
    bool deleteFlg = false;
};
RECORD(CharaTrainingCoachRankRewardMasterValueObject, id, mCharaId, minRank, priority, rate, mTrainingEventRewardId,
       deleteFlg)
MASTER_TABLE(CharaTrainingCoachRankReward)

struct CharaTrainingCorrectionMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    // Inclusive: a level equal to it already gets this row.
    int64_t minLevel = 0;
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
    bool deleteFlg = false;
};
RECORD(CharaTrainingCorrectionMasterValueObject, id, mCharaId, minLevel, hp, mp, atk, def, spd, tec, param1, param2,
       param3, param4, param5, deleteFlg)
MASTER_TABLE_WITH(CharaTrainingCorrection) {
    using MasterContainerBase::FindData;
    // The highest row that the level has reached; null if it has reached none.
    Ref<const CharaTrainingCorrectionMasterObject> FindData(int64_t characterMId, int64_t level) const;
};

}  // namespace engine_core::master_data
