#pragma once

#include "platform/render/renderer.h"
#include "platform/text/text_body.h"

namespace platform {

// A text in the world. A hundred units of its style are one world unit.
class TextRenderer : public Renderer {
public:
    std::string Text() const { return body.Text(); }
    void SetText(std::string value) { body.SetText(std::move(value)); }
    TextBody& Body() { return body; }
    // The box around its place that the text is aligned in.
    Vector2 boxSize = {400, 100};

    Rect LocalArea() const override;
    void Draw(DrawList& list, const Camera& camera) override;

private:
    TextBody body;
};

}  // namespace platform
