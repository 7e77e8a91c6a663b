#pragma once

#include "platform/core.h"

struct sockaddr_in;

namespace tools::qa_agent {

using namespace platform;

// The address 127.0.0.1 in the system's form.
sockaddr_in LocalAddress(int32_t port);

// A connection within this machine, always to 127.0.0.1. Its functions never wait; `Move` sends and receives whatever
// is possible now.
class LocalSocket {
public:
    // Begins to connect. `IsOpen` and `IsClosed` tell the result.
    static LocalSocket ConnectTo(int32_t port);

    LocalSocket() = default;
    explicit LocalSocket(int file) : file(file) {}
    LocalSocket(LocalSocket&& other) noexcept { *this = std::move(other); }
    LocalSocket& operator=(LocalSocket&& other) noexcept;
    ~LocalSocket() { Close(); }

    // Receives what has arrived, and sends what waits. False once the other end has closed.
    bool Move();
    void Send(std::string_view bytes) { sent.append(bytes); }
    // The bytes received so far. The caller removes what he has read.
    std::string& Received() { return received; }
    void Close();

    bool IsOpen() const { return file >= 0 && isConnected; }
    bool IsClosed() const { return file < 0; }
    int32_t Port() const { return PortOf(false); }
    int32_t PeerPort() const { return PortOf(true); }

private:
    friend class LocalListener;
    int32_t PortOf(bool peer) const;
    bool FinishConnecting();
    bool Receive();
    bool Transmit();

    int file = -1;
    bool isConnected = false;
    std::string sent;
    std::string received;
};

// Accepts connections, but only from this machine.
class LocalListener {
public:
    // Raises an error if the port is taken. 0 takes a free one.
    explicit LocalListener(int32_t port);
    ~LocalListener();
    LocalListener(const LocalListener&) = delete;

    int32_t Port() const { return port; }
    // A new connection. No value if there is none.
    Optional<LocalSocket> Accept();

private:
    int file;
    int32_t port;
};

}  // namespace tools::qa_agent
