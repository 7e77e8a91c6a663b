#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/json_text.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::networking {

struct PreparedReply {
    std::string path;
    JsonText reply;
    bool repeats = false;  // whether the same reply is used for every request
};
RECORD(PreparedReply, path, reply, repeats)

// As long as the result is held, requests with these paths get the prepared replies, and the server isn't asked.
// Replies with the same path are used in their order, and each arrives in the next frame. If there are more requests
// than replies, that is an error. `ON_REPLY` isn't called, and the common part of the replies isn't applied.
//
//     ScopedHold replies = PrepareReplies({{.path = "training/progress", .reply = {firstTurn}}});
ScopedHold PrepareReplies(std::vector<PreparedReply> replies);

// Finds the prepared replies for requests.
struct PreparedReplies {
    // The next reply for this path. No value if none is prepared, so that the server has to answer.
    static Optional<JsonText> Next(std::string_view path);
    static bool AreFor(std::string_view path);
};

}  // namespace engine_core::networking
