#pragma once

#include <string>

#include "platform/optional.h"

namespace platform {

// The parts of an absolute address, as written: percent signs and double slashes stay.
struct Url {
    std::string scheme;  // in lower case
    std::string host;
    int32_t port = 0;  // the scheme's own where the address names none
    std::string path;  // begins with "/"
    std::string query;  // without "?"

    // None for what is no absolute address with a host.
    static Optional<Url> Parse(const std::string& address);
    // The address as given, except that spaces and letters beyond ASCII are written in the percent form.
    static std::string Sendable(const std::string& address);
    // Any text as a part of an address, such as the value of a parameter.
    static std::string Escape(std::string_view text);

    // The host is this machine.
    bool IsLocal() const;
    bool HasSameOrigin(const Url& other) const {
        return scheme == other.scheme && host == other.host && port == other.port;
    }
};

}  // namespace platform
