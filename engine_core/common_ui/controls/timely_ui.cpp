#include "engine_core/common_ui/controls/timely_ui.h"

#include "platform/loop/frame_loop.h"

namespace engine_core::common_ui {

void TimelyUI::Refresh() {
    secondsToRefresh = 1;
    ShowNow();
}

void TimelyUI::OnUpdate() {
    secondsToRefresh -= static_cast<float>(Clock::DeltaTime());
    if (secondsToRefresh <= 0) Refresh();
}

}  // namespace engine_core::common_ui
