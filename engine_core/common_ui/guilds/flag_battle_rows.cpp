#include "engine_core/common_ui/guilds/flag_battle_rows.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/guilds/guilds.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::GuildMemberData;

COMPONENT(GuildMemberIconSlotUI, button, icon, post)
COMPONENT(VersusGuildDefenseIconImageUI, iconImage)
COMPONENT(InGameVersusGuildBattleUserIconUI)
COMPONENT(FlagBattleMemberItem, actionButton, memberInfo, defenseIcon, actionText)
COMPONENT(FlagBattleMemberScroll)
COMPONENT(FlagBattleRoleItem, detailButton, nameText, descriptionText, slots)
COMPONENT(FlagBattleRoleScroll)
COMPONENT(GuildSymbolIconUI)
COMPONENT(FlagBattleSymbolItem, applyButton, icon, nameText, appliedMark)
COMPONENT(FlagBattleSymbolScroll)

void GuildMemberIconSlotUI::Show(const GuildMemberData* member) {
    icon->Owner().SetActive(member);
    if (!member) return;
    Detach(icon->SetDataAsync(member->status.mIconId, DestroyToken()));
    post->Show(common_data::GuildAccessLevelOf(member->status.mGuildRoleId));
}

void InGameVersusGuildBattleUserIconUI::SetCharacter(int64_t characterMId) {
    auto character = master_data::CharaMasterObject::FindRow(characterMId);
    if (!character) return;
    Detach(LoadAddressableAssetAndSetAsync(addressables::AddressableAddressGetter::GetSdCharacterStandbySpriteAddress(
                                               {.parentNumber = character->parentMCharaId / 1000,
                                                .appearanceType = character->appearanceType,
                                                .motionType = character->motionType}),
                                           DestroyToken()));
}

void FlagBattleMemberItem::SetDataProtected(const FlagBattleMember& entry, CancellationToken) {
    const auto& status = entry.member.status;
    memberInfo->Show(status, common_data::GuildAccessLevelOf(status.mGuildRoleId));
    defenseIcon->Show(entry.member);
    actionText->SetText(entry.action);
    actionButton->Get<Image>()->SetStyle(entry.hasIt ? "gold" : entry.isFree ? "secondary" : "glass");
}

void FlagBattleRoleItem::SetDataProtected(const FlagBattleRole& entry, CancellationToken) {
    auto role = master_data::GuildBattleRoleMasterObject::FindRow(entry.battleRoleMId);
    nameText->SetText(common_data::ServerText(role->name));
    descriptionText->SetText(common_data::ServerText(role->description));
    auto holders = List<const GuildMemberData*>::Empty();
    for (const GuildMemberData& member : entry.guild->Members()) {
        if (member.battleRoleMId == role->id) holders.Add(&member);
    }
    for (int32_t i = 0; i < slots.Count(); ++i) {
        slots[i]->Owner().SetActive(i < role->count);
        slots[i]->Show(i < holders.Count() ? holders[i] : nullptr);
        OnTap(slots[i]->button,
              [entry](CancellationToken token) { return entry.choose(entry.battleRoleMId, std::move(token)); });
    }
}

void GuildSymbolIconUI::Show(int64_t characterMId) {
    Detach(LoadAddressableAssetAndSetAsync(
        addressables::AddressableAddressGetter::GetVersusGuildSymbolIconSpriteAddress(characterMId), DestroyToken()));
}

void FlagBattleSymbolItem::SetDataProtected(const FlagBattleSymbol& entry, CancellationToken) {
    icon->Show(entry.symbol.mCharaId);
    nameText->SetPlainText(entry.symbol.name);
    applyButton->Owner().SetActive(!entry.isCurrent);
    appliedMark->SetActive(entry.isCurrent);
}

}  // namespace engine_core::common_ui
