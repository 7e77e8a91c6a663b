#pragma once

#include "engine_core/common_data/skills/skill_data.h"
#include "engine_core/common_ui/images/cancellable_image_base.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

class SkillIconUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(common_data::SkillData skill, CancellationToken token);
};

// Labels for what another draw has changed about a skill. Each outcome has its own.
class SkillReloadLabelUI : public Component {
public:
    void Show(common_data::SkillData::Redraw redraw);

private:
    Link<SceneObject> same;
    Link<SceneObject> better;
    Link<SceneObject> worse;
    Link<SceneObject> other;
};

// Shows any skill. Layouts choose which details they show.
class SkillUI : public Component {
public:
    Link<SkillIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> valueText;
    Maybe<OrnTextUI> descriptionText;
    // The frame's color tells the skill's rank.
    Link<Image> frame;
    // Covers a skill that its owner lacks yet, and tells when he gets it.
    Maybe<SceneObject> lockCover;
    Maybe<OrnTextUI> lockText;
    // Springs open when it is switched on.
    Maybe<SceneObject> openingLock;
    // Marks a drawn skill that another draw doesn't change.
    Maybe<SceneObject> keptMark;
    Maybe<SkillReloadLabelUI> reloadLabel;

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

// One list for many skills, and one for a few.
class SkillScroll : public SelectablePoolScrollGridBase<SkillScrollItem, common_data::SkillData> {};
class SkillListUI : public SelectableUnPoolListUIBase<SkillScrollItem, common_data::SkillData> {};
class SkillDetailScroll : public SelectablePoolScrollGridBase<SkillDetailScrollItem, common_data::SkillData> {};

}  // namespace engine_core::common_ui
