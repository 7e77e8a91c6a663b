#pragma once

#include "tools/qa_agent/agent_resolver.h"

namespace tools::qa_agent {

// Lets a tool on this machine steer the game, for as long as it lives: only `./run tools --agent` makes one. It looks
// for a tool twice a second; F1 throws out who drives, for this run.
class Agent {
public:
    // Its token lies in the game's data folder. Without a port it finds the tool by itself.
    explicit Agent(const std::string& folder, int32_t port = 0);
    ~Agent();
    Agent(const Agent&) = delete;

private:
    static Task<> Run(Ref<AgentResolver> resolver, std::string secret, CancellationToken token);

    AgentToken secret;
    CancellationSource life;
};

}  // namespace tools::qa_agent
