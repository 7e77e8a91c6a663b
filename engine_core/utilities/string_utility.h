#pragma once

#include "engine_core/engine_core.h"

namespace platform {
struct Color;
}

namespace engine_core::utilities {

struct StringUtility {
    // Shortens a player's text for a preview; see `extensions::TruncateString`.
    static std::string GetLimitNumCharacter(std::string_view text, int32_t limitNum, bool isSingleLine);
    // Gives a text this color, without its opacity.
    static std::string ToColorTag(std::string_view text, const Color& color);
};

// Checks a character that the player types. Returns it, or 0 if it isn't allowed. Emoji are never allowed, and other
// symbols only without `removeOtherSymbol`. When the text has reached `maxLength` UTF-16 units, nothing more is
// allowed.
struct StringValidator {
    static char32_t ValidateInput(std::string_view text, char32_t addedChar, int32_t maxLength, bool removeOtherSymbol);
};

}  // namespace engine_core::utilities
