#pragma once

#include "engine_core/common_data/community/message_type.h"
#include "engine_core/common_ui/lists/dynamic_scroll_base.h"
#include "engine_core/common_ui/lists/scroll_item_base.h"
#include "engine_core/networking/records/community/chat.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::networking {
struct GuildLogGuildActionLog;
}

namespace engine_core::common_ui {

class ChatStampIconUI;
class TweenAnimation;
class UserIconUI;

// A line of a chat: something that somebody has said, or news from the game.
class ChatLine : public Object {
public:
    using Speaker = Optional<networking::UserChatUserStatus>;

    // A line of the player's conversation with `partner`. His own lines show his present name and icon.
    ChatLine(const networking::ModelsUChat& line, const networking::UserChatUserStatus& partner);
    // A line of the club's chat. Members who have left are unknown: then there is no speaker.
    ChatLine(const networking::ModelsGChat& line, Speaker speaker);
    explicit ChatLine(const networking::GuildLogGuildActionLog& news);

    // Tells whether two replies contain the same line. News have no id and are told apart by time and text.
    using Key = std::tuple<int64_t, DateTime, std::string>;
    Key GetKey() const { return {id, id == 0 ? createdAt.Or(DateTime::Min()) : DateTime(), id == 0 ? text : ""}; }

    int64_t id = 0;  // 0 for news of the club
    ServerDate createdAt;
    common_data::MessageType type = common_data::MessageType::System;
    std::string text;
    Speaker speaker;
    bool isOwn = false;
    // Lines of other players can be translated, once each.
    bool canBeTranslated = false;
    // The line has come in while the chat is open, so it appears with a movement.
    bool isNew = false;
};

// A player's words in a balloon, or a stamp.
class ChatLineItem : public ScrollDynamicItemBase<ChatLine> {
public:
    // Shows how long ago the line was written. Call it again while the row stays visible.
    void ShowTime();

protected:
    void SetDataProtected(const Ref<ChatLine>& line, CancellationToken rxToken) override;

private:
    void ShowSpeaker(const ChatLine& line, CancellationToken rxToken);
    Task<> Translate(CancellationToken token);

    Link<UserIconUI> icon;
    Link<CommonButton> iconButton;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> timeText;
    Link<SceneObject> balloon;
    Link<OrnTextUI> messageText;
    Link<ChatStampIconUI> stamp;
    Link<CommonButton> stampButton;
    Maybe<CommonButton> translateButton;
    Link<TweenAnimation> entrance;
};

// News of the club, in the middle and without a speaker.
class ChatNewsItem : public ScrollDynamicItemBase<ChatLine> {
protected:
    void SetDataProtected(const Ref<ChatLine>& line, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> messageText;
};

class ChatLineSelector : public ScrollDynamicItemSelector {
public:
    Ref<ScrollDynamicItem> GetItem(const Ref<Object>& item) override;

private:
    Link<ChatLineItem> other;
    Link<ChatLineItem> own;
    Link<ChatNewsItem> news;
};

class ChatScroll : public DynamicScrollBase<ChatLineSelector> {
public:
    // Scrolls smoothly to the newest line, and stops if the player takes hold of the list.
    Task<> GlideToEndAsync(CancellationToken token);
};

}  // namespace engine_core::common_ui
