#pragma once

#include "sandbox/player.h"

namespace sandbox {

struct AnsweredCall {
    std::string path;
    std::string call;  // as a digest
    std::string answer;
};
RECORD(AnsweredCall, path, call, answer)

// What the server remembers of a player's calls, so that nothing happens twice when an answer got lost on its way.
struct CallHistory {
    List<std::string> oneTimeTokens;  // handed out and not used yet
    // The last ones that have changed anything, the newest last: one that was broken off can arrive late.
    List<AnsweredCall> answeredCalls;

    // The answer to a call that comes again. Who has asked for something else on the same path since then, and wants
    // the first thing once more, asks anew, unless a one-time token tells the two apart.
    const AnsweredCall* Find(std::string_view path, std::string_view call, bool hasToken) const {
        const AnsweredCall* found = nullptr;
        for (const AnsweredCall& each : answeredCalls) {
            if (each.call == call)
                found = &each;
            else if (each.path == path && !hasToken)
                found = nullptr;
        }
        return found;
    }
    void Remember(std::string_view path, std::string call, std::string answer) {
        constexpr int32_t MostCalls = 3;
        answeredCalls.Add({std::string(path), std::move(call), std::move(answer)});
        if (answeredCalls.Count() > MostCalls) answeredCalls.RemoveAt(0);
    }
    void BeginAnew() {}
};
RECORD(CallHistory, oneTimeTokens, answeredCalls)
PLAYER_PART(CallHistory, "calls")

}  // namespace sandbox
