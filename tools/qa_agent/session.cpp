/*
 * Lets a game and a tool prove to each other that they know one secret, before the game offers its
 * functions. The game connects, sends `Magic` and calls `StartSession` twice. The first call
 * carries its number, and the reply brings the tool's number and proof. The second carries the
 * game's proof. `ExpectGame` answers both at the tool's end. The proofs are HMACs over a name of
 * the link, so both ends must build that name alike.
 */
#include "tools/qa_agent/session.h"

#include <fmt/format.h>

#include "platform/data/crypto.h"
#include "platform/device/files.h"
#include "platform/loop/frame_loop.h"

namespace tools::qa_agent {
namespace {

constexpr double Patience = 10;

std::string NewNumber() {
    return ToHex(SecureBytes(16));
}

// Names a link by the numbers and ports of both ends, the game's first.
std::string NameOfLink(const std::string& game, const std::string& tool, int32_t gamePort, int32_t toolPort) {
    return fmt::format("{} {} {} {}", game, tool, gamePort, toolPort);
}

Task<bool> ProveGame(Ref<RpcLink> link, std::string secret, std::function<void(RpcLink&)> prepare,
                     CancellationToken token) {
    StartSessionRequest first = {.SessionId = NewNumber()};
    auto reply = co_await link->Call<StartSessionResult>(Rpc::StartSession, first, token);
    auto [gamePort, toolPort] = link->Ports();
    std::string name = NameOfLink(first.SessionId, reply.Reason, gamePort, toolPort);
    // The tool has to prove itself first. The role in the text keeps either proof from serving as
    // the other.
    if (!IsSameProof(reply.Proof, Prove("driver", name, secret))) co_return false;
    link->Trust();
    // Done before the second request, as the tool may send commands as soon as it accepts that
    // one.
    prepare(*link);
    StartSessionRequest second = {.SessionId = first.SessionId, .AppId = Prove("game", name, secret)};
    co_return (co_await link->Call<StartSessionResult>(Rpc::StartSession, second, token)).Success;
}

}  // namespace

std::string Prove(std::string_view who, const std::string& what, const std::string& secret) {
    return ToHex(HmacSha256(fmt::format("{} {}", who, what), secret));
}

bool IsSameProof(std::string_view proof, std::string_view expected) {
    // The length gives nothing away: a proof has 64 digits, two for each of the 32 bytes of
    // SHA-256.
    if (proof.size() != expected.size()) return false;
    int difference = 0;
    for (size_t i = 0; i < proof.size(); ++i) difference |= proof[i] ^ expected[i];
    return difference == 0;
}

AgentToken::AgentToken(const std::string& folder)
    : path(Files::Join(folder, FileName)), secret(ToHex(SecureBytes(32))) {
    Files::Write(path, secret);
}

AgentToken::~AgentToken() {
    Files::Delete(path);
}

Task<> RealDelay(double seconds, CancellationToken token) {
    double end = Clock::RealTime() + seconds;
    co_await WaitUntil([end] { return Clock::RealTime() >= end; }, std::move(token));
}

Task<Ref<RpcLink>> ConnectToTool(int32_t port, std::string secret, std::function<void(RpcLink&)> prepare,
                                 CancellationToken token) {
    // One deadline for connecting and proving together.
    double end = Clock::RealTime() + Patience;
    LocalSocket socket = LocalSocket::ConnectTo(port);
    while (!socket.IsOpen()) {
        if (!socket.Move() || Clock::RealTime() > end) co_return Ref<RpcLink>();
        if (!socket.IsOpen()) co_await NextFrame(token);
    }
    socket.Send(Magic);
    auto link = New<RpcLink>(std::move(socket));
    bool isProven = false;
    try {
        Task<bool> proof = ProveGame(link, secret, prepare, token);
        // The proof runs on its own and is only watched here, so that a silent tool can't hold
        // this up past `end`.
        co_await WaitUntil([&] { return proof.IsDone() || Clock::RealTime() > end; }, token);
        // `Result` raises what went wrong in `ProveGame`, and the handlers below take it up.
        isProven = proof.IsDone() && proof.Result();
    } catch (const CancelledError&) {
        link->Close();
        throw;
    } catch (const std::exception&) {
        // The other end has closed, or doesn't follow the protocol.
    }
    if (isProven) co_return link;
    // A tool that has just ended may be started again at once, so its port is tried again.
    if (!link->IsOpen() && !link->IsNonsense()) co_return Ref<RpcLink>();
    link->Close();
    WarnLog(fmt::format("Who listens on port {} can't prove that he may drive this game", port));
    // Slows down a caller that tries again in a loop.
    co_await RealDelay(5, token);
    co_return Ref<RpcLink>();
}

void ExpectGame(const Ref<RpcLink>& link, std::function<std::string()> readSecret, std::function<void()> onProven) {
    struct Greeting {
        std::string name;
        std::string secret;
        bool isProven = false;
    };
    // Shared, because `Answer` copies the function for each call, and the second request needs
    // what the first one stored.
    auto greeting = std::make_shared<Greeting>();
    link->Register<StartSessionResult, StartSessionRequest>(
        Rpc::StartSession,
        [greeting, readSecret, onProven, end = Link<RpcLink>(link)](const StartSessionRequest& request) {
            // A link's own port comes first, so the order is the reverse of that in `ProveGame`.
            // Both ends then build the same name, such as "a b 50001 7000".
            auto [toolPort, gamePort] = end->Ports();
            // An empty name marks the first request. Once built, the name contains at least its
            // spaces.
            if (greeting->name.empty()) {
                std::string number = NewNumber();
                greeting->secret = readSecret();
                greeting->name = NameOfLink(request.SessionId, number, gamePort, toolPort);
                return StartSessionResult{.Reason = number, .Proof = Prove("driver", greeting->name, greeting->secret)};
            }
            // An empty secret is refused: anybody could prove that he knows it.
            bool isRight = !greeting->secret.empty() &&
                           IsSameProof(request.AppId, Prove("game", greeting->name, greeting->secret));
            if (!isRight || greeting->isProven) return StartSessionResult{.Reason = "No proof"};
            // From here on, further requests are refused, so `onProven` runs only once.
            greeting->isProven = true;
            end->Trust();
            onProven();
            return StartSessionResult{.Success = true};
        });
}

}  // namespace tools::qa_agent
