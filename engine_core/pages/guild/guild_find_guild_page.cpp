#include "engine_core/common_data/guilds/user_guild_solicitation_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/guilds/guild_actions.h"
#include "engine_core/common_ui/guilds/guild_choices.h"
#include "engine_core/common_ui/guilds/guild_scroll.h"
#include "engine_core/common_ui/guilds/guild_settings_form.h"
#include "engine_core/common_ui/guilds/guild_windows.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/sheets/sheet_base.h"
#include "engine_core/common_ui/sheets/sheet_tab.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/guilds/guilds.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/guild/guild_pages.h"
#include "engine_core/save_data/local_save_manager.h"
#include "framework/api/api_exception.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using namespace networking;
using common_data::GuildData;

namespace {

bool IsInGuild() {
    return User().ProfileData().IsCurrentlyInGuild();
}

}  // namespace

// Searches for guilds that have what the player wants.
class GuildSearchSheet : public SheetBase<> {
public:
    // Begins with an empty result and no conditions.
    void Begin();

protected:
    void OnCreated() override;
    Task<> OnPreOpen() override;

private:
    Task<> Search(CancellationToken token);
    // Shows either the results or the conditions, in the same place.
    void ShowResults(bool areShown);

    Link<SceneObject> conditions;
    Link<TextInput> nameInput;
    Link<ChoiceDropdown> rankFromChoice;
    Link<ChoiceDropdown> rankToChoice;
    Link<ChoiceDropdown> membersFromChoice;
    Link<ChoiceDropdown> membersToChoice;
    Link<ChoiceDropdown> activityPolicyChoice;
    Link<ChoiceDropdown> matchPolicyChoice;
    Link<ChoiceDropdown> approvalChoice;
    Link<ChoiceDropdown> recruitmentChoice;
    Link<ChoiceDropdown> languageChoice;
    Link<GuildScroll> guilds;
    Link<CommonButton> searchButton;
    Link<CommonButton> conditionsButton;
};
COMPONENT(GuildSearchSheet, conditions, nameInput, rankFromChoice, rankToChoice, membersFromChoice, membersToChoice,
          activityPolicyChoice, matchPolicyChoice, approvalChoice, recruitmentChoice, languageChoice, guilds,
          searchButton, conditionsButton)

void GuildSearchSheet::OnCreated() {
    KeepInOrder(*rankFromChoice, *rankToChoice);
    KeepInOrder(*membersFromChoice, *membersToChoice);
}

void GuildSearchSheet::Begin() {
    const auto& texts = Texts().CommonNoun();
    auto offerRange = [&](ChoiceDropdown& from, ChoiceDropdown& to, GuildChoices choices) {
        choices.Insert(0, {0, texts.NoLowerLimit()});
        from.Offer(choices);
        choices.First().text = texts.NoUpperLimit();
        to.Offer(std::move(choices));
    };
    auto counts = GuildChoices::Empty();
    for (int64_t count = 1; count <= Tables().ConfigMaster().FindGuildMemberCountMax(); ++count) {
        counts.Add({count, std::to_string(count)});
    }
    offerRange(*rankFromChoice, *rankToChoice, GuildRankChoices());
    offerRange(*membersFromChoice, *membersToChoice, std::move(counts));
    nameInput->SetText("");
    activityPolicyChoice->Offer(WithAny(ActivityPolicyChoices()));
    matchPolicyChoice->Offer(WithAny(MatchPolicyChoices()));
    approvalChoice->Offer(WithAny(ApprovalChoices()));
    recruitmentChoice->Offer(WithAny(RecruitmentChoices()));
    OfferLanguages(*languageChoice, "");
    guilds->SetItemDataList(List<GuildListEntry>::Empty());
    ShowResults(false);
}

Task<> GuildSearchSheet::OnPreOpen() {
    guilds->SetEmptyText(Texts().ModalTitleAndMessage().GuildSearchNoSearchResultsMessage());
    OnTap(searchButton, [this](CancellationToken token) { return Search(std::move(token)); });
    OnTap(conditionsButton, [this] { ShowResults(false); });
    OnTap(guilds, [](const GuildListEntry& entry, CancellationToken token) {
        return OpenGuildInfo(entry.guild.gMasterId, std::move(token));
    });
    co_return;
}

void GuildSearchSheet::ShowResults(bool areShown) {
    conditions->SetActive(!areShown);
    searchButton->Owner().SetActive(!areShown);
    guilds->Owner().SetActive(areShown);
    conditionsButton->Owner().SetActive(areShown);
}

Task<> GuildSearchSheet::Search(CancellationToken token) {
    // The server expects ranks and numbers of members as their index in the dropdown.
    auto reply = co_await GuildSearchGuildAPI::ConnectAsync({.name = nameInput->CleanText(),
                                                             .mGuildRankIdFrom = rankFromChoice->Value(),
                                                             .mGuildRankIdTo = rankToChoice->Value(),
                                                             .numberOfPeopleFrom = membersFromChoice->Value(),
                                                             .numberOfPeopleTo = membersToChoice->Value(),
                                                             .mGuildPlayStyleId = activityPolicyChoice->Chosen(),
                                                             .autoEnrollmentFlg = approvalChoice->Chosen(),
                                                             .membersWantedFlg = recruitmentChoice->Chosen(),
                                                             .guildBattleStyleType = matchPolicyChoice->Chosen(),
                                                             .lang = ChosenLanguage(*languageChoice)},
                                                            token);
    int32_t limit = Tables().ConfigMaster().FindGuildMemberCountMax();
    int64_t wanted = recruitmentChoice->Chosen();
    auto found = List<GuildListEntry>::Empty();
    for (const GuildSearchGuildStatus& guild : reply.guildList) {
        // A guild that is full can't take anybody, whatever its own setting says.
        bool isOpen = guild.LooksForMembers() && guild.numberOfPeople < limit;
        bool isOwn = guild.gMasterId == User().ProfileData().CurrentGuildId().Value();
        if (!isOwn && (wanted == 0 || isOpen == (wanted == 1))) found.Add({guild});
    }
    guilds->SetItemDataList(std::move(found));
    guilds->ScrollToHead();
    ShowResults(true);
}

// Guilds that the player has asked to let him in, and that haven't answered yet.
class GuildRequestedSheet : public SheetBase<> {
protected:
    Task<> OnPreOpen() override;

private:
    Task<> Load(CancellationToken token);
    Task<> ShowGuild(int64_t guildId, CancellationToken token);
    Task<> Cancel(GuildSearchGuildStatus guild, CancellationToken token);

    Link<GuildScroll> guilds;
};
COMPONENT(GuildRequestedSheet, guilds)

Task<> GuildRequestedSheet::OnPreOpen() {
    guilds->SetEmptyText(Texts().ModalTitleAndMessage().GuildNoneRequestJoinMessage());
    OnTap(guilds, [this](const GuildListEntry& entry, CancellationToken token) {
        return ShowGuild(entry.guild.gMasterId, std::move(token));
    });
    OnTapIn(guilds, &GuildScrollItem::cancelButton, [this](const GuildListEntry& entry, CancellationToken token) {
        return Cancel(entry.guild, std::move(token));
    });
    co_await Load(DestroyToken());
}

Task<> GuildRequestedSheet::Load(CancellationToken token) {
    auto reply = co_await GuildGetJoinRequestAPI::ConnectAsync({}, token);
    auto entries = List<GuildListEntry>::Empty();
    for (const auto& guild : reply.guildList) entries.Add({guild, GuildListEntry::Kind::Requested});
    guilds->UpdateItemDataList(std::move(entries));
    if (reply.guildList.IsEmpty()) co_await EnterIfAccepted(token);
}

Task<> GuildRequestedSheet::ShowGuild(int64_t guildId, CancellationToken token) {
    co_await OpenGuildInfo(guildId, token);
    co_await Load(token);
}

Task<> GuildRequestedSheet::Cancel(GuildSearchGuildStatus guild, CancellationToken token) {
    const auto& texts = Texts().ModalTitleAndMessage();
    Question question{.title = texts.ConfirmTitle(),
                      .content = Format(texts.GuildSendJoinRequestCancelMessage(), OrnTextUI::Escape(guild.name)),
                      .yes = Texts().Button().CancelApplication(),
                      .no = Texts().Button().Close()};
    if (!co_await Confirm(question, token)) co_return;
    co_await GuildCancelJoinRequestAPI::ConnectAsync({.targetGMasterId = guild.gMasterId}, token);
    co_await Load(token);
}

// Guilds that have invited the player.
class GuildInvitationSheet : public SheetBase<> {
protected:
    Task<> OnPreOpen() override;
    // The setting can also change in a profile above this page.
    void OnUpdate() override { ShowWish(); }

private:
    Task<> Load(CancellationToken token);
    void ShowWish();
    Task<> Answer(int64_t guildId, CancellationToken token);
    Task<> ChangeWishes(CancellationToken token);

    Link<OrnTextUI> wishText;
    Link<CommonButton> wishesButton;
    Link<GuildScroll> guilds;

    // Guilds whose invitations are marked as new. The marks stay until the tab opens again.
    List<int64_t> newIds = List<int64_t>::Empty();
};
COMPONENT(GuildInvitationSheet, wishText, wishesButton, guilds)

Task<> GuildInvitationSheet::OnPreOpen() {
    guilds->SetEmptyText(Texts().ModalTitleAndMessage().GuildEmptySolicitationMessage());
    OnTap(wishesButton, [this](CancellationToken token) { return ChangeWishes(std::move(token)); });
    OnTap(guilds, [this](const GuildListEntry& entry, CancellationToken token) {
        return Answer(entry.guild.gMasterId, std::move(token));
    });
    newIds.Clear();
    co_await Load(DestroyToken());
}

Task<> GuildInvitationSheet::Load(CancellationToken token) {
    auto reply = co_await GuildGetInvitationGuildListAPI::ConnectAsync({}, token);
    auto& seen = save_data::LocalSaveManager::SaveData().GuildSaveData.GuildCheckNotificationData.Solicitation;
    auto entries = List<GuildListEntry>::Empty();
    auto ids = List<int64_t>::Empty();
    for (const GuildInvitationInvitationStatus& invitation : reply.invitationList) {
        if (!seen.guidIdList.Contains(invitation.gMasterId)) newIds.Add(invitation.gMasterId);
        entries.Add(GuildListEntry::Of(invitation, newIds.Contains(invitation.gMasterId)));
        ids.Add(invitation.gMasterId);
    }
    guilds->UpdateItemDataList(std::move(entries));
    common_data::MarkAsSeen(seen, seen.guidIdList, ids);
    if (reply.invitationList.IsEmpty()) co_await EnterIfAccepted(token);
}

void GuildInvitationSheet::ShowWish() {
    const auto& texts = Texts().CommonNoun();
    bool allows = User().GuildSolicitationData().allowsInvitation;
    wishText->SetText(allows ? texts.GuildAllowInvite() : texts.GuildNotAllowInvite());
}

Task<> GuildInvitationSheet::Answer(int64_t guildId, CancellationToken token) {
    try {
        auto reply = co_await GuildGetGuildAPI::ConnectAsync({.gMasterId = guildId}, token);
        co_await Open<GuildInfoModal>({.guild = New<GuildData>(reply), .isInvitation = true}, token);
    } catch (const APIException&) {
        // The invitation isn't valid any more, and the player has been told so. The list below is loaded again.
        token.ThrowIfCancelled();
    }
    co_await Load(token);
}

Task<> GuildInvitationSheet::ChangeWishes(CancellationToken token) {
    if (!co_await Open<GuildSolicitationSettingsModal>({}, token)) co_return;
    apps::UIManager::Instance()->toastManager->ShowMessage(Texts().CommonMessage().GuildUpdateSolicitationState());
}

// The form for a new guild. What the player has typed stays while he looks at other tabs.
class GuildCreateSheet : public SheetBase<> {
public:
    void Begin();
    bool HasChanges() const { return form->HasChanges(); }

protected:
    Task<> OnPreOpen() override;

private:
    Link<GuildSettingsForm> form;
    Link<CommonButton> createButton;
};
COMPONENT(GuildCreateSheet, form, createButton)

void GuildCreateSheet::Begin() {
    using master_data::GuildEmblemMasterValueObject;
    constexpr int64_t forEverybody = 1;
    auto emblems = List<int64_t>::Empty();
    for (const auto& emblem : Tables().GuildEmblemMaster().RowsBy(&GuildEmblemMasterValueObject::type, forEverybody)) {
        emblems.Add(emblem.id);
    }
    form->Fill({}, std::move(emblems), true);
}

Task<> GuildCreateSheet::OnPreOpen() {
    auto check = [this] { createButton->SetInteractable(form->IsComplete()); };
    form->OnChanged().Subscribe(RxToken(), [check](Unit) { check(); });
    check();
    OnTap(createButton, [this](CancellationToken token) { return FoundGuild(form->Settings(), std::move(token)); });
    co_return;
}

// Here a player finds a guild or founds one. Members of a guild can only look around.
class GuildFindGuildPage : public PageBase<GuildPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnPreClose() override;
    // Once the guild is founded there is nothing left to lose.
    bool HasChanges() const override { return !IsInGuild() && createSheet->HasChanges(); }

private:
    Link<SceneObject> back;
    Link<SimpleSheetManager> sheets;
    Link<SheetTab> searchTab;
    Link<SheetTab> createTab;
    Link<GuildSearchSheet> searchSheet;
    Link<GuildCreateSheet> createSheet;
};
COMPONENT(GuildFindGuildPage, back, sheets, searchTab, createTab, searchSheet, createSheet)

Task<PageResult> GuildFindGuildPage::OnPreOpen() {
    back->SetActive(IsInGuild());
    createTab->Owner().SetActive(!IsInGuild());
    if (TransitionType() == PageTransitionType::OpenPage) {
        if (!IsInGuild()) Manager()->Manager()->BeginWayBackAt(MainPageType::Guild);
        searchSheet->Begin();
        createSheet->Begin();
        // Without a selected tab the page has just been made, and opens the first tab by itself.
        if (sheets->SelectedTab()) co_await sheets->SelectTabAsync(searchTab);
    }
    co_return PageResult::Success;
}

Task<PageResult> GuildFindGuildPage::OnPreClose() {
    createSheet->Begin();
    co_return PageResult::Success;
}

}  // namespace engine_core::pages
