#include "engine_core/common_ui/characters/trained_character_lists.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using common_data::UserTrainedCharacterData;
using in_games::PlayerDetailPosition;

COMPONENT(UserTrainedCharacterIconUI, iconUI, combatPowerText, rankUI, positionUI, lockedBadge)
COMPONENT(UserTrainedCharacterScrollItem, iconUI, formedBadge, marker, maskText)
COMPONENT(UserTrainedCharacterScroll)
COMPONENT(UserTrainedCharacterSortFilterScroll)

void UserTrainedCharacterIconUI::SetData(const Ref<UserTrainedCharacterData>& data, CancellationToken token) {
    auto character = data->PlainCharacterData();
    combatPowerText->SetNumber(data->CombatPower());
    rankUI->SetData(*data->RankData());
    PlayerDetailPosition position = data->FieldDetailPositionType();
    if (position == PlayerDetailPosition::None) position = character->GetBestDetailPositionType();
    std::string address = AddressableAddressGetter::GetCharacterPositionAddress(static_cast<int64_t>(position));
    Detach(positionUI->SetAddressAsync(position == PlayerDetailPosition::None ? "" : address, token));
    data->IsLocked().Subscribe(token, [this](bool isLocked) { lockedBadge->SetActive(isLocked); });
    Detach(iconUI->SetDataAsync(character, token));
}

void UserTrainedCharacterIconUI::SetGrayOut(bool isGray) {
    iconUI->SetGrayOut(isGray);
    rankUI->targetImage->SetColor(iconUI->mainUI->targetImage->GetColor());
}

void UserTrainedCharacterScrollItem::SetDataProtected(const Ref<TrainedCharacterRow>& row, CancellationToken rxToken) {
    iconUI->SetData(row->targetData, rxToken);
    iconUI->SetGrayOut(!row->maskText.empty());
    formedBadge->SetActive(row->isFormed);
    maskText->SetText(row->maskText);
    row->isMarked.Subscribe(rxToken, [this](bool isMarked) { marker->SetActive(isMarked); });
}

}  // namespace engine_core::common_ui
