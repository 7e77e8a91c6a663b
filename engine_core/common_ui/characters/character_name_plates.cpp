#include "engine_core/common_ui/characters/character_name_plates.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::UserPlainCharacterData;

COMPONENT(CharacterNameUI, nameText, nickNameText)
COMPONENT(UserPlainCharacterNamePlateUI, nameUI, rarityUI, levelText, elementTypeBadgeUI, statusTypeBadgeUI, positionUI,
          detailButton)

void CharacterNameUI::SetData(const common_data::PlainCharacterMasterWrapData& data, bool useRuby) {
    std::string reading = useRuby ? data.RubyName() : "";
    nameText->SetText(reading.empty() ? data.Name() : reading);
    if (nickNameText) nickNameText->SetText(data.NickName());
}

void CharacterNameUI::SetData(const common_data::CharacterParentMasterWrapData& data) {
    nameText->SetText(data.Name());
    if (nickNameText) nickNameText->SetText("");
}

void UserPlainCharacterNamePlateUI::SetData(const UserPlainCharacterData& data) {
    nameUI->SetData(*data.CharacterData(), true);
    SetRarityFlash(data, data.CurrentLiberationLevel().Value());
    if (levelText) {
        levelText->SetPlainText(
            Texts().ParamUnitAndFormat().FormatGrowthLevel(data.CurrentLevel().Value(), data.GetCurrentMaxLevel()));
    }
    if (elementTypeBadgeUI) elementTypeBadgeUI->SetTypeSprite(data.CharacterData()->ElementType());
    if (statusTypeBadgeUI) statusTypeBadgeUI->SetTypeSprite(data.CharacterData()->GrowthType());
    if (positionUI) {
        auto position = static_cast<int64_t>(data.CharacterData()->GetBestDetailPositionType());
        Detach(positionUI->SetAddressAsync(
            position == 0 ? "" : addressables::AddressableAddressGetter::GetCharacterPositionAddress(position),
            DestroyToken()));
    }
}

void UserPlainCharacterNamePlateUI::SetRarityFlash(const UserPlainCharacterData& data, int64_t afterLiberationLevel) {
    if (!rarityUI) return;
    rarityUI->SetValueAndFlash(data.CharacterData()->Rarity(), data.GetRarityIncludeLiberation(),
                               data.GetRarityAt(afterLiberationLevel));
}

}  // namespace engine_core::common_ui
