#pragma once

#include "tools/qa_agent/rpc_link.h"

// Decides who can steer the game: only programs on this machine that can read a file which its owner alone can read,
// while the game allows it. Both ends prove that they know the file's secret, which itself is never sent. The proofs
// contain a new number of each end, so that none can be used again, and the ports of the connection, so that nobody in
// between can hand them on.
namespace tools::qa_agent {

// The file with the secret, in the game's data folder. It exists as long as the object.
class AgentToken {
public:
    static constexpr const char* FileName = "agent.token";

    explicit AgentToken(const std::string& folder);
    ~AgentToken();
    AgentToken(const AgentToken&) = delete;

    const std::string& Secret() const { return secret; }

private:
    std::string path;
    std::string secret;
};

// For the game: connects to a tool. Null if nobody listens, or if the other end can't prove itself in time. Once it
// has, `prepare` registers the functions that it can call; its first command can follow at once.
Task<Ref<RpcLink>> ConnectToTool(int32_t port, std::string secret, std::function<void(RpcLink&)> prepare,
                                 CancellationToken token);

// For tools: greets a game, and calls back once it has proven itself. The secret is read anew for each, as the game may
// have been restarted.
void ExpectGame(const Ref<RpcLink>& link, std::function<std::string()> readSecret, std::function<void()> onProven);

// The first bytes of each connection. They prove nothing.
inline constexpr std::string_view Magic = "VNTKRPC1";

// A proof that somebody knows the secret, without telling it. It contains his role and the given text.
std::string Prove(std::string_view who, const std::string& what, const std::string& secret);
// Compares proofs. It takes the same time for each wrong one, so that nobody can approach the right one step by step.
bool IsSameProof(std::string_view proof, std::string_view expected);

// Waits in real time: the game's own time can stand still.
Task<> RealDelay(double seconds, CancellationToken token);

}  // namespace tools::qa_agent
