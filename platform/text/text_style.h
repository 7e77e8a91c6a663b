#pragma once

#include <map>
#include <string>

#include "platform/math/color.h"
#include "platform/math/vector.h"
#include "platform/record.h"
#include "platform/render/sprite.h"
#include "platform/text/font.h"

namespace platform {

ENUM(HorizontalAlignment, Left, Center, Right, Justified)
// With the last three, the middle of the box is at the baseline of the first line, at the middle of its small letters,
// or at the top of its capitals.
ENUM(VerticalAlignment, Top, Middle, Bottom, Baseline, Midline, Capline)

// Pictures that can be used in a text like letters: `<sprite=n>`.
class SpriteFont : public Object {
public:
    List<Ref<Sprite>> sprites;
};

// The settings that decide where letters are placed.
struct TextStyle {
    // The font. Null is the regular one.
    Ref<Font> font = {};
    float size = 36;
    // Chooses the largest size between `sizeMin` and `sizeMax` that fits the box.
    bool autoSize = false;
    float sizeMin = 18;
    float sizeMax = 72;

    HorizontalAlignment horizontal = HorizontalAlignment::Left;
    VerticalAlignment vertical = VerticalAlignment::Top;
    bool wrap = true;
    // Whether a text that doesn't fit into the box, even in the smallest size, is cut and ends in "…". This doesn't
    // work for texts with markup.
    bool shortens = false;
    // Additional space after each letter and between lines, in units.
    float characterSpacing = 0;
    float lineSpacing = 0;

    // Whether tags are read. Switch it off for names, chat and everything else that players type.
    bool markup = true;
    // If false, digits in right-to-left texts are replaced by those of the script.
    bool keepNumbers = true;
    // Whether a text in a right-to-left script has this direction even if it begins with a foreign name.
    bool rightToLeft = false;
    Ref<SpriteFont> sprites = {};

    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

// The colors of a letter's corners.
struct TextGradient {
    Color topLeft, topRight, bottomLeft, bottomRight;

    static TextGradient Vertical(Color top, Color bottom) { return {top, top, bottom, bottom}; }
    // Named gradients for `<gradient=NAME>`. `Find` returns null for an unknown name.
    static void Set(const std::string& name, const TextGradient& gradient);
    static const TextGradient* Find(const std::string& name);

    friend bool operator==(const TextGradient&, const TextGradient&) = default;
};

// The settings that decide how letters are painted.
struct TextLook {
    Color color = colors::White;
    Optional<TextGradient> gradient = {};
    float outline = 0;
    Color outlineColor = colors::Black;
    Vector2 shadowOffset = {};
    Color shadowColor = colors::Clear;

    friend bool operator==(const TextLook&, const TextLook&) = default;
};

}  // namespace platform
