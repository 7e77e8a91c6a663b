#pragma once

#include <span>

namespace tools::debug {

// Touches the first of these objects that can be reached; their names are written as for the tour. It does so at most a
// few times a second. False if none can be reached.
bool TouchWhatLeadsOn(std::span<const char* const> ways);

}  // namespace tools::debug
