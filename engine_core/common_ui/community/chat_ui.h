#pragma once

#include "engine_core/common_ui/community/chat_lines.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"

namespace engine_core::networking {
struct CommunityGetChatDetailAPIResponse;
}

namespace engine_core::common_ui {

class CommonToggle;
class CountDownUI;
class TextInput;

class ChatStampScrollItem : public ScrollItemBase<int64_t> {
protected:
    void SetDataProtected(const int64_t& chatStampMId, CancellationToken rxToken) override;

private:
    Link<ChatStampIconUI> stamp;
};
class ChatStampScroll : public SelectablePoolScrollGridBase<ChatStampScrollItem, int64_t> {};

// A chat, with what the player adds to it: the room that he shares with somebody, or the one of his club.
//
//     co_await chat->OpenAsync(partnerUMasterId, RxToken());
class ChatUI : public Component, public TapTarget {
public:
    // Opens the conversation with a player, or the club's chat for 0. New lines then come in by themselves while the
    // newest one is in sight. That ends when another chat opens, `Close` is called, or the token is canceled.
    Task<> OpenAsync(int64_t partnerUMasterId, CancellationToken token);
    void Close() { period.Cancel(); }

protected:
    void OnCreated() override;
    void OnDestroyed() override { Close(); }

private:
    using Lines = List<Ref<ChatLine>>;

    // Loads the whole chat.
    Task<Lines> Ask(bool isQuiet, CancellationToken token);
    Task<DateTime> AskForNewLines(CancellationToken token);
    Task<> Refresh(CancellationToken token);
    // Adds lines that have come while the chat is open. New ones make a sound.
    void Receive(Lines told);
    // Adds the lines that aren't shown yet. False if there are none.
    bool Add(Lines told, bool areNew);
    void ShowState();

    bool HasLines() const { return !lines->ItemList().IsEmpty(); }
    Task<> SendText(CancellationToken token);
    Task<> SendStamp(int64_t chatStampMId, CancellationToken token);
    // True if the line has been sent.
    Task<bool> Send(common_data::MessageType type, std::string body, CancellationToken token);
    Task<Lines> SendToClub(common_data::MessageType type, std::string body, CancellationToken token);
    Task<> Delete(CancellationToken token);

    Link<ChatScroll> lines;
    Link<OrnTextUI> emptyText;
    // The name of the partner, or of the club.
    Link<OrnTextUI> nameText;
    Link<CommonButton> refreshButton;
    Link<CountDownUI> refreshPause;
    Link<CommonButton> deleteButton;
    Link<TextInput> messageInput;
    Link<CommonButton> sendButton;
    Link<CommonToggle> stampToggle;
    Link<SceneObject> stampPanel;
    Link<CommonButton> backButton;
    Link<ChatStampScroll> stamps;

    int64_t partner = 0;
    std::string partnerName;
    DateTime nextQuestion;
    RenewableSource period;
    RenewableSource gliding;
};

}  // namespace engine_core::common_ui
