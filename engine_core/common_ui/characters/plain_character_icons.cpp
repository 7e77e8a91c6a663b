#include "engine_core/common_ui/characters/plain_character_icons.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_ui/images/picture_effects.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using common_data::PlainCharacterMasterWrapData;
using common_data::UserPlainCharacterData;
using Layout = PlainCharacterIconLayoutType;

COMPONENT(PlainCharacterIconMainUI)
COMPONENT(PlainCharacterPortraitImageUI)
COMPONENT(CharacterPieceIconUI)
COMPONENT(PlainCharacterIconFrameUI)
COMPONENT(PlainCharacterIconUI, mainUI, frameUI, statusTypeBadgeUI, elementTypeBadgeUI)
COMPONENT(UserPlainCharacterIconUI, iconUI, levelText, levelObject)

Task<bool> PlainCharacterIconMainUI::SetDataAsync(ImageId imageId, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetPlainCharacterMainSpriteAddress(imageId),
                                           std::move(token));
}

Task<bool> PlainCharacterIconMainUI::SetDataForSdCharacterAsync(ImageId imageId, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetPlainCharacterSDMainSpriteAddress(imageId),
                                           std::move(token));
}

Task<bool> PlainCharacterPortraitImageUI::SetDataAsync(ImageId imageId, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetPlainCharacterPortraitSpriteAddress(imageId),
                                           std::move(token));
}

Task<bool> CharacterPieceIconUI::SetDataAsync(ImageId imageId, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetCharacterPieceMainSpriteAddress(imageId),
                                           std::move(token));
}

Task<bool> PlainCharacterIconFrameUI::SetDataAsync(int64_t rarity, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetIconFrameSpriteAddress(rarity),
                                           std::move(token));
}

Task<bool> PlainCharacterIconFrameUI::SetDataAsync(int64_t baseRarity, int64_t rarity, CancellationToken token) {
    if (rarity <= baseRarity) return SetDataAsync(rarity, std::move(token));
    return LoadAddressableAssetAndSetAsync(
        AddressableAddressGetter::GetLiberatedIconFrameSpriteAddress(rarity, baseRarity), std::move(token));
}

Task<bool> PlainCharacterIconUI::SetDataAsync(Ref<PlainCharacterMasterWrapData> data, CancellationToken token) {
    int64_t rarity = data->Rarity();
    return SetDataAsync(std::move(data), rarity, std::move(token));
}

Task<bool> PlainCharacterIconUI::SetDataAsync(Ref<PlainCharacterMasterWrapData> data, int64_t rarity,
                                              CancellationToken token) {
    statusTypeBadgeUI->SetTypeSprite(data->GrowthType());
    elementTypeBadgeUI->SetTypeSprite(data->ElementType());
    Task<bool> frame = frameUI->SetDataAsync(data->Rarity(), rarity, token);
    bool isFound = co_await mainUI->SetDataAsync(data->ImageId(), token);
    co_return (co_await frame) && isFound;
}

void PlainCharacterIconUI::SetLayoutType(Layout type) {
    bool hasStatusType = type == Layout::Default || type == Layout::TrainingLink || type == Layout::TrainedIconParts ||
                         type == Layout::TrainingLinkOtherUser;
    statusTypeBadgeUI->SetLeftOut(!hasStatusType);
    elementTypeBadgeUI->SetLeftOut(!hasStatusType && type != Layout::UnitCharacter);
    frameUI->Owner().SetActive(type != Layout::OnlyMain);
}

void PlainCharacterIconUI::SetGrayOut(bool isGray) {
    Get<GrayOutSetter>()->SetGrayOut(isGray);
}

Task<bool> UserPlainCharacterIconUI::SetDataAsync(Ref<UserPlainCharacterData> data, CancellationToken token) {
    data->CurrentLevel().Subscribe(
        token, [this](int64_t level) { levelText->SetPlainText(Texts().ParamUnitAndFormat().FormatLevel(level)); });
    return iconUI->SetDataAsync(data->CharacterData(), data->GetRarityIncludeLiberation(), std::move(token));
}

void UserPlainCharacterIconUI::SetLayoutType(Layout type) {
    iconUI->SetLayoutType(type);
    levelObject->SetActive(type == Layout::Default || type == Layout::TrainingLink);
}

}  // namespace engine_core::common_ui
