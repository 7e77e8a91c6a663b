#pragma once

#include "engine_core/engine_core.h"
#include "platform/ui/canvas.h"
#include "platform/ui/label.h"

namespace engine_core::common_ui {

// Several things on one spot, a label or a speech balloon at a time: each stays for a while and goes before the next one comes. A
// text that runs is read to its end.
class TakingTurns : public Component {
public:
    float secondsEach = 2;
    float fadeSeconds = 1;
    List<Link<CanvasGroup>> parts = List<Link<CanvasGroup>>::Empty();

    // Begins with the first one, unless they are the same.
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
    // Of the current part; it has been read once it is back at its beginning.
    Link<Label> runningText;
    bool hasSeenEnd = false;
};

}  // namespace engine_core::common_ui
