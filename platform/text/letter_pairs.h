#pragma once

#include "platform/text/font.h"

struct hb_buffer_t;

namespace platform {

// How the signs of ASCII stand beside each other in a face. Most texts consist of them, and numbers change all the
// time: each pair is shaped once, and runs are put together from them.
class LetterPairs {
public:
    struct Letter {
        uint32_t glyph = 0;
        // The letter's width in units of the face. It depends on the next letter.
        int32_t advance = 0;
    };
    // Shapes what is in the buffer.
    using Shape = std::function<void(std::u16string_view text, hb_buffer_t& buffer)>;

    static bool Has(char16_t letter) { return letter >= First && letter < End; }

    // `next` is 0 at the end of a run. None if the two change each other, as those that melt into one glyph.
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

    // The last place of each row is for the end.
    std::vector<Pair> pairs = std::vector<Pair>(Count * (Count + 1));
};

}  // namespace platform
