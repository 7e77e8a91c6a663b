#pragma once

#include "sandbox/player.h"

namespace sandbox {

struct AnsweredCall {
    std::string call;  // as a digest
    std::string answer;
};
RECORD(AnsweredCall, call, answer)

// What the server remembers of a player's calls, so that nothing happens twice when an answer got lost on its way.
struct CallHistory {
    List<std::string> oneTimeTokens;  // handed out and not used yet
    // The last ones that have changed anything, the newest last: one that was broken off can arrive late.
    List<AnsweredCall> answeredCalls;

    // The answer to a call that comes again. Who has changed something else since then, and wants the same as before,
    // asks anew, unless a one-time token tells the two apart: clients go on only when a call is over.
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
