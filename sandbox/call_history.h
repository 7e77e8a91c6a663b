#pragma once

#include "sandbox/player.h"

namespace sandbox {

struct AnsweredCall {
    std::string call;  // the digest of the call
    std::string answer;
};
RECORD(AnsweredCall, call, answer)

// What the server remembers of a player's calls, so that nothing happens twice when an answer is lost on its way.
struct CallHistory {
    List<std::string> oneTimeTokens;  // handed out and not used yet
    // The last calls that have changed anything, the newest last. There are several, as a call that was broken off can
    // arrive late.
    List<AnsweredCall> answeredCalls;

    // The earlier answer, if this call is a repetition. Without a one-time token, a call counts as a new one if the
    // player has changed something else since: clients begin the next call only when the last one is over.
    const AnsweredCall* Find(std::string_view call, bool hasToken) const {
        const AnsweredCall* found = nullptr;
        for (const AnsweredCall& each : answeredCalls) {
            if (each.call == call)
                found = &each;
            else if (!hasToken)
                found = nullptr;
        }
        return found;
    }
    void Remember(std::string call, std::string answer) {
        constexpr int32_t MostCalls = 3;
        answeredCalls.Add({std::move(call), std::move(answer)});
        if (answeredCalls.Count() > MostCalls) answeredCalls.RemoveAt(0);
    }
};
RECORD(CallHistory, oneTimeTokens, answeredCalls)
PLAYER_PART(CallHistory, "calls")

}  // namespace sandbox
