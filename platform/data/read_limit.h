#pragma once

#include <cstddef>

namespace platform {

// For what comes from a server: an empty entry takes two letters in a text, and some kilobytes in memory. While this
// lives, the readers of JSON and MessagePack on its thread refuse whatever becomes larger, all of it together. Without
// one they read everything.
class ReadLimit {
public:
    ReadLimit();
    ~ReadLimit();
    ReadLimit(const ReadLimit&) = delete;

    // Asked by readers before they make so much more.
    static bool Allows(size_t bytes);

private:
    bool isOutermost;
};

}  // namespace platform
