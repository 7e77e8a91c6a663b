#include "engine_core/common_ui/skills/skill_groups.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/equipment/assist_equipment_icons.h"
#include "engine_core/common_ui/equipment/assist_equipment_windows.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"
#include "engine_core/common_ui/scene_cards/scene_card_windows.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::UserAssistEquipmentData;
using common_data::UserPlainCharacterData;
using common_data::UserSceneCardData;

COMPONENT(SkillGroupItem, frame, headingText, skills, ownerButton, characterIcon, sceneCardIcon, equipmentIcon)
COMPONENT(SkillGroupScroll, emptyText)

namespace {

Task<> OpenOwner(Ref<UserPlainCharacterData> character, CancellationToken token) {
    co_await Open<UserPlainCharacterDetailModal>({.pages = {character, {}}}, token);
}
Task<> OpenOwner(Ref<UserSceneCardData> card, CancellationToken token) {
    co_await Open<UserSceneCardDetailModal>({.pages = {card, {}}}, token);
}
Task<> OpenOwner(Ref<UserAssistEquipmentData> piece, CancellationToken token) {
    co_await Open<UserAssistEquipmentDetailModal>({.pages = {piece, {}}}, token);
}

}  // namespace

void SkillGroupItem::SetDataProtected(const common_data::SkillGroup& group, CancellationToken rxToken) {
    frame->SetStyle(group.isMarked ? "row-on" : "row");
    headingText->SetText(group.heading);
    skills->SetItemDataList(group.skills);
    OnTap(skills, ShowSkill);
    ShowOwner(group.owner, rxToken);
}

void SkillGroupItem::ShowOwner(const Ref<Object>& owner, const CancellationToken& rxToken) {
    ownerButton->Owner().SetActive(bool(owner));
    auto show = [&](const auto& icon, const auto& shown) {
        icon->Owner().SetActive(bool(shown));
        if (!shown) return;
        Detach(icon->SetDataAsync(shown, rxToken));
        OnTap(ownerButton, [shown](CancellationToken token) { return OpenOwner(shown, std::move(token)); });
    };
    show(characterIcon, As<UserPlainCharacterData>(owner));
    show(sceneCardIcon, As<UserSceneCardData>(owner));
    show(equipmentIcon, As<UserAssistEquipmentData>(owner));
}

void SkillGroupScroll::SetGroups(const List<common_data::SkillGroup>& groups, bool staysInPlace) {
    if (emptyText) emptyText->SetActive(groups.IsEmpty());
    if (!staysInPlace) return SetItems(groups);
    Vector2 place = content->AnchoredPosition();
    SetItems(groups);
    ForceLoadAll();
    content->SetAnchoredPosition(place);
}

}  // namespace engine_core::common_ui
