#pragma once

#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/common_ui/rewards/reward_windows.h"

namespace engine_core::common_ui {

class RewardGotModal : public ModalBase<RewardGotModal> {
protected:
    Task<> OnPreOpen() override;

private:
    // The panel's height fits the rewards, up to the height in its template.
    Link<SceneObject> panel;
    Link<UserRewardScroll> scroll;
    Link<CommonButton> closeButton;
};

class AutoSellConfirmationModal : public ModalBase<AutoSellConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<UserRewardScroll> sold;
    Link<UserRewardScroll> earned;
    Link<CommonButton> closeButton;
};

}  // namespace engine_core::common_ui
