#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace platform {

// Safe on worker threads. `level` is 1 (fast) to 12 (small).
std::string CompressGzip(std::string_view content, int32_t level = 6);

// If the output is longer than `limit` bytes, this raises a FormatError, as for damaged input. Otherwise a small file
// could fill the memory.
std::string DecompressGzip(std::string_view bytes, size_t limit = size_t{512} << 20);

}  // namespace platform
