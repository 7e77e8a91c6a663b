#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/taps.h"

// These buttons are for battles that have no footer.
namespace engine_core::pages {

class InGameBattleSkillLogButtonUI : public Component, public common_ui::TapTarget {
public:
    Link<common_ui::CommonButton> skillLogButton;

    void OnSkillLogButtonClicked(std::function<void()> open) { OnTap(skillLogButton, std::move(open)); }
    void SetInteractable(bool isInteractable) { skillLogButton->SetInteractable(isInteractable); }
};

// Skips the battle, after a question.
class InGameBattleSkipButtonUI : public Component, public common_ui::TapTarget {
public:
    Link<common_ui::CommonButton> skipButton;

    // `skip` is called when the player has confirmed it.
    void OnSkipButtonClicked(std::function<void()> skip);
    void SetInteractable(bool isInteractable) { skipButton->SetInteractable(isInteractable); }
};

// Each touch changes to the next speed, and from the last one to the first. One of `speedGroups` shows the present
// speed.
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
