#pragma once

#include "engine_core/networking/prepared_replies.h"

namespace engine_core::networking {

// A step of the tutorial as it was once played on a real server: content/assets/Settings/Tutorials/STEP.replies.asset
// is a list of prepared replies, written by "./run tutorial". Whoever plays it gets them as if they were his own.
struct RecordedReplies {
    // The player of the recording. These are replaced by a player's own id and name. The ids of his things begin with
    // his own.
    static constexpr int64_t PlayerId = 100'001;
    static constexpr std::string_view PlayerName = "{UserName}";

    // Names of characters, teams and events are keys of the game's dictionary, as in tables.
    static std::vector<PreparedReply> For(std::string_view recording, int64_t playerId, const std::string& playerName);
};

}  // namespace engine_core::networking
