/*
 * Passes short datagrams between processes of this machine over one non-blocking UDP socket, bound
 * to 127.0.0.1. Both directions use that socket, so a receiver can answer to the port that a
 * message came from.
 */
#include "tools/qa_agent/local_datagrams.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstring>

#include "tools/qa_agent/local_socket.h"

namespace tools::qa_agent {

LocalDatagrams::LocalDatagrams(int32_t port) : file(socket(AF_INET, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0)) {
    sockaddr_in address = LocalAddress(port);
    if (file >= 0 && bind(file, reinterpret_cast<sockaddr*>(&address), sizeof(address)) == 0) return;
    // errno is read before close, which could overwrite it. The destructor doesn't run when a
    // constructor throws, so the socket is closed by hand.
    std::string reason = std::strerror(errno);
    if (file >= 0) close(file);
    throw InvalidOperationError("No port for messages: " + reason);
}

LocalDatagrams::~LocalDatagrams() {
    close(file);
}

void LocalDatagrams::Send(std::string_view text, int32_t port) {
    sockaddr_in address = LocalAddress(port);
    // A failure isn't reported: a lost message just gets no answer.
    [[maybe_unused]] ssize_t sent =
        sendto(file, text.data(), text.size(), 0, reinterpret_cast<sockaddr*>(&address), sizeof(address));
}

Optional<LocalDatagrams::Datagram> LocalDatagrams::Receive() {
    constexpr uint32_t ThisMachine = 0xFF000000;
    while (true) {
        // A longer datagram is cut to 256 bytes, and its rest is lost.
        char bytes[256];
        sockaddr_in from = {};
        socklen_t size = sizeof(from);
        ssize_t count = recvfrom(file, bytes, sizeof(bytes), 0, reinterpret_cast<sockaddr*>(&from), &size);
        if (count < 0) return {};
        // The mask keeps the first byte, so all of 127.x.x.x passes. Anything else is skipped, and
        // the next message is tried.
        if (!IsInSameSubnet(ntohl(from.sin_addr.s_addr), INADDR_LOOPBACK, ThisMachine)) continue;
        return Datagram{std::string(bytes, static_cast<size_t>(count)), ntohs(from.sin_port)};
    }
}

}  // namespace tools::qa_agent
