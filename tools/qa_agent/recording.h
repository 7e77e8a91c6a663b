#pragma once

#include "tools/qa_agent/rpc_link.h"

namespace tools::qa_agent {

// Sends a tool the gestures of real fingers. A gesture lasts from the first touch to the next frame without one.
// Gestures that a tool plays aren't recorded.
void RegisterRecording(RpcLink& link);

}  // namespace tools::qa_agent
