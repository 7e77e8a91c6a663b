#include "tools/qa_agent/local_socket.h"

#include <arpa/inet.h>
#include <fmt/format.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace tools::qa_agent {
namespace {

int OpenFile() {
    int file = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    if (file < 0) throw InvalidOperationError(std::string("No socket: ") + std::strerror(errno));
    return file;
}

void SendAtOnce(int file) {
    int on = 1;
    setsockopt(file, IPPROTO_TCP, TCP_NODELAY, &on, sizeof(on));
}

// These errors mean that nothing can be moved right now, so the connection stays open and a later
// Move tries again. Must be asked directly after the failed call, while errno is still its own.
bool IsJustLater() {
    return errno == EAGAIN || errno == EWOULDBLOCK || errno == EINTR;
}

}  // namespace

sockaddr_in LocalAddress(int32_t port) {
    sockaddr_in address = {};
    address.sin_family = AF_INET;
    address.sin_port = htons(static_cast<uint16_t>(port));
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    return address;
}

LocalSocket LocalSocket::ConnectTo(int32_t port) {
    LocalSocket made(OpenFile());
    SendAtOnce(made.file);
    sockaddr_in address = LocalAddress(port);
    int result = connect(made.file, reinterpret_cast<sockaddr*>(&address), sizeof(address));
    // EINPROGRESS is the usual result of a non-blocking connect; FinishConnecting learns the
    // outcome later. isConnected stays false even if connect succeeded at once.
    if (result < 0 && errno != EINPROGRESS) made.Close();
    return made;
}

LocalSocket& LocalSocket::operator=(LocalSocket&& other) noexcept {
    // The old file passes to the other socket, whose destructor closes it. After a move
    // construction the other one is left with the default of -1.
    std::swap(file, other.file);
    std::swap(isConnected, other.isConnected);
    std::swap(sent, other.sent);
    std::swap(received, other.received);
    return *this;
}

void LocalSocket::Close() {
    if (file >= 0) close(std::exchange(file, -1));
    isConnected = false;
}

int32_t LocalSocket::PortOf(bool peer) const {
    sockaddr_in address = {};
    socklen_t size = sizeof(address);
    auto* place = reinterpret_cast<sockaddr*>(&address);
    int result = peer ? getpeername(file, place, &size) : getsockname(file, place, &size);
    return result == 0 ? ntohs(address.sin_port) : 0;
}

bool LocalSocket::FinishConnecting() {
    pollfd question = {.fd = file, .events = POLLOUT, .revents = 0};
    // Not decided yet: true keeps the socket open, while isConnected stays false and Move
    // transfers nothing.
    if (poll(&question, 1, 0) <= 0) return true;
    int error = 0;
    socklen_t size = sizeof(error);
    getsockopt(file, SOL_SOCKET, SO_ERROR, &error, &size);
    // If the system chooses the wanted port for this end, the socket connects to itself. That isn't a connection.
    isConnected = error == 0 && Port() != PeerPort();
    return isConnected;
}

bool LocalSocket::Transmit() {
    while (!sent.empty()) {
        ssize_t count = send(file, sent.data(), sent.size(), MSG_NOSIGNAL);
        if (count < 0) return IsJustLater();
        // send may take just a part; the rest moves to the front for the next round.
        sent.erase(0, static_cast<size_t>(count));
    }
    return true;
}

bool LocalSocket::Receive() {
    char buffer[64 * 1024];
    // The amount per frame is limited, since the frame has other work, too.
    for (int i = 0; i < 64; ++i) {
        ssize_t count = recv(file, buffer, sizeof(buffer), 0);
        if (count < 0) return IsJustLater();
        // 0 means that the other end has closed. Bytes that came before stay in received and can
        // still be read.
        if (count == 0) return false;
        received.append(buffer, static_cast<size_t>(count));
    }
    return true;
}

bool LocalSocket::Move() {
    if (file < 0) return false;
    bool goesOn = isConnected || FinishConnecting();
    if (goesOn && isConnected) goesOn = Transmit() && Receive();
    if (!goesOn) Close();
    return goesOn;
}

LocalListener::LocalListener(int32_t wanted) : file(OpenFile()) {
    int on = 1;
    setsockopt(file, SOL_SOCKET, SO_REUSEADDR, &on, sizeof(on));
    sockaddr_in address = LocalAddress(wanted);
    socklen_t size = sizeof(address);
    auto* place = reinterpret_cast<sockaddr*>(&address);
    if (bind(file, place, size) < 0 || listen(file, 8) < 0) {
        close(file);
        throw InvalidOperationError(fmt::format("Port {} is taken. Choose another one with --port.", wanted));
    }
    // If 0 was wanted, the system has chosen the port, so the real one is asked for.
    getsockname(file, place, &size);
    port = ntohs(address.sin_port);
}

LocalListener::~LocalListener() {
    close(file);
}

Optional<LocalSocket> LocalListener::Accept() {
    sockaddr_in address = {};
    socklen_t size = sizeof(address);
    int accepted = accept4(file, reinterpret_cast<sockaddr*>(&address), &size, SOCK_NONBLOCK | SOCK_CLOEXEC);
    if (accepted < 0) return {};
    // Wrapped before the check of the address, so that the destructor closes a refused connection.
    LocalSocket made(accepted);
    if (address.sin_addr.s_addr != htonl(INADDR_LOOPBACK)) return {};
    SendAtOnce(accepted);
    made.isConnected = true;
    return made;
}

}  // namespace tools::qa_agent
