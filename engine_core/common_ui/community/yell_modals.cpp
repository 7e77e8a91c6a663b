#include "engine_core/common_data/community/user_community_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/community/social_actions.h"
#include "engine_core/common_ui/controls/text_input.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/points/point_icon_ui.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/community.h"
#include "framework/api/try_request.h"
#include "platform/data/format.h"
#include "platform/data/text.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::CheerGroup;
using common_data::MessageType;

// Shows what a cheer has brought, and lets the player write a line to go with it. Then the conversation opens.
class CommunityYellSendModal : public ModalBase<CommunityYellSendModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Task<> Send(CancellationToken token);

    Link<OrnTextUI> messageUpText;
    Link<OrnTextUI> messageDownText;
    Link<PointIconUI> yellPointIcon;
    Link<OrnTextUI> yellPointText;
    Link<TextInput> messageInput;
    Link<CommonButton> sendButton;
    Link<CommonButton> closeButton;

    // The two have written to each other before.
    bool hasRoom = false;
};
COMPONENT(CommunityYellSendModal, messageUpText, messageDownText, yellPointIcon, yellPointText, messageInput,
          sendButton, closeButton)

Task<> CommunityYellSendModal::OnPreOpen() {
    const auto& texts = Texts().ModalTitleAndMessage();
    const std::string name = OrnTextUI::Escape(Arguments().name);
    messageUpText->SetText(Format(texts.SendYellUpMessage(), name));
    messageDownText->SetText(Format(texts.SendYellDownMessage(), name));
    Detach(yellPointIcon->SetDataAsync(Arguments().pointMId, DestroyToken()));
    yellPointText->SetPlainText(Format("+{0:N0}", Arguments().pointCount));
    OnChange(messageInput, [this](const std::string& text) { sendButton->SetInteractable(!Trim(text).empty()); });
    OnTap(sendButton, [this](CancellationToken token) { return Send(token); });
    OnTap(closeButton, [this] { CloseModal(); });
    // Without an answer the window opens all the same: the cheer has been sent.
    // The list of conversations is asked for, because the conversation itself would then count as read.
    auto rooms =
        co_await TryRequest(networking::CommunityGetChatListAPI::ConnectAsync({}, DestroyToken()), DestroyToken());
    hasRoom = rooms && rooms->chatUserStatusList.Any(&networking::UserChatUserStatus::uMasterId, Arguments().uMasterId);
}

Task<> CommunityYellSendModal::Send(CancellationToken token) {
    const int64_t receiver = Arguments().uMasterId;
    if (!co_await CanWrite(hasRoom, token)) co_return;
    co_await networking::CommunitySendChatAPI::ConnectAsync({.type = static_cast<int64_t>(MessageType::Message),
                                                             .targetUMasterId = receiver,
                                                             .body = messageInput->CleanText()},
                                                            token);
    co_await GoToChat(receiver);
}

// Cheers on all members of the club, or all whom the player follows.
class CommunityYellAllModal : public ModalBase<CommunityYellAllModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void Bind(const Link<CommonButton>& button, OrnTextUI& countText, CheerGroup group);
    Task<> Send(CheerGroup group, CancellationToken token);

    Link<OrnTextUI> leftText;
    Link<OrnTextUI> guildCountText;
    Link<OrnTextUI> followCountText;
    Link<CommonButton> sendGuildButton;
    Link<CommonButton> sendFollowButton;
    Link<CommonButton> closeButton;
};
COMPONENT(CommunityYellAllModal, leftText, guildCountText, followCountText, sendGuildButton, sendFollowButton,
          closeButton)

Task<> CommunityYellAllModal::OnPreOpen() {
    leftText->SetPlainText(User().CommunityData().CheersLeftText());
    Bind(sendGuildButton, *guildCountText, CheerGroup::Guild);
    Bind(sendFollowButton, *followCountText, CheerGroup::Followed);
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

void CommunityYellAllModal::Bind(const Link<CommonButton>& button, OrnTextUI& countText, CheerGroup group) {
    const auto people = User().CommunityData().PeopleOf(group);
    const auto& community = User().CommunityData();
    auto waiting = std::ranges::count_if(people, [&](int64_t id) { return !community.IsCheeredToday(id); });
    countText.SetPlainText(Format("({0}/{1})", waiting, people.Count()));
    button->SetInteractable(community.CanCheerAnybodyOf(group));
    OnTap(button, [this, group](CancellationToken token) { return Send(group, token); });
}

Task<> CommunityYellAllModal::Send(CheerGroup group, CancellationToken token) {
    co_await CheerAll(group, std::move(token));
    CloseModal();
}

}  // namespace engine_core::common_ui
