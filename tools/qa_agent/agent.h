#pragma once

#include "tools/qa_agent/session.h"

namespace tools::qa_agent {

// Lets a tool on this machine steer the game, for as long as it lives: only `./run tools --agent` makes one. It looks
// for a tool twice a second; F1 throws out who drives, for this run.
class Agent {
public:
    // Its token lies in the game's data folder.
    explicit Agent(const std::string& folder, int32_t port = Const::NetworkPort);
    ~Agent();
    Agent(const Agent&) = delete;

private:
    static Task<> Run(int32_t port, std::string secret, CancellationToken token);

    AgentToken secret;
    CancellationSource life;
};

}  // namespace tools::qa_agent
