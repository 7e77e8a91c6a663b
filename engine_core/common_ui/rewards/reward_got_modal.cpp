#include "engine_core/common_ui/rewards/reward_got_modal.h"

#include "engine_core/sounds/sound_managers.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(RewardGotModal, scroll, closeButton)

Task<> RewardGotModal::OnPreOpen() {
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Home, "Sfx_RewardGotModal");
    OnTap(closeButton, [this] { CloseModal(); });
    scroll->SetItemDataList(Arguments().rewardDataList);
    co_return;
}

}  // namespace engine_core::common_ui
