/*
 * Completes the five effect tables from the header; the macro argument must match the name stem
 * used in MASTER_TABLE there.
 */
#include "engine_core/master_data/events/shooter_effects.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(ShooterSvEffect)
DEFINE_MASTER_TABLE(ShooterSvTmpEffect)
DEFINE_MASTER_TABLE(ShooterSvTmpEffectSlot)
DEFINE_MASTER_TABLE(ShooterSvTmpEffectSlotGroup)
DEFINE_MASTER_TABLE(ShooterSvTmpEffectTrigger)

}  // namespace engine_core::master_data
