#pragma once

#include <string_view>

namespace platform {

// Find out which scripts a text in UTF-8 contains, for rules that differ by script.
bool HasThai(std::string_view text);
bool HasHangul(std::string_view text);
bool HasKana(std::string_view text);
// Arabic, Hebrew and their relatives.
bool HasRightToLeft(std::string_view text);

}  // namespace platform
