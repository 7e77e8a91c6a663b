#pragma once

#include <memory>

#include "platform/data/date_time.h"
#include "sandbox/beginner.h"
#include "sandbox/fault.h"

namespace sandbox {

struct ServerOptions {
    // Where players are kept. Empty: in memory, for as long as the server lives.
    std::string dataFolder = {};
    // 0: any free one.
    int32_t port = 0;
    // Draws the packs of assets at once, if this build hasn't yet, and not when somebody asks for them.
    bool beginsWithAssets = false;
    Beginner beginner = Beginner::Starter;
    // Moves its clock on by so much more. Its data remember that: no clock goes back.
    int64_t hoursLater = 0;
    // How fast a pack of assets goes out. 0: at once; else players can watch the download as on a phone.
    int64_t assetBytesPerSecond = 0;
};

// The game's server on this machine, with its content server. It speaks the real protocol, answers every endpoint, and
// runs on threads of its own until its end. Only this machine can reach it.
class Server {
public:
    // Raises an error if the port is taken.
    explicit Server(ServerOptions options = {});
    ~Server();
    Server(const Server&) = delete;

    // "http://127.0.0.1:8080"
    const std::string& Address() const;

    // Moves its clock on, and with the next answer the game's.
    void AddTime(platform::TimeSpan time);
    // How far it goes before this machine's: it remembers that.
    platform::TimeSpan TimeAhead() const;

    void Add(Fault fault);
    void ClearFaults();
    // The last thousand endpoints that were asked for, in order, since the last call.
    platform::List<std::string> TakeRequests();

private:
    class State;
    std::unique_ptr<State> state;
};

}  // namespace sandbox
