/*
 * Pairs a table name with a list of untyped JSON values, so the layout of the rows stays open.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/json.h"
#include "platform/record.h"

namespace engine_core::networking {

struct NativeMasterMasterDataPack {
    std::string tableName;
    List<JsonValue> dataList;
};
RECORD(NativeMasterMasterDataPack, tableName, dataList)

}  // namespace engine_core::networking
