#pragma once

#include "tools/qa_agent/session.h"

namespace tools::qa_agent {

// Accepts links from games. Each gets a number, from 0 on.
class RpcServer : public Object {
public:
    // Raises an error if the port is taken. `prepare` registers what a game that has proven itself may call.
    RpcServer(int32_t port, std::function<std::string()> readSecret, std::function<void(RpcLink&)> prepare = {});

    int32_t Port() const { return listener.Port(); }
    // The first game that has proven itself and is still there. Null without one.
    Ref<RpcLink> FirstGame() const;
    // Whether somebody was refused because he couldn't prove himself.
    bool HasRefused() const { return hasRefused; }

    // Calls a function of a game. Fails if the game has gone.
    template <class Result, class Arguments>
    Task<Result> Call(int32_t client, Rpc name, Arguments arguments, CancellationToken token = {}) {
        Ref<RpcLink> link = client >= 0 && client < clients.Count() ? clients[client].link : Ref<RpcLink>();
        if (!link || !link->IsOpen()) throw InvalidOperationError("This game has gone");
        return link->Call<Result>(name, std::move(arguments), std::move(token));
    }
    // Queues a call for all games.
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
    // Gives a new connection a number if it greets as games do, and closes it otherwise.
    Task<> Admit(LocalSocket socket, CancellationToken token);

    LocalListener listener;
    std::function<std::string()> readSecret;
    std::function<void(RpcLink&)> prepare;
    List<Client> clients = List<Client>::Empty();
    bool hasRefused = false;
    CancellationSource life;
};

}  // namespace tools::qa_agent
