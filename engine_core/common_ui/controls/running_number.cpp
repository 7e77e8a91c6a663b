#include "engine_core/common_ui/controls/running_number.h"

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(RunningNumber, valueText, seconds)

void RunningNumber::OnValidate() {
    if (!valueText) valueText = Owner().Get<OrnTextUI>();
}

void RunningNumber::SetValue(int64_t value) {
    start = target = value;
    isRunning = false;
    Show(value);
}

void RunningNumber::RunTo(int64_t value) {
    if (value == target) return;
    start = Current();
    target = value;
    elapsed = 0;
    isRunning = true;
}

int64_t RunningNumber::Current() const {
    if (!isRunning) return target;
    double left = std::max(0.0, 1 - double(elapsed) / seconds);
    return target - std::llround(double(target - start) * left * left);
}

void RunningNumber::OnUpdate() {
    if (!isRunning) return;
    elapsed += static_cast<float>(Clock::DeltaTime());
    isRunning = elapsed < seconds;
    Show(Current());
}

void RunningNumber::Show(int64_t value) {
    format ? valueText->SetPlainText(format(value)) : valueText->SetNumber(value);
}

}  // namespace engine_core::common_ui
