#pragma once

#include "platform/core.h"

namespace tools::qa_agent {

using namespace platform;

// Whether two addresses, as numbers, lie in one network.
constexpr bool IsInSameSubnet(uint32_t one, uint32_t other, uint32_t mask) {
    return (one & mask) == (other & mask);
}

// Short messages within this machine, which may get lost. What comes from elsewhere is dropped.
class LocalDatagrams {
public:
    struct Datagram {
        std::string text;
        int32_t port = 0;  // of the sender
    };

    // Raises an error if the port is taken. 0 takes a free one.
    explicit LocalDatagrams(int32_t port = 0);
    ~LocalDatagrams();
    LocalDatagrams(const LocalDatagrams&) = delete;

    void Send(std::string_view text, int32_t port);
    // None if nothing has come.
    Optional<Datagram> Receive();

private:
    int file;
};

}  // namespace tools::qa_agent
