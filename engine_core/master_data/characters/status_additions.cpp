/*
 * Finds the row of a status addition for one level by scanning the rows of that addition.
 */
#include "engine_core/master_data/characters/status_additions.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(StatusAdditionLevel)

Ref<const StatusAdditionLevelMasterObject> StatusAdditionLevelMasterContainer::FindData(int64_t statusAdditionMId,
                                                                                        int64_t level) const {
    // The level must match exactly: with rows for levels 1 and 5, level 3 gives null.
    for (const auto& row : RowsBy(&StatusAdditionLevelMasterValueObject::mStatusAdditionId, statusAdditionMId)) {
        if (row.level == level) return &row;
    }
    return {};
}

}  // namespace engine_core::master_data
