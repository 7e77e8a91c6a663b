#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

// Makes the usual die of the player's run show these numbers next. Only the tools' own server has this endpoint.
struct ToolsSetDiceAPIPost : AppAPIPostBase {
    List<int64_t> valueList;
};
RECORD_DERIVED(ToolsSetDiceAPIPost, AppAPIPostBase, valueList)
struct ToolsSetDiceAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(ToolsSetDiceAPIResponse, AppAPIResponseBase)
ENDPOINT(ToolsSetDice, "tools/setDice")

}  // namespace engine_core::networking
