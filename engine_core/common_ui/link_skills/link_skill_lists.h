#pragma once

#include "engine_core/common_data/skills/link_skills.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"

namespace engine_core::common_ui {

// A member of a link skill. Members whom the player doesn't have are covered.
class LinkSkillMemberItem : public ScrollItemBase<common_data::LinkSkill::Member> {
protected:
    void SetDataProtected(const common_data::LinkSkill::Member& member, CancellationToken rxToken) override;

private:
    Link<CommonAddressableAssetImage> picture;
    Maybe<OrnTextUI> levelText;
    Link<SceneObject> activatorBadge;
    Link<SceneObject> missingCover;
};
class LinkSkillMemberList : public SelectableUnPoolListUIBase<LinkSkillMemberItem, common_data::LinkSkill::Member> {};

// The members of a link skill, and its effect.
class LinkSkillScrollItem : public ScrollItemBase<common_data::LinkSkill> {
protected:
    void SetDataProtected(const common_data::LinkSkill& skill, CancellationToken rxToken) override;

private:
    Link<LinkSkillMemberList> members;
    Link<OrnTextUI> effectText;
    Link<OrnTextUI> stepText;
    Link<SceneObject> unlockableBadge;
};
class LinkSkillScroll : public SelectablePoolScrollGridBase<LinkSkillScrollItem, common_data::LinkSkill> {};

// The step that works now and those after it, with what the player still needs for them.
List<common_data::SkillGroup> StepsToShow(const common_data::LinkSkill& skill);

}  // namespace engine_core::common_ui
