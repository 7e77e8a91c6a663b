#include "engine_core/common_ui/badges/taking_turns.h"

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(TakingTurns, secondsEach, fadeSeconds, parts)

void TakingTurns::SetParts(List<Link<CanvasGroup>> newParts) {
    if (std::ranges::equal(parts, newParts, {}, &Link<CanvasGroup>::get, &Link<CanvasGroup>::get)) return;
    parts = std::move(newParts);
    Restart();
}

void TakingTurns::Restart() {
    for (const Link<CanvasGroup>& part : parts) part->alpha = 0;
    if (parts.IsEmpty()) return;
    parts[0]->alpha = 1;
    BeginTurn(0);
}

void TakingTurns::BeginTurn(size_t part) {
    current = part;
    secondsOfTurn = 0;
    hasSeenEnd = false;
    runningText = parts[part]->GetInChildren<Label>();
    if (runningText) runningText->ReturnMarqueeToHead();
}

bool TakingTurns::IsReading() {
    constexpr float Head = 0.05f, End = 0.95f;
    if (!runningText || !runningText->IsMarqueeRunning()) return false;
    hasSeenEnd |= runningText->MarqueePosition() >= End;
    return !hasSeenEnd || runningText->MarqueePosition() > Head;
}

void TakingTurns::OnUpdate() {
    if (parts.Count() < 2) return;
    bool isReading = IsReading();
    secondsOfTurn += static_cast<float>(Clock::DeltaTime());
    if (isReading) secondsOfTurn = std::min(secondsOfTurn, secondsEach);
    float faded = std::clamp((secondsOfTurn - secondsEach) / fadeSeconds, 0.0f, 1.0f);
    size_t next = (current + 1) % parts.size();
    // The old text is gone before the new one appears, so that they never overlap.
    parts[current]->alpha = std::max(0.0f, 1 - 2 * faded);
    parts[next]->alpha = std::max(0.0f, 2 * faded - 1);
    if (faded == 1) BeginTurn(next);
}

}  // namespace engine_core::common_ui
