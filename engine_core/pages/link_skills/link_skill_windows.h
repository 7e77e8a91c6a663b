#pragma once

#include "engine_core/common_data/skills/link_skills.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::pages {

// All steps of a link skill. Answers whether the player wants to open the next one.
struct OwnedTrainingLinkSkillDetailModalArgs {
    common_data::LinkSkill skill;
};
WINDOW(OwnedTrainingLinkSkillDetail, OwnedTrainingLinkSkillDetailModalArgs, bool)

}  // namespace engine_core::pages
