#pragma once

#include "engine_core/common_data/skills/battle_skill_data.h"
#include "platform/objects/component.h"

namespace engine_core::common_ui {
class SkillListUI;
}

namespace engine_core::pages {

// Whether the player has marked this skill as wanted, and the trainee can learn it.
bool IsWanted(const common_data::OwnedBattleSkillData& skill);

// Shows for a moment that a card can teach skills that the player has marked as wanted.
class TrainingSelectedSkillNotice : public Component {
public:
    Link<common_ui::SkillListUI> skillListUI;

    // Shows the marked skills among these. Hidden if there are none.
    void Show(List<common_data::OwnedBattleSkillData> skills);
    void Hide();

private:
    Task<> HideLaterAsync(CancellationToken token);

    RenewableSource showing;
};

}  // namespace engine_core::pages
