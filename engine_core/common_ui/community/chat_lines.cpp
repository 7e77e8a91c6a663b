/*
 * Turns the server's chat records into ChatLine objects and draws them as rows of a scrolling
 * list. The constructors settle who speaks, whether the line is the player's own and whether it
 * can be translated. ChatLineSelector picks the kind of row for a line, and the row then draws it
 * completely, since rows are reused. Rows also write to the line: they clear isNew and
 * canBeTranslated and store a translation, so these changes outlast the row.
 */
#include "engine_core/common_ui/community/chat_lines.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/community/chat_stamp_ui.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/community/user_identity_ui.h"
#include "engine_core/common_ui/controls/tween_animation.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/localizations/param_unit_and_format_table.h"
#include "engine_core/master_data/account/chat.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/community.h"
#include "engine_core/networking/endpoints/translate.h"
#include "engine_core/save_data/local_save_manager.h"
#include "framework/api/try_request.h"
#include "platform/data/number.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"
#include "platform/text/scripts.h"

namespace engine_core::common_ui {

using common_data::MessageType;
using localizations::ParamUnitAndFormatTable;

COMPONENT(ChatLineItem, icon, iconButton, nameText, timeText, balloon, messageText, stamp, stampButton, translateButton,
          entrance)
COMPONENT(ChatNewsItem, messageText)
COMPONENT(ChatLineSelector, other, own, news)
COMPONENT(ChatScroll)

namespace {

// Whether the text is in the player's own language, so that he needs no translation. Letters can tell that for Korean,
// Thai, Arabic, and Japanese with kana. Latin letters and Chinese characters are shared by several languages, which
// can't be told apart.
bool IsInOwnLanguage(std::string_view text) {
    using enum localizations::SupportedLanguage;
    // False means "can't tell" as well as "no", and translation is then still offered. A Japanese
    // line written only in Chinese characters has no kana and gives false too.
    switch (save_data::LocalSaveManager::SaveData().SelectLanguage) {
        case ja: return HasKana(text);
        case ko: return HasHangul(text);
        case th: return HasThai(text);
        case ar: return HasRightToLeft(text);
        default: return false;
    }
}

}  // namespace

ChatLine::ChatLine(const networking::ModelsUChat& line, const networking::UserChatUserStatus& partner)
    : id(line.id), createdAt(line.createdAt), type(MessageType(line.type)), text(line.body) {
    isOwn = line.fromUMasterId == User().ProfileData().UMasterId();
    // A stamp is left out because its text is an id, not words.
    canBeTranslated = !isOwn && type == MessageType::Message && !IsInOwnLanguage(text);
    // Own lines get no speaker here; ShowSpeaker takes the name and icon from the profile when it
    // draws them.
    if (!isOwn) speaker = partner;
}

ChatLine::ChatLine(const networking::ModelsGChat& line, Speaker speaker)
    : id(line.id),
      createdAt(line.createdAt),
      type(MessageType(line.type)),
      text(line.message),
      speaker(std::move(speaker)) {
    // Unlike in a conversation with one partner, a speaker that was passed in is kept for own
    // lines too.
    isOwn = line.uMasterId == User().ProfileData().UMasterId();
    canBeTranslated = !isOwn && type == MessageType::Message && !IsInOwnLanguage(text);
}

// The id stays 0 and the type System. GetKey then compares time and text, and the selector picks
// the row for news.
ChatLine::ChatLine(const networking::GuildLogGuildActionLog& news)
    : createdAt(news.createdAt),
      text(localizations::LanguageDictionaryMasterManager::Instance().GetStringPartOfText(news.message)) {}

void ChatLineItem::SetDataProtected(const Ref<ChatLine>& line, CancellationToken rxToken) {
    // A stamp line carries the stamp's id as its text: "12" stands for stamp 12.
    Optional<int64_t> stampMId = line->type == MessageType::Stamp ? ParseInteger(line->text) : Optional<int64_t>();
    // A stamp that the table doesn't know is hidden. The row then has neither balloon nor stamp,
    // but still its speaker and time.
    bool isStamp = stampMId && Tables().ChatStampMaster().FindData(*stampMId);
    balloon->SetActive(line->type != MessageType::Stamp);
    messageText->SetPlainText(line->type == MessageType::Stamp ? "" : line->text);
    stampButton->Owner().SetActive(isStamp);
    if (isStamp) {
        Detach(stamp->SetDataAsync(*stampMId, rxToken));
        // The id is copied into the handler, because stampMId no longer exists when the tap comes.
        OnTap(stampButton, [id = *stampMId](CancellationToken token) {
            return Open<ChatStampDetailModal>({.chatStampMId = id}, token);
        });
    }
    ShowTime();
    if (translateButton) {
        translateButton->Owner().SetActive(line->canBeTranslated);
        OnTap(translateButton, [this](CancellationToken token) { return Translate(token); });
    }
    ShowSpeaker(*line, std::move(rxToken));
    // The row may have shown another line whose entrance was stopped halfway: make it whole again.
    entrance->GetTransform().SetLocalScale({1, 1, 1});
    // The flag is cleared as it is read, so the movement plays once and not again when the line
    // scrolls back into sight.
    if (std::exchange(line->isNew, false)) entrance->PlayAnimation();
    // This comes last because the size depends on the text and the parts shown above.
    RecalculateSize();
}

void ChatLineItem::ShowTime() {
    // The line comes from the row itself, so the base must have stored it before SetDataProtected
    // calls this.
    Ref<ChatLine> line = CurrentData();
    timeText->SetPlainText(line->createdAt.empty() ? ""
                                                   : ParamUnitAndFormatTable::FormatLastLoginDateTime(line->createdAt));
}

void ChatLineItem::ShowSpeaker(const ChatLine& line, CancellationToken rxToken) {
    const auto& self = User().ProfileData();
    auto speaker = line.speaker;
    // The profile fills in only for the player himself. Another line without a speaker gets no
    // icon and an empty name.
    if (!speaker && line.isOwn) {
        speaker = networking::UserChatUserStatus{
            .uMasterId = self.UMasterId(), .name = self.Name(), .mIconId = self.CurrentUserIconMId()};
    }
    icon->Owner().SetActive(speaker.HasValue());
    nameText->SetPlainText(speaker ? speaker->name : "");
    if (!speaker) return;
    Detach(icon->SetDataAsync(speaker->mIconId, std::move(rxToken)));
    // The profile gets an empty token: it stays open when new lines move this row out of sight.
    OnTap(iconButton,
          [id = speaker->uMasterId](CancellationToken) { return Open<UserProfileModal>({.uMasterId = id}, {}); });
}

Task<> ChatLineItem::Translate(CancellationToken token) {
    Ref<ChatLine> line = CurrentData();
    // The flag is cleared before the request, so a second tap while the server is working ends
    // here.
    if (!std::exchange(line->canBeTranslated, false)) co_return;
    translateButton->Owner().SetActive(false);
    // The server's id for a translation is made of the asking player's id, a 1, and the line's id.
    auto id = ParseInteger(std::to_string(User().ProfileData().UMasterId()) + "1" + std::to_string(line->id));
    auto reply = co_await TryRequest(
        networking::TranslateTranslateCallApiAPI::ConnectAsync({.text = line->text, .id = id.ValueOr(0)}, token),
        token);
    if (!reply) co_return;
    // Stored in the line rather than just in the row, so the translation is still there when the
    // line is drawn again.
    line->text = reply->translateText;
    // While the server was translating, the row may have been reused for another line.
    if (CurrentData() == line) SetData(line);
}

void ChatNewsItem::SetDataProtected(const Ref<ChatLine>& line, CancellationToken) {
    messageText->SetPlainText(line->text);
    RecalculateSize();
}

Ref<ScrollDynamicItem> ChatLineSelector::GetItem(const Ref<Object>& item) {
    // The type is checked before isOwn, so a System line goes to the news row whoever sent it.
    Ref<ChatLine> line = Cast<ChatLine>(item);
    if (line->type == MessageType::System) return news;
    return line->isOwn ? own : other;
}

// The position runs from its start to 0 with the square of the time left, fast at first and gentle
// at the end. After 0.125 of 0.25 seconds `left` is 0.5, and a quarter of the way remains.
Task<> ChatScroll::GlideToEndAsync(CancellationToken token) {
    constexpr float seconds = 0.25f;
    // A normalized position is a share of the whole length, so the rows must be loaded before it
    // is read.
    ForceLoadAll();
    // Movement left over from a swipe would work against the glide.
    StopMovement();
    const float start = NormalizedPosition().y;
    for (float passed = 0; passed < seconds && !IsDragging();) {
        co_await NextFrame(token);
        passed += static_cast<float>(Clock::DeltaTime());
        // The last frame can overshoot: after 0.26 seconds the value would be -0.04, and its
        // square would leave the list slightly short of the end.
        float left = std::max(0.0f, 1 - passed / seconds);
        ScrollTo(start * left * left, false);
    }
}

}  // namespace engine_core::common_ui
