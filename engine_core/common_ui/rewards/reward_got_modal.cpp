/*
 * Shows received rewards in up to two modals in turn: first what the player got, then what was
 * sold and what that earned. ShowReceived skips a modal that would have nothing to list, and each
 * modal fills its lists in OnPreOpen.
 */
#include "engine_core/common_ui/rewards/reward_got_modal.h"

#include "engine_core/common_ui/modals/fit_panel.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(RewardGotModal, panel, scroll, closeButton)
COMPONENT(AutoSellConfirmationModal, sold, earned, closeButton)

Task<> ShowReceived(common_data::ReceivedRewards rewards, CancellationToken token) {
    // Only `got` is moved away, so the lists checked next are still whole.
    if (!rewards.got.IsEmpty()) co_await Open<RewardGotModal>({std::move(rewards.got)}, token);
    // One filled list is enough for the second modal.
    if (rewards.sold.IsEmpty() && rewards.earned.IsEmpty()) co_return;
    co_await Open<AutoSellConfirmationModal>({std::move(rewards.sold), std::move(rewards.earned)}, token);
}

Task<> RewardGotModal::OnPreOpen() {
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Home, "Sfx_RewardGotModal");
    OnTap(closeButton, [this] { CloseModal(); });
    scroll->SetItemDataList(Arguments().rewardDataList);
    // Comes after the items are set, because the panel is fitted to their grid.
    FitPanel(*panel, *scroll->scrollGrid);
    co_return;
}

Task<> AutoSellConfirmationModal::OnPreOpen() {
    OnTap(closeButton, [this] { CloseModal(); });
    sold->SetItemDataList(Arguments().sold);
    earned->SetItemDataList(Arguments().earned);
    co_return;
}

}  // namespace engine_core::common_ui
