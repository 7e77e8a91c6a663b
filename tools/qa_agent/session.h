#pragma once

#include "tools/qa_agent/rpc_link.h"

// Who may steer the game: only who can read a file that its owner alone may read, on this machine, while the game asks
// for it. Both ends prove that they know the file's secret, which itself is never sent. The proofs are made over a new
// number of each end, so that none can be shown again, and over the ports of the connection, so that nobody in between
// can hand them on.
namespace tools::qa_agent {

// The game's file in its data folder. It goes with the object.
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

// The game's end. None if nobody listens, or who listens can't prove himself in time. Once he has, `prepare` registers
// what he may call; his first command can follow at once.
Task<Ref<RpcLink>> ConnectToTool(int32_t port, std::string secret, std::function<void(RpcLink&)> prepare,
                                 CancellationToken token);

// The tool's end: greets who has connected, and calls back once he has proven himself. The secret is read anew for
// each, as the game may have been started again.
void ExpectGame(const Ref<RpcLink>& link, std::function<std::string()> readSecret, std::function<void()> onProven);

// The first bytes of a connection, from whoever connects. They prove nothing.
inline constexpr std::string_view Magic = "VNTKRPC1";

// That somebody knows the secret, without telling it: who he is, and over what.
std::string Prove(std::string_view who, const std::string& what, const std::string& secret);
// Takes as long for each wrong one.
bool IsSameProof(std::string_view proof, std::string_view expected);

// By the clock on the wall: the game's own can stand still.
Task<> RealDelay(double seconds, CancellationToken token);

}  // namespace tools::qa_agent
