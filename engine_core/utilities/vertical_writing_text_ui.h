#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace platform {
class Label;
struct TextPicture;
}  // namespace platform

namespace engine_core::utilities {

// Writes the letters of a label in a column from top to bottom. A space leaves an empty place.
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
