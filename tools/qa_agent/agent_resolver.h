#pragma once

#include "tools/qa_agent/session.h"

namespace tools::qa_agent {

// Finds the port on which a tool of this machine listens; never an address. It is no proof of anything: both ends still
// prove themselves on the link.
class AgentResolver : public Object {
public:
    // Of the game with this token. `port` is what its owner has asked for; 0 without one.
    AgentResolver(std::string folder, std::string secret, int32_t port);

    // The next one to try: the given one, that of the last link, that of a tool which hears the question and knows the
    // token, the usual one; and then from the beginning.
    Task<int32_t> Next(CancellationToken token);
    // A link there has been proven.
    void Remember(int32_t port);

private:
    int32_t LastPort() const;
    Task<int32_t> Ask(CancellationToken token) const;

    std::string path;
    std::string secret;
    int32_t given;
    int32_t step = 0;
};

// The tool's end: tells games of its token where it listens. Only one tool of this machine can hear the question.
Task<> AnswerSearch(int32_t port, std::function<std::string()> readSecret, CancellationToken token);

}  // namespace tools::qa_agent
