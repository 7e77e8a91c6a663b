#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/date_time.h"
#include "platform/data/json.h"

namespace engine_core::extensions {

// Prepares a player's text for display. Removes tags and emoji, and limits the length in UTF-16 units. With
// `isSingleLine` it becomes a single line.
std::string TruncateString(std::string_view text, int32_t limitNum, bool isSingleLine = false);

// Cleans a player's text for places that show it literally: removes emoji, and limits the length in UTF-16 units. With
// `isSingleLine` it becomes a single line.
std::string CleanText(std::string_view text, int32_t limit, bool isSingleLine);

// The name of a player or a club, on one line and without tags, symbols that are pictures, "<" and ">". Empty if
// nothing is left.
std::string CleanName(std::string_view text, int32_t limit);

// Removes tags together with everything between them. In each line, everything from the first "<" to the last ">" is
// removed, or to the last "=" if there is no ">". So players can't hide anything between tags.
std::string RemoveRichTextTag(std::string_view text);
// Removes only the tags, and keeps the text between them.
std::string RemoveRichTextTagWithoutContent(std::string_view text);
// Replaces line break tags by real line breaks.
std::string ToPlainTextForTextDisplay(std::string_view text);

// Removes emoji with all their parts. Letters keep their accents.
std::string RemoveEmojiAndCombiningCharacter(std::string_view text, bool removeOtherSymbol = false);
bool IsRemoveCharacter(char32_t character, bool removeOtherSymbol = false);

// Removes line breaks and tabs. A line break can also be written as "n" after a backslash or a yen sign.
std::string RemoveLineEnd(std::string_view text);
std::string RemoveBeginAndEndSpace(std::string_view text);

// Write a name in another form. user_profile-name, userProfileName and UserProfileName all consist of the same three
// words.
std::string ToUpperCamel(std::string_view text);
std::string ToLowerSnake(std::string_view text);

// Returns the JSON text from a table's cell without the additional quotes of the table: "{""id"":1}".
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
