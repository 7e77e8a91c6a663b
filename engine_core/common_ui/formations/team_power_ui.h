#pragma once

#include "framework/ui/orn_text_ui.h"

#include "engine_core/engine_core.h"

namespace engine_core::common_ui {

// A team's rank and power.
class TeamPowerUI : public Component {
public:
    Link<OrnTextUI> rankText;
    Link<OrnTextUI> powerText;

    void Show(int64_t combatPower);
};

}  // namespace engine_core::common_ui
