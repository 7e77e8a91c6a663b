#pragma once

#include "engine_core/networking/prepared_replies.h"

namespace engine_core::networking {

// The replies for a step of the tutorial, recorded from a real server. The file
// content/assets/Settings/Tutorials/STEP.replies.asset is a list of prepared replies, which "./run tutorial" writes.
// Every player gets them as if they were his own.
struct RecordedReplies {
    // The player in the recording. His id and name are replaced by those of the real player. The ids of his possessions
    // begin with his own id.
    static constexpr int64_t PlayerId = 100'001;
    static constexpr std::string_view PlayerName = "{UserName}";

    // The replies of a recording for this player. As in tables, names of characters, teams and events are keys of the
    // game's dictionary.
    static std::vector<PreparedReply> For(std::string_view recording, int64_t playerId, const std::string& playerName);
};

}  // namespace engine_core::networking
