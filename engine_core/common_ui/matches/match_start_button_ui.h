#pragma once

#include "engine_core/common_ui/badges/taking_turns.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_data {
class VersusEnemyMatchGroupData;
}

namespace engine_core::common_ui {

// Starts another match of a group. It shows the price, how many matches are left today, and how many of them are free.
class VersusEnemyMatchInGameStartButtonUI : public CommonButton {
public:
    void Show(const common_data::VersusEnemyMatchGroupData& group);

private:
    Link<OrnTextUI> useStaminaValueText;
    Link<TakingTurns> balloons;
    Link<CanvasGroup> firstBalloonRoot;
    Link<OrnTextUI> firstBalloonText;
    Link<CanvasGroup> secondBalloonRoot;
    Link<OrnTextUI> secondBalloonText;
};

}  // namespace engine_core::common_ui
