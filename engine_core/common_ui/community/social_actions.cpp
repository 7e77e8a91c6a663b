#include "engine_core/common_ui/community/social_actions.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/community/user_community_data.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/networking/endpoints/community.h"
#include "engine_core/sounds/sound_managers.h"
#include "framework/api/try_request.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/data/format.h"

namespace engine_core::common_ui {

using namespace networking;

namespace {

common_data::UserCommunityData& Community() {
    return User().CommunityData();
}

// Names are written by other players: without `Escape` a name could contain marks that change how the text looks.
std::string WithName(const std::string& text, const UserCommunityUserStatus& user) {
    return Format(text, OrnTextUI::Escape(user.name));
}

void Say(const std::string& text, const UserCommunityUserStatus& user) {
    apps::UIManager::Instance()->toastManager->ShowMessage(WithName(text, user));
}

// Sends cheers, and answers with what they have brought the player.
Task<YellSendYellResult> SendCheers(CommunitySendYellAPIPost cheers, CancellationToken token) {
    auto reply = co_await CommunitySendYellAPI::ConnectAsync(std::move(cheers), std::move(token));
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Home, "Sfx_CheerSend");
    co_return reply.yellResult;
}

// A blocked player's messages don't count as unread. The game only knows the total of unread conversations, so the
// server has to count again.
Task<> CountNewRooms() {
    co_await TryRequest(CommunityGetChatListAPI::ConnectQuietlyAsync({}, {}), {});
}

}  // namespace

Task<bool> Follow(UserCommunityUserStatus user, CancellationToken token) {
    co_await CommunityFollowAPI::ConnectAsync({.targetUMasterId = user.uMasterId}, token);
    Community().Follow(user);
    Say(Texts().ModalTitleAndMessage().FollowSomeone(), user);
    co_return true;
}

Task<bool> Unfollow(UserCommunityUserStatus user, CancellationToken token) {
    Question question{.title = Texts().ModalTitleAndMessage().UnfollowTitle(),
                      .content = Texts().ModalTitleAndMessage().UnfollowMessage(),
                      .yes = Texts().Button().Unfollow()};
    if (!co_await Confirm(question, token)) co_return false;
    co_await CommunityUnfollowAPI::ConnectAsync({.targetUMasterId = user.uMasterId}, token);
    Community().Unfollow(user.uMasterId);
    Say(Texts().ModalTitleAndMessage().UnfollowToastMessage(), user);
    co_return true;
}

Task<bool> Cheer(UserCommunityUserStatus user, CancellationToken token) {
    const auto& texts = Texts().ModalTitleAndMessage();
    Question question{.title = texts.SendYellConfirmationTitle(),
                      .content = WithName(texts.SendYellConfirmationMessage(), user),
                      .caution = Community().CheersLeftText() + "\n" + texts.SendYellConfirmationCaution(),
                      .isCautionQuiet = true,
                      .yes = Texts().Button().SendYell()};
    if (!co_await Confirm(question, token)) co_return false;
    auto result = co_await SendCheers({.targetUMasterId = user.uMasterId}, token);
    CommunityYellSendModalArgs cheer{.uMasterId = user.uMasterId, .name = user.name};
    for (const NativeApiPoint& gain : result.yellPointList) {
        cheer.pointMId = gain.mPointId;
        cheer.pointCount += gain.value;
    }
    // Nobody waits for this window to close, so that the screen below can go on.
    Detach(Open<CommunityYellSendModal>(std::move(cheer), {}));
    co_return true;
}

Task<> CheerAll(common_data::CheerGroup group, CancellationToken token) {
    auto result = co_await SendCheers({.category = static_cast<int64_t>(group)}, std::move(token));
    if (result.successCount == 0) co_return;
    std::string text = Texts().ToastMessageTable().YellBulkSend();
    for (const NativeApiPoint& gain : result.yellPointList) {
        if (auto point = master_data::PointMasterObject::FindRow(gain.mPointId))
            text += Format("\n{0} +{1:N0}", common_data::ServerText(point->name), gain.value);
    }
    apps::UIManager::Instance()->toastManager->ShowMessage(text);
}

Task<bool> Block(UserCommunityUserStatus user, CancellationToken token) {
    Question question{.title = Texts().ModalTitleAndMessage().ConfirmTitle(),
                      .content = WithName(Texts().ModalTitleAndMessage().BlockConfirmationMessage(), user),
                      .yes = Texts().Button().Block(),
                      .look = ConfirmationLook::Negative};
    if (!co_await Confirm(question, token)) co_return false;
    co_await CommunityBlockAPI::ConnectAsync({.targetUMasterId = user.uMasterId}, token);
    Community().Block(user);
    Detach(CountNewRooms());
    Say(Texts().ModalTitleAndMessage().BlockedMessage(), user);
    co_return true;
}

Task<bool> Unblock(UserCommunityUserStatus user, CancellationToken token) {
    Question question{.title = Texts().ModalTitleAndMessage().ConfirmTitle(),
                      .content = WithName(Texts().ModalTitleAndMessage().UnblockConfirmMessage(), user),
                      .yes = Texts().Button().Unblock()};
    if (!co_await Confirm(question, token)) co_return false;
    co_await CommunityRemoveBlockAPI::ConnectAsync({.targetUMasterId = user.uMasterId}, token);
    Community().Unblock(user.uMasterId);
    Detach(CountNewRooms());
    Say(Texts().ToastMessageTable().UnblockMessage(), user);
    co_return true;
}

Task<> AskForBlocked(CancellationToken token) {
    co_await TryRequest(CommunityGetBlockListAPI::ConnectQuietlyAsync({}, token), token);
}

Task<bool> ShowProfile(int64_t uMasterId) {
    apps::UIManager::Instance()->modalManager->RemoveModals(
        [](ModalWindow& window) { return bool(Unbox<UserProfileModalArgs>(window.OpenArguments())); });
    return Open<UserProfileModal>({.uMasterId = uMasterId}, {});
}

Task<bool> CanWrite(bool hasBegun, CancellationToken token) {
    co_return hasBegun || co_await CanEnter(common_data::LockTargetContentType::ChatSendMessage, std::move(token));
}

}  // namespace engine_core::common_ui
