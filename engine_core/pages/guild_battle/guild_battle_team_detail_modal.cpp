#include "engine_core/common_ui/formations/guild_battle_formation_ui.h"
#include "engine_core/common_ui/formations/team_power_ui.h"
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/pages/guild_battle/guild_battle_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

class GuildBattleTeamDetailModal : public ModalBase<GuildBattleTeamDetailModal> {
protected:
    Task<> OnPreOpen() override {
        constexpr int64_t Nobody = 0;
        common_data::CommonTeam team(Arguments().team, Arguments().eventMasterId);
        guildNameText->SetPlainText(Arguments().guildName);
        guildEmblemUI->Show(Arguments().guildEmblemMId);
        combatPower->Show(team.CombatPower());
        formationText->SetText(team.Starters().Name());
        formationDeckUI->Show(team, Nobody, false);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<GuildEmblemImageUI> guildEmblemUI;
    Link<OrnTextUI> guildNameText;
    Link<TeamPowerUI> combatPower;
    Link<OrnTextUI> formationText;
    Link<GuildBattleFormationDeckUI> formationDeckUI;
    Link<CommonButton> closeButton;
};
COMPONENT(GuildBattleTeamDetailModal, guildEmblemUI, guildNameText, combatPower, formationText, formationDeckUI,
          closeButton)

}  // namespace engine_core::common_ui
