#pragma once

#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/skills/skill_groups.h"
#include "engine_core/pages/link_skills/link_skill_lists.h"
#include "engine_core/pages/link_skills/link_skill_windows.h"

namespace engine_core::pages {

class OwnedTrainingLinkSkillDetailModal : public common_ui::ModalBase<OwnedTrainingLinkSkillDetailModal> {
protected:
    Task<> OnPreOpen() override;

private:
    static Task<> ShowMember(common_data::LinkSkill::Member member, CancellationToken token);

    Link<LinkSkillMemberList> members;
    Link<common_ui::SkillGroupScroll> steps;
    Link<common_ui::CommonButton> unlockButton;
    Link<common_ui::CommonButton> closeButton;
};

class OwnedTrainingLinkSkillListNewlyUnlockedModal
    : public common_ui::ModalBase<OwnedTrainingLinkSkillListNewlyUnlockedModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<LinkSkillScroll> scroll;
    Link<common_ui::CommonButton> closeButton;
};

class UserTrainingLinkSkillListNewlyUnlockableModal
    : public common_ui::ModalBase<UserTrainingLinkSkillListNewlyUnlockableModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<LinkSkillScroll> scroll;
    Link<common_ui::CommonButton> cancelButton;
    Link<common_ui::CommonButton> confirmButton;
};

class UserTrainingCollectionLinkSkillTotalValueModal
    : public common_ui::ModalBase<UserTrainingCollectionLinkSkillTotalValueModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<common_ui::SkillScroll> effects;
    Link<common_ui::CommonButton> closeButton;
};

}  // namespace engine_core::pages
