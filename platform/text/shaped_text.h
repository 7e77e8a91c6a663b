#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/text/markup.h"
#include "platform/text/text_style.h"

namespace platform {

// The letters of a text with their widths, before its size and box are known. Lengths are fractions of the type size.
struct ShapedText {
    struct Glyph {
        const FontFace* face;
        uint32_t glyph;
        float advance;
        Vector2 offset;
    };
    enum class Kind : uint8_t { Letter, Blank, NewLine, Gap, Sprite };
    // Whether a line may end here. Between the letters of a phrase it may only end if the whole phrase doesn't fit into
    // a line.
    enum class Break : uint8_t { None, Letter, Phrase };
    // A letter with its accents, which can't be divided. Clusters are in the order of the text.
    struct Cluster {
        int32_t start;
        int32_t firstGlyph;
        int32_t glyphCount;
        int32_t span;
        float advance;
        Kind kind;
        // The direction of the text. Odd numbers mean from right to left.
        uint8_t level;
        uint8_t paragraphLevel;
        // Whether the letters of this script are connected, so that there can't be additional space between them.
        bool isJoined;
    };

    MarkedText marked;
    std::vector<Glyph> glyphs;
    std::vector<Cluster> clusters;
    // Keeps the fonts alive.
    Ref<Font> font;

    // Whether a line may end before each cluster. This is only calculated if a line is too long, because most texts
    // have enough room.
    const std::vector<Break>& Breaks() const;

    static std::shared_ptr<const ShapedText> Make(std::string_view text, const TextStyle& style);

private:
    mutable std::vector<Break> breaks;
};

}  // namespace platform
