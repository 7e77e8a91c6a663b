#pragma once

#include "engine_core/common_data/skills/skill_data.h"
#include "engine_core/common_ui/badges/label_badge_ui.h"
#include "engine_core/common_ui/images/cancellable_image_base.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

class SkillIconUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(common_data::SkillData skill, CancellationToken token);
};

// Labels that compare a skill with the one before another draw. There is one for each result.
class SkillReloadLabelUI : public Component {
public:
    void Show(common_data::SkillData::Redraw redraw);

private:
    Link<SceneObject> same;
    Link<SceneObject> better;
    Link<SceneObject> worse;
    Link<SceneObject> other;
};

// Shows a skill of any kind. The layout decides which details are visible.
class SkillUI : public Component {
public:
    Link<SkillIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> valueText;
    Maybe<OrnTextUI> descriptionText;
    // The frame's color tells the skill's rank.
    Link<Image> frame;
    // A cover for a skill that its owner doesn't have yet. It shows the level that he needs.
    Maybe<SceneObject> lockCover;
    Maybe<OrnTextUI> lockText;
    // A lock that springs open. The animation begins when the object is activated.
    Maybe<SceneObject> openingLock;
    // A mark for a drawn skill that stays the same when the player draws again.
    Maybe<SceneObject> keptMark;
    Maybe<SkillReloadLabelUI> reloadLabel;
    // Labels for skills that work now, and for those of a scenario.
    Maybe<LabelBadgeUI> labelBadge;

    void SetData(const common_data::SkillData& skill, CancellationToken token);
};

class SkillScrollItem : public ScrollItemBase<common_data::SkillData> {
public:
    Link<SkillUI> skillUI;

protected:
    void SetDataProtected(const common_data::SkillData& skill, CancellationToken rxToken) override;
};
// A row with the skill's description.
class SkillDetailScrollItem : public SkillScrollItem {};

// Two lists of skills: the first one for many, the second one for a few.
class SkillScroll : public SelectablePoolScrollGridBase<SkillScrollItem, common_data::SkillData> {};
class SkillListUI : public SelectableUnPoolListUIBase<SkillScrollItem, common_data::SkillData> {};
class SkillDetailScroll : public SelectablePoolScrollGridBase<SkillDetailScrollItem, common_data::SkillData> {};

}  // namespace engine_core::common_ui
