#include "engine_core/master_data/training/status_types.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(TrainingPoint)
DEFINE_MASTER_TABLE(TrainingPointHandResetCost)
DEFINE_MASTER_TABLE(TrainingPointStatusEffect)
DEFINE_MASTER_TABLE(TrainingPointStatusEffectChara)
DEFINE_MASTER_TABLE(TrainingPointStatusLevel)
DEFINE_MASTER_TABLE(TrainingStatusBoostRandom)
DEFINE_MASTER_TABLE(TrainingStatusBoostRandomRelation)
DEFINE_MASTER_TABLE(TrainingStatusTypeDetail)
DEFINE_MASTER_TABLE(TrainingStatusTypeDetailCategory)

}  // namespace engine_core::master_data
