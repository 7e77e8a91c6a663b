/*
 * Defines the stamina tables and the lookup of what a tag adds to a stamina.
 */
#include "engine_core/master_data/economy/stamina.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Stamina)
DEFINE_MASTER_TABLE(StaminaAddition)
DEFINE_MASTER_TABLE(StaminaCure)
DEFINE_MASTER_TABLE(StaminaUseTo)

Ref<const StaminaAdditionMasterObject> StaminaAdditionMasterContainer::FindByTag(int64_t adminTagId,
                                                                                 int64_t mStaminaId) const {
    // Both ids have to match: a search for tag 7 and stamina 2 passes over a row with tag 7 and
    // stamina 1. If several rows match, the first one counts.
    return FindFirst([&](const auto& row) { return row.adminTagId == adminTagId && row.mStaminaId == mStaminaId; });
}

}  // namespace engine_core::master_data
