#pragma once

#include "platform/core.h"

struct sockaddr_in;

namespace tools::qa_agent {

using namespace platform;

// 127.0.0.1 as the system wants it.
sockaddr_in LocalAddress(int32_t port);

// A connection within this machine: it knows no other address than 127.0.0.1. It never makes anybody wait; `Move`
// carries on what can be carried on.
class LocalSocket {
public:
    // Begins. Whether somebody listens there shows in `IsOpen` or `IsClosed`.
    static LocalSocket ConnectTo(int32_t port);

    LocalSocket() = default;
    explicit LocalSocket(int file) : file(file) {}
    LocalSocket(LocalSocket&& other) noexcept { *this = std::move(other); }
    LocalSocket& operator=(LocalSocket&& other) noexcept;
    ~LocalSocket() { Close(); }

    // Takes in what has arrived, and sends what waits. False once the other end has gone.
    bool Move();
    void Send(std::string_view bytes) { sent.append(bytes); }
    // What has arrived, until somebody takes it out.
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

// Hears this machine alone.
class LocalListener {
public:
    // Raises an error if the port is taken. 0 takes a free one.
    explicit LocalListener(int32_t port);
    ~LocalListener();
    LocalListener(const LocalListener&) = delete;

    int32_t Port() const { return port; }
    // Somebody who has come since the last call.
    Optional<LocalSocket> Accept();

private:
    int file;
    int32_t port;
};

}  // namespace tools::qa_agent
