#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/text/markup.h"
#include "platform/text/text_style.h"

namespace platform {

// The letters of a text with their widths, before a size and a box are known. Lengths are parts of the type size.
struct ShapedText {
    struct Glyph {
        const FontFace* face;
        uint32_t glyph;
        float advance;
        Vector2 offset;
    };
    enum class Kind : uint8_t { Letter, Blank, NewLine, Gap, Sprite };
    // Whether a line may end here. Between the letters of a phrase only if the phrase is longer than a line.
    enum class Break : uint8_t { None, Letter, Phrase };
    // A unit that can't be divided: a letter with its marks, in the order of the text.
    struct Cluster {
        int32_t start;
        int32_t firstGlyph;
        int32_t glyphCount;
        int32_t span;
        float advance;
        Kind kind;
        // The level of direction. Odd levels run from right to left.
        uint8_t level;
        uint8_t paragraphLevel;
        // Letters of these scripts hang together and can't be spaced out.
        bool isJoined;
    };

    MarkedText marked;
    std::vector<Glyph> glyphs;
    std::vector<Cluster> clusters;
    // Keeps the font's faces alive.
    Ref<Font> font;

    // The possible breaks before each cluster. They are only searched when a line is too long: most texts have enough
    // room.
    const std::vector<Break>& Breaks() const;

    static std::shared_ptr<const ShapedText> Make(std::string_view text, const TextStyle& style);

private:
    mutable std::vector<Break> breaks;
};

}  // namespace platform
