/*
 * Puts a new text at its starting place and, if it is at least as wide as the frame, starts a
 * detached scroll. After a delay the text runs out on the left, then enters from the right in a
 * loop. A renewed token ties each scroll to its own text.
 */
#include "engine_core/utilities/ticker_text_ui.h"

#include "engine_core/utilities/async_task_utility.h"
#include "platform/animation/tween.h"
#include "platform/objects/component_class.h"
#include "platform/ui/label.h"

namespace engine_core::utilities {

COMPONENT(TickerTextUI, text, firstScrollDelay, scrollSpeed)

void TickerTextUI::SetText(std::string newText) {
    text->SetText(std::move(newText));
    CancellationToken token = scroll.Renew(DestroyToken());
    RectTransform& moving = text->Rectangle();
    // The place is stored only once, because at a later call the text may be in the middle of a
    // scroll.
    if (!firstTextPosition) firstTextPosition = moving.AnchoredPosition();
    moving.SetAnchoredPosition(*firstTextPosition);

    float frameWidth = Rectangle().Size().x;
    if (TextWidth() < frameWidth) return;
    float distance = TextWidth() + frameWidth - firstTextPosition->x;
    Detach(ScrollAsync(distance < 0 ? TextWidth() : distance, token));
}

Task<> TickerTextUI::ScrollAsync(float firstDistance, CancellationToken token) {
    co_await AsyncTaskUtility::DelaySeconds(firstScrollDelay, 1.0f, token);
    co_await RunOutAsync(firstDistance, token);
    while (text) {
        float frameWidth = Rectangle().Size().x;
        text->Rectangle().SetAnchoredPosition({frameWidth, text->Rectangle().AnchoredPosition().y});
        // From the right edge to fully hidden is the frame plus the text: 300 and 500 make 800
        // units, about 8.3 seconds at a speed of 96.
        co_await RunOutAsync(frameWidth + TextWidth(), token);
    }
}

// Scrolls the text until it has disappeared on the left.
Task<> TickerTextUI::RunOutAsync(float distance, CancellationToken token) {
    RectTransform& moving = text->Rectangle();
    float seconds = distance / scrollSpeed;
    Vector2 end = {-TextWidth(), moving.AnchoredPosition().y};
    // The minimum keeps the duration above zero.
    return tweens::Move(moving, end, seconds > 0 ? seconds : 0.001f)->SetEase(Ease::Linear).Wait(std::move(token));
}

float TickerTextUI::TextWidth() const {
    return text->Measure(text->Text()).x;
}

}  // namespace engine_core::utilities
