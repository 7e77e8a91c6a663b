/*
 * Defines the enhancement tables and searches the levels of one curve, either for an exact level
 * or for the highest that an amount of experience reaches.
 */
#include "engine_core/master_data/characters/enhancements.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Enhance)
DEFINE_MASTER_TABLE(EnhanceLevel)
DEFINE_MASTER_TABLE(EnhanceLevelArmament)
DEFINE_MASTER_TABLE(EnhanceLevelCondition)
DEFINE_MASTER_TABLE(EnhanceLevelFailure)
DEFINE_MASTER_TABLE(EnhanceLevelPoint)
DEFINE_MASTER_TABLE(EnhanceLevelTime)
DEFINE_MASTER_TABLE(EnhancePointExp)
DEFINE_MASTER_TABLE(EnhanceTimeQuick)

Ref<const EnhanceLevelMasterObject> EnhanceLevelMasterContainer::FindData(int64_t enhanceMId, int64_t level) const {
    for (const auto& row : RowsBy(&EnhanceLevelMasterValueObject::mEnhanceId, enhanceMId)) {
        // Returns the first match, so if a level appears twice, the later row is never seen.
        if (row.level == level) return &row;
    }
    return {};
}

Ref<const EnhanceLevelMasterObject> EnhanceLevelMasterContainer::FindReached(int64_t enhanceMId,
                                                                             int64_t totalExp) const {
    Ref<const EnhanceLevelMasterObject> highest;
    for (const auto& row : RowsBy(&EnhanceLevelMasterValueObject::mEnhanceId, enhanceMId)) {
        // Experience equal to the threshold is enough. The levels are compared rather than the
        // positions, so the rows may be in any order.
        if (row.totalExp <= totalExp && (!highest || row.level > highest->level)) highest = &row;
    }
    return highest;
}

}  // namespace engine_core::master_data
