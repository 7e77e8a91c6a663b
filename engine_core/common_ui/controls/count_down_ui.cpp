#include "engine_core/common_ui/controls/count_down_ui.h"

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"

namespace engine_core::common_ui {

COMPONENT(CountDownUI)

Task<> CountDownUI::CountDownAsync(float seconds, CancellationToken token) {
    CancellationToken run = counting.Renew(token);
    ScopedHold shown = showings.Take();
    while (seconds > 0) {
        SetPlainText(std::to_string(static_cast<int64_t>(std::ceil(seconds))));
        co_await NextFrame(run);
        seconds -= static_cast<float>(Clock::DeltaTime());
    }
}

Task<> CountDownUI::BlockAsync(Ref<CommonButton> button, float seconds, CancellationToken token) {
    button->SetInteractable(false);
    co_await CountDownAsync(seconds, std::move(token));
    button->SetInteractable(true);
}

}  // namespace engine_core::common_ui
