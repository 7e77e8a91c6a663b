/*
 * Defines the six tables whose rows are described in the header. None of them has a lookup of its
 * own.
 */
#include "engine_core/master_data/economy/bazaar.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(BazaarItem)
DEFINE_MASTER_TABLE(BazaarItemCategory)
DEFINE_MASTER_TABLE(ContentAssortment)
DEFINE_MASTER_TABLE(ContentAssortmentHelp)
DEFINE_MASTER_TABLE(ContentAssortmentItem)
DEFINE_MASTER_TABLE(SaleIntroduction)

}  // namespace engine_core::master_data
