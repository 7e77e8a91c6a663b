#include "engine_core/common_ui/characters/trained_character_lists.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using common_data::UserTrainedCharacterData;
using in_games::PlayerDetailPosition;

COMPONENT(UserTrainedCharacterIconUI, iconUI, combatPowerText, rankUI, positionUI, lockedBadge, secondBackground)
COMPONENT(UserTrainedCharacterScrollItem, iconUI, formedBadge, marker, maskText)
COMPONENT(UserTrainedCharacterScroll)
COMPONENT(UserTrainedCharacterSortFilterScroll)

std::string MaskTextOf(const List<BattleDeckMaskType>& reasons) {
    using enum BattleDeckMaskType;
    const auto& titles = Texts().ModalTitleAndMessage();
    const auto& messages = Texts().CommonMessage();
    if (reasons.Contains(CannotSwapCaptain)) return titles.CaptainAlreadySet();
    if (reasons.Contains(ReachDuplicateCharacterLimit)) return titles.FormationLimitReached();
    if (reasons.Contains(AssignedByOtherTeam)) return titles.AlreadyAssignedToOtherTeam();
    if (reasons.Contains(AssignedByAttackTeam)) return messages.AssignedByAttackTeam();
    if (reasons.Contains(AssignedByDetachmentTeam)) return messages.AssignedByDetachmentTeam();
    return "";
}

void UserTrainedCharacterIconUI::SetData(const Ref<UserTrainedCharacterData>& data, CancellationToken token,
                                         common_data::UnitCharacterPositionType unitPosition) {
    bool isSecond = unitPosition == common_data::UnitCharacterPositionType::SubCaptain;
    if (isSecond != secondBackground->IsActiveSelf()) {
        secondBackground->SetActive(isSecond);
        combatPowerText->SetColor(
            value_assets::ColorValueAssetLoader::GetValue(isSecond ? "second.combat.power" : "white"));
    }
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
