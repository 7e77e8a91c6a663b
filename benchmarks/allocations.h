#pragma once

#include <cstdint>

namespace benchmarks {

/// How often this thread has asked for memory.
int64_t Allocations();

}  // namespace benchmarks
