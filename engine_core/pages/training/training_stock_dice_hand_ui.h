#pragma once

#include "engine_core/common_data/training/training_dice_data.h"
#include "engine_core/common_ui/taps.h"
#include "platform/ui/component_event.h"

namespace engine_core::common_ui {
class CommonButton;
class TrainingBoardIconUI;
class UITransitionAnimator;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

class TrainingChoiceUI;

// The player's special dice. If a die allows a free choice, he has to choose the number before he rolls it.
class TrainingStockDiceHandUI : public Component, public common_ui::TapTarget {
public:
    Link<TrainingChoiceUI> diceChoice;
    List<Link<common_ui::TrainingBoardIconUI>> diceIcons;
    // The area around the dice. A touch there closes the list.
    Link<common_ui::CommonButton> closeTouchGuard;

    Link<common_ui::UITransitionAnimator> selectFacePopup;
    Link<TrainingChoiceUI> faceChoice;
    Link<common_ui::CommonButton> decideButton;
    Link<common_ui::CommonButton> cancelButton;

    void BindDiceList(List<common_data::UserTrainingDiceData> stockDice) { dice = std::move(stockDice); }
    Task<> OpenAsync(CancellationToken token);
    Task<> CloseAsync(CancellationToken token);

    // Whether a die is selected, and also its number if it needs one. A second touch on the die then rolls it.
    bool IsReady() const;
    Task<> ConfirmAsync(CancellationToken token);

    // Sends the die that gets the focus, and sends it again when its number has changed. No value when none has the
    // focus.
    Stream<Optional<common_data::UserTrainingDiceData>> OnFocus() const { return focused.Of(*this); }
    Stream<common_data::UserTrainingDiceData> OnDiceConfirmed() const { return confirmed.Of(*this); }
    Stream<> OnRequestClose() const { return requestedClose.Of(*this); }

protected:
    void OnCreated() override;

private:
    void TouchDice(int32_t place);
    void TouchFace(int32_t place);
    void LookAway();
    void OpenFaces(bool isOpen);

    List<common_data::UserTrainingDiceData> dice = List<common_data::UserTrainingDiceData>::Empty();
    bool isConfirming = false;
    ComponentEvent<Optional<common_data::UserTrainingDiceData>> focused;
    ComponentEvent<common_data::UserTrainingDiceData> confirmed;
    ComponentEvent<> requestedClose;
};

}  // namespace engine_core::pages
