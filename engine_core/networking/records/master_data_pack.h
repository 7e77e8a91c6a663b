#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct NativeMasterMasterDataPack {
    std::string tableName;
};
RECORD(NativeMasterMasterDataPack, tableName)

}  // namespace engine_core::networking
