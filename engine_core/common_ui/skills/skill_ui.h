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

// What another draw has made of a skill. Each outcome has a label of its own.
class SkillReloadLabelUI : public Component {
public:
    void Show(common_data::SkillData::Redraw redraw);

private:
    Link<SceneObject> same;
    Link<SceneObject> better;
    Link<SceneObject> worse;
    Link<SceneObject> other;
};

// Any skill: as much of it as the template has room for.
class SkillUI : public Component {
public:
    Link<SkillIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> valueText;
    Maybe<OrnTextUI> descriptionText;
    // In the colours of its rank.
    Link<Image> frame;
    // Covers a skill that its owner lacks yet, and tells when he gets it.
    Maybe<SceneObject> lockCover;
    Maybe<OrnTextUI> lockText;
    // Springs open when it is switched on.
    Maybe<SceneObject> openingLock;
    // On a drawn skill that another draw leaves as it is.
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
// With its description.
class SkillDetailScrollItem : public SkillScrollItem {};

// For many, and for a few.
class SkillScroll : public SelectablePoolScrollGridBase<SkillScrollItem, common_data::SkillData> {};
class SkillListUI : public SelectableUnPoolListUIBase<SkillScrollItem, common_data::SkillData> {};
class SkillDetailScroll : public SelectablePoolScrollGridBase<SkillDetailScrollItem, common_data::SkillData> {};

}  // namespace engine_core::common_ui
