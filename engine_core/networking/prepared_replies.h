#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/json_text.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::networking {

struct PreparedReply {
    std::string path;
    JsonText reply;
    bool repeats = false;  // answers every time
};
RECORD(PreparedReply, path, reply, repeats)

// While this is held, requests with these paths get prepared replies in place of the server's. Those with the same path
// are used in their order, and each arrives in the next frame. A request too many is an error. Neither `ON_REPLY` nor
// the common part of replies sees them.
//
//     ScopedHold replies = PrepareReplies({{.path = "training/progress", .reply = {firstTurn}}});
ScopedHold PrepareReplies(std::vector<PreparedReply> replies);

// Requests look here for prepared replies.
struct PreparedReplies {
    // No value if none are prepared for this path: then the server answers.
    static Optional<JsonText> Next(std::string_view path);
    static bool AreFor(std::string_view path);
};

}  // namespace engine_core::networking
