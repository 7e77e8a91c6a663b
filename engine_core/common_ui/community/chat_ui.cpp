/*
 * Runs one open chat: the club's if `partner` is 0, otherwise a conversation with that player.
 * OpenAsync empties the list, starts the regular questions for new lines and loads the first ones.
 * Replies from loading, asking, refreshing and sending all pass through Add, which drops known
 * lines, sorts the rest and appends them; ShowState then adjusts the title, the empty text and the
 * delete button. The player can change chats during a request, so work on a chat is tied to the
 * token of its period or compares `partner` afterwards.
 */
#include "engine_core/common_ui/community/chat_ui.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/community/user_chat_stamp_data.h"
#include "engine_core/common_data/community/user_community_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/community/chat_stamp_ui.h"
#include "engine_core/common_ui/community/social_actions.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/controls/count_down_ui.h"
#include "engine_core/common_ui/controls/keep_current.h"
#include "engine_core/common_ui/controls/text_input.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/community.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"

namespace engine_core::common_ui {

using namespace networking;
using common_data::MessageType;

COMPONENT(ChatStampScrollItem, stamp)
COMPONENT(ChatStampScroll)
COMPONENT(ChatUI, lines, emptyText, nameText, refreshButton, refreshPause, deleteButton, messageInput, sendButton,
          stampToggle, stampPanel, backButton, stamps)

namespace {

// Also how long the refresh button stays blocked.
constexpr double SecondsBetweenQuestions = 5;
// If the newest line is nearly in sight, the list follows the conversation.
constexpr float NearTheEnd = 100;

// Works with each reply about a conversation: the one that loads it, and the one to a new line.
template <class Reply>
List<Ref<ChatLine>> LinesOfRoom(const Reply& reply) {
    auto lines = List<Ref<ChatLine>>::Empty();
    // The reply has one chatUserStatus, the partner's. It is passed with each line, and ChatLine
    // ignores it for the player's own.
    for (const ModelsUChat& line : reply.uChatList) lines.Add(New<ChatLine>(line, reply.chatUserStatus));
    return lines;
}

// Players' lines come before news: `Add` sorts by time and keeps this order within the same second.
template <class Reply>
List<Ref<ChatLine>> LinesOfClub(const Reply& reply) {
    auto lines = List<Ref<ChatLine>>::Empty();
    for (const ModelsGChat& line : reply.gChatList) {
        // A writer missing from the status list gives null here, and his line gets no speaker.
        const auto* speaker = reply.chatUserStatusList.Find(&UserChatUserStatus::uMasterId, line.uMasterId);
        lines.Add(New<ChatLine>(line, speaker ? ChatLine::Speaker(*speaker) : ChatLine::Speaker()));
    }
    for (const GuildLogGuildActionLog& news : reply.gActionLogList) lines.Add(New<ChatLine>(news));
    return lines;
}

}  // namespace

void ChatStampScrollItem::SetDataProtected(const int64_t& chatStampMId, CancellationToken rxToken) {
    Detach(stamp->SetDataAsync(chatStampMId, std::move(rxToken)));
}

// Binds the controls for whichever chat is open: the handlers look at `partner` and the list when
// they run, not now.
void ChatUI::OnCreated() {
    OnChange(messageInput, [this](const std::string& text) { sendButton->SetInteractable(!text.empty()); });
    OnTap(sendButton, [this](CancellationToken token) { return SendText(token); });
    OnChange(stampToggle, [this](bool isOn) { stampPanel->SetActive(isOn); });
    // This change isn't silent, so the toggle's own handler hides the panel.
    OnTap(backButton, [this] { stampToggle->SetIsOn(false); });
    OnTap(stamps, [this](int64_t stamp, CancellationToken token) { return SendStamp(stamp, token); });
    OnTap(refreshButton, [this](CancellationToken token) { return Refresh(token); });
    OnTap(deleteButton, [this](CancellationToken token) { return Delete(token); });
}

Task<> ChatUI::OpenAsync(int64_t partnerUMasterId, CancellationToken token) {
    // Questions and loading for the chat opened before hang on the former period's token, so the
    // new period begins before `partner` changes.
    CancellationToken open = period.Renew(token);
    partner = partnerUMasterId;
    partnerName.clear();
    lines->SetItems(Lines::Empty());
    ShowState();
    // ShowState has just shown this text because the list is empty. Until the reply is here,
    // nobody knows whether the chat really has no lines.
    emptyText->Owner().SetActive(false);
    // The club's chat can't be deleted.
    deleteButton->Owner().SetActive(partner != 0);
    messageInput->SetText("");
    // The silent change doesn't reach the toggle's handler, so the panel is hidden separately.
    stampToggle->SetIsOnSilently(false);
    stampPanel->SetActive(false);
    stamps->SetEmptyText(Texts().ModalTitleAndMessage().CommunityNotStamp());
    stamps->SetItemDataList(User().ChatStampDataList().Ids());

    // This begins before the first request, so that it asks again if that one fails.
    nextQuestion = apps::AppTime::Now().AddSeconds(SecondsBetweenQuestions);
    KeepCurrent(open, [this](CancellationToken asking) { return AskForNewLines(std::move(asking)); });
    // The first lines aren't new: they bring no entrance movement, and the list jumps straight to
    // its end.
    Add(co_await Ask(false, open), false);
    ShowState();
}

Task<ChatUI::Lines> ChatUI::Ask(bool isQuiet, CancellationToken token) {
    if (partner == 0) co_return LinesOfClub(co_await CommunityGetGuildChatAPI::ConnectAsync({}, isQuiet, token));
    auto reply = co_await CommunityGetChatDetailAPI::ConnectAsync({.targetUMasterId = partner}, isQuiet, token);
    // Quiet questions don't mark the conversation as read; loading and refreshing do.
    if (!isQuiet) User().CommunityData().ReadRoom(reply);
    // Taken from each reply, so a changed name appears with the next ShowState.
    partnerName = reply.chatUserStatus.name;
    co_return LinesOfRoom(reply);
}

Task<DateTime> ChatUI::AskForNewLines(CancellationToken token) {
    // Both conditions must hold. While the player reads older lines further up, no questions are
    // sent; once he comes back near the end, the next one follows if its time has passed.
    co_await WaitUntil([this] { return apps::AppTime::Now() >= nextQuestion && lines->IsAtEnd(NearTheEnd); }, token);
    Receive(co_await Ask(true, token));
    // Counted from the reply and not from the question, so slow replies don't make questions
    // follow each other more closely.
    nextQuestion = apps::AppTime::Now().AddSeconds(SecondsBetweenQuestions);
    co_return nextQuestion;
}

Task<> ChatUI::Refresh(CancellationToken token) {
    // The token is the period's and not the tap's, so the request belongs to the chat it was made
    // for.
    Receive(co_await Ask(false, period.Token()));
    // This moves to the end even if nothing new came. Renewing `gliding` replaces a glide that Add
    // may just have started.
    Detach(lines->GlideToEndAsync(gliding.Renew(DestroyToken())));
    co_await refreshPause->BlockAsync(refreshButton, SecondsBetweenQuestions, std::move(token));
}

void ChatUI::Receive(Lines told) {
    // The sound plays only if at least one line was really added.
    if (Add(std::move(told), true)) {
        sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Home, "Sfx_ChatReceive");
    }
    // The rows show how long ago a line was written, which goes out of date even when no new line
    // comes.
    for (const Ref<ChatLineItem>& row : lines->Owner().GetAllInChildren<ChatLineItem>()) row->ShowTime();
    ShowState();
}

// Appends those lines of `told` that the list doesn't have yet, and returns whether there were
// any. With `areNew` they appear with a movement.
bool ChatUI::Add(Lines told, bool areNew) {
    // Replies may repeat lines that are already shown, so the keys of the present lines are
    // collected first.
    std::set<ChatLine::Key> known;
    for (const Ref<Object>& line : lines->ItemList()) known.insert(Cast<ChatLine>(line)->GetKey());
    told.RemoveAll([&](const Ref<ChatLine>& line) { return known.contains(line->GetKey()); });
    if (told.IsEmpty()) return false;
    // Only the added lines are sorted, among themselves; they go behind those already shown. A
    // line without a time counts as the oldest.
    std::ranges::stable_sort(told, {}, [](const Ref<ChatLine>& line) { return line->createdAt.Or(DateTime::Min()); });
    for (const Ref<ChatLine>& line : told) line->isNew = areNew;
    // Asked before the lines are added, because they push the end away and a list that was at its
    // end would no longer seem so.
    const bool wasAtEnd = lines->IsAtEnd(NearTheEnd);
    lines->AddItemRange(EntriesOf(told));
    // Later lines move the list only if the player was near the end or the last of them is his
    // own. Otherwise his place in the older lines is kept.
    if (!areNew) {
        lines->ShowEnd();
    } else if (wasAtEnd || told.Last()->isOwn) {
        Detach(lines->GlideToEndAsync(gliding.Renew(DestroyToken())));
    }
    return true;
}

// Works from the present list and name, so call it after either has changed.
void ChatUI::ShowState() {
    emptyText->Owner().SetActive(!HasLines());
    nameText->SetPlainText(partner == 0 ? User().ProfileData().CurrentGuildName() : partnerName);
    deleteButton->SetInteractable(HasLines());
}

Task<> ChatUI::SendText(CancellationToken token) {
    // If sending fails, the text stays in its field.
    if (co_await Send(MessageType::Message, messageInput->CleanText(), token)) messageInput->SetText("");
}

Task<> ChatUI::SendStamp(int64_t chatStampMId, CancellationToken token) {
    // Silent again, so the panel is hidden by hand. Both happen before sending, whether or not it
    // succeeds.
    stampToggle->SetIsOnSilently(false);
    stampPanel->SetActive(false);
    co_await Send(MessageType::Stamp, std::to_string(chatStampMId), token);
}

// Returns true only if the line was sent and the same chat is still open, so SendText doesn't
// empty the field of another chat.
Task<bool> ChatUI::Send(MessageType type, std::string body, CancellationToken token) {
    // Fixed before the first wait, since `partner` can change during CanWrite as well as during
    // the request.
    const int64_t receiver = partner;
    // An empty body ends here before CanWrite is called.
    if (body.empty() || !co_await CanWrite(receiver != 0 && HasLines(), token)) co_return false;
    Lines told;
    if (receiver == 0) {
        told = co_await SendToClub(type, std::move(body), token);
    } else {
        // The id of the last line shown, or 0 if the chat has none yet.
        int64_t last = HasLines() ? Cast<ChatLine>(lines->ItemList().Last())->id : 0;
        told = LinesOfRoom(co_await CommunitySendChatAPI::ConnectAsync({.type = static_cast<int64_t>(type),
                                                                        .targetUMasterId = receiver,
                                                                        .body = std::move(body),
                                                                        .lastUChatId = last},
                                                                       token));
    }
    // While the request ran, the player may have opened another chat.
    if (partner != receiver) co_return false;
    // Nothing is shown before the reply. The lines therefore have the server's ids, and Add
    // recognizes them when a later question brings them again.
    Add(std::move(told), true);
    ShowState();
    co_return true;
}

Task<ChatUI::Lines> ChatUI::SendToClub(MessageType type, std::string body, CancellationToken token) {
    CommunitySendGuildChatAPIPost post{.type = static_cast<int64_t>(type), .body = std::move(body)};
    for (const Ref<Object>& item : lines->ItemList()) {
        Ref<ChatLine> line = Cast<ChatLine>(item);
        if (line->id != 0) post.lastGChatId = std::max(post.lastGChatId, line->id);
        if (line->id == 0) post.lastLogCreatedAt = line->createdAt;
    }
    co_return LinesOfClub(co_await CommunitySendGuildChatAPI::ConnectAsync(std::move(post), token));
}

Task<> ChatUI::Delete(CancellationToken token) {
    const auto& texts = Texts().ModalTitleAndMessage();
    // The id and the name are kept, because another chat may be open by the time the player has
    // answered.
    const int64_t deleted = partner;
    // The name goes into a formatted message, where its characters could otherwise be read as
    // markup.
    const std::string name = OrnTextUI::Escape(partnerName);
    Question question{.title = texts.ConfirmTitle(),
                      .content = Format(texts.CommunityRemoveFromChatListMessage(), name),
                      .caution = texts.CommunityRemoveFromChatListCaution(),
                      .yes = Texts().Button().DoDelete(),
                      .look = ConfirmationLook::Negative};
    if (!co_await Confirm(question, token)) co_return;
    co_await CommunityDeleteChatAPI::ConnectAsync({.targetUMasterId = deleted}, token);
    // The list is emptied only if it still shows the deleted conversation. The closing message
    // comes in either case, with the name kept above.
    if (partner == deleted) {
        lines->SetItems(Lines::Empty());
        ShowState();
    }
    co_await Tell({.title = texts.CommunityRemoveFromChatListFinishedTitle(),
                   .content = Format(texts.CommunityRemoveFromChatListFinishedMessage(), name)},
                  token);
}

}  // namespace engine_core::common_ui
