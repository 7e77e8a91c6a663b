#include "engine_core/common_ui/scene_cards/user_scene_card_scroll.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UserSceneCardScrollItem, iconUI, nameText, notificationBadge)
COMPONENT(UserSceneCardScroll)

void UserSceneCardScrollItem::SetDataProtected(const Ref<common_data::UserSceneCardData>& data,
                                               CancellationToken rxToken) {
    nameText->SetPlainText(data->SceneCardData()->Name());
    if (notificationBadge) {
        data->CurrentLevel().Subscribe(rxToken, [this, data](int64_t) {
            notificationBadge->SetActive(data->CanNextLevelUp() || data->CanNextLiberationLevelUp());
        });
    }
    Detach(iconUI->SetDataAsync(data, rxToken));
}

}  // namespace engine_core::common_ui
