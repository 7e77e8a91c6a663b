/*
 * Gives the four journey tables declared in the header their definitions, in the header's order.
 */
#include "engine_core/master_data/events/journeys.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Journey)
DEFINE_MASTER_TABLE(JourneyChapter)
DEFINE_MASTER_TABLE(JourneyChapterLayer)
DEFINE_MASTER_TABLE(JourneyPrize)

}  // namespace engine_core::master_data
