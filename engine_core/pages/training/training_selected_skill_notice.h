#pragma once

#include "engine_core/common_data/skills/battle_skill_data.h"
#include "platform/objects/component.h"

namespace engine_core::common_ui {
class SkillListUI;
}

namespace engine_core::pages {

// Tells for a moment that a card can teach skills which the player has marked as wanted.
class TrainingSelectedSkillNotice : public Component {
public:
    Link<common_ui::SkillListUI> skillListUI;

    // Shows those of these skills that the player has chosen to watch for. Hidden without any.
    void Show(List<common_data::OwnedBattleSkillData> skills);
    void Hide();

private:
    Task<> HideLaterAsync(CancellationToken token);

    RenewableSource showing;
};

}  // namespace engine_core::pages
