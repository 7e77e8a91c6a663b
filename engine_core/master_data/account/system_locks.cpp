/*
 * Supplies the definitions for the tables of locks, push messages and tutorials declared in the
 * header.
 */
#include "engine_core/master_data/account/system_locks.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(ItemLockedSetting)
DEFINE_MASTER_TABLE(Push)
DEFINE_MASTER_TABLE(SystemLock)
DEFINE_MASTER_TABLE(TutorialSetting)

}  // namespace engine_core::master_data
