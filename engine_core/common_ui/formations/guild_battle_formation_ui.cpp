#include "engine_core/common_ui/formations/guild_battle_formation_ui.h"

#include "engine_core/localizations/localization_manager.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(GuildBattleHealthUI, combatPowerText, fill, valueText)
COMPONENT(GuildBattleCharacterIconUI, iconUI, healthUI)
COMPONENT(GuildBattleFormationCharacterSlotUI, healthUI, userNameText)
COMPONENT(GuildBattleFormationDeckUI)

void GuildBattleHealthUI::SetHealth(int64_t percent) {
    constexpr int64_t Tired = 50, Exhausted = 20;
    fill->SetFillAmount(static_cast<float>(percent) / 100);
    fill->SetStyle(percent > Tired ? "energy-fill" : percent > Exhausted ? "gauge-fill" : "badge");
    if (combatPowerText) {
        combatPowerText->SetColor(value_assets::ColorValueAssetLoader::GetValue(percent > Tired ? "white"
                                                                                : percent > Exhausted
                                                                                    ? "combat_power.tired"
                                                                                    : "combat_power.exhausted"));
    }
    valueText->SetPlainText(Format(Texts().ParamUnitAndFormat().PerFormat(), percent));
}

Task<bool> GuildBattleCharacterIconUI::SetDataAsync(Ref<common_data::PlainCharacterMasterWrapData> character,
                                                    int64_t health, CancellationToken token) {
    healthUI->SetHealth(health);
    return iconUI->SetDataAsync(std::move(character), std::move(token));
}

void GuildBattleFormationCharacterSlotUI::ShowMember(const GuildBattleFormationMember& member) {
    healthUI->SetHealth(member.health);
    userNameText->SetPlainText(member.userName);
    SetPower(member.combatPower);
}

void GuildBattleFormationDeckUI::Show(const common_data::Formation& formation,
                                      const List<GuildBattleFormationMember>& members, int64_t ownUserId,
                                      bool canMoveAll) {
    FormationDeckUI::Show(formation);
    for (int32_t i = 0; i < std::min(members.Count(), Views().Count()); ++i) {
        static_cast<GuildBattleFormationCharacterSlotUI&>(*Views()[i]).ShowMember(members[i]);
        // An empty place takes anybody's.
        bool isOpen = canMoveAll || members[i].userId == ownUserId || Views()[i]->IsEmpty();
        Views()[i]->Get<FormationSlotDrag>()->SetEnabled(isEditable && isOpen);
    }
}

}  // namespace engine_core::common_ui
