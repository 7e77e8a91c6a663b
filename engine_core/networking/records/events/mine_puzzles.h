/*
 * Pairs a chain action, made of a place and an action type, with the blocks to append, which stay
 * unparsed text here.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct ResponseChainAction {
    int64_t x = 0;
    int64_t y = 0;
    int64_t actionType = 0;
};
RECORD(ResponseChainAction, x, y, actionType)

struct ResponseMineEffect {
    ResponseChainAction chainAction;
    std::string blocksAppend;
};
RECORD(ResponseMineEffect, chainAction, blocksAppend)

}  // namespace engine_core::networking
