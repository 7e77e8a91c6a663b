#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/taps.h"

// Buttons for battles that have no footer.
namespace engine_core::pages {

class InGameBattleSkillLogButtonUI : public Component, public common_ui::TapTarget {
public:
    Link<common_ui::CommonButton> skillLogButton;

    void OnSkillLogButtonClicked(std::function<void()> open) { OnTap(skillLogButton, std::move(open)); }
    void SetInteractable(bool isInteractable) { skillLogButton->SetInteractable(isInteractable); }
};

// Asks first.
class InGameBattleSkipButtonUI : public Component, public common_ui::TapTarget {
public:
    Link<common_ui::CommonButton> skipButton;

    // Once the player is sure.
    void OnSkipButtonClicked(std::function<void()> skip);
    void SetInteractable(bool isInteractable) { skipButton->SetInteractable(isInteractable); }
};

// Goes from speed to speed, and from the last to the first. One of its marks shows which it is.
class InGameBattleSpeedButtonUI : public Component, public common_ui::TapTarget {
public:
    Link<common_ui::CommonButton> speedButton;
    List<Link<SceneObject>> speedGroups;

    void SetInteractable(bool isInteractable) { speedButton->SetInteractable(isInteractable); }

protected:
    void OnFirstFrame() override;

private:
    void ShowSpeed();
};

}  // namespace engine_core::pages
