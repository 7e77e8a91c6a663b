#include "engine_core/pages/training/training_stock_dice_hand_ui.h"

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/training/training_board_icons.h"
#include "engine_core/pages/training/training_choice_ui.h"
#include "platform/tasks/combine.h"

namespace engine_core::pages {

using common_data::UserTrainingDiceData;
using common_ui::UITransitionAnimator;

COMPONENT(TrainingStockDiceHandUI, diceChoice, diceIcons, closeTouchGuard, selectFacePopup, faceChoice, decideButton,
          cancelButton)

void TrainingStockDiceHandUI::OnCreated() {
    diceChoice->OnTouch().Subscribe(*this, [this](int32_t place) { TouchDice(place); });
    faceChoice->OnTouch().Subscribe(*this, [this](int32_t place) { TouchFace(place); });
    OnTap(decideButton, [this](CancellationToken token) { return ConfirmAsync(token); });
    OnTap(cancelButton, [this] { LookAway(); });
    OnTap(closeTouchGuard, [this] { requestedClose.Send(); });
}

Task<> TrainingStockDiceHandUI::OpenAsync(CancellationToken token) {
    isConfirming = false;
    Owner().SetActive(true);
    int32_t count = std::min(dice.Count(), diceIcons.Count());
    for (int32_t place = 0; place < count; ++place) {
        Detach(diceIcons[place]->SetDataAsync(*dice[place].masterData, DestroyToken()));
    }
    diceChoice->Open(count);
    co_await Get<UITransitionAnimator>()->OpenAsync(std::move(token));
}

Task<> TrainingStockDiceHandUI::CloseAsync(CancellationToken token) {
    isConfirming ? OpenFaces(false) : LookAway();
    co_await Get<UITransitionAnimator>()->CloseAsync(std::move(token));
    Owner().SetActive(false);
}

void TrainingStockDiceHandUI::TouchDice(int32_t place) {
    if (isConfirming) return;
    bool isTaken = place == diceChoice->FocusedPlace();
    if (isTaken && !dice[place].IsSelectable()) return Detach(ConfirmAsync(DestroyToken()));
    if (isTaken) return;
    diceChoice->Focus(place);
    if (dice[place].IsSelectable()) dice[place].rolledNumbers.Clear();
    OpenFaces(dice[place].IsSelectable());
    focused.Send(dice[place]);
}

void TrainingStockDiceHandUI::TouchFace(int32_t place) {
    int32_t looked = diceChoice->FocusedPlace();
    if (isConfirming || looked == TrainingChoiceUI::None || !dice[looked].IsSelectable()) return;
    if (place == faceChoice->FocusedPlace()) return Detach(ConfirmAsync(DestroyToken()));
    faceChoice->Focus(place);
    decideButton->SetInteractable(true);
    dice[looked].rolledNumbers = {place + 1};
    focused.Send(dice[looked]);
}

void TrainingStockDiceHandUI::LookAway() {
    if (isConfirming) return;
    diceChoice->Focus(TrainingChoiceUI::None);
    OpenFaces(false);
    focused.Send({});
}

void TrainingStockDiceHandUI::OpenFaces(bool isOpen) {
    if (!isOpen) return selectFacePopup->Close();
    decideButton->SetInteractable(false);
    faceChoice->Open(faceChoice->items.Count());
    selectFacePopup->Open();
}

bool TrainingStockDiceHandUI::IsReady() const {
    int32_t place = diceChoice->FocusedPlace();
    return !isConfirming && place != TrainingChoiceUI::None && !dice[place].rolledNumbers.IsEmpty();
}

Task<> TrainingStockDiceHandUI::ConfirmAsync(CancellationToken token) {
    if (!IsReady()) co_return;
    int32_t place = diceChoice->FocusedPlace();
    isConfirming = true;
    Task<> diceLeft = diceChoice->TakeAsync(place, token);
    if (dice[place].IsSelectable()) co_await faceChoice->TakeAsync(faceChoice->FocusedPlace(), token);
    co_await diceLeft;
    confirmed.Send(dice[place]);
}

}  // namespace engine_core::pages
