#pragma once

#include "engine_core/engine_core.h"
#include "platform/ui/canvas.h"
#include "platform/ui/label.h"

namespace engine_core::common_ui {

// Shows several things in the same place, such as labels or speech balloons. Each stays for a while and disappears
// before the next one. If a text scrolls, it is shown to its end.
class TakingTurns : public Component {
public:
    float secondsEach = 2;
    float fadeSeconds = 1;
    List<Link<CanvasGroup>> parts = List<Link<CanvasGroup>>::Empty();

    // Sets the parts, and begins with the first one. If the parts are the same as before, nothing changes.
    void SetParts(List<Link<CanvasGroup>> newParts);

protected:
    void OnEnabled() override { Restart(); }
    void OnUpdate() override;

private:
    void Restart();
    void BeginTurn(size_t part);
    bool IsReading();

    size_t current = 0;
    float secondsOfTurn = 0;
    // The scrolling text of the present part. It has been read when it is back at its beginning.
    Link<Label> runningText;
    bool hasSeenEnd = false;
};

}  // namespace engine_core::common_ui
