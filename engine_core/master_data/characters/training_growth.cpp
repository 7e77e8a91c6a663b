/*
 * Picks the training correction of a character for a level: the row with the highest minLevel that
 * isn't above it.
 */
#include "engine_core/master_data/characters/training_growth.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaTrainingCoachRankReward)
DEFINE_MASTER_TABLE(CharaTrainingCorrection)

Ref<const CharaTrainingCorrectionMasterObject> CharaTrainingCorrectionMasterContainer::FindData(int64_t characterMId,
                                                                                                int64_t level) const {
    Ref<const CharaTrainingCorrectionMasterObject> reached;
    for (const auto& row : RowsBy(&CharaTrainingCorrectionMasterValueObject::mCharaId, characterMId)) {
        // The rows need no order. With minLevel 1, 30 and 60, level 45 gives the row of 30.
        if (row.minLevel <= level && (!reached || row.minLevel > reached->minLevel)) reached = &row;
    }
    return reached;
}

}  // namespace engine_core::master_data
