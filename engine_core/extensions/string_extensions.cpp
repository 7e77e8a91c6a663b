/*
 * Cleans text for display and input, and converts identifiers between naming styles. The cleaning
 * functions chain small removers and cut to the limit last, so that removed characters don't use
 * it up. The tag functions differ in what they keep: one drops the enclosed text as well, one
 * drops only the tags, and one turns line break tags into real line ends. The naming functions
 * share SplitWords.
 */
#include "engine_core/extensions/string_extensions.h"

#include "platform/data/text.h"

namespace engine_core::extensions {

namespace {

constexpr std::string_view blanks = " \t\n\v\f\r";

bool IsUpper(char letter) {
    return letter >= 'A' && letter <= 'Z';
}
bool IsLower(char letter) {
    return letter >= 'a' && letter <= 'z';
}

// Whether a new word starts here: at a capital after a small letter, and at the last of several capitals if a small
// letter follows. So HTMLParser consists of HTML and Parser.
bool StartsWord(std::string_view text, size_t at) {
    // The test for 0 also protects the look at the letter before. A capital after a digit starts
    // no word, so ToUpperCamel makes "Area2map" of "Area2Map".
    if (at == 0 || !IsUpper(text[at])) return false;
    return IsLower(text[at - 1]) || (IsUpper(text[at - 1]) && at + 1 < text.size() && IsLower(text[at + 1]));
}

List<std::string> SplitWords(std::string_view text) {
    // Starts with one empty word, so that Last() exists. Neighboring separators leave empty words:
    // "a__b" gives "a", "" and "b".
    List<std::string> words{""};
    for (size_t at = 0; at < text.size(); ++at) {
        if (text[at] == '_' || text[at] == '-' || text[at] == ' ') {
            words.Add("");
            continue;
        }
        if (StartsWord(text, at)) words.Add("");
        words.Last() += text[at];
    }
    return words;
}

// The length of a line break tag at the beginning of the text; 0 if there is none.
size_t LengthOfLineBreak(std::string_view text) {
    if (!EqualsIgnoringCase(text.substr(0, 3), "<br")) return 0;
    size_t at = text.find_first_not_of(blanks, 3);
    if (at != std::string_view::npos && text[at] == '/') ++at;
    // "<br />" gives 6, while "<brown>" gives 0 because a letter follows where only blanks, a
    // slash or the bracket may stand. If the text ends early, `at` is npos and fails the size
    // check.
    return at < text.size() && text[at] == '>' ? at + 1 : 0;
}

}  // namespace

std::string TruncateString(std::string_view text, int32_t limitNum, bool isSingleLine) {
    std::string shown = RemoveEmojiAndCombiningCharacter(RemoveRichTextTag(text));
    if (isSingleLine) shown = Trim(RemoveLineEnd(shown));
    return std::string(Utf16Prefix(shown, limitNum));
}

std::string CleanText(std::string_view text, int32_t limit, bool isSingleLine) {
    std::string clean = RemoveEmojiAndCombiningCharacter(text);
    if (isSingleLine) {
        // Unlike RemoveLineEnd(), this keeps a line break written out as a backslash and an n.
        // Tags are kept, too.
        std::erase_if(clean, [](char c) { return c == '\t' || c == '\n' || c == '\r'; });
        clean = Trim(clean);
    }
    return std::string(Utf16Prefix(clean, limit));
}

std::string CleanName(std::string_view text, int32_t limit) {
    // Line ends go last, because the tag search works line by line; in a joined line it could
    // remove more.
    std::string name = RemoveLineEnd(RemoveRichTextTag(RemoveEmojiAndCombiningCharacter(text, true)));
    // Drops brackets that formed no tag: "a<b" becomes "ab".
    std::erase_if(name, [](char c) { return c == '<' || c == '>'; });
    // The limit may leave a space at the end.
    return std::string(Trim(Utf16Prefix(Trim(name), limit)));
}

// Removes everything from the first '<' to the last '>' of a line, including the text between
// tags: "a<b>x</b>c" becomes "ac".
std::string RemoveRichTextTag(std::string_view text) {
    std::string kept;
    while (!text.empty()) {
        std::string_view line = text.substr(0, text.find('\n'));
        size_t start = line.find('<');
        size_t end = line.rfind('>');
        // Without a closing bracket, the last '=' serves as the end: "a<size=20" becomes "a20".
        if (end == std::string_view::npos || end < start) end = line.rfind('=');
        if (start == std::string_view::npos || end == std::string_view::npos || end < start) {
            // This line has nothing to remove, so the search continues in the next one.
            start = std::min(line.size() + 1, text.size());
            // `start` is at least 1 here, so this can't wrap around. The line is kept with its
            // line end, and nothing beyond it is skipped.
            end = start - 1;
        }
        kept += text.substr(0, start);
        text.remove_prefix(end + 1);
    }
    return ReplaceAll(kept, "<quad", "");
}

std::string RemoveRichTextTagWithoutContent(std::string_view text) {
    std::string kept;
    while (!text.empty()) {
        size_t start = text.find('<');
        size_t end = start == std::string_view::npos ? start : text.find('>', start);
        // An unclosed '<' is ordinary text, so the rest is kept as it is. With closed tags,
        // "a<b>x</b>c" becomes "axc".
        if (end == std::string_view::npos) return kept.append(text);
        // "<>" is no tag.
        kept += text.substr(0, end == start + 1 ? end + 1 : start);
        text.remove_prefix(end + 1);
    }
    return kept;
}

std::string ToPlainTextForTextDisplay(std::string_view text) {
    std::string plain;
    for (size_t tag; (tag = text.find('<')) != std::string_view::npos;) {
        plain += text.substr(0, tag);
        text.remove_prefix(tag);
        size_t length = LengthOfLineBreak(text);
        plain += length > 0 ? '\n' : '<';
        // Skips at least the '<' itself, or the loop would find it again forever. Other tags thus
        // stay in the text.
        text.remove_prefix(std::max<size_t>(length, 1));
    }
    return plain.append(text);
}

std::string RemoveEmojiAndCombiningCharacter(std::string_view text, bool removeOtherSymbol) {
    std::string kept;
    for (const std::string& element : TextElements(text)) {
        std::u32string characters = ToCharacters(element);
        // One unwanted character removes the whole element, so a hand with a skin tone modifier
        // leaves no bare hand behind.
        if (std::ranges::none_of(characters, [&](char32_t c) { return IsRemoveCharacter(c, removeOtherSymbol); })) {
            kept += element;
        }
    }
    return kept;
}

bool IsRemoveCharacter(char32_t character, bool removeOtherSymbol) {
    // In UTF-16, characters beyond the first plane are pairs of surrogates: most emoji are.
    if (character > 0xFFFF || CategoryOf(character) == CharacterCategory::Surrogate) return true;
    // Symbols within the first plane, such as a black star (U+2605), go only on request.
    return removeOtherSymbol && CategoryOf(character) == CharacterCategory::OtherSymbol;
}

std::string RemoveLineEnd(std::string_view text) {
    // These are line breaks written out as two characters. The yen sign is included because
    // Japanese fonts often show a backslash as one.
    std::string line = ReplaceAll(ReplaceAll(text, "\\n", ""), "¥n", "");
    std::erase_if(line, [](char c) { return c == '\t' || c == '\n' || c == '\r'; });
    return line;
}

std::string RemoveBeginAndEndSpace(std::string_view text) {
    return std::string(Trim(text));
}

std::string ToUpperCamel(std::string_view text) {
    std::string joined;
    for (const std::string& word : SplitWords(text)) {
        std::u32string characters = ToCharacters(ToLower(word));
        // Empty words come from repeated or outer separators, and have no first character to take.
        if (characters.empty()) continue;
        // Works on whole characters, since the first one may take several bytes. "HTMLParser"
        // becomes "HtmlParser".
        joined += ToUpper(ToUtf8(characters.front()));
        for (char32_t character : characters.substr(1)) joined += ToUtf8(character);
    }
    return joined;
}

std::string ToLowerSnake(std::string_view text) {
    // Empty words are kept, so "a__b" stays as it is. "HTMLParser" becomes "html_parser".
    return ToLower(Join(SplitWords(text), "_"));
}

std::string WithoutTableQuotes(std::string_view json) {
    // The outer quotes must go first, because they hide the brackets. Then "[""a"",""b""]" with
    // its outer quotes becomes "a","b".
    json = WithoutSuffix(WithoutPrefix(json, "\""), "\"");
    json = WithoutSuffix(WithoutPrefix(json, "["), "]");
    return ReplaceAll(json, "\"\"", "\"");
}

}  // namespace engine_core::extensions
