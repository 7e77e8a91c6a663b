#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/math/color.h"
#include "platform/text/text_style.h"

namespace platform {

// A length as written in tags: 12, 1.5em or 50%.
struct TextLength {
    enum class Unit { None, Plain, Em, Percent, Added };

    float value = 0;
    Unit unit = Unit::None;

    // The length in units, for the given size of an em and of the whole.
    float In(float em, float whole) const;
    friend bool operator==(const TextLength&, const TextLength&) = default;
};

// How far letters are raised above their line. An em is that of the text around the tag, even if the letters have
// another size.
struct TextRaise {
    TextLength length;
    TextLength size;
};

// The settings from tags for a part of the text, up to the next span.
struct TextSpan {
    int32_t start = 0;
    Optional<Color> color = {};
    Optional<float> alpha = {};
    Optional<TextGradient> gradient = {};
    TextLength size = {};
    TextRaise raise = {};
    TextLength lineHeight = {};
    bool noBreak = false;
    // These two take the place of one character each.
    TextLength gap = {};
    int32_t sprite = -1;
};

struct MarkedText {
    // The text without its tags, in UTF-16.
    std::u16string text;
    // The parts of the text with their settings. There is at least one, and the first begins at 0.
    std::vector<TextSpan> spans;
};

// Reads the tags color, alpha, gradient, size, space, voffset, line-height, nobr, sprite and br. Everything else
// between "<" and ">" stays as text.
MarkedText ReadMarkup(std::string_view text, bool withTags);

}  // namespace platform
