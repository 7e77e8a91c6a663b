#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/date_time.h"
#include "platform/data/json.h"

namespace engine_core::extensions {

// Prepares a player's text for being shown: without tags and emoji, with at most so many UTF-16 units, and on one line
// if wanted.
std::string TruncateString(std::string_view text, int32_t limitNum, bool isSingleLine = false);

// What players typed, for places that show it letter for letter: without emoji, at most so many UTF-16 units, and on
// one line if asked.
std::string CleanText(std::string_view text, int32_t limit, bool isSingleLine);

// The name of a player or a club, on one line and without tags, symbols that are pictures, "<" and ">". Empty if
// nothing is left.
std::string CleanName(std::string_view text, int32_t limit);

// Line by line, from the first "<" to the last ">", or to the last "=" if there is none: whatever players hide between
// tags goes too.
std::string RemoveRichTextTag(std::string_view text);
// The tags alone; what stands between them stays.
std::string RemoveRichTextTagWithoutContent(std::string_view text);
// Line break tags as line breaks.
std::string ToPlainTextForTextDisplay(std::string_view text);

// Emoji with all their parts go, letters keep their marks.
std::string RemoveEmojiAndCombiningCharacter(std::string_view text, bool removeOtherSymbol = false);
bool IsRemoveCharacter(char32_t character, bool removeOtherSymbol = false);

// Removes line breaks and tabs. A line break can also be written as "n" after a backslash or a yen sign.
std::string RemoveLineEnd(std::string_view text);
std::string RemoveBeginAndEndSpace(std::string_view text);

// user_profile-name, userProfileName and UserProfileName are the same three words.
std::string ToUpperCamel(std::string_view text);
std::string ToLowerSnake(std::string_view text);

// A JSON text out of a table's cell, which may still carry the quotes of the table: "{""id"":1}".
std::string WithoutTableQuotes(std::string_view json);

// No value if the text can't be read.
template <class T>
Optional<T> TryParseJson(std::string_view json, bool isAdjustFormat = true) {
    try {
        return ReadJson<T>(json);
    } catch (const FormatError&) {
        if (!isAdjustFormat) return {};
    }
    return TryParseJson<T>(WithoutTableQuotes(json), false);
}

}  // namespace engine_core::extensions
