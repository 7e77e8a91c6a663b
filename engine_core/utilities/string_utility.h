#pragma once

#include "engine_core/engine_core.h"

namespace platform {
struct Color;
}

namespace engine_core::utilities {

struct StringUtility {
    // A player's text as a preview: see `extensions::TruncateString`.
    static std::string GetLimitNumCharacter(std::string_view text, int32_t limitNum, bool isSingleLine);
    // The text in a color; its opacity doesn't count.
    static std::string ToColorTag(std::string_view text, const Color& color);
};

// Checks a character that is typed into an input field. Returns it, or 0 to refuse it. Emoji are refused, other symbols
// if wanted, and everything once the text has `maxLength` UTF-16 units.
struct StringValidator {
    static char32_t ValidateInput(std::string_view text, char32_t addedChar, int32_t maxLength, bool removeOtherSymbol);
};

}  // namespace engine_core::utilities
