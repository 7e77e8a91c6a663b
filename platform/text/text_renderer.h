#pragma once

#include "platform/render/renderer.h"
#include "platform/text/text_body.h"

namespace platform {

// A text in the world, centered at its object's place. A hundred units of its style are one unit of the world.
class TextRenderer : public Renderer {
public:
    std::string Text() const { return body.Text(); }
    void SetText(std::string value) { body.SetText(std::move(value)); }
    TextBody& Body() { return body; }
    // Sets one of the theme's text styles.
    void SetType(const std::string& name);
    // The text is aligned in this box, whose center is the object's place.
    Vector2 boxSize = {400, 100};

    Rect LocalArea() const override;
    void Draw(DrawList& list, const Camera& camera) override;

protected:
    void OnCreated() override { SetType(type); }

private:
    std::string type = "body";
    TextBody body;
};

}  // namespace platform
