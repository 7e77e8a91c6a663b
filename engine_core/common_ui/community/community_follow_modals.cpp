#include "engine_core/common_data/community/user_community_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/community/community_user_scroll.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/community/social_actions.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/controls/text_input.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/community.h"
#include "platform/data/format.h"
#include "platform/data/number.h"
#include "platform/objects/component_class.h"
#include "platform/ui/input_field.h"

namespace engine_core::common_ui {

using namespace networking;

namespace {

Task<bool> OpenProfile(UserCommunityUserStatus user, CancellationToken token) {
    return Open<UserProfileModal>({.uMasterId = user.uMasterId}, std::move(token));
}

}  // namespace

class CommunityFollowModal : public ModalBase<CommunityFollowModal> {
protected:
    Task<> OnPreOpen() override;
    // Somebody may have come or gone in a window above.
    void OnOpened() override { ShowUsers(); }

private:
    Task<> ShowTab(CancellationToken token);
    void ShowUsers();

    // Who has cheered the player on, and when. Absent until he looks.
    List<UserCommunityUserStatus> cheers;

    Link<CommonToggle> followTab;
    Link<CommonToggle> blockTab;
    Link<CommonToggle> cheersTab;
    Link<SceneObject> cheersBadge;
    Link<OrnTextUI> countText;
    Link<CommunityUserScroll> users;
    Link<CommonButton> cheerAllButton;
    Link<CommonButton> searchButton;
    Link<CommonButton> closeButton;
};
COMPONENT(CommunityFollowModal, followTab, blockTab, cheersTab, cheersBadge, countText, users, cheerAllButton,
          searchButton, closeButton)

Task<> CommunityFollowModal::OnPreOpen() {
    OnTap(users, OpenProfile);
    OnHold(users, OpenProfile);
    OnTap(cheerAllButton, [](CancellationToken token) { return Open<CommunityYellAllModal>({}, token); });
    OnTap(searchButton, [](CancellationToken token) { return Open<CommunityFollowSearchModal>({}, token); });
    OnTap(closeButton, [this] { CloseModal(); });
    co_await CommunityGetFollowListAPI::ConnectAsync({}, DestroyToken());
    co_await CommunityGetBlockListAPI::ConnectAsync({}, DestroyToken());
    co_await OnTabs({followTab, blockTab, cheersTab}, [this](int32_t) { return ShowTab(DestroyToken()); },
                    Arguments().showsCheers ? 2 : -1);
}

Task<> CommunityFollowModal::ShowTab(CancellationToken token) {
    if (cheersTab->IsOn() && cheers.IsAbsent()) {
        auto reply = co_await CommunityGetYellListAPI::ConnectAsync({}, token);
        cheers = List<UserCommunityUserStatus>::Empty();
        for (const ModelsUYell& cheer : reply.uYellList) {
            const auto* sender = reply.chatUserStatusList.Find(
                [&](const UserChatUserStatus& each) { return each.uMasterId == cheer.fromUMasterId; });
            if (!sender) continue;
            cheers.Add({.uMasterId = sender->uMasterId,
                        .name = sender->name,
                        .mIconId = sender->mIconId,
                        .maxCombatPower = std::to_string(sender->maxCombatPower),
                        .lastLogin = cheer.createdAt});
        }
    }
    ShowUsers();
}

void CommunityFollowModal::ShowUsers() {
    const auto& community = User().CommunityData();
    const auto& texts = Texts().ModalTitleAndMessage();
    cheersBadge->SetActive(community.UnreadCheerCount() > 0);
    cheerAllButton->SetInteractable(community.CanCheerAnybody());
    if (followTab->IsOn()) {
        constexpr int32_t usualLimit = 50;
        int32_t limit = Tables().ConfigMaster().FindFollowingMaxCount(usualLimit);
        countText->SetPlainText(Format(Texts().CommonMessage().FollowCount(), community.Followed().Count(), limit));
        users->SetEmptyText(texts.NoFollowingPlayers());
        users->SetItemDataList(community.Followed());
    } else if (blockTab->IsOn()) {
        countText->SetPlainText("");
        users->SetEmptyText(texts.NoBlockingPlayersMessage());
        users->SetItemDataList(community.Blocked());
    } else if (!cheers.IsAbsent()) {
        countText->SetPlainText(community.CheersLeftText());
        users->SetEmptyText(texts.YellHistoryEmptyMessage());
        users->SetItemDataList(cheers);
    }
}

class CommunityFollowSearchModal : public ModalBase<CommunityFollowSearchModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Task<> Search(CancellationToken token);

    Link<TextInput> nameInput;
    Link<InputField> friendCodeInput;
    Link<InputField> powerFromInput;
    Link<InputField> powerToInput;
    Link<CommunityUserScroll> users;
    Link<CommonButton> searchButton;
    Link<CommonButton> closeButton;
};
COMPONENT(CommunityFollowSearchModal, nameInput, friendCodeInput, powerFromInput, powerToInput, users, searchButton,
          closeButton)

Task<> CommunityFollowSearchModal::OnPreOpen() {
    for (const auto& number : {friendCodeInput, powerFromInput, powerToInput}) {
        number->SetContent(InputField::Content::Digits);
    }
    users->SetEmptyText(Texts().ModalTitleAndMessage().FollowSearchNoSearchResultsMessage());
    OnTap(users, OpenProfile);
    OnHold(users, OpenProfile);
    OnTap(searchButton, [this](CancellationToken token) { return Search(token); });
    OnTap(closeButton, [this] { CloseModal(); });
    co_await Search(DestroyToken());
}

Task<> CommunityFollowSearchModal::Search(CancellationToken token) {
    auto power = [](const InputField& input) { return std::to_string(ParseInteger(input.Text()).ValueOr(0)); };
    auto reply = co_await CommunitySearchUserAPI::ConnectAsync({.name = nameInput->CleanText(),
                                                                .friendCode = friendCodeInput->Text(),
                                                                .combatPowerFrom = power(*powerFromInput),
                                                                .combatPowerTo = power(*powerToInput),
                                                                .deckRankFrom = -1,
                                                                .deckRankTo = -1},
                                                               token);
    users->SetItemDataList(reply.communityUserStatusList);
}

}  // namespace engine_core::common_ui
