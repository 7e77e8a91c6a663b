#pragma once

#include "engine_core/common_data/skills/link_skills.h"

namespace engine_core::common_data {

// Whether there are link skills that the player hasn't seen yet, or steps that he can open.
bool HasNewLinkSkills(LinkSkill::Kind kind);
// The page that lists these skills calls this.
void MarkLinkSkillsAsSeen(LinkSkill::Kind kind);

}  // namespace engine_core::common_data
