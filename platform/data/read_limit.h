#pragma once

#include <cstddef>

namespace platform {

// Limits how much memory data from a server can take: an empty entry takes two letters in a text, but some kilobytes in
// memory. While the object lives, the readers of JSON and MessagePack on its thread refuse to make more than this, all
// together. Without one there is no limit.
class ReadLimit {
public:
    ReadLimit();
    ~ReadLimit();
    ReadLimit(const ReadLimit&) = delete;

    // Whether a reader can make this many more bytes.
    static bool Allows(size_t bytes);

private:
    bool isOutermost;
};

}  // namespace platform
