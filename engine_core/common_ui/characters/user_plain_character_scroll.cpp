/*
 * Draws one character of a list: icon, name or piece count, labels and badge. Each of them is set
 * anew from the character and the item's flags, so nothing remains from a character drawn before.
 */
#include "engine_core/common_ui/characters/user_plain_character_scroll.h"

#include "engine_core/common_data/decks/user_training_deck_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::UserPlainCharacterData;

COMPONENT(UserPlainCharacterScrollItem, iconUI, nameText, notificationBadge, labelBadge, marksGrowth, marksLent,
          isFromTables)
COMPONENT(UserPlainCharacterScroll)

void UserPlainCharacterScrollItem::SetDataProtected(const Ref<UserPlainCharacterData>& data,
                                                    CancellationToken rxToken) {
    // With isFromTables the player's own table decides, by the character's id; otherwise the data
    // itself tells.
    bool isMissing =
        isFromTables ? !User().PlainCharacterDataTable().FindCard(data->CharacterMId()) : data->IsUnobtained();
    // Without a selected deck nobody is marked as lent.
    auto deck = User().TrainingSupportFriendDeckData().SelectedDeck();
    bool isLent = marksLent && deck && deck->Saved().Characters().Contains(data);
    iconUI->SetLayoutType(isMissing ? PlainCharacterIconLayoutType::TrainedIconParts
                                    : PlainCharacterIconLayoutType::Default);
    iconUI->SetGrayOut(isMissing || isLent);
    auto labels = List<LabelBadgeType>::Empty();
    if (isMissing) labels.Add(isFromTables ? LabelBadgeType::HaveNo : LabelBadgeType::NotEarned);
    if (isLent) labels.Add(LabelBadgeType::Setting);
    labelBadge->SetLabelBadge(labels);
    // The count of pieces takes the place of the name: with 30 pieces of 50 needed, the text is
    // the fraction of 30 and 50.
    bool showsPieces = isMissing && !isFromTables;
    const auto& texts = Texts().ParamUnitAndFormat();
    nameText->SetPlainText(
        showsPieces ? texts.FormatFraction(data->GetPieceCount(), data->CharacterData()->RequiredPieceValue())
                    : data->ShortName());
    if (notificationBadge) {
        // The && binds more tightly than the choice: a row with pieces ignores marksGrowth, and
        // any other row needs both marksGrowth and CanGrow.
        notificationBadge->SetActive(showsPieces ? data->CanBeObtained() : marksGrowth && data->CanGrow());
    }
    Detach(iconUI->SetDataAsync(data, rxToken));
}

}  // namespace engine_core::common_ui
