#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "platform/list.h"

namespace platform {

// Some programs write it at the beginning of a text.
constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";

// Texts are in UTF-8. Like its server, the game measures them in UTF-16 units: most characters have one, emoji and rare
// characters have two.
int32_t Utf16Length(std::string_view text);
// The beginning of a text, at most this many units. A character of two units is never cut in half.
std::string_view Utf16Prefix(std::string_view text, int32_t units);
// The characters from the position `start` on, at most `units` long.
std::string_view Utf16Part(std::string_view text, int32_t start, int32_t units);

std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u16string_view text);
std::string ToUtf8(char32_t character);
// The code points of a text. Invalid bytes become U+FFFD.
std::u32string ToCharacters(std::string_view text);

bool IsValidUtf8(std::string_view text);
// The text with U+FFFD in place of invalid bytes.
std::string RepairUtf8(std::string_view text);

// Splits a text into what readers see as single characters, such as a letter with its accents or a family emoji.
List<std::string> TextElements(std::string_view text);

enum class CharacterCategory {
    Unassigned,
    UppercaseLetter,
    LowercaseLetter,
    TitlecaseLetter,
    ModifierLetter,
    OtherLetter,
    NonSpacingMark,
    EnclosingMark,
    SpacingMark,
    DecimalDigit,
    LetterNumber,
    OtherNumber,
    SpaceSeparator,
    LineSeparator,
    ParagraphSeparator,
    Control,
    Format,
    PrivateUse,
    Surrogate,
    DashPunctuation,
    OpenPunctuation,
    ClosePunctuation,
    ConnectorPunctuation,
    OtherPunctuation,
    MathSymbol,
    CurrencySymbol,
    ModifierSymbol,
    OtherSymbol,
    InitialQuote,
    FinalQuote
};
CharacterCategory CategoryOf(char32_t character);
// A name without characters that break the line or turn the direction of what follows. Empty if it shows nothing.
std::string LegibleName(std::string_view name);

// Change the case of each character, in the same way for every language.
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);
bool EqualsIgnoringCase(std::string_view a, std::string_view b);

enum class NormalForm { C, D, KC, KD };
std::string Normalize(std::string_view text, NormalForm form = NormalForm::C);

std::string_view Trim(std::string_view text);
// The text without the prefix or suffix, or as it is if it doesn't have it.
std::string_view WithoutPrefix(std::string_view text, std::string_view prefix);
std::string_view WithoutSuffix(std::string_view text, std::string_view suffix);

// "a,,b" gives three parts, and the middle one is empty. An empty text gives one part.
List<std::string> Split(std::string_view text, std::string_view separator);
std::string Join(const List<std::string>& parts, std::string_view separator);
std::string ReplaceAll(std::string_view text, std::string_view wanted, std::string_view replacement);

}  // namespace platform
