#pragma once

#include "engine_core/engine_core.h"
#include "platform/ui/canvas.h"

namespace engine_core::common_ui {

// Several things on one spot, a label or a speech balloon at a time: each stays for a while and fades into the next.
class TakingTurns : public Component {
public:
    float secondsEach = 2;
    float fadeSeconds = 1;
    List<Link<CanvasGroup>> parts = List<Link<CanvasGroup>>::Empty();

    // Begins with the first one.
    void SetParts(List<Link<CanvasGroup>> newParts);

protected:
    void OnEnabled() override { Restart(); }
    void OnUpdate() override;

private:
    void Restart();

    double start = 0;
};

}  // namespace engine_core::common_ui
