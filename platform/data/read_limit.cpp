#include "platform/data/read_limit.h"

namespace platform {
namespace {

// This is many times what the largest real reply needs. The game itself then needs more: a growing list has its entries
// in memory three times for a moment, and the game creates objects from them.
constexpr size_t MostBytes = 50'000'000;

thread_local bool isLimited = false;
thread_local size_t madeBytes = 0;

}  // namespace

ReadLimit::ReadLimit() : isOutermost(!isLimited) {
    if (isOutermost) madeBytes = 0;
    isLimited = true;
}

ReadLimit::~ReadLimit() {
    if (isOutermost) isLimited = false;
}

bool ReadLimit::Allows(size_t bytes) {
    if (!isLimited) return true;
    if (bytes > MostBytes - madeBytes) return false;
    madeBytes += bytes;
    return true;
}

}  // namespace platform
