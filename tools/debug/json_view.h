#pragma once

#include <string>
#include <string_view>

namespace tools::debug {

// Formats JSON for people, with a line for each value.
std::string WithLines(std::string_view json);

}  // namespace tools::debug
