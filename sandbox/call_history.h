#pragma once

#include "sandbox/player.h"

namespace sandbox {

// What the server remembers of a player's calls, so that nothing happens twice when an answer got lost on its way.
struct CallHistory {
    List<std::string> oneTimeTokens;  // handed out and not used yet
    // The last call that changed anything, as a digest, and its answer.
    std::string lastCall;
    std::string lastAnswer;

    void Remember(std::string call, std::string answer) {
        lastCall = std::move(call);
        lastAnswer = std::move(answer);
    }
};
RECORD(CallHistory, oneTimeTokens, lastCall, lastAnswer)
PLAYER_PART(CallHistory, "calls")

}  // namespace sandbox
