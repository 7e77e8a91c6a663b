#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/community/user_community_data.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/community/social_actions.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/selectable_pool_scroll_grid.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/account/profiles.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/user.h"
#include "platform/device/device.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using namespace networking;
using addressables::AddressableAddressGetter;
using common_data::UserDataManager;
using localizations::LocalizationManager;
using localizations::ParamUnitAndFormatTable;

// One of the team.
class ProfileMemberItem : public ScrollItemBase<CharaVariableProfileStatus> {
protected:
    void SetDataProtected(const CharaVariableProfileStatus& member, CancellationToken rxToken) override {
        powerText->SetPlainText(ParamUnitAndFormatTable::GetNumberAsCommaSeparatedString(member.CombatPowerAsLong()));
        Detach(picture->SetDataAsync(member.mCharaId, std::move(rxToken)));
    }

private:
    Link<PlainCharacterIconMainUI> picture;
    Link<OrnTextUI> powerText;
};
COMPONENT(ProfileMemberItem, picture, powerText)

class ProfileMemberScroll : public SelectablePoolScrollGridBase<ProfileMemberItem, CharaVariableProfileStatus> {};
COMPONENT(ProfileMemberScroll)

// How a player shows himself. His own he can change here; others he can follow, cheer and block.
class UserProfileModal : public ModalBase<UserProfileModal> {
protected:
    Task<> OnPreOpen() override;

private:
    bool IsOwn() const { return status.uMasterId == UserDataManager::Instance().UserData().ProfileData().UMasterId(); }
    UserCommunityUserStatus AsCommunityUser() const;
    Task<> Do(Task<bool> (*action)(UserCommunityUserStatus, CancellationToken), CancellationToken token);

    void Show();
    void ShowTeam();
    void ShowGuild();
    void ShowActions();

    // Icon and introduction go to the server together.
    Task<> Update(int64_t iconMId, std::string introduction, CancellationToken token);
    Task<> ChangeIcon(CancellationToken token);
    Task<> ChangeIntroduction(CancellationToken token);
    Task<> ChangeName(CancellationToken token);
    void CopyFriendCode();

    Link<CommonAddressableAssetImage> iconImage;
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> userNameText;
    Link<OrnTextUI> friendCodeText;
    Link<OrnTextUI> selfIntroductionText;
    Link<OrnTextUI> deckNameText;
    Link<OrnTextUI> deckPowerText;
    Link<ProfileMemberScroll> members;
    Link<OrnTextUI> guildNameText;
    Link<OrnTextUI> guildMemberCountText;
    Link<OrnTextUI> guildPowerText;
    Link<SceneObject> guildRoot;
    Link<SceneObject> noGuildRoot;
    List<Link<SceneObject>> ownObjects;
    Link<SceneObject> actionsRoot;

    Link<CommonButton> iconButton;
    Link<CommonButton> nameButton;
    Link<CommonButton> introductionButton;
    Link<CommonButton> copyButton;
    Link<CommonButton> followButton;
    Link<CommonButton> yellButton;
    Link<CommonButton> blockButton;
    Link<CommonButton> closeButton;

    UserProfileUserStatus status;
};
COMPONENT(UserProfileModal, iconImage, titleText, userNameText, friendCodeText, selfIntroductionText, deckNameText,
          deckPowerText, members, guildNameText, guildMemberCountText, guildPowerText, guildRoot, noGuildRoot,
          ownObjects, actionsRoot, iconButton, nameButton, introductionButton, copyButton, followButton, yellButton,
          blockButton, closeButton)

Task<> UserProfileModal::OnPreOpen() {
    OnTap(iconButton, [this](CancellationToken token) { return ChangeIcon(token); });
    OnTap(nameButton, [this](CancellationToken token) { return ChangeName(token); });
    OnTap(introductionButton, [this](CancellationToken token) { return ChangeIntroduction(token); });
    OnTap(copyButton, [this] { CopyFriendCode(); });
    OnTap(closeButton, [this] { CloseModal(); });
    OnTap(followButton, [this](CancellationToken token) { return Do(&Follow, token); });
    OnTap(yellButton, [this](CancellationToken token) { return Do(&Cheer, token); });
    OnTap(blockButton, [this](CancellationToken token) { return Do(&Block, token); });
    status =
        (co_await UserGetProfileAPI::ConnectAsync({.targetUMasterId = Arguments().uMasterId}, DestroyToken())).user;
    Show();
}

Task<> UserProfileModal::Do(Task<bool> (*action)(UserCommunityUserStatus, CancellationToken), CancellationToken token) {
    co_await action(AsCommunityUser(), token);
    ShowActions();
}

UserCommunityUserStatus UserProfileModal::AsCommunityUser() const {
    return {.uMasterId = status.uMasterId,
            .name = status.name,
            .mIconId = status.mIconId,
            .maxCombatPower = status.deck.combatPower,
            .lastLogin = status.lastLogin,
            .mTitleId = status.mTitleId,
            .maxDeckRank = status.deck.rank};
}

void UserProfileModal::Show() {
    Detach(
        iconImage->SetAddressAsync(AddressableAddressGetter::GetUserIconSpriteAddress(status.mIconId), DestroyToken()));
    auto title = master_data::MasterManager::Instance().TitleMaster().FindData(status.mTitleId);
    titleText->SetText(title ? common_data::ServerText(title->displayName) : "");
    userNameText->SetPlainText(status.name);
    friendCodeText->SetPlainText("ID: " + status.friendCode);
    selfIntroductionText->SetPlainText(status.wordIntroduction);
    for (const auto& own : ownObjects) own->SetActive(IsOwn());
    ShowTeam();
    ShowGuild();
    ShowActions();
}

void UserProfileModal::ShowTeam() {
    deckNameText->SetPlainText(status.deck.name.empty() ? LocalizationManager::Instance().CommonNoun().LabelBadgeTeam()
                                                        : status.deck.name);
    deckPowerText->SetPlainText(
        ParamUnitAndFormatTable::GetNumberAsCommaSeparatedString(status.deck.CombatPowerAsLong()));
    members->SetItemDataList(status.charaVariableList);
}

void UserProfileModal::ShowGuild() {
    const GuildGuildSummary& guild = status.guild;
    guildRoot->SetActive(guild.gMasterId > 0);
    noGuildRoot->SetActive(guild.gMasterId <= 0);
    guildNameText->SetPlainText(guild.name);
    constexpr int32_t usualLimit = 30;
    guildMemberCountText->SetPlainText(LocalizationManager::Instance().ParamUnitAndFormat().FormatFraction(
        guild.numberOfPeople,
        master_data::MasterManager::Instance().ConfigMaster().FindGuildMemberCountMax(usualLimit)));
    guildPowerText->SetPlainText(
        ParamUnitAndFormatTable::GetNumberAsCommaSeparatedString(guild.TotalCombatPowerAsLong()));
}

void UserProfileModal::ShowActions() {
    const auto& community = UserDataManager::Instance().UserData().CommunityData();
    const bool isBlocked = community.IsBlocking(status.uMasterId);
    actionsRoot->SetActive(!IsOwn() && Arguments().showsActions);
    followButton->SetInteractable(!isBlocked && !community.IsFollowing(status.uMasterId));
    yellButton->SetInteractable(!isBlocked && community.CanCheer(status.uMasterId));
    blockButton->SetInteractable(!isBlocked);
}

Task<> UserProfileModal::Update(int64_t iconMId, std::string introduction, CancellationToken token) {
    auto reply = co_await UserUpdateProfileAPI::ConnectAsync(
        {.mIconId = iconMId, .wordIntroduction = std::move(introduction)}, std::move(token));
    status = reply.user;
    UserDataManager::Instance().UserData().ProfileData().UpdateUserIconMId(status.mIconId);
    Show();
}

Task<> UserProfileModal::ChangeIcon(CancellationToken token) {
    Optional<int64_t> icon = co_await Open<UserIconChangeModal>({.iconMId = status.mIconId}, token);
    if (icon) co_await Update(*icon, status.wordIntroduction, token);
}

Task<> UserProfileModal::ChangeIntroduction(CancellationToken token) {
    Optional<std::string> text =
        co_await Open<UserIntroductionEditModal>({.introduction = status.wordIntroduction}, token);
    if (text) co_await Update(status.mIconId, *text, token);
}

Task<> UserProfileModal::ChangeName(CancellationToken token) {
    if (!co_await Open<UserNameChangeModal>({}, token)) co_return;
    status.name = UserDataManager::Instance().UserData().ProfileData().Name();
    userNameText->SetPlainText(status.name);
}

void UserProfileModal::CopyFriendCode() {
    Device::SetClipboard(status.friendCode);
    apps::UIManager::Instance()->toastManager->ShowMessage(
        LocalizationManager::Instance().ModalTitleAndMessage().FriendCodeCopiedToastMessage());
}

}  // namespace engine_core::common_ui
