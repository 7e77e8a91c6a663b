#include "engine_core/pages/gifts/gift_box_modal.h"

#include "engine_core/common_ui/rewards/reward_windows.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/gift_box.h"
#include "engine_core/pages/equipment/assist_equipment_room.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace networking;
using common_data::ReceivedRewards;
using common_data::RewardData;

COMPONENT(GiftBoxScrollItem, titleText, messageText, timeText, timeLeft, icon, receiveButton)
COMPONENT(GiftBoxScroll)
COMPONENT(GiftBoxModal, listTab, historyTab, scroll, receiveAllButton, closeButton)

namespace {

// The message of a gift. It is a text that contains keys of the language dictionary.
std::string Message(const std::string& text) {
    return localizations::LanguageDictionaryMasterManager::Instance().GetStringPartOfText(text);
}

}  // namespace

void GiftBoxScrollItem::SetDataProtected(const GiftBoxItemData& data, CancellationToken rxToken) {
    titleText->SetPlainText(data.rewards.First().name);
    messageText->SetPlainText(data.message);
    constexpr int32_t MostDays = 364;
    timeText->SetPlainText(data.receivedAt);
    timeLeft->Show(data.expiresAt, Texts().CommonMessage().RemainTime(), MostDays);
    timeLeft->OnEnded().Subscribe(rxToken, [this](Unit) { receiveButton->Owner().SetActive(false); });
    receiveButton->Owner().SetActive(data.isReceivable);
    Detach(icon->LoadAndSettingViewAsync(data.rewards.First(), rxToken));
}

Task<> GiftBoxModal::OnPreOpen() {
    OnTapIn(scroll, &GiftBoxScrollItem::receiveButton,
            [this](const GiftBoxItemData& gift, CancellationToken token) { return Receive(gift, std::move(token)); });
    OnTap(receiveAllButton, [this](CancellationToken token) { return ReceiveAll(token); });
    OnTap(closeButton, [this] { CloseModal(); });
    co_await OnTabs({listTab, historyTab}, [this](int32_t tab) {
        scroll->ScrollToHead();
        return Show(tab == 1);
    });
}

Task<> GiftBoxModal::Show(bool isHistory) {
    CancellationToken token = load.Renew(DestroyToken());
    return isHistory ? ShowHistory(std::move(token)) : ShowGifts(std::move(token));
}

Task<> GiftBoxModal::ShowGifts(CancellationToken token) {
    GiftBoxGetGiftListAPIResponse reply = co_await GiftBoxGetGiftListAPI::ConnectAsync({}, token);
    auto items = List<GiftBoxItemData>::Empty();
    for (const GiftUnreceived& gift : reply.giftList) {
        List<RewardData> rewards = RewardData::ListOf(gift.prizeJson);
        if (rewards.IsEmpty()) continue;
        items.Add({.giftBoxId = gift.uGiftBoxId,
                   .message = Message(gift.message),
                   .expiresAt = gift.ExpireAtDateTime(),
                   .isReceivable = gift.isReceivable,
                   .rewards = rewards});
    }
    bool areAny = !items.IsEmpty();
    Fill(std::move(items), Texts().CommonMessage().GiftEmptyMessage(), areAny);
}

Task<> GiftBoxModal::ShowHistory(CancellationToken token) {
    GiftBoxGetGiftHistoryListAPIResponse reply =
        co_await GiftBoxGetGiftHistoryListAPI::ConnectAsync({.page = 1}, token);
    auto items = List<GiftBoxItemData>::Empty();
    const std::string dateFormat = Texts().ParamUnitAndFormat().DateTimeFormat1();
    for (const GiftReceived& gift : reply.giftList) {
        List<RewardData> rewards = RewardData::ListOf(gift.prizeJson);
        if (rewards.IsEmpty()) continue;
        Optional<DateTime> receivedAt = gift.receivedAt.Date();
        items.Add({.message = Message(gift.message),
                   .receivedAt = receivedAt ? FormatDate(*receivedAt, dateFormat) : "",
                   .rewards = rewards});
    }
    Fill(std::move(items), Texts().CommonMessage().GiftHistoryEmptyMessage(), false);
}

void GiftBoxModal::Fill(List<GiftBoxItemData> items, const std::string& emptyText, bool canReceive) {
    scroll->SetEmptyText(emptyText);
    scroll->UpdateItemDataList(std::move(items));
    receiveAllButton->SetInteractable(canReceive);
}

Task<> GiftBoxModal::Receive(GiftBoxItemData gift, CancellationToken token) {
    if (!co_await HasRoomToReceive(gift.rewards, token)) co_return;
    GiftBoxReceiveAPIResponse reply = co_await GiftBoxReceiveAPI::ConnectAsync({.uGiftBoxId = gift.giftBoxId}, token);
    co_await common_ui::ShowReceived(ReceivedRewards(reply), token);
    co_await Show(false);
}

Task<> GiftBoxModal::ReceiveAll(CancellationToken token) {
    GiftBoxReceiveAllAPIResponse reply = co_await GiftBoxReceiveAllAPI::ConnectAsync({}, token);
    co_await common_ui::ShowReceived(ReceivedRewards(reply), token);
    co_await Show(false);
    for (const GiftBoxItemData& left : List<GiftBoxItemData>(scroll->DataList())) {
        if (!co_await HasRoomToReceive(left.rewards, token)) co_return;
    }
}

}  // namespace engine_core::pages
