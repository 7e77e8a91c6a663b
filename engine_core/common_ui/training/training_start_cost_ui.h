#pragma once

#include "engine_core/common_ui/controls/common_balloon_pop.h"
#include "engine_core/common_ui/controls/timely_ui.h"
#include "engine_core/common_ui/points/possession_point_preview_ui.h"

namespace engine_core::common_ui {

// The price of starting a training, always up to date. Some passes pay for it.
class TrainingStartCostUI : public TimelyUI {
public:
    // `isAgain` uses the words for repeating the same training.
    void Show(int64_t energyCost, bool isAgain = false);
    // Whether it can begin now. Who lacks energy gets the way to restore it, and who counted on a pass that has ended
    // meanwhile is told so first.
    Task<bool> CheckAsync(CancellationToken token);

protected:
    void ShowNow() override;

private:
    Link<OrnTextUI> explanationText;
    Link<PossessionPointPreviewUI> energyUI;
    // Above it a balloon tells how many starts the pass still pays.
    Link<CommonWithBalloonButton> startButton;
    Link<OrnTextUI> balloonText;

    int64_t cost = 0;
    bool isAgain = false;
    bool isPaidByPass = false;
};

}  // namespace engine_core::common_ui
