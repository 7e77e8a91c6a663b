#include "platform/text/scripts.h"

#include <unicode/uchar.h>
#include <unicode/utf8.h>

namespace platform {
namespace {

template <class Test>
bool HasAny(std::string_view text, Test test) {
    auto length = static_cast<int32_t>(text.size());
    for (int32_t i = 0; i < length;) {
        UChar32 code = 0;
        U8_NEXT(text.data(), i, length, code);
        if (code >= 0 && test(code)) return true;
    }
    return false;
}

}  // namespace

bool HasThai(std::string_view text) {
    return HasAny(text, [](UChar32 code) { return code >= 0x0E00 && code <= 0x0E7F; });
}

bool HasHangul(std::string_view text) {
    return HasAny(text, [](UChar32 code) { return code >= 0xAC00 && code <= 0xD7A3; });
}

bool HasKana(std::string_view text) {
    return HasAny(text, [](UChar32 code) { return code >= 0x3041 && code <= 0x30FF; });
}

bool HasRightToLeft(std::string_view text) {
    return HasAny(text, [](UChar32 code) {
        if (code < 0x0590) return false;
        UCharDirection direction = u_charDirection(code);
        return direction == U_RIGHT_TO_LEFT || direction == U_RIGHT_TO_LEFT_ARABIC;
    });
}

}  // namespace platform
