/*
 * Admits games in two steps: a connection first has to send the greeting bytes, then prove itself
 * over an `RpcLink`. Each connection gets its own coroutine, so a slow one holds up no other.
 * Entries of `clients` are added but not removed, so an index serves as a game's number for good.
 * The coroutines started here share the token of `life`, which `Close` cancels.
 */
#include "tools/qa_agent/rpc_server.h"

#include "platform/loop/frame_loop.h"
#include "tools/qa_agent/agent_resolver.h"

namespace tools::qa_agent {

RpcServer::RpcServer(int32_t port, std::function<std::string()> readSecret, std::function<void(RpcLink&)> prepare)
    : listener(port), readSecret(std::move(readSecret)), prepare(std::move(prepare)) {
    Detach(Listen(life.Token()));
    // The parameter has been moved from, so the member is passed.
    Detach(AnswerSearch(Port(), this->readSecret, life.Token()));
}

Task<> RpcServer::Listen(CancellationToken token) {
    for (;; co_await NextFrame(token)) {
        while (Optional<LocalSocket> socket = listener.Accept()) Detach(Admit(std::move(*socket), token));
    }
}

Task<> RpcServer::Admit(LocalSocket socket, CancellationToken token) {
    for (double end = Clock::RealTime() + 10; socket.Received().size() < Magic.size();) {
        if (!socket.Move() || Clock::RealTime() > end) co_return;
        if (socket.Received().size() < Magic.size()) co_await NextFrame(token);
    }
    if (!socket.Received().starts_with(Magic)) {
        WarnLog("Client Check failed");
        co_return;
    }
    // What follows the greeting is the start of the first block, and stays for the link to read.
    socket.Received().erase(0, Magic.size());
    auto link = New<RpcLink>(std::move(socket));
    int32_t number = clients.Count();
    clients.Add({link});
    ExpectGame(link, readSecret, [this, number] {
        clients[number].isProven = true;
        if (prepare) prepare(*clients[number].link);
    });
    link->OnEnded().Subscribe(token, [this, number](Unit) { hasRefused |= !clients[number].isProven; });
    co_await RealDelay(10, token);
    // Closing triggers `OnEnded`, whose handler above then sets `hasRefused`.
    if (!clients[number].isProven) link->Close();
}

Ref<RpcLink> RpcServer::FirstGame() const {
    const Client* first = clients.Find([](const Client& client) { return client.isProven && client.link->IsOpen(); });
    return first ? first->link : Ref<RpcLink>();
}

void RpcServer::Flush() {
    for (const Client& client : clients) {
        if (client.link->IsOpen()) client.link->Flush();
    }
}

void RpcServer::Close() {
    // Goes first, so that links closed here while unproven don't count as refused.
    life.Cancel();
    for (const Client& client : clients) client.link->Close();
}

}  // namespace tools::qa_agent
