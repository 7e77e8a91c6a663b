#pragma once

#include "engine_core/engine_core.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// A number that counts up or down to its new value, so that the player notices the change.
class RunningNumber : public Component {
public:
    // The text that shows the number. If it isn't set, it is the one on the same object.
    Link<OrnTextUI> valueText;
    float seconds = 0.6f;
    // Turns the number into text. Without it the number has separators.
    std::function<std::string(int64_t)> format;

    int64_t Value() const { return target; }
    bool IsRunning() const { return isRunning; }
    // Shows the number at once.
    void SetValue(int64_t value);
    // Counts from the number that shows now to this one.
    void RunTo(int64_t value);

protected:
    void OnValidate() override;
    void OnUpdate() override;

private:
    int64_t Current() const;
    void Show(int64_t value);

    int64_t start = 0;
    int64_t target = 0;
    float elapsed = 0;
    bool isRunning = false;
};

}  // namespace engine_core::common_ui
