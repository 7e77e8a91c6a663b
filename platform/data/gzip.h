#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace platform {

// Safe on worker threads. `level` is 1 (fast) to 12 (small).
std::string CompressGzip(std::string_view content, int32_t level = 6);

// More output than `limit` bytes is refused like damaged input, with a FormatError: a small file can claim gigabytes.
std::string DecompressGzip(std::string_view bytes, size_t limit = size_t{512} << 20);

}  // namespace platform
