#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::pages {

// How fast the match goes, and the way to its end. The switches are remembered from match to match.
class InGameBattleFooterUI : public Component, public common_ui::TapTarget {
public:
    Link<common_ui::CommonToggle> skillAutoButton;
    Link<common_ui::CommonToggle> superFastButton;
    Link<common_ui::CommonToggle> doubleSpeedButton;
    Link<common_ui::CommonButton> skipButton;
    Link<common_ui::CommonButton> logButton;

    // Only what a scene that is watched again needs.
    void SetAsReplayMode();
    void SaveConfig() const;
    void SetVisible(bool isVisible) { Owner().SetActive(isVisible); }

protected:
    void OnCreated() override;

private:
    Task<> SkipToFinish(CancellationToken token);
};

}  // namespace engine_core::pages
