#pragma once

#include "engine_core/engine_core.h"
#include "platform/ui/canvas_part.h"

namespace platform {
class Label;
}

namespace engine_core::utilities {

// A line of news. If the text is wider than this rectangle, it scrolls through it from right to left, again and again.
class TickerTextUI : public CanvasPart {
public:
    // Shows a new text from its beginning. If this was invisible for a while, the text stands still until there is a
    // new one.
    void SetText(std::string newText);

    Link<Label> text;
    // The delay before the text begins to scroll, in seconds. The speed is in units per second.
    float firstScrollDelay = 4;
    float scrollSpeed = 96;

protected:
    void OnDisabled() override { scroll.Cancel(); }

private:
    Task<> ScrollAsync(float firstDistance, CancellationToken token);
    Task<> RunOutAsync(float distance, CancellationToken token);
    float TextWidth() const;

    Optional<Vector2> firstTextPosition;
    RenewableSource scroll;
};

}  // namespace engine_core::utilities
