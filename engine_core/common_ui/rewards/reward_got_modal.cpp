#include "engine_core/common_ui/rewards/reward_got_modal.h"

#include "engine_core/networking/app_api_records.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::RewardData;

COMPONENT(RewardGotModal, scroll, closeButton)
COMPONENT(AutoSellConfirmationModal, sold, earned, closeButton)

void ReceivedRewards::Add(const networking::AppAPIResponseBase& reply) {
    got.AddRange(RewardData::ListOf(reply.prizeJsonList));
    if (!reply.autoSell) return;
    sales.sold.AddRange(RewardData::ListOf(reply.autoSell->prizeListSold));
    sales.earned.AddRange(RewardData::ListOf(reply.autoSell->prizeListGot));
}

Task<> ShowReceived(ReceivedRewards rewards, CancellationToken token) {
    if (!rewards.got.IsEmpty()) co_await Open<RewardGotModal>({std::move(rewards.got)}, token);
    bool wasSold = !rewards.sales.sold.IsEmpty() || !rewards.sales.earned.IsEmpty();
    if (wasSold) co_await Open<AutoSellConfirmationModal>(std::move(rewards.sales), token);
}

Task<> RewardGotModal::OnPreOpen() {
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Home, "Sfx_RewardGotModal");
    OnTap(closeButton, [this] { CloseModal(); });
    scroll->SetItemDataList(Arguments().rewardDataList);
    co_return;
}

Task<> AutoSellConfirmationModal::OnPreOpen() {
    OnTap(closeButton, [this] { CloseModal(); });
    sold->SetItemDataList(Arguments().sold);
    earned->SetItemDataList(Arguments().earned);
    co_return;
}

}  // namespace engine_core::common_ui
