/*
 * Small helpers for text that players type or see: shortening and the filter for typed characters
 * rely on the string extensions, while colors become rich text tags.
 */
#include "engine_core/utilities/string_utility.h"

#include "engine_core/extensions/string_extensions.h"
#include "platform/data/text.h"
#include "platform/math/color.h"

namespace engine_core::utilities {

std::string StringUtility::GetLimitNumCharacter(std::string_view text, int32_t limitNum, bool isSingleLine) {
    return extensions::TruncateString(text, limitNum, isSingleLine);
}

std::string StringUtility::ToColorTag(std::string_view text, const Color& color) {
    // The first six hex digits hold red, green and blue; cutting there drops the opacity.
    return "<color=#" + color.ToHex().substr(0, 6) + ">" + std::string(text) + "</color>";
}

char32_t StringValidator::ValidateInput(std::string_view text, char32_t addedChar, int32_t maxLength,
                                        bool removeOtherSymbol) {
    // At the limit the kind of character no longer matters.
    if (Utf16Length(text) >= maxLength) return 0;
    return extensions::IsRemoveCharacter(addedChar, removeOtherSymbol) ? 0 : addedChar;
}

}  // namespace engine_core::utilities
