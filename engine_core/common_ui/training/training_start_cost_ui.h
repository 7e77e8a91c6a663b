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
    // Whether the training can begin now. If the player lacks energy, he is offered to restore it. If a pass that would
    // have paid has ended meanwhile, he is told so first.
    Task<bool> CheckAsync(CancellationToken token);

protected:
    void ShowNow() override;

private:
    Link<OrnTextUI> explanationText;
    Link<PossessionPointPreviewUI> energyUI;
    // The button to start. A balloon above it shows how many starts the pass still pays for.
    Link<CommonWithBalloonButton> startButton;
    Link<OrnTextUI> balloonText;

    int64_t cost = 0;
    bool isAgain = false;
    bool isPaidByPass = false;
};

}  // namespace engine_core::common_ui
