/*
 * Holds two dialogs that show a team on its pitch. One gets only a user id, so it requests that
 * user's profile and builds the team from the answer; the other shows the team that its caller
 * passes in and needs no request. Both classes live only here, and other code opens them through
 * their windows.
 */
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/community/user_identity_ui.h"
#include "engine_core/common_ui/formations/formation_deck_ui.h"
#include "engine_core/common_ui/formations/formation_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/networking/endpoints/user.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

class TeamDetailGuildModal : public ModalBase<TeamDetailGuildModal> {
protected:
    Task<> OnPreOpen() override {
        // Nothing below runs before the answer is there, since all texts and the team come from
        // it. The request is bound to the life of the dialog.
        auto user = (co_await networking::UserGetProfileAPI::ConnectAsync({.targetUMasterId = Arguments().uMasterId},
                                                                          DestroyToken()))
                        .user;
        common_data::Formation team(user.deck, user.charaVariableList);
        playerNameText->SetPlainText(user.name);
        guildNameText->SetPlainText(user.guild.name);
        // Power and rank both come from the deck's own number in the answer, not from a sum over
        // the built team, so they agree with each other.
        combatPowerText->SetNumber(user.deck.CombatPowerAsLong());
        rankText->SetPlainText(common_data::TeamRankName(user.deck.CombatPowerAsLong()));
        formationText->SetText(team.Name());
        // Nobody gets details about the players of others.
        formationDeckUI->tellsDetails = user.uMasterId == User().ProfileData().UMasterId();
        // Comes after tellsDetails, so the deck is drawn with the permission already set.
        formationDeckUI->Show(team);
        OnTap(closeButton, [this] { CloseModal(); });
        // The picture is loaded on the side, so that the dialog doesn't wait for it.
        Detach(userIconUI->SetDataAsync(user.mIconId, DestroyToken()));
    }

private:
    Link<UserIconUI> userIconUI;
    Link<OrnTextUI> playerNameText;
    Link<OrnTextUI> guildNameText;
    Link<OrnTextUI> rankText;
    Link<OrnTextUI> combatPowerText;
    Link<OrnTextUI> formationText;
    Link<FormationDeckUI> formationDeckUI;
    Link<CommonButton> closeButton;
};
COMPONENT(TeamDetailGuildModal, userIconUI, playerNameText, guildNameText, rankText, combatPowerText, formationText,
          formationDeckUI, closeButton)

class TeamDetailModal : public ModalBase<TeamDetailModal> {
protected:
    Task<> OnPreOpen() override {
        formationText->SetText(Arguments().team.Name());
        formationDeckUI->Show(Arguments().team);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<OrnTextUI> formationText;
    Link<FormationDeckUI> formationDeckUI;
    Link<CommonButton> closeButton;
};
COMPONENT(TeamDetailModal, formationText, formationDeckUI, closeButton)

}  // namespace engine_core::common_ui
