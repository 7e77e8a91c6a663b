#include "engine_core/common_ui/characters/user_plain_character_scroll.h"

#include "engine_core/common_data/decks/user_training_deck_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::UserPlainCharacterData;

COMPONENT(UserPlainCharacterScrollItem, iconUI, nameText, notificationBadge, lentLabel, lackLabel, marksGrowth)
COMPONENT(UserPlainCharacterScroll)

void UserPlainCharacterScrollItem::SetDataProtected(const Ref<UserPlainCharacterData>& data,
                                                    CancellationToken rxToken) {
    bool isOwned = true;
    if (lackLabel) {
        isOwned = bool(User().PlainCharacterDataTable().FindCard(data->CharacterMId()));
        lackLabel->SetLabelBadge(isOwned ? List<LabelBadgeType>::Empty()
                                         : List<LabelBadgeType>{LabelBadgeType::HaveNo});
    }
    bool isUnobtained = data->IsUnobtained() && !lackLabel;
    iconUI->SetLayoutType(isUnobtained || !isOwned ? PlainCharacterIconLayoutType::TrainedIconParts
                                                   : PlainCharacterIconLayoutType::Default);
    auto deck = User().TrainingSupportFriendDeckData().SelectedDeck();
    bool isLent = lentLabel && deck && deck->Saved().Characters().Contains(data);
    if (lentLabel) lentLabel->SetActive(isLent);
    iconUI->SetGrayOut(isUnobtained || isLent);
    const auto& texts = Texts().ParamUnitAndFormat();
    nameText->SetPlainText(
        isUnobtained ? texts.FormatFraction(data->GetPieceCount(), data->CharacterData()->RequiredPieceValue())
                     : data->ShortName());
    if (notificationBadge) {
        notificationBadge->SetActive(isUnobtained ? data->CanBeObtained() : marksGrowth && data->CanGrow());
    }
    Detach(iconUI->SetDataAsync(data, rxToken));
}

}  // namespace engine_core::common_ui
