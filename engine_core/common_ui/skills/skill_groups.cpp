#include "engine_core/common_ui/skills/skill_groups.h"

#include "engine_core/common_ui/skills/skill_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SkillGroupItem, frame, headingText, skills)
COMPONENT(SkillGroupScroll, emptyText)

void SkillGroupItem::SetDataProtected(const common_data::SkillGroup& group, CancellationToken) {
    frame->SetStyle(group.isMarked ? "row-on" : "row");
    headingText->SetText(group.heading);
    skills->SetItemDataList(group.skills);
    skills->UnfocusData();
    OnTap(skills, ShowSkill);
}

void SkillGroupScroll::SetGroups(const List<common_data::SkillGroup>& groups) {
    if (emptyText) emptyText->SetActive(groups.IsEmpty());
    SetItems(groups);
}

}  // namespace engine_core::common_ui
