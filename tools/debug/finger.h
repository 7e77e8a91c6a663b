#pragma once

#include <span>

namespace tools::debug {

// Touches the first of these that can be reached, by the names of the tour; a few times a second. False without one.
bool TouchWhatLeadsOn(std::span<const char* const> ways);

}  // namespace tools::debug
