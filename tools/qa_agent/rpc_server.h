#pragma once

#include "tools/qa_agent/session.h"

namespace tools::qa_agent {

// The listening end of links. Who connects gets a number, from 0 on.
class RpcServer : public Object {
public:
    // Raises an error if the port is taken. `prepare` registers what a game that has proven itself may call.
    RpcServer(int32_t port, std::function<std::string()> readSecret, std::function<void(RpcLink&)> prepare = {});

    int32_t Port() const { return listener.Port(); }
    // The first game that has proven itself and is still there; none without one.
    Ref<RpcLink> FirstGame() const;
    // Somebody was there who couldn't prove himself.
    bool HasRefused() const { return hasRefused; }

    // Fails for who has gone.
    template <class Result, class Arguments>
    Task<Result> Call(int32_t client, Rpc name, Arguments arguments, CancellationToken token = {}) {
        Ref<RpcLink> link = client >= 0 && client < clients.Count() ? clients[client].link : Ref<RpcLink>();
        if (!link || !link->IsOpen()) throw InvalidOperationError("This game has gone");
        return link->Call<Result>(name, std::move(arguments), std::move(token));
    }
    // It waits in their queues.
    template <class Arguments>
    void SendToAll(Rpc name, const Arguments& arguments) {
        for (const Client& client : clients) {
            if (client.isProven && client.link->IsOpen()) Detach(client.link->Call<void>(name, arguments));
        }
    }
    void Flush();
    void Close();

private:
    struct Client {
        Ref<RpcLink> link;
        bool isProven = false;
    };
    Task<> Listen(CancellationToken token);
    // Who greets as games do gets a number, others are sent away.
    Task<> Admit(LocalSocket socket, CancellationToken token);

    LocalListener listener;
    std::function<std::string()> readSecret;
    std::function<void(RpcLink&)> prepare;
    List<Client> clients = List<Client>::Empty();
    bool hasRefused = false;
    CancellationSource life;
};

}  // namespace tools::qa_agent
