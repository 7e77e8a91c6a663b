#include "engine_core/common_ui/controls/device_status_ui.h"

#include "engine_core/apps/app_time.h"
#include "platform/device/device.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(DeviceStatusUI, timeText, batteryText, batteryGauge)

void DeviceStatusUI::ShowNow() {
    timeText->SetPlainText(FormatDate(apps::AppTime::Now(), "HH:mm:ss"));
    float battery = Device::Info().battery;
    batteryText->Owner().SetActive(battery >= 0);
    batteryGauge->Owner().SetActive(battery >= 0);
    batteryText->SetPlainText(std::to_string(std::lround(battery * 100)));
    batteryGauge->SetFillAmount(std::max(battery, 0.0f));
}

}  // namespace engine_core::common_ui
