#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "platform/text/shaped_text.h"
#include "platform/text/text_style.h"

namespace platform {

// The places of a text's letters in a box. They only depend on the text, its style and the box, so texts can be
// measured without a label. Results are kept, so asking for the same again is quick.
//
// Positions are in units from the lower left corner of the box.
class TextLayout {
public:
    struct Glyph {
        const FontFace* face = nullptr;
        uint32_t glyph = 0;
        Vector2 position;
        float size = 0;
        // The index of a picture in the sprite font, which takes the place of a letter; -1 for letters.
        int32_t sprite = -1;
        Vector2 spriteSize = {};
    };
    // The characters in the order of the text, including line breaks and spaces.
    struct Character {
        // The index in the visible text, in UTF-16 units.
        int32_t index = 0;
        char32_t code = 0;
        int32_t line = 0;
        int32_t span = 0;
        float x = 0;
        float width = 0;
        int32_t firstGlyph = 0;
        int32_t glyphCount = 0;
    };
    struct Line {
        float baseline = 0;
        float ascent = 0;
        float descent = 0;
        float left = 0;
        float width = 0;
        int32_t firstCharacter = 0;
        int32_t characterCount = 0;
    };

    // The width of a text without a box, which can be as wide as it needs.
    static constexpr float Endless = 1e7f;
    static std::shared_ptr<const TextLayout> Get(std::string_view text, const TextStyle& style,
                                                 Vector2 box = {Endless, Endless});
    // The size that the text needs at this width.
    static Vector2 Measure(std::string_view text, const TextStyle& style, float width = Endless);

    std::vector<Glyph> glyphs;
    std::vector<Character> characters;
    std::vector<Line> lines;
    // The size of the text's area, and the type size that was chosen for it.
    Vector2 size;
    float fontSize = 0;

    const TextSpan& SpanOf(const Character& character) const { return shaped->marked.spans[character.span]; }
    // The text as shown, without tags.
    const std::u16string& Text() const { return shaped->marked.text; }
    // The position at which a text cursor is nearest to this point.
    int32_t CursorAt(Vector2 position) const;

    std::shared_ptr<const ShapedText> shaped;
    Ref<SpriteFont> sprites;
};

}  // namespace platform
