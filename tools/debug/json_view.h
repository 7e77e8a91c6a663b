#pragma once

#include <string>
#include <string_view>

namespace tools::debug {

// JSON as people read it: a line for each value.
std::string WithLines(std::string_view json);

}  // namespace tools::debug
