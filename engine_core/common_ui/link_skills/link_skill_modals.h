/*
 * Declares the classes behind the windows of link_skill_windows.h. Each one derives from ModalBase
 * with itself as the template argument and overrides OnPreOpen, which fills the linked parts from
 * the window's arguments and binds the buttons. The parts are private, so other code reaches a
 * window only through its arguments and its result.
 */
#pragma once

#include "engine_core/common_ui/link_skills/link_skill_lists.h"
#include "engine_core/common_ui/link_skills/link_skill_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/skills/skill_groups.h"

namespace engine_core::common_ui {

class OwnedTrainingLinkSkillDetailModal : public ModalBase<OwnedTrainingLinkSkillDetailModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<SceneObject> panel;
    Link<OrnTextUI> titleText;
    Link<LinkSkillMemberList> members;
    Link<SkillGroupScroll> steps;
    // Hidden unless the skill can be unlocked now.
    Link<CommonButton> unlockButton;
    Link<CommonButton> closeButton;
};

class OwnedTrainingLinkSkillListNewlyUnlockedModal : public ModalBase<OwnedTrainingLinkSkillListNewlyUnlockedModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<SceneObject> panel;
    Link<LinkSkillScroll> scroll;
    Link<CommonButton> closeButton;
};

// Shows each skill as if its next step were already open, so its rows don't reflect the player's
// present state.
class UserTrainingLinkSkillListNewlyUnlockableModal : public ModalBase<UserTrainingLinkSkillListNewlyUnlockableModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<SceneObject> panel;
    Link<LinkSkillScroll> scroll;
    Link<CommonButton> cancelButton;
    Link<CommonButton> confirmButton;
};

class UserTrainingCollectionLinkSkillTotalValueModal
    : public ModalBase<UserTrainingCollectionLinkSkillTotalValueModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<SceneObject> panel;
    // The panel is fitted to this list only if it has entries.
    Link<SkillScroll> effects;
    Link<CommonButton> closeButton;
};

class ActiveBattleCombinationLinkSkillListModal : public ModalBase<ActiveBattleCombinationLinkSkillListModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<OrnTextUI> activeTabText;
    Link<OrnTextUI> activeNoticeText;
    Link<LinkSkillScroll> activeLinks;
    // Filled from the game's battle link skills, independently of the window's arguments.
    Link<LinkSkillScroll> allLinks;
    Link<CommonButton> closeButton;
};

}  // namespace engine_core::common_ui
