#pragma once

#include "engine_core/engine_core.h"
#include "platform/ui/label.h"

namespace engine_core::common_ui {

// Gives the text on the same object edges in two colors, by a copy of each letter on its left and another on its right.
class TextChromaticOutline : public Component {
public:
    Color leftColor = Color::Hex(0x00DDFF);
    Vector2 leftOffset = {-6, 0};
    Color rightColor = Color::Hex(0xFF00DD);
    Vector2 rightOffset = {6, 0};

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void AddCopies(TextPicture& picture) const;

    int32_t listener = 0;
};

}  // namespace engine_core::common_ui
