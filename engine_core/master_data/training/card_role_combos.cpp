#include "engine_core/master_data/training/card_role_combos.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(TrainingCardRoleCombo)
DEFINE_MASTER_TABLE(TrainingCardRoleComboCondition)
DEFINE_MASTER_TABLE(TrainingCardRoleComboMetric)

}  // namespace engine_core::master_data
