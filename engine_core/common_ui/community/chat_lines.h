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

// What somebody has said in a chat, or what the game tells there.
class ChatLine : public Object {
public:
    using Speaker = Optional<networking::UserChatUserStatus>;

    // In a room: the player's own lines have his name and icon of today.
    ChatLine(const networking::ModelsUChat& line, const networking::UserChatUserStatus& partner);
    // In the club. Whoever has left is unknown.
    ChatLine(const networking::ModelsGChat& line, Speaker speaker);
    explicit ChatLine(const networking::GuildLogGuildActionLog& news);

    // The same line has the same key in each reply.
    using Key = std::tuple<int64_t, DateTime, std::string>;
    Key GetKey() const { return {id, id == 0 ? createdAt.Or(DateTime::Min()) : DateTime(), id == 0 ? text : ""}; }

    int64_t id = 0;  // 0 for news of the club
    ServerDate createdAt;
    common_data::MessageType type = common_data::MessageType::System;
    std::string text;
    Speaker speaker;
    bool isOwn = false;
    // Others' words, once.
    bool canBeTranslated = false;
    // It comes in while the player looks.
    bool isNew = false;
};

// Words in their balloon, or a stamp. Those of others can be translated.
class ChatLineItem : public ScrollDynamicItemBase<ChatLine> {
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

// In the middle, without a speaker.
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
    // Whether the newest line is in sight, or nearly.
    bool IsAtEnd() const;
    // Unless a finger holds it.
    Task<> GlideToEndAsync(CancellationToken token);
};

}  // namespace engine_core::common_ui
