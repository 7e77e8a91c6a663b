#pragma once

#include "engine_core/common_ui/controls/timely_ui.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {

// The time, and how full the battery is: for screens that hide those of the phone.
class DeviceStatusUI : public TimelyUI {
public:
    Link<OrnTextUI> timeText;
    // Both are hidden on a device without a battery.
    Link<OrnTextUI> batteryText;
    Link<Image> batteryGauge;

protected:
    void ShowNow() override;
};

}  // namespace engine_core::common_ui
