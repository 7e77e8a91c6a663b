/*
 * Supplies the out-of-line definitions for the four tables that idling.h declares, one macro call
 * for each table.
 */
#include "engine_core/master_data/events/idling.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(IdlingReceptionQuick)
DEFINE_MASTER_TABLE(IdlingReceptionQuickPrimary)
DEFINE_MASTER_TABLE(QuickAssist)
DEFINE_MASTER_TABLE(QuickAssistGroup)

}  // namespace engine_core::master_data
