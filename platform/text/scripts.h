#pragma once

#include <string_view>

namespace platform {

// These find out which scripts a text in UTF-8 contains, because some rules depend on the script.
bool HasThai(std::string_view text);
bool HasHangul(std::string_view text);
bool HasKana(std::string_view text);
// Arabic, Hebrew and similar scripts.
bool HasRightToLeft(std::string_view text);

}  // namespace platform
