#pragma once

#include "engine_core/common_data/skills/link_skills.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// Shows all steps of a link skill. True if the player wants to open the next one.
struct OwnedTrainingLinkSkillDetailModalArgs {
    common_data::LinkSkill skill;
};
WINDOW(OwnedTrainingLinkSkillDetail, OwnedTrainingLinkSkillDetailModalArgs, bool)

// Shows the details of a member, whether the player has it or not.
Task<> ShowLinkSkillMember(common_data::LinkSkill::Member member, CancellationToken token);

// Lists collections whose next step the player has just opened.
struct OwnedTrainingLinkSkillListNewlyUnlockedModalArgs {
    List<common_data::LinkSkill> skills;
};
WINDOW(OwnedTrainingLinkSkillListNewlyUnlocked, OwnedTrainingLinkSkillListNewlyUnlockedModalArgs)

// Opens the next step of a collection, and shows its effects.
Task<> UnlockCollection(int64_t collectionMId, CancellationToken token);
Task<> ShowUnlockedCollections(List<int64_t> collectionMIds, CancellationToken token);

// Lists collections of which the player could open another step now. True if he wants to do so.
struct UserTrainingLinkSkillListNewlyUnlockableModalArgs {
    List<common_data::LinkSkill> skills;
};
WINDOW(UserTrainingLinkSkillListNewlyUnlockable, UserTrainingLinkSkillListNewlyUnlockableModalArgs, bool)

// Lists the link skills that work in a team, and all others.
struct ActiveBattleCombinationLinkSkillListModalArgs {
    List<common_data::LinkSkill> active;
};
WINDOW(ActiveBattleCombinationLinkSkillList, ActiveBattleCombinationLinkSkillListModalArgs)

// Shows the sum of the effects of several collections.
struct UserTrainingCollectionLinkSkillTotalValueModalArgs {
    List<common_data::SkillData> effects;
};
WINDOW(UserTrainingCollectionLinkSkillTotalValue, UserTrainingCollectionLinkSkillTotalValueModalArgs)
// Shows the present effects of all the player's collections.
Task<> ShowTotalOfCollections(CancellationToken token);

// How many steps of each collection the player can open, by the collection's id. Empty while collections are locked.
using UnlockableLinkSkills = std::map<int64_t, int32_t>;
Task<UnlockableLinkSkills> FindUnlockableLinkSkills(CancellationToken token);
// Call this after a card has grown. If that allows more steps than `before`, the player is told so and can go to the
// collections.
Task<> TellOfUnlockableLinkSkills(UnlockableLinkSkills before, CancellationToken token);

}  // namespace engine_core::common_ui
