#include "engine_core/common_ui/scene_cards/scene_card_icons.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_ui/images/picture_effects.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using Layout = SceneCardIconLayoutType;

COMPONENT(SceneCardIconMainUI)
COMPONENT(SceneCardPieceIconUI)
COMPONENT(SceneCardLargeImageUI)
COMPONENT(SceneCardIconUI, mainUI, frameUI, statusTypeBadgeUI)
COMPONENT(UserSceneCardIconUI, iconUI, levelText, levelObject)

Task<bool> SceneCardIconMainUI::SetDataAsync(int64_t sceneCardMId, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetSceneCardMainSpriteAddress(sceneCardMId),
                                           std::move(token));
}

Task<bool> SceneCardPieceIconUI::SetDataAsync(int64_t sceneCardMId, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetSceneCardPieceMainSpriteAddress(sceneCardMId),
                                           std::move(token));
}

Task<bool> SceneCardLargeImageUI::SetDataAsync(int64_t sceneCardMId, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetSceneCardLargeSpriteAddress(sceneCardMId),
                                           std::move(token));
}

Task<bool> SceneCardIconUI::SetDataAsync(Ref<common_data::SceneCardMasterWrapData> data, CancellationToken token) {
    statusTypeBadgeUI->SetTypeSprite(data->GrowthType());
    Task<bool> frame = frameUI->SetDataAsync(data->Rarity(), token);
    bool isFound = co_await mainUI->SetDataAsync(data->MId(), token);
    co_return (co_await frame) && isFound;
}

void SceneCardIconUI::SetLayoutType(Layout type) {
    statusTypeBadgeUI->SetLeftOut(type != Layout::Default && type != Layout::TrainingLinkOtherUser);
    frameUI->Owner().SetActive(type != Layout::OnlyMain);
}

void SceneCardIconUI::SetGrayOut(bool isGray) {
    Get<GrayOutSetter>()->SetGrayOut(isGray);
}

Task<bool> UserSceneCardIconUI::SetDataAsync(Ref<common_data::UserSceneCardData> data, CancellationToken token) {
    data->CurrentLevel().Subscribe(
        token, [this](int64_t level) { levelText->SetPlainText(Texts().ParamUnitAndFormat().FormatLevel(level)); });
    return iconUI->SetDataAsync(data->SceneCardData(), std::move(token));
}

void UserSceneCardIconUI::SetLayoutType(Layout type) {
    iconUI->SetLayoutType(type);
    levelObject->SetActive(type == Layout::Default);
}

}  // namespace engine_core::common_ui
