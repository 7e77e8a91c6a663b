#pragma once

#include "engine_core/common_data/skills/skill_data.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// Shows all details of a skill.
struct SkillDetailModalArgs {
    common_data::SkillData skill;
};
WINDOW(SkillDetail, SkillDetailModalArgs)
// Opens that window. Lists of skills use it with `OnTap(skills, ShowSkill)`.
Task<> ShowSkill(common_data::SkillData skill, CancellationToken token);

// Shows the text about a character's or scene card's special skill.
struct SpecialSkillDescriptionModalArgs {
    std::string description;
};
WINDOW(SpecialSkillDescription, SpecialSkillDescriptionModalArgs)

}  // namespace engine_core::common_ui
