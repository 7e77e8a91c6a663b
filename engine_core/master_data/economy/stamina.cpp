#include "engine_core/master_data/economy/stamina.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Stamina)
DEFINE_MASTER_TABLE(StaminaAddition)
DEFINE_MASTER_TABLE(StaminaCure)
DEFINE_MASTER_TABLE(StaminaUseTo)

}  // namespace engine_core::master_data
