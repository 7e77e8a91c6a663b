/*
 * Runs two windows with lists of people: one switches between followed players, blocked players
 * and received cheers, the other searches for players by name, code, power and rank. Both bind
 * their row buttons through `BindUsers` and redraw through `ShowUsers`, which reads the community
 * data afresh, so a redraw has to follow whatever changes that data. The first window requests the
 * follow and block lists on opening, and the cheers on the first visit to their tab. The second
 * keeps its last reply in `found` and filters it at each redraw without asking the server again.
 */
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/characters/character_rank_status_type.h"
#include "engine_core/common_data/community/user_community_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/community/people_modal_base.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/controls/text_input.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/characters/ranks.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/community.h"
#include "platform/data/format.h"
#include "platform/data/number.h"
#include "platform/objects/component_class.h"
#include "platform/ui/dropdown.h"
#include "platform/ui/input_field.h"

namespace engine_core::common_ui {

using namespace networking;

// A cheer for the player.
struct ReceivedCheer {
    UserChatUserStatus sender;
    std::string at;
};

class CheerScrollItem : public ScrollItemBase<ReceivedCheer> {
public:
    // Public because the window binds it through a member pointer in `OnTapIn`. The row itself
    // only decides whether it can be pressed.
    Link<CommonButton> cheerButton;

protected:
    void SetDataProtected(const ReceivedCheer& cheer, CancellationToken rxToken) override {
        nameText->SetPlainText(cheer.sender.name);
        timeText->SetPlainText(localizations::ParamUnitAndFormatTable::FormatLastLoginDateTime(cheer.at));
        // Worked out only when the row is filled, so the list must be filled again after a cheer.
        // `CheerBack` does that through `ShowUsers`.
        cheerButton->SetInteractable(User().CommunityData().CanCheer(cheer.sender.uMasterId));
        Detach(icon->SetDataAsync(cheer.sender.mIconId, std::move(rxToken)));
    }

private:
    Link<UserIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> timeText;
};
COMPONENT(CheerScrollItem, icon, nameText, timeText, cheerButton)
class CheerScroll : public SelectablePoolScrollGridBase<CheerScrollItem, ReceivedCheer> {};
COMPONENT(CheerScroll)

class CommunityFollowModal : public PeopleModalBase<CommunityFollowModal> {
protected:
    Task<> OnPreOpen() override;
    void ShowUsers() override;

private:
    Task<> ShowTab(CancellationToken token);
    Task<> CheerBack(ReceivedCheer cheer, CancellationToken token);

    // Loaded when the player first opens their tab, and absent until then.
    List<ReceivedCheer> receivedCheers;

    Link<CommonToggle> followTab;
    Link<CommonToggle> blockTab;
    Link<CommonToggle> cheersTab;
    Link<SceneObject> cheersBadge;
    Link<OrnTextUI> countText;
    Link<CheerScroll> cheers;
    Link<CommonButton> cheerAllButton;
    Link<CommonButton> searchButton;
    Link<CommonButton> closeButton;
};
COMPONENT(CommunityFollowModal, followTab, blockTab, cheersTab, cheersBadge, countText, users, cheers, cheerAllButton,
          searchButton, closeButton)

Task<> CommunityFollowModal::OnPreOpen() {
    BindUsers();
    auto showSender = [](const ReceivedCheer& cheer, CancellationToken token) {
        return Open<UserProfileModal>({.uMasterId = cheer.sender.uMasterId}, std::move(token));
    };
    OnTap(cheers, showSender);
    OnHold(cheers, showSender);
    OnTapIn(cheers, &CheerScrollItem::cheerButton,
            [this](const ReceivedCheer& cheer, CancellationToken token) { return CheerBack(cheer, std::move(token)); });
    OnTap(cheerAllButton, [](CancellationToken token) { return Open<CommunityYellAllModal>({}, token); });
    OnTap(searchButton, [](CancellationToken token) { return Open<CommunityFollowSearchModal>({}, token); });
    OnTap(closeButton, [this] { CloseModal(); });
    // Both lists are requested before the tabs are bound, because `ShowTab` takes them from the
    // community data and requests nothing but cheers.
    co_await CommunityGetFollowListAPI::ConnectAsync({}, DestroyToken());
    co_await CommunityGetBlockListAPI::ConnectAsync({}, DestroyToken());
    // The last argument is an index into the tabs: 2 is `cheersTab`, and -1 is none of the three.
    co_await OnTabs(
        {followTab, blockTab, cheersTab}, [this](int32_t) { return ShowTab(DestroyToken()); },
        Arguments().showsCheers ? 2 : -1);
}

Task<> CommunityFollowModal::ShowTab(CancellationToken token) {
    // Absent and empty differ here. After an answer without cheers the list is empty, so coming
    // back to the tab sends no second request. The list is assigned only after the reply, so a
    // request that fails leaves it absent and the next visit asks again.
    if (cheersTab->IsOn() && receivedCheers.IsAbsent()) {
        auto reply = co_await CommunityGetYellListAPI::ConnectAsync({}, token);
        receivedCheers = List<ReceivedCheer>::Empty();
        for (const ModelsUYell& cheer : reply.uYellList) {
            // The reply keeps cheers and senders apart, so they are joined by id. A cheer whose
            // sender isn't in the status list gets no row, while a sender with two cheers gets
            // two.
            const auto* sender = reply.chatUserStatusList.Find(&UserChatUserStatus::uMasterId, cheer.fromUMasterId);
            if (sender) receivedCheers.Add({*sender, cheer.createdAt});
        }
    }
    ShowUsers();
    // `ShowUsers` is also used for redraws that should keep the position, so going to the head is
    // left to the change of tabs.
    users->ScrollToHead();
    cheers->ScrollToHead();
}

// Takes the cheer by value, since the coroutine still runs after the tap handler has returned its
// task. The result of `Cheer` isn't needed: the redraw asks the community data who can be cheered
// now.
Task<> CommunityFollowModal::CheerBack(ReceivedCheer cheer, CancellationToken token) {
    // `Cheer` takes another record type than the one a cheer row holds, so a new one is built with
    // just the id and the name.
    co_await Cheer({.uMasterId = cheer.sender.uMasterId, .name = cheer.sender.name}, std::move(token));
    ShowUsers();
}

void CommunityFollowModal::ShowUsers() {
    const auto& community = User().CommunityData();
    const auto& texts = Texts().ModalTitleAndMessage();
    cheersBadge->SetActive(community.UnreadCheerCount() > 0);
    cheerAllButton->SetInteractable(community.CanCheerAnybody());
    users->Owner().SetActive(!cheersTab->IsOn());
    cheers->Owner().SetActive(cheersTab->IsOn());
    // The followed and blocked lists share `users`, so each branch must set the empty text and the
    // count text again, or those of the other tab would stay.
    if (followTab->IsOn()) {
        int32_t limit = Tables().ConfigMaster().FindFollowingMaxCount();
        countText->SetPlainText(Format(Texts().CommonMessage().FollowCount(), community.Followed().Count(), limit));
        users->SetEmptyText(texts.NoFollowingPlayers());
        users->UpdateItemDataList(community.Followed());
    } else if (blockTab->IsOn()) {
        countText->SetPlainText("");
        users->SetEmptyText(texts.NoBlockingPlayersMessage());
        users->UpdateItemDataList(community.Blocked());
    } else if (!receivedCheers.IsAbsent()) {
        // Skipped while the cheers are still absent, for instance when a redraw comes before the
        // reply. So the text for an empty history isn't set before the answer is known.
        countText->SetPlainText(community.CheersLeftText());
        cheers->SetEmptyText(texts.YellHistoryEmptyMessage());
        cheers->UpdateItemDataList(receivedCheers);
    }
}

// Two fields for the lowest and the highest power. A number that would pass the other one stops before it.
class PowerRange {
public:
    // Drops everything but digits, so the separators that `Settle` writes do no harm: "12,345"
    // gives 12345. A field without a usable number gives 0, which the range checks treat as no
    // limit.
    static int64_t Read(const InputField& input) {
        std::string digits;
        std::ranges::copy_if(input.Text(), std::back_inserter(digits),
                             [](char each) { return each >= '0' && each <= '9'; });
        return ParseInteger(digits).ValueOr(0);
    }
    static void EndLower(InputField& lower, const InputField& upper) {
        constexpr int64_t highest = 9'999'999'998;
        // The cap is applied before `Settle` compares the numbers, so it brings no message by
        // itself: 12,000,000,000 without an upper limit just becomes 9,999,999,998.
        int64_t typed = std::min(Read(lower), highest), limit = Read(upper);
        // With an upper limit of 5,000, a typed 8,000 becomes 4,999. With an upper limit of 1 the
        // result is 0, which empties the field.
        Settle(lower, typed, limit > 0 ? std::min(typed, limit - 1) : typed);
    }
    static void EndUpper(const InputField& lower, InputField& upper) {
        int64_t typed = Read(upper), limit = Read(lower);
        // With a lower limit of 5,000, a typed 3,000 or 5,000 becomes 5,001. An empty upper field
        // stays empty, as 0 is no limit and must not be raised.
        Settle(upper, typed, typed > 0 && limit > 0 ? std::max(typed, limit + 1) : typed);
    }

private:
    // Shows the allowed number. If the player typed another one, he is told why it has changed.
    static void Settle(InputField& input, int64_t typed, int64_t allowed) {
        // Written even if the number hasn't changed, so that it gets its separators. 0 is shown as
        // an empty field.
        input.SetTextSilently(allowed > 0 ? Format("{0:N0}", allowed) : "");
        if (allowed == typed) return;
        apps::UIManager::Instance()->toastManager->ShowMessage(Texts().ModalTitleAndMessage().PowerRangeMessage());
    }
};

class CommunityFollowSearchModal : public PeopleModalBase<CommunityFollowSearchModal> {
protected:
    Task<> OnPreOpen() override;
    // People whom the player has followed or blocked here, or no longer does, leave the list.
    void ShowUsers() override;

private:
    void BindRanks();
    void BindPowers();
    Task<> Search(CancellationToken token);

    Link<TextInput> nameInput;
    Link<InputField> friendCodeInput;
    Link<InputField> powerFromInput;
    Link<InputField> powerToInput;
    Link<Dropdown> rankFromDropdown;
    Link<Dropdown> rankToDropdown;
    Link<CommonButton> searchButton;
    Link<CommonButton> closeButton;

    // Rank numbers in ascending order. Index i of the upper dropdown is `ranks[i]`, and index i of
    // the lower one is `ranks[i - 1]`.
    List<int64_t> ranks;
    struct Found {
        UserCommunityUserStatus user;
        // Whether the player followed him when the reply came. `ShowUsers` compares this with the
        // present state.
        bool wasFollowed = false;
    };
    List<Found> found;
};
COMPONENT(CommunityFollowSearchModal, nameInput, friendCodeInput, powerFromInput, powerToInput, rankFromDropdown,
          rankToDropdown, users, searchButton, closeButton)

Task<> CommunityFollowSearchModal::OnPreOpen() {
    friendCodeInput->SetContent(InputField::Content::Digits);
    BindRanks();
    BindPowers();
    users->SetEmptyText(Texts().ModalTitleAndMessage().FollowSearchNoSearchResultsMessage());
    BindUsers();
    OnTap(searchButton, [this](CancellationToken token) { return Search(token); });
    OnTap(closeButton, [this] { CloseModal(); });
    {
        // The question shows no sign of its own, and may take long.
        ScopedHold loading = apps::UIManager::Instance()->OpenSmallLoadingUI();
        // Must be done before the first search, because `ShowUsers` leaves out blocked players and
        // can only do so once they are known. The hold ends with this block, before the search
        // starts.
        co_await AskForBlocked(DestroyToken());
    }
    // The first list comes without a tap. `Search` reads the dropdowns and `ranks`, so `BindRanks`
    // has to run earlier.
    co_await Search(DestroyToken());
}

// The lower limit's choices begin with "no limit", those of the upper one end with it. So a rank's index is higher by
// one in the lower list.
void CommunityFollowSearchModal::BindRanks() {
    constexpr auto type = common_data::CharacterRankStatusType::UserCombatPower;
    ranks = List<int64_t>::Empty();
    for (const auto& rank : Tables().CharaRankMaster().Values()) {
        if (rank.type == static_cast<int64_t>(type)) ranks.Add(rank.rankNumber);
    }
    // The handlers below compare positions instead of rank numbers, which works only in sorted
    // order.
    ranks.Sort();
    List<std::string> lower = {Texts().CommonNoun().NoLowerLimit()}, upper;
    for (int64_t rank : ranks) {
        lower.Add(Tables().CharaRankMaster().GetRankNameByRankNumber(type, rank));
        upper.Add(lower.Last());
    }
    upper.Add(Texts().CommonNoun().NoUpperLimit());
    rankFromDropdown->SetOptions(lower);
    rankToDropdown->SetOptions(upper);
    rankFromDropdown->SetValueSilently(0);
    rankToDropdown->SetValueSilently(upper.Count() - 1);
    OnChange(rankFromDropdown, [this](int32_t from) {
        // The + 1 makes up for the shifted lists. With the upper dropdown at 1, lower index 2 is
        // the same rank and may stay, while 3 is too high.
        if (from > rankToDropdown->Value() + 1) rankFromDropdown->SetValueSilently(rankToDropdown->Value());
    });
    OnChange(rankToDropdown, [this](int32_t to) {
        if (to < rankFromDropdown->Value() - 1) rankToDropdown->SetValueSilently(rankFromDropdown->Value());
    });
}

void CommunityFollowSearchModal::BindPowers() {
    for (const auto& number : {powerFromInput, powerToInput}) number->SetContent(InputField::Content::Digits);
    // Checked when editing ends, not at each key: the 3 of a half-typed 3,000 would already clash
    // with a lower limit of 2,000. Each handler corrects only the field that was edited.
    powerFromInput->OnEndEdit().Subscribe(
        DestroyToken(), [this](const std::string&) { PowerRange::EndLower(*powerFromInput, *powerToInput); });
    powerToInput->OnEndEdit().Subscribe(
        DestroyToken(), [this](const std::string&) { PowerRange::EndUpper(*powerFromInput, *powerToInput); });
}

Task<> CommunityFollowSearchModal::Search(CancellationToken token) {
    // Gives -1 for both "no limit" choices, which fall just outside `ranks`. With three ranks,
    // lower index 0 becomes -1 and upper index 3 equals the count.
    auto rank = [&](int32_t index) { return index >= 0 && index < ranks.Count() ? ranks[index] : -1; };
    auto reply = co_await CommunitySearchUserAPI::ConnectAsync(
        {.name = nameInput->CleanText(),
         .friendCode = friendCodeInput->Text(),
         .combatPowerFrom = std::to_string(PowerRange::Read(*powerFromInput)),
         .combatPowerTo = std::to_string(PowerRange::Read(*powerToInput)),
         .deckRankFrom = rank(rankFromDropdown->Value() - 1),
         .deckRankTo = rank(rankToDropdown->Value())},
        token);
    // Replaced only after the reply, so the former results stay usable while the request runs.
    found = List<Found>::Empty();
    for (const UserCommunityUserStatus& user : reply.communityUserStatusList) {
        found.Add({user, User().CommunityData().IsFollowing(user.uMasterId)});
    }
    ShowUsers();
    users->ScrollToHead();
}

void CommunityFollowSearchModal::ShowUsers() {
    const auto& community = User().CommunityData();
    auto shown = List<UserCommunityUserStatus>::Empty();
    for (const auto& [user, wasFollowed] : found) {
        // Somebody found unfollowed and then followed here no longer matches and leaves the list.
        // He stays in `found`, so unfollowing him brings him back at the next redraw.
        if (!community.IsBlocking(user.uMasterId) && community.IsFollowing(user.uMasterId) == wasFollowed)
            shown.Add(user);
    }
    users->UpdateItemDataList(shown);
}

}  // namespace engine_core::common_ui
