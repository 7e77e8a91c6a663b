#pragma once

#include "engine_core/engine_core.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// A number that runs to its new value, so that a gain can be seen.
class RunningNumber : public Component {
public:
    // Without one the text on the same object.
    Link<OrnTextUI> valueText;
    float seconds = 0.6f;
    // What the text makes of the number; with separators by itself.
    std::function<std::string(int64_t)> format;

    int64_t Value() const { return target; }
    bool IsRunning() const { return isRunning; }
    // At once.
    void SetValue(int64_t value);
    // From what it shows now.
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
