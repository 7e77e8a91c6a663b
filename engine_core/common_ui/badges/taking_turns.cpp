#include "engine_core/common_ui/badges/taking_turns.h"

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(TakingTurns, secondsEach, fadeSeconds, parts)

void TakingTurns::SetParts(List<Link<CanvasGroup>> newParts) {
    parts = std::move(newParts);
    Restart();
}

void TakingTurns::Restart() {
    start = Clock::Time();
    for (size_t i = 0; i < parts.size(); ++i) parts[i]->alpha = i == 0 ? 1 : 0;
}

void TakingTurns::OnUpdate() {
    if (parts.Count() < 2) return;
    double turn = secondsEach + fadeSeconds, passed = Clock::Time() - start;
    auto current = static_cast<size_t>(passed / turn) % parts.size();
    double inTurn = std::fmod(passed, turn) - secondsEach;
    float faded = inTurn > 0 ? static_cast<float>(inTurn) / fadeSeconds : 0;
    for (const Link<CanvasGroup>& part : parts) part->alpha = 0;
    parts[current]->alpha = 1 - faded;
    parts[(current + 1) % parts.size()]->alpha = faded;
}

}  // namespace engine_core::common_ui
