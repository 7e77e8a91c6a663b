#pragma once

#include "engine_core/common_ui/community/user_identity_ui.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/records/community/chat.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::common_ui {
class ChatUI;
class CountDownUI;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

// A conversation of the player: the other person, and the newest line.
struct ChatPartner {
    networking::UserChatUserStatus user;
    networking::ModelsUChat line;
};

class ChatPartnerScrollItem : public common_ui::ScrollItemBase<ChatPartner> {
public:
    Link<common_ui::CommonButton> iconButton;

protected:
    void SetDataProtected(const ChatPartner& partner, CancellationToken rxToken) override;

private:
    Link<common_ui::UserIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> lineText;
    Link<OrnTextUI> timeText;
    Link<SceneObject> badge;
};
class ChatPartnerScroll : public common_ui::SelectablePoolScrollGridBase<ChatPartnerScrollItem, ChatPartner> {};

// The page for chats. It shows the chat of the player's club, a list of his conversations, or one of these.
class CommunityPage : public PageBase<MainRootPageManager, CommunityPageArgs> {
public:
    // Opens a conversation on this page.
    Task<> ShowRoom(int64_t partnerUMasterId);

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;
    // From a conversation this leads back to the list.
    Task<> PrevPageAsync(CancellationToken token) override;

private:
    Task<> ShowTab(bool isClub);
    Task<> LoadPartners(CancellationToken token);
    void ShowPartners();
    Task<> Refresh(CancellationToken token);
    Task<> FindPlayers(CancellationToken token);
    Task<> ShowPeople(bool showsCheers, CancellationToken token);
    Task<> OpenProfile(int64_t uMasterId, CancellationToken token);

    Link<common_ui::CommonToggle> roomsTab;
    Link<common_ui::CommonToggle> clubTab;
    Link<SceneObject> partnersRoot;
    Link<ChatPartnerScroll> partners;
    Link<common_ui::CommonButton> refreshButton;
    Link<common_ui::CountDownUI> refreshPause;
    Link<common_ui::ChatUI> chat;
    Link<common_ui::CommonButton> searchButton;
    Link<common_ui::CommonButton> followButton;
    Link<common_ui::CommonButton> cheersButton;
    Link<common_ui::CommonButton> cheerAllButton;

    List<ChatPartner> everybody;
    bool hasLostGuild = false;
    int64_t partner = 0;  // the user whose conversation is open; 0 if none is
    RenewableSource showing;
};

}  // namespace engine_core::pages
