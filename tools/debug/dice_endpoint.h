#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

// The usual die of the player's run shows these numbers next: only the server that the tools bring along knows it.
struct ToolsSetDiceAPIPost : AppAPIPostBase {
    List<int64_t> valueList;
};
RECORD_DERIVED(ToolsSetDiceAPIPost, AppAPIPostBase, valueList)
struct ToolsSetDiceAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(ToolsSetDiceAPIResponse, AppAPIResponseBase)
ENDPOINT(ToolsSetDice, "tools/setDice")

}  // namespace engine_core::networking
