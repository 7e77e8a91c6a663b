/*
 * Writes a number as one sprite tag per digit, and gives the number and its unit the same sprite
 * font.
 */
#include "engine_core/utilities/sprite_font_num_ui.h"

#include "platform/objects/component_class.h"
#include "platform/ui/label.h"

namespace engine_core::utilities {

COMPONENT(SpriteFontNumUI, numberText, unitText)

void SpriteFontNumUI::SetNumber(int64_t number) {
    std::string text;
    for (char character : std::to_string(number)) {
        // The minus sign stays plain text: -12 becomes "-<sprite=1><sprite=2>".
        text += character == '-' ? "-" : std::string("<sprite=") + character + ">";
    }
    numberText->SetText(text);
}

void SpriteFontNumUI::SetSpriteAsset(const Ref<SpriteFont>& spriteAsset) {
    for (const Link<Label>& label : {numberText, unitText}) {
        if (!label) continue;
        // The style is read, changed and written back, so that its other settings survive.
        TextStyle style = label->GetTextStyle();
        style.sprites = spriteAsset;
        label->SetTextStyle(style);
    }
}

}  // namespace engine_core::utilities
