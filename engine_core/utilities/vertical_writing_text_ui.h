#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace platform {
class Label;
struct TextPicture;
}  // namespace platform

namespace engine_core::utilities {

// Stands the letters of a label in one column, from top to bottom. Blanks leave an empty place.
class VerticalWritingTextUI : public Component {
public:
    Link<Label> text;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    static void Arrange(TextPicture& picture);

    int listener = 0;
};

}  // namespace engine_core::utilities
