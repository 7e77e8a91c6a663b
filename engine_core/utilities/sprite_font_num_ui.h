#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace platform {
class Label;
class SpriteFont;
}  // namespace platform

namespace engine_core::utilities {

// Shows a number in pictures of digits: the first ten sprites of its sprite font.
class SpriteFontNumUI : public Component {
public:
    void SetNumber(int64_t number);
    void SetSpriteAsset(const Ref<SpriteFont>& spriteAsset);

    Link<Label> numberText;
    // Takes its pictures from the same sprite font; may be missing.
    Link<Label> unitText;
};

}  // namespace engine_core::utilities
