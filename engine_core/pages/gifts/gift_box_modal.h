#pragma once

#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/controls/time_left_ui.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/pages/gifts/gift_windows.h"

namespace engine_core::pages {

// A gift that the player can collect, or one from the history, which has no id.
struct GiftBoxItemData {
    int64_t giftBoxId = 0;
    std::string message;
    DateTime expiresAt = DateTime::Max();
    std::string receivedAt;
    bool isReceivable = false;
    List<common_data::RewardData> rewards;  // only the first one is shown
};

class GiftBoxScrollItem : public common_ui::ScrollItemBase<GiftBoxItemData> {
public:
    Link<common_ui::CommonButton> receiveButton;

protected:
    void SetDataProtected(const GiftBoxItemData& data, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> messageText;
    Link<OrnTextUI> timeText;
    Link<common_ui::TimeLeftUI> timeLeft;
    Link<common_ui::RewardIconUI> icon;
};
class GiftBoxScroll : public common_ui::SelectablePoolScrollGridBase<GiftBoxScrollItem, GiftBoxItemData> {};

class GiftBoxModal : public common_ui::ModalBase<GiftBoxModal> {
protected:
    Task<> OnPreOpen() override;

private:
    // Loads the waiting gifts, or the history. A new call cancels an older one.
    Task<> Show(bool isHistory);
    Task<> ShowGifts(CancellationToken token);
    Task<> ShowHistory(CancellationToken token);
    void Fill(List<GiftBoxItemData> items, const std::string& emptyText, bool canReceive);
    Task<> Receive(GiftBoxItemData gift, CancellationToken token);
    Task<> ReceiveAll(CancellationToken token);

    Link<common_ui::CommonToggle> listTab;
    Link<common_ui::CommonToggle> historyTab;
    Link<GiftBoxScroll> scroll;
    Link<common_ui::CommonButton> receiveAllButton;
    Link<common_ui::CommonButton> closeButton;
    RenewableSource load;
};

}  // namespace engine_core::pages
