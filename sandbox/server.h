#pragma once

#include <memory>

#include "platform/data/date_time.h"
#include "sandbox/beginner.h"
#include "sandbox/fault.h"

namespace sandbox {

struct ServerOptions {
    // The folder for the players. Empty: they are in memory, for as long as the server lives.
    std::string dataFolder = {};
    // The port to listen to. 0: any free one.
    int32_t port = 0;
    // Draws the packs of assets at the start, if this build hasn't yet, and not when they are first requested.
    bool beginsWithAssets = false;
    Beginner beginner = Beginner::Starter;
    // Moves the server's clock forward by this many more hours. Its data remember that: the clock never goes back.
    int64_t hoursLater = 0;
    // The speed at which assets are sent. 0: no limit. A limit lets players watch the download as on a phone.
    int64_t assetBytesPerSecond = 0;
};

// The game's server on this machine, with its content server. It speaks the real protocol, answers every endpoint, and
// runs on threads of its own until its end. Only this machine can reach it.
class Server {
public:
    // Raises an error if this machine's date is wrong, if the port is taken, or if the server's content has a mistake.
    explicit Server(ServerOptions options = {});
    ~Server();
    Server(const Server&) = delete;

    // "http://127.0.0.1:8080"
    const std::string& Address() const;
    int32_t PlayerCount() const;

    // Moves the server's clock forward. The game's clock follows with the next answer.
    void AddTime(platform::TimeSpan time);
    // How far the server's clock is ahead of this machine's. The server's data remember it.
    platform::TimeSpan TimeAhead() const;

    void Add(Fault fault);
    void ClearFaults();
    // The endpoints that were requested since the last call of this function, in order, at most the last thousand.
    platform::List<std::string> TakeRequests();

private:
    class State;
    std::unique_ptr<State> state;
};

}  // namespace sandbox
