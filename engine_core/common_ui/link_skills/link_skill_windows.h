#pragma once

#include "engine_core/common_data/skills/link_skills.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// Shows all steps of a link skill. True if the player wants to open the next one.
struct OwnedTrainingLinkSkillDetailModalArgs {
    common_data::LinkSkill skill;
};
WINDOW(OwnedTrainingLinkSkillDetail, OwnedTrainingLinkSkillDetailModalArgs, bool)

// Shows the details of a member of a link skill, also of one whom the player doesn't have.
Task<> ShowLinkSkillMember(common_data::LinkSkill::Member member, CancellationToken token);

// Collections whose next step the player has just opened.
struct OwnedTrainingLinkSkillListNewlyUnlockedModalArgs {
    List<common_data::LinkSkill> skills;
};
WINDOW(OwnedTrainingLinkSkillListNewlyUnlocked, OwnedTrainingLinkSkillListNewlyUnlockedModalArgs)

// Opens the next step, and shows what that has brought.
Task<> UnlockCollection(int64_t collectionMId, CancellationToken token);
Task<> ShowUnlockedCollections(List<int64_t> collectionMIds, CancellationToken token);

// Collections that he could go on with now. Answers whether he wants to.
struct UserTrainingLinkSkillListNewlyUnlockableModalArgs {
    List<common_data::LinkSkill> skills;
};
WINDOW(UserTrainingLinkSkillListNewlyUnlockable, UserTrainingLinkSkillListNewlyUnlockableModalArgs, bool)

// Link skills that work in a team, and all that there are.
struct ActiveBattleCombinationLinkSkillListModalArgs {
    List<common_data::LinkSkill> active;
};
WINDOW(ActiveBattleCombinationLinkSkillList, ActiveBattleCombinationLinkSkillListModalArgs)

// The effects of several collections together.
struct UserTrainingCollectionLinkSkillTotalValueModalArgs {
    List<common_data::SkillData> effects;
};
WINDOW(UserTrainingCollectionLinkSkillTotalValue, UserTrainingCollectionLinkSkillTotalValueModalArgs)
// Shows the present effects of all the player's collections.
Task<> ShowTotalOfCollections(CancellationToken token);

// The number of steps that each collection allows, by its id. Empty while collections are locked.
using UnlockableLinkSkills = std::map<int64_t, int32_t>;
Task<UnlockableLinkSkills> FindUnlockableLinkSkills(CancellationToken token);
// Growth makes steps possible: tells the player of those since then, and leads him there if he likes.
Task<> TellOfUnlockableLinkSkills(UnlockableLinkSkills before, CancellationToken token);

}  // namespace engine_core::common_ui
