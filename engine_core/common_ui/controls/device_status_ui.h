#pragma once

#include "engine_core/common_ui/controls/timely_ui.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {

// Shows the time and the charge of the battery, for screens that hide the phone's own display of them.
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
