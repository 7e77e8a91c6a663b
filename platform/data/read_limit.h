#pragma once

#include <cstddef>

namespace platform {

// Limits how much memory the server's data can use. An empty entry has only two characters in a text, but may need some
// kilobytes in memory. While this object lives, the readers of JSON and MessagePack on its thread refuse to create more
// than that in total. Otherwise there is no limit.
class ReadLimit {
public:
    ReadLimit();
    ~ReadLimit();
    ReadLimit(const ReadLimit&) = delete;

    // Whether a reader may create this many more bytes.
    static bool Allows(size_t bytes);

private:
    bool isOutermost;
};

}  // namespace platform
