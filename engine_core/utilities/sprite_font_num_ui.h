#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace platform {
class Label;
class SpriteFont;
}  // namespace platform

namespace engine_core::utilities {

// Shows a number with pictures of digits. They are the first ten sprites of a sprite font.
class SpriteFontNumUI : public Component {
public:
    void SetNumber(int64_t number);
    void SetSpriteAsset(const Ref<SpriteFont>& spriteAsset);

    Link<Label> numberText;
    // The unit behind the number, from the same sprite font. Can be missing.
    Link<Label> unitText;
};

}  // namespace engine_core::utilities
