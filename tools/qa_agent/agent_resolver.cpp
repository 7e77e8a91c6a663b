#include "tools/qa_agent/agent_resolver.h"

#include <fmt/format.h>

#include "platform/data/crypto.h"
#include "platform/data/number.h"
#include "platform/data/text.h"
#include "platform/device/files.h"
#include "platform/loop/frame_loop.h"
#include "tools/qa_agent/local_datagrams.h"

namespace tools::qa_agent {
namespace {

constexpr std::string_view Question = "Looking for Ventik";
constexpr size_t NumberBytes = 16;

// The word "find" keeps this proof apart from those of a greeting.
std::string ProveFound(std::string_view number, int32_t port, const std::string& secret) {
    return Prove("find", fmt::format("{}{}", number, port), secret);
}

}  // namespace

AgentResolver::AgentResolver(std::string folder, std::string secret, int32_t port)
    : path(Files::Join(folder, "agent.port")), secret(std::move(secret)), given(port) {}

Task<int32_t> AgentResolver::Next(CancellationToken token) {
    while (true) {
        int32_t port = 0;
        switch (step++ % 4) {
            case 0: port = given; break;
            case 1: port = LastPort(); break;
            case 2: port = co_await Ask(token); break;
            default: port = Const::NetworkPort;
        }
        if (port != 0) co_return port;
    }
}

void AgentResolver::Remember(int32_t port) {
    step = 0;
    Files::Write(path, std::to_string(port), false);
}

int32_t AgentResolver::LastPort() const {
    if (!Files::Exists(path)) return 0;
    int64_t port = ParseInteger(Files::ReadText(path)).ValueOr(0);
    return port > 0 && port <= 65535 && port != given ? static_cast<int32_t>(port) : 0;
}

Task<int32_t> AgentResolver::Ask(CancellationToken token) const {
    constexpr double Patience = 3, Pause = 0.5;
    LocalDatagrams socket;
    std::string number = SecureBytes(NumberBytes);
    double end = Clock::RealTime() + Patience;
    for (double asked = 0; Clock::RealTime() < end; co_await NextFrame(token)) {
        // The question is repeated, so that a tool that has just started hears it, too.
        if (Clock::RealTime() - asked > Pause) {
            socket.Send(std::string(Question) + number, Const::SearchPort);
            asked = Clock::RealTime();
        }
        while (Optional<LocalDatagrams::Datagram> answer = socket.Receive()) {
            List<std::string> parts = Split(answer->text, " ");
            int64_t port = ParseInteger(parts.First()).ValueOr(0);
            if (parts.Count() != 2 || port < 1 || port > 65535) continue;
            if (IsSameProof(parts[1], ProveFound(number, static_cast<int32_t>(port), secret)))
                co_return static_cast<int32_t>(port);
        }
    }
    co_return 0;
}

Task<> AnswerSearch(int32_t port, std::function<std::string()> readSecret, CancellationToken token) {
    std::optional<LocalDatagrams> socket;
    try {
        socket.emplace(Const::SearchPort);
    } catch (const InvalidOperationError&) {
        co_return;
    }
    for (;; co_await NextFrame(token)) {
        while (Optional<LocalDatagrams::Datagram> asked = socket->Receive()) {
            if (!asked->text.starts_with(Question) || asked->text.size() != Question.size() + NumberBytes) continue;
            std::string secret = readSecret();
            if (secret.empty()) continue;
            std::string proof = ProveFound(std::string_view(asked->text).substr(Question.size()), port, secret);
            socket->Send(fmt::format("{} {}", port, proof), asked->port);
        }
    }
}

}  // namespace tools::qa_agent
