#pragma once

#include "engine_core/networking/records/characters/combinations.h"
#include "sandbox/call.h"

namespace sandbox {

// The steps of collections that a player has opened.
struct LinkSkills {
    List<networking::CombinationOpenedMinimum> openedLinkSkills;
};
RECORD(LinkSkills, openedLinkSkills)
PLAYER_PART(LinkSkills, "link_skills")

// The effect of all opened collections together in trainings.
networking::CombinationStatusTrainingBase EffectsOfCollections(const Player& player);

}  // namespace sandbox
