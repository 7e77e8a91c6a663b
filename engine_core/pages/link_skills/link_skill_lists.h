#pragma once

#include "engine_core/common_data/skills/link_skills.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/selectable_list_ui_base.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "framework/ui/scroll_dynamic.h"

namespace engine_core::pages {

// Somebody who belongs to a link skill. Whom the player lacks is covered.
class LinkSkillMemberItem : public common_ui::ScrollItemBase<common_data::LinkSkill::Member> {
protected:
    void SetDataProtected(const common_data::LinkSkill::Member& member, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonAddressableAssetImage> picture;
    // May be missing.
    Link<OrnTextUI> levelText;
    Link<SceneObject> missingCover;
};
class LinkSkillMemberList
    : public common_ui::SelectableUnPoolListUIBase<LinkSkillMemberItem, common_data::LinkSkill::Member> {};

// Who belongs together, and what it brings.
class LinkSkillScrollItem : public common_ui::ScrollItemBase<common_data::LinkSkill> {
protected:
    void SetDataProtected(const common_data::LinkSkill& skill, CancellationToken rxToken) override;

private:
    Link<LinkSkillMemberList> members;
    Link<OrnTextUI> effectText;
    Link<OrnTextUI> stepText;
    Link<SceneObject> unlockableBadge;
};
class LinkSkillScroll : public common_ui::SelectablePoolScrollGridBase<LinkSkillScrollItem, common_data::LinkSkill> {};

// One step with what it does, and how far the player is from it.
struct LinkSkillStep {
    common_data::LinkSkill::Step step;
    std::string state;
    bool isActive = false;

    // The one that works, and those that are still to come.
    static List<LinkSkillStep> ListOf(const common_data::LinkSkill& skill);
};
class LinkSkillStepItem : public common_ui::ScrollDynamicItemBase<LinkSkillStep> {
protected:
    void SetDataProtected(const LinkSkillStep& step, CancellationToken rxToken) override;

private:
    Link<Image> frame;
    Link<OrnTextUI> stateText;
    Link<common_ui::SkillListUI> skills;
};

}  // namespace engine_core::pages
