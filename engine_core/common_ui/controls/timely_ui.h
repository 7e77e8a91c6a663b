#pragma once

#include "engine_core/common_ui/taps.h"

namespace engine_core::common_ui {

// Base of controls whose content changes with the time. They are updated every second.
class TimelyUI : public Component, public TapTarget {
public:
    void Refresh();

protected:
    void OnUpdate() override;
    virtual void ShowNow() = 0;

private:
    float secondsToRefresh = 0;
};

}  // namespace engine_core::common_ui
