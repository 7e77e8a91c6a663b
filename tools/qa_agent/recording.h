#pragma once

#include "tools/qa_agent/rpc_link.h"

namespace tools::qa_agent {

// Sends a tool what real fingers do, gesture by gesture: from the first touch to the next frame without one. What a
// tool plays isn't recorded.
void RegisterRecording(RpcLink& link);

}  // namespace tools::qa_agent
