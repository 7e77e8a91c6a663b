#include "engine_core/common_ui/guilds/flag_battle_targets.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/guilds/guilds.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(InGameVersusGuildBattleSelectionSymbolListItem, selectionUI, selectButton, symbolIconUI, symbolNameText,
          hpSlider, hpPercentText)
COMPONENT(InGameVersusGuildBattleSelectionTargetListItem, selectionUI, selectButton, userIconUI, userNameText,
          moraleSlider, moralePercentText)
COMPONENT(InGameVersusGuildBattleUserStatusListItem, userIconUI, playerNameText, guildBattleRoleText, moraleSlider,
          moraleNumText, moraleRecoveryRemainingCountText)
COMPONENT(InGameVersusGuildResultListItem, userIconUI, playerNameText, resultScoreText, frameImage)

namespace {

void ShowPercent(Slider& bar, OrnTextUI& text, float share) {
    bar.SetValue(share);
    // `lrint` rounds halves to the even number: 0.5 % reads 0 %.
    text.SetPlainText(Format(Texts().ParamUnitAndFormat().PerFormat(), std::lrint(share * 100)));
}

float ShareOfMorale(const networking::FieldDataMember& member) {
    return static_cast<float>(std::clamp<int64_t>(member.currentMorale, 0, 100)) / 100;
}

}  // namespace

void FlagBattleTargetItem::Begin(std::function<void()> onSelect) {
    SetSelected(false);
    OnTap(selectButton, std::move(onSelect));
}

void InGameVersusGuildBattleSelectionSymbolListItem::Initialize(const networking::FieldDataBoss& symbol,
                                                                std::function<void()> onSelect) {
    Begin(std::move(onSelect));
    symbolIconUI->Show(symbol.mCharaId);
    symbolNameText->SetPlainText(symbol.name);
    float share = 1;
    if (symbol.maxHp >= 1) {
        share = static_cast<float>(std::clamp<int64_t>(symbol.currentHp, 0, symbol.maxHp)) /
                static_cast<float>(symbol.maxHp);
    }
    ShowPercent(*hpSlider, *hpPercentText, share);
}

void InGameVersusGuildBattleSelectionTargetListItem::Initialize(const networking::FieldDataMember& target,
                                                                std::function<void()> onSelect) {
    Begin(std::move(onSelect));
    member = target;
    userIconUI->SetCharacter(member.representativeCharaId);
    userNameText->SetPlainText(member.name);
    ShowPercent(*moraleSlider, *moralePercentText, ShareOfMorale(member));
}

void InGameVersusGuildBattleUserStatusListItem::SetDataProtected(const networking::FieldDataMember& member,
                                                                 CancellationToken) {
    userIconUI->SetCharacter(member.representativeCharaId);
    playerNameText->SetPlainText(member.name.empty() ? "-" : member.name);
    ShowPercent(*moraleSlider, *moraleNumText, ShareOfMorale(member));
    moraleRecoveryRemainingCountText->SetPlainText(Format(
        Texts().ModalTitleAndMessage().InGmaeVersusGuildBattleCount(),
        member.useRepairCount < member.maxRepairUseCount ? member.maxRepairUseCount - member.useRepairCount : 0));
    guildBattleRoleText->Owner().SetActive(member.mGuildBattleRoleId != 0);
    auto role = master_data::GuildBattleRoleMasterObject::FindRow(member.mGuildBattleRoleId);
    guildBattleRoleText->SetPlainText(role ? common_data::ServerText(role->name) : "");
}

void InGameVersusGuildResultListItem::Initialize(const networking::ResultRank* rank,
                                                 const networking::FieldDataMember* member, bool isPlayerTeam,
                                                 bool isPercentage) {
    Owner().SetActive(rank && member);
    if (!rank || !member) return;
    userIconUI->SetCharacter(member->representativeCharaId);
    playerNameText->SetPlainText(member->name);
    resultScoreText->SetPlainText(Format("{0:N0}", rank->value) + (isPercentage ? "%" : ""));
    frameImage->SetStyle(isPlayerTeam ? "ally-plate" : "enemy-plate");
}

}  // namespace engine_core::common_ui
