#pragma once

#include "engine_core/common_ui/lists/dynamic_scroll_base.h"
#include "engine_core/common_ui/lists/scroll_item_base.h"
#include "engine_core/common_ui/skills/skill_ui.h"

namespace engine_core::common_ui {

class UserAssistEquipmentIconUI;
class UserPlainCharacterIconUI;
class UserSceneCardIconUI;

// A group of skills below their heading. A touch on a skill shows its details, and a touch on the owner's picture shows
// the owner's.
class SkillGroupItem : public ScrollDynamicItemBase<common_data::SkillGroup> {
protected:
    void SetDataProtected(const common_data::SkillGroup& group, CancellationToken rxToken) override;

private:
    void ShowOwner(const Ref<Object>& owner, const CancellationToken& rxToken);

    Link<Image> frame;
    Link<OrnTextUI> headingText;
    Link<SkillListUI> skills;
    Link<CommonButton> ownerButton;
    Link<UserPlainCharacterIconUI> characterIcon;
    Link<UserSceneCardIconUI> sceneCardIcon;
    Link<UserAssistEquipmentIconUI> equipmentIcon;
};

class SkillGroupScroll : public DynamicScrollBase<SkillGroupItem> {
public:
    Link<SceneObject> emptyText;

    // Starts at the top, unless the same groups are shown with other values.
    void SetGroups(const List<common_data::SkillGroup>& groups, bool staysInPlace = false);
};

}  // namespace engine_core::common_ui
