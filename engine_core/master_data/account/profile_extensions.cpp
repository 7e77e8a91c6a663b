#include "engine_core/master_data/account/profile_extensions.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(UserProfileExtension)
DEFINE_MASTER_TABLE(UserProfileExtensionOption)
DEFINE_MASTER_TABLE(UserProfileExtensionOptionGrouping)

}  // namespace engine_core::master_data
