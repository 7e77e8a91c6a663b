#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::pages {

// Switches for the speed of the match, and the button that skips to its end. The save remembers the switches for the
// next match.
class InGameBattleFooterUI : public Component, public common_ui::TapTarget {
public:
    Link<common_ui::CommonToggle> skillAutoButton;
    Link<common_ui::CommonToggle> superFastButton;
    Link<common_ui::CommonToggle> doubleSpeedButton;
    Link<common_ui::CommonButton> skipButton;
    Link<common_ui::CommonButton> logButton;

    // Hides what isn't needed when a single scene is watched again.
    void SetAsReplayMode();
    void SaveConfig() const;
    void SetVisible(bool isVisible) { Owner().SetActive(isVisible); }

protected:
    void OnCreated() override;

private:
    Task<> SkipToFinish(CancellationToken token);
};

}  // namespace engine_core::pages
