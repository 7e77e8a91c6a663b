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

// While it is held, requests with these paths are answered without the server, those of one path in their order, each
// in the next frame; one more is an error. Neither ON_REPLY nor the common part is told.
//
//     ScopedHold replies = PrepareReplies({{.path = "training/progress", .reply = {firstTurn}}});
ScopedHold PrepareReplies(std::vector<PreparedReply> replies);

// For requests.
struct PreparedReplies {
    // None without prepared ones for this path: then the server answers.
    static Optional<JsonText> Next(std::string_view path);
    static bool AreFor(std::string_view path);
};

}  // namespace engine_core::networking
