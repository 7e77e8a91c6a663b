#include "engine_core/common_ui/scene_cards/scene_card_icon_large.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SceneCardIconUILarge, mainUI, frameUI, statusTypeBadgeUI)

Task<bool> SceneCardIconUILarge::SetDataAsync(Ref<common_data::SceneCardMasterWrapData> data, CancellationToken token) {
    statusTypeBadgeUI->SetTypeSprite(data->GrowthType());
    Task<bool> frame = frameUI->SetDataAsync(data->Rarity(), token);
    bool isFound = co_await mainUI->SetDataAsync(data->MId(), token);
    co_return (co_await frame) && isFound;
}

}  // namespace engine_core::common_ui
