/*
 * Makes the tail of a laid-out text transparent by finding the last shown character in the layout
 * and clearing the vertex alpha of everything after it.
 */
#include "engine_core/extensions/text_extensions.h"

#include "platform/data/text.h"

namespace engine_core::extensions {

void HideLettersBehind(int32_t count, const TextLayout& layout, TextPicture& picture) {
    // Stays -1 if the first letter already ends the loop, so all visible characters get hidden.
    int32_t lastShown = -1, letters = 0;
    for (const TextLayout::Character& character : layout.characters) {
        // The reading of a word comes before the word in the text.
        if (layout.SpanOf(character).raise.length.unit != TextLength::Unit::None) continue;
        bool isMark = CategoryOf(character.code) == CharacterCategory::NonSpacingMark;
        if (letters++ >= count && !isMark) break;
        lastShown = character.index;
    }
    for (const TextCharacter& character : picture.characters) {
        // A reading has a lower index than its word, so it stays visible as soon as the word's
        // first letter does.
        if (!character.isVisible || character.index <= lastShown) continue;
        auto& vertices = picture.meshes[character.material].mesh.vertices;
        for (int32_t i = 0; i < 4; ++i) vertices[character.vertex + i].color.a = 0;
    }
}

}  // namespace engine_core::extensions
