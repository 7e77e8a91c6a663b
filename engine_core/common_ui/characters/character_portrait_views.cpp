#include "engine_core/common_ui/characters/character_portrait_views.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;

COMPONENT(PlainCharacterMiddleshotImageUI)
COMPONENT(PlainCharacterPortraitIconUI, mainUI, statusTypeBadgeUI, elementTypeBadgeUI)
COMPONENT(CharacterGrowthTypeUI, growthTypeText)

Task<bool> PlainCharacterMiddleshotImageUI::SetDataAsync(ImageId imageId, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetCharacterMiddleSpriteAddress(imageId),
                                           std::move(token));
}

Task<bool> PlainCharacterPortraitIconUI::SetDataAsync(Ref<common_data::PlainCharacterMasterWrapData> data,
                                                      CancellationToken token) {
    statusTypeBadgeUI->SetTypeSprite(data->GrowthType());
    elementTypeBadgeUI->SetTypeSprite(data->ElementType());
    return mainUI->SetDataAsync(data->ImageId(), std::move(token));
}

void CharacterGrowthTypeUI::SetData(common_data::CharacterGrowthType type) {
    growthTypeText->SetText(Texts().CharacterStatus().GetGrowthTypeName(type));
}

}  // namespace engine_core::common_ui
