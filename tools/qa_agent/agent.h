#pragma once

#include "tools/qa_agent/agent_resolver.h"

namespace tools::qa_agent {

// Lets a tool on this machine steer the game, for as long as the object lives. Only `./run tools --agent` makes one. It
// looks for a tool twice a second. F1 throws the tool out until the game is started again.
class Agent {
public:
    // The file with the secret is in the game's data folder. Without a port the agent finds the tool by itself.
    explicit Agent(const std::string& folder, int32_t port = 0);
    ~Agent();
    Agent(const Agent&) = delete;

private:
    static Task<> Run(Ref<AgentResolver> resolver, std::string secret, CancellationToken token);

    AgentToken secret;
    CancellationSource life;
};

}  // namespace tools::qa_agent
