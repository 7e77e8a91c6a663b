#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/community/user_community_data.h"
#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_data/guilds/guild_texts.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/community/social_actions.h"
#include "engine_core/common_ui/community/user_identity_ui.h"
#include "engine_core/common_ui/guilds/guild_actions.h"
#include "engine_core/common_ui/guilds/guild_windows.h"
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "engine_core/common_ui/images/guild_rank_image_ui.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/extensions/user_profile_extensions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/user.h"
#include "platform/data/text.h"
#include "platform/device/device.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using namespace networking;
using addressables::AddressableAddressGetter;
using common_data::LockTargetContentType;
using master_data::UserProfileExtensionAccessLevel;
using master_data::UserProfileExtensionType;

// A member of the player's team.
class ProfileMemberItem : public ScrollItemBase<CharaVariableProfileStatus> {
protected:
    void SetDataProtected(const CharaVariableProfileStatus& member, CancellationToken rxToken) override {
        powerText->SetNumber(member.CombatPowerAsLong());
        Detach(picture->SetDataAsync(CardImageId(member.mCharaId), std::move(rxToken)));
    }

private:
    Link<PlainCharacterIconMainUI> picture;
    Link<OrnTextUI> powerText;
};
COMPONENT(ProfileMemberItem, picture, powerText)

class ProfileMemberScroll : public SelectablePoolScrollGridBase<ProfileMemberItem, CharaVariableProfileStatus> {};
COMPONENT(ProfileMemberScroll)

// A player's profile, with the captain of his team. The player can edit his own profile here. Others he can follow,
// cheer on, block, or play against.
class UserProfileModal : public ModalBase<UserProfileModal> {
protected:
    Task<> OnPreOpen() override;
    void OnBeginOpen() override;
    void OnOpened() override;

private:
    using Status = UserProfileUserStatus;

    // The server knows no player with this id.
    bool IsMissing() const { return status.uMasterId == 0; }
    bool IsOwn() const { return status.uMasterId == User().ProfileData().UMasterId(); }
    UserCommunityUserStatus AsCommunityUser() const;
    // Runs an action. The flags in `ended` say that the server allows it: they are cleared once it is done.
    Task<> Do(Task<bool> (*action)(UserCommunityUserStatus, CancellationToken), List<bool Status::*> ended,
              CancellationToken token);

    void Show();
    void ShowTeam();
    void ShowLentCharacter();
    void ShowGuild();
    void ShowActions();

    // The server takes icon and introduction only together.
    Task<> Update(int64_t iconMId, std::string introduction, CancellationToken token);
    Task<> ChangeIcon(CancellationToken token);
    Task<> ChangeTitle(CancellationToken token);
    Task<> ChangeRegion(CancellationToken token);
    Task<> ChangeIntroduction(CancellationToken token);
    Task<> ChangeName(CancellationToken token);
    void CopyFriendCode();
    Task<> ShowGuildInfo(CancellationToken token);
    Task<> ShowNewGuild(int64_t guildId, CancellationToken token);
    static Task<> ChangeGuildWishes(CancellationToken token);
    Task<> InviteIntoGuild(CancellationToken token);

    Link<UserIconUI> userIconUI;
    Link<UserTitleUI> userTitleUI;
    Link<CommonAddressableAssetImage> userCountryImage;
    Link<OrnTextUI> userNameText;
    Link<OrnTextUI> friendCodeText;
    Link<OrnTextUI> selfIntroductionText;

    Link<CharacterPortrayalUI> captainUI;
    Link<CharacterBackgroundColorSetter> background;
    Link<OrnTextUI> deckNameText;
    Link<OrnTextUI> deckRankText;
    Link<OrnTextUI> deckPowerText;
    Link<ProfileMemberScroll> members;
    Link<UserPlainCharacterIconUI> lentCharacterUI;

    Link<GuildEmblemImageUI> guildEmblem;
    Link<GuildRankImageUI> guildRank;
    Link<OrnTextUI> guildNameText;
    Link<OrnTextUI> guildMemberCountText;
    Link<OrnTextUI> guildPowerText;
    Link<SceneObject> guildRoot;
    Link<SceneObject> noGuildRoot;
    List<Link<SceneObject>> ownObjects;
    Link<SceneObject> actionsRoot;
    Link<SceneObject> newTitleBadge;

    Link<CommonButton> iconButton;
    Link<CommonButton> titleButton;
    Link<CommonButton> regionButton;
    Link<CommonButton> nameButton;
    Link<CommonButton> introductionButton;
    Link<CommonButton> copyButton;
    Link<CommonButton> teamButton;
    Link<CommonButton> lentCharacterButton;
    Link<CommonButton> guildButton;
    Link<CommonButton> findGuildButton;
    Link<CommonButton> guildWishesButton;
    Link<CommonButton> guildInvitationButton;
    Link<CommonButton> practiceButton;
    Link<CommonButton> followButton;
    Link<CommonButton> yellButton;
    Link<CommonButton> chatButton;
    Link<CommonButton> blockButton;
    Link<CommonButton> closeButton;

    Status status;
};
COMPONENT(UserProfileModal, userIconUI, userTitleUI, userCountryImage, userNameText, friendCodeText,
          selfIntroductionText, captainUI, background, deckNameText, deckRankText, deckPowerText, members,
          lentCharacterUI, guildEmblem, guildRank, guildNameText, guildMemberCountText, guildPowerText, guildRoot,
          noGuildRoot, ownObjects, actionsRoot, newTitleBadge, iconButton, titleButton, regionButton, nameButton,
          introductionButton, copyButton, teamButton, lentCharacterButton, guildButton, findGuildButton,
          guildWishesButton, guildInvitationButton, practiceButton, followButton, yellButton, chatButton, blockButton,
          closeButton)

Task<> UserProfileModal::OnPreOpen() {
    OnTap(iconButton, [this](CancellationToken token) { return ChangeIcon(token); });
    OnTap(titleButton, [this](CancellationToken token) { return ChangeTitle(token); });
    OnTap(regionButton, [this](CancellationToken token) { return ChangeRegion(token); });
    OnTap(nameButton, [this](CancellationToken token) { return ChangeName(token); });
    OnTap(introductionButton, [this](CancellationToken token) { return ChangeIntroduction(token); });
    OnTap(copyButton, [this] { CopyFriendCode(); });
    OnTap(teamButton, [this](CancellationToken token) {
        return Open<TeamDetailGuildModal>({.uMasterId = status.uMasterId}, token);
    });
    OnTap(guildButton, [this](CancellationToken token) { return ShowGuildInfo(std::move(token)); });
    OnTap(findGuildButton, [](CancellationToken) { return GoToGuild(); });
    OnTap(guildWishesButton, [](CancellationToken token) { return ChangeGuildWishes(std::move(token)); });
    OnTap(guildInvitationButton, [this](CancellationToken token) { return InviteIntoGuild(std::move(token)); });
    OnTap(practiceButton, [this](CancellationToken) { return GoToPracticeMatch(status.uMasterId); });
    OnTap(followButton, [this](CancellationToken token) { return Do(&Follow, {&Status::canFollow}, token); });
    OnTap(yellButton, [this](CancellationToken token) { return Do(&Cheer, {&Status::canYell}, token); });
    OnTap(chatButton, [this](CancellationToken) { return GoToChat(status.uMasterId); });
    OnTap(blockButton, [this](CancellationToken token) {
        return Do(&Block, {&Status::canFollow, &Status::canYell, &Status::canBlock}, token);
    });
    OnTap(closeButton, [this] { CloseModal(); });
    status =
        (co_await UserGetProfileAPI::ConnectAsync({.targetUMasterId = Arguments().uMasterId}, DestroyToken())).user;
    IsMissing() ? GetTransform().SetLocalScale({}) : Show();
    if (!IsOwn()) co_return;
    User().ProfileData().CurrentGuildId().AsStream().Skip(1).Subscribe(
        DestroyToken(), [this](int64_t id) { Detach(ShowNewGuild(id, DestroyToken())); });
}

void UserProfileModal::OnOpened() {
    if (IsMissing()) CloseModal();
}

// This also runs when a window above closes, for example the one that shows new titles.
void UserProfileModal::OnBeginOpen() {
    ModalBase::OnBeginOpen();
    newTitleBadge->SetActive(User().ProfileData().HasNewTitle());
}

Task<> UserProfileModal::Do(Task<bool> (*action)(UserCommunityUserStatus, CancellationToken),
                            List<bool Status::*> ended, CancellationToken token) {
    if (!co_await action(AsCommunityUser(), token)) co_return;
    for (bool Status::* permission : ended) status.*permission = false;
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
    Detach(userIconUI->SetDataAsync(status.mIconId, DestroyToken()));
    Detach(userTitleUI->SetDataAsync(status.mTitleId, DestroyToken()));
    int64_t country = extensions::GetCountryId(status);
    Detach(userCountryImage->SetAddressAsync(country > 0 ? AddressableAddressGetter::GetUserCountryImageAddress(country)
                                                         : AddressableAddressGetter::GetPrivateCountryImageAddress(),
                                             DestroyToken()));
    userNameText->SetPlainText(status.name);
    friendCodeText->SetPlainText("ID: " + status.friendCode);
    selfIntroductionText->SetPlainText(ReplaceAll(status.wordIntroduction, "\n", " "));
    for (const auto& own : ownObjects) own->SetActive(IsOwn());
    ShowTeam();
    ShowLentCharacter();
    ShowGuild();
    ShowActions();
}

void UserProfileModal::ShowTeam() {
    int64_t power = status.deck.CombatPowerAsLong();
    deckNameText->SetPlainText(status.deck.name.empty() ? Texts().CommonNoun().LabelBadgeTeam() : status.deck.name);
    deckRankText->SetPlainText(common_data::TeamRankName(power));
    deckPowerText->SetNumber(power);
    members->SetItemDataList(status.charaVariableList);

    common_data::Formation team(status.deck, status.charaVariableList);
    Ref<common_data::FormationCharacterData> captain;
    if (!team.IsEmpty()) captain = team.Slots()[team.CaptainIndex()].character;
    captainUI->Owner().SetActive(bool(captain));
    if (!captain) return;
    background->SetColor(captain->PlainCharacterData().GrowthType());
    Detach(captainUI->SetDataAsync(captain->PlainCharacterData().ImageId(), DestroyToken()));
}

void UserProfileModal::ShowLentCharacter() {
    const auto* lent = status.friendDeckCharaList.Find(
        [](const auto& character) { return common_data::UserPlainCharacterData::CanWrap(character.mCharaId); });
    lentCharacterButton->Owner().SetActive(lent);
    if (!lent) return;
    auto character = New<common_data::UserPlainCharacterData>(*lent);
    OnTap(lentCharacterButton, [character](CancellationToken token) {
        return Open<UserPlainCharacterDetailModal>({.pages = character}, token);
    });
    Detach(lentCharacterUI->SetDataAsync(character, DestroyToken()));
}

void UserProfileModal::ShowGuild() {
    const GuildGuildSummary& guild = status.guild;
    guildRoot->SetActive(guild.gMasterId > 0);
    noGuildRoot->SetActive(guild.gMasterId <= 0);
    if (guild.gMasterId <= 0) return;
    guildEmblem->Show(guild.mGuildEmblemId);
    guildRank->Show(guild.mGuildRankId);
    guildNameText->SetPlainText(guild.name);
    guildMemberCountText->SetPlainText(common_data::MemberCountText(guild.numberOfPeople));
    guildPowerText->SetNumber(guild.TotalCombatPowerAsLong());
}

void UserProfileModal::ShowActions() {
    bool areAllShown = Arguments().showsActions;
    actionsRoot->SetActive(!IsOwn() && (areAllShown || Arguments().offersPractice));
    for (const auto& button : {followButton, yellButton, chatButton, blockButton, guildInvitationButton}) {
        button->Owner().SetActive(areAllShown);
    }
    followButton->SetInteractable(status.canFollow);
    yellButton->SetInteractable(status.canYell);
    // A player who can't be blocked is blocked already, so nobody can write to him.
    chatButton->SetInteractable(status.canBlock);
    blockButton->SetInteractable(status.canBlock);
    guildInvitationButton->SetInteractable(status.canInvitation);
}

Task<> UserProfileModal::Update(int64_t iconMId, std::string introduction, CancellationToken token) {
    auto reply = co_await UserUpdateProfileAPI::ConnectAsync(
        {.mIconId = iconMId, .wordIntroduction = std::move(introduction)}, std::move(token));
    status = reply.user;
    User().ProfileData().UpdateUserIconMId(status.mIconId);
    Show();
}

Task<> UserProfileModal::ChangeIcon(CancellationToken token) {
    Optional<int64_t> icon = co_await Open<UserIconChangeModal>({.iconMId = status.mIconId}, token);
    if (icon) co_await Update(*icon, status.wordIntroduction, token);
}

Task<> UserProfileModal::ChangeTitle(CancellationToken token) {
    Optional<int64_t> title = co_await Open<UserTitleChangeModal>({.titleMId = status.mTitleId}, token);
    if (!title) co_return;
    co_await UserUpdateTitleAPI::ConnectAsync({.mTitleId = *title}, token);
    status.mTitleId = *title;
    Show();
}

// The country itself can't be changed once it is set, only who sees it.
Task<> UserProfileModal::ChangeRegion(CancellationToken token) {
    constexpr auto Private = static_cast<int64_t>(UserProfileExtensionAccessLevel::Private);
    constexpr auto Public = static_cast<int64_t>(UserProfileExtensionAccessLevel::Public);
    UserProfileUserStatusExtension country{.mUserProfileExtensionId =
                                               static_cast<int64_t>(UserProfileExtensionType::Country)};
    if (const auto* told = extensions::GetExtension(status.profileExtensionList, UserProfileExtensionType::Country)) {
        country = *told;
        Optional<bool> isPrivate =
            co_await Open<UserRegionPrivacySettingModal>({.isPrivate = country.accessLevel == Private}, token);
        if (!isPrivate) co_return;
        country.accessLevel = *isPrivate ? Private : Public;
    } else {
        Optional<UserRegion> region = co_await Open<UserRegionSelectModal>({}, token);
        if (!region) co_return;
        country.value = std::to_string(region->countryIndex);
        country.accessLevel = region->isPrivate ? Private : Public;
    }
    co_await UserUpdateProfileExtensionAPI::ConnectAsync({.mUserProfileExtensionId = country.mUserProfileExtensionId,
                                                          .value = country.value,
                                                          .accessLevel = country.accessLevel},
                                                         token);
    status.profileExtensionList = {country};
    Show();
}

Task<> UserProfileModal::ChangeIntroduction(CancellationToken token) {
    Optional<std::string> text =
        co_await Open<UserIntroductionEditModal>({.introduction = status.wordIntroduction}, token);
    if (text) co_await Update(status.mIconId, *text, token);
}

Task<> UserProfileModal::ChangeName(CancellationToken token) {
    if (!co_await Open<UserNameChangeModal>({}, token)) co_return;
    status.name = User().ProfileData().Name();
    userNameText->SetPlainText(status.name);
}

Task<> UserProfileModal::ShowGuildInfo(CancellationToken token) {
    if (!co_await CanEnter(LockTargetContentType::Guild, token)) co_return;
    co_await OpenGuildInfo(status.guild.gMasterId, token);
    const auto& self = User().ProfileData();
    if (!IsOwn() || !self.IsCurrentlyInGuild()) co_return;
    // The player may have edited his club in that window.
    status.guild.name = self.CurrentGuildName();
    status.guild.mGuildEmblemId = self.CurrentGuildEmblemId();
    ShowGuild();
}

Task<> UserProfileModal::ShowNewGuild(int64_t guildId, CancellationToken token) {
    status.guild = {};
    ShowGuild();
    if (guildId == 0) co_return;
    auto reply = co_await UserGetProfileAPI::ConnectQuietlyAsync({.targetUMasterId = Arguments().uMasterId}, token);
    status.guild = reply.user.guild;
    ShowGuild();
}

Task<> UserProfileModal::ChangeGuildWishes(CancellationToken token) {
    if (co_await CanEnter(LockTargetContentType::Guild, token))
        co_await Open<GuildSolicitationSettingsModal>({}, token);
}

Task<> UserProfileModal::InviteIntoGuild(CancellationToken token) {
    if (!co_await common_ui::InviteIntoGuild(status.uMasterId, status.name, token)) co_return;
    SetCloseParameter(true);
    status.canInvitation = false;
    ShowActions();
}

void UserProfileModal::CopyFriendCode() {
    Device::SetClipboard(status.friendCode);
    apps::UIManager::Instance()->toastManager->ShowMessage(
        Texts().ModalTitleAndMessage().FriendCodeCopiedToastMessage());
}

}  // namespace engine_core::common_ui
