#pragma once

#include "engine_core/engine_core.h"
#include "platform/ui/canvas_part.h"

namespace platform {
class Label;
}

namespace engine_core::utilities {

// A line of news: a text that is wider than this rectangle runs through it from right to left, again and again.
class TickerTextUI : public CanvasPart {
public:
    // Begins anew at the text's first place. After a while out of sight it stands still until the next text.
    void SetText(std::string newText);

    Link<Label> text;
    // Seconds before it begins, and units a second.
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
