#pragma once

#include "platform/text/font.h"

struct hb_buffer_t;

namespace platform {

// The distances between ASCII characters in a font. Most texts consist of these, and numbers change all the time. So
// each pair is only shaped once, and texts are then put together from pairs.
class LetterPairs {
public:
    struct Letter {
        uint32_t glyph = 0;
        // The letter's width in units of the font. It depends on the next letter.
        int32_t advance = 0;
    };
    // Shapes what is in the buffer.
    using Shape = std::function<void(std::u16string_view text, hb_buffer_t& buffer)>;

    static bool Has(char16_t letter) { return letter >= First && letter < End; }

    // The letter if it is followed by `next`, which is 0 at the end of a text. No value if the two influence each
    // other, for example if they are joined into one glyph.
    Optional<Letter> Before(char16_t letter, char16_t next, const Shape& shape);

private:
    enum class State : uint8_t { Unknown, Plain, Special };
    struct Pair {
        Letter letter;
        State state = State::Unknown;
    };
    static constexpr char16_t First = ' ';
    static constexpr char16_t End = 0x7F;
    static constexpr size_t Count = End - First;

    static Pair Look(char16_t letter, char16_t next, const Shape& shape);

    // The last entry of each row is for the end of a text.
    std::vector<Pair> pairs = std::vector<Pair>(Count * (Count + 1));
};

}  // namespace platform
