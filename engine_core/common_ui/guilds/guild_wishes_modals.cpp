#include "engine_core/common_data/guilds/user_guild_solicitation_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/controls/text_input.h"
#include "engine_core/common_ui/guilds/guild_choices.h"
#include "engine_core/common_ui/guilds/guild_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/guild.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/data/format.h"
#include "platform/data/number.h"
#include "platform/objects/component_class.h"

// Three windows: whether the player wants to be invited, what his guild wants of new members, and the invitation
// itself.
namespace engine_core::common_ui {

using common_data::UserGuildSolicitationData;

namespace {

// Choices such as "Harbor or higher", the highest rank first and "any" last.
GuildChoices LowestRankChoices(int64_t lowestMId) {
    auto choices = GuildChoices::Empty();
    for (const auto& rank : GuildRankChoices()) {
        if (rank.value < lowestMId) continue;
        choices.Insert(0, {rank.value, Format(Texts().CommonMessage().GuildFindSettingUpperRank(), rank.text)});
    }
    choices.Add({0, Texts().CommonNoun().NoneConditions()});
    return choices;
}

}  // namespace

class GuildSolicitationSettingsModal : public ModalBase<GuildSolicitationSettingsModal> {
protected:
    Task<> OnPreOpen() override {
        constexpr int64_t lowestRankToWishFor = 3;
        const UserGuildSolicitationData& wishes = User().GuildSolicitationData();
        invitationToggle->SetIsOnSilently(wishes.allowsInvitation);
        guildRankChoice->Offer(LowestRankChoices(lowestRankToWishFor));
        guildRankChoice->Choose(wishes.desiredGuildRank);
        if (guildRankChoice->Chosen() != wishes.desiredGuildRank) guildRankChoice->Choose(0);
        activityPolicyChoice->Offer(WithAny(ActivityPolicyChoices()));
        activityPolicyChoice->Choose(wishes.playStyleType);
        matchPolicyChoice->Offer(WithAny(MatchPolicyChoices()));
        matchPolicyChoice->Choose(wishes.guildBattleType);
        OfferLanguages(*languageChoice, wishes.guildCommonLanguage);
        appealInput->SetText(wishes.appealMessage);

        auto check = [this] { saveButton->SetInteractable(HasChanges()); };
        OnChange(invitationToggle, check);
        for (const auto& choice : {guildRankChoice, activityPolicyChoice, matchPolicyChoice, languageChoice}) {
            OnChange(choice, check);
        }
        OnChange(appealInput, check);
        OnTap(saveButton, [this](CancellationToken token) { return Save(std::move(token)); });
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    UserGuildSolicitationData Wishes() const {
        UserGuildSolicitationData wishes;
        wishes.allowsInvitation = invitationToggle->IsOn();
        wishes.desiredGuildRank = guildRankChoice->Chosen();
        wishes.playStyleType = activityPolicyChoice->Chosen();
        wishes.guildBattleType = matchPolicyChoice->Chosen();
        wishes.appealMessage = appealInput->CleanText();
        wishes.guildCommonLanguage = ChosenLanguage(*languageChoice);
        return wishes;
    }
    bool HasChanges() const { return Wishes() != User().GuildSolicitationData(); }
    Task<> Save(CancellationToken token) {
        co_await common_data::UpdateGuildSolicitation(Wishes(), token);
        CloseWith(true);
    }

    Link<CommonToggle> invitationToggle;
    Link<ChoiceDropdown> guildRankChoice;
    Link<ChoiceDropdown> activityPolicyChoice;
    Link<ChoiceDropdown> matchPolicyChoice;
    Link<ChoiceDropdown> languageChoice;
    Link<TextInput> appealInput;
    Link<CommonButton> saveButton;
    Link<CommonButton> closeButton;
};
COMPONENT(GuildSolicitationSettingsModal, invitationToggle, guildRankChoice, activityPolicyChoice, matchPolicyChoice,
          languageChoice, appealInput, saveButton, closeButton)

class GuildFindMemberSettingModal : public ModalBase<GuildFindMemberSettingModal> {
protected:
    Task<> OnPreOpen() override {
        for (const auto& number : {powerFromInput, powerToInput}) {
            number->SetContent(InputField::Content::Digits);
            number->SetCharacterLimit(10);
        }
        SetPower(*powerFromInput, Arguments().powerFrom);
        SetPower(*powerToInput, Arguments().powerTo);
        powerFromInput->OnEndEdit().Subscribe(*this, [this](const std::string&) {
            int64_t from = std::min(PowerOf(*powerFromInput), MaxPower - 1), to = PowerOf(*powerToInput);
            SetPower(*powerFromInput, to > 0 && from >= to ? to - 1 : from);
        });
        powerToInput->OnEndEdit().Subscribe(*this, [this](const std::string&) {
            int64_t from = PowerOf(*powerFromInput), to = PowerOf(*powerToInput);
            SetPower(*powerToInput, to > 0 && from >= to ? from + 1 : to);
        });
        guildRankChoice->Offer(LowestRankChoices(1));
        guildRankChoice->Choose(Arguments().guildRankMId);
        activityPolicyChoice->Offer(WithAny(ActivityPolicyChoices()));
        activityPolicyChoice->Choose(Arguments().activityPolicyMId);
        matchPolicyChoice->Offer(WithAny(MatchPolicyChoices()));
        matchPolicyChoice->Choose(Arguments().matchPolicy);
        OfferLanguages(*languageChoice, Arguments().language);
        OnTap(applyButton, [this] { CloseWith(Optional<GuildCandidateWishes>(Wishes())); });
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    static constexpr int64_t MaxPower = 9'999'999'999;

    // 0 means that there is no limit.
    static int64_t PowerOf(const InputField& input) { return ParseInteger(input.Text()).ValueOr(0); }
    static void SetPower(InputField& input, int64_t power) { input.SetText(power > 0 ? std::to_string(power) : ""); }
    GuildCandidateWishes Wishes() const {
        return {.powerFrom = PowerOf(*powerFromInput),
                .powerTo = PowerOf(*powerToInput),
                .guildRankMId = guildRankChoice->Chosen(),
                .activityPolicyMId = activityPolicyChoice->Chosen(),
                .matchPolicy = matchPolicyChoice->Chosen(),
                .language = ChosenLanguage(*languageChoice)};
    }

    Link<InputField> powerFromInput;
    Link<InputField> powerToInput;
    Link<ChoiceDropdown> guildRankChoice;
    Link<ChoiceDropdown> activityPolicyChoice;
    Link<ChoiceDropdown> matchPolicyChoice;
    Link<ChoiceDropdown> languageChoice;
    Link<CommonButton> applyButton;
    Link<CommonButton> closeButton;
};
COMPONENT(GuildFindMemberSettingModal, powerFromInput, powerToInput, guildRankChoice, activityPolicyChoice,
          matchPolicyChoice, languageChoice, applyButton, closeButton)

class GuildInvitationUserModal : public ModalBase<GuildInvitationUserModal> {
protected:
    Task<> OnPreOpen() override {
        const auto& texts = Texts().ModalTitleAndMessage();
        questionText->SetText(Format(texts.GuildInvitationMessage(), OrnTextUI::Escape(Arguments().name)));
        messageInput->SetText(texts.GuildInvitationDefaultMessage());
        OnTap(sendButton, [this](CancellationToken token) { return Send(std::move(token)); });
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Task<> Send(CancellationToken token) {
        co_await networking::GuildSendInvitationAPI::ConnectAsync(
            {.targetUMasterIdListStr = std::to_string(Arguments().uMasterId), .message = messageInput->CleanText()},
            token);
        CloseWith(true);
    }

    Link<OrnTextUI> questionText;
    Link<TextInput> messageInput;
    Link<CommonButton> sendButton;
    Link<CommonButton> closeButton;
};
COMPONENT(GuildInvitationUserModal, questionText, messageInput, sendButton, closeButton)

}  // namespace engine_core::common_ui
