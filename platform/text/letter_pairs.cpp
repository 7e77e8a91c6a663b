#include "platform/text/letter_pairs.h"

#include <hb.h>

namespace platform {

Optional<LetterPairs::Letter> LetterPairs::Before(char16_t letter, char16_t next, const Shape& shape) {
    size_t column = next == 0 ? Count : static_cast<size_t>(next - First);
    Pair& pair = pairs[static_cast<size_t>(letter - First) * (Count + 1) + column];
    if (pair.state == State::Unknown) pair = Look(letter, next, shape);
    return pair.state == State::Plain ? Optional<Letter>(pair.letter) : Optional<Letter>();
}

LetterPairs::Pair LetterPairs::Look(char16_t letter, char16_t next, const Shape& shape) {
    static hb_buffer_t* buffer = hb_buffer_create();
    // The glyphs of a text. None if a glyph is missing, if one is raised or moved, or if there isn't exactly one for
    // each letter.
    auto lettersOf = [&](std::u16string_view text) {
        shape(text, *buffer);
        uint32_t count = 0;
        const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
        const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
        std::vector<Letter> letters;
        for (uint32_t i = 0; i < count; ++i) {
            bool isMissing = glyphs[i].codepoint == 0;
            if (isMissing || places[i].x_offset != 0 || places[i].y_offset != 0) return std::vector<Letter>();
            letters.push_back({glyphs[i].codepoint, places[i].x_advance});
        }
        return letters.size() == text.size() ? letters : std::vector<Letter>();
    };
    std::vector<Letter> alone = lettersOf({&letter, 1});
    if (alone.empty()) return {{}, State::Special};
    if (next == 0) return {alone[0], State::Plain};
    std::vector<Letter> other = lettersOf({&next, 1}), both = lettersOf(std::u16string{letter, next});
    bool isPlain = !both.empty() && !other.empty() && both[0].glyph == alone[0].glyph &&
                   both[1].glyph == other[0].glyph && both[1].advance == other[0].advance;
    return {isPlain ? both[0] : Letter(), isPlain ? State::Plain : State::Special};
}

}  // namespace platform
