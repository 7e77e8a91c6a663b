#pragma once

#include "platform/core.h"

namespace tools::qa_agent {

using namespace platform;

// Whether two addresses, given as numbers, are in the same network.
constexpr bool IsInSameSubnet(uint32_t one, uint32_t other, uint32_t mask) {
    return (one & mask) == (other & mask);
}

// Sends short messages within this machine; they may get lost. Messages from elsewhere are dropped.
class LocalDatagrams {
public:
    struct Datagram {
        std::string text;
        int32_t port = 0;  // the sender's port
    };

    // Raises an error if the port is taken. 0 takes a free one.
    explicit LocalDatagrams(int32_t port = 0);
    ~LocalDatagrams();
    LocalDatagrams(const LocalDatagrams&) = delete;

    void Send(std::string_view text, int32_t port);
    // The next message. No value if none has arrived.
    Optional<Datagram> Receive();

private:
    int file;
};

}  // namespace tools::qa_agent
