#pragma once

#include "tools/qa_agent/session.h"

namespace tools::qa_agent {

// Finds the port on which a tool of this machine listens. That proves nothing yet: both ends prove themselves when they
// connect.
class AgentResolver : public Object {
public:
    // For the game with this secret. `port` is the one that its owner has asked for; 0 without one.
    AgentResolver(std::string folder, std::string secret, int32_t port);

    // The next port to try: first the given one, then that of the last link, then that of a tool that hears the
    // question and knows the secret, then the usual one, and so on from the beginning.
    Task<int32_t> Next(CancellationToken token);
    // Remembers a port where a link has succeeded.
    void Remember(int32_t port);

private:
    int32_t LastPort() const;
    Task<int32_t> Ask(CancellationToken token) const;

    std::string path;
    std::string secret;
    int32_t given;
    int32_t step = 0;
};

// For tools: tells games with the same secret the tool's port. Only one tool on this machine can hear the question.
Task<> AnswerSearch(int32_t port, std::function<std::string()> readSecret, CancellationToken token);

}  // namespace tools::qa_agent
