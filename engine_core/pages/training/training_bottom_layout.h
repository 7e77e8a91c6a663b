#pragma once

#include "engine_core/common_data/training/training_dice_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/taps.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/tasks/scoped_hold.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {
class TrainingAutoPlay;
}

namespace engine_core::pages {

class TrainingStockDiceHandUI;

// A button of the bar. It sinks under the finger, and stays down while it is on: its animator knows `Pressed`, `On` and
// `Disabled`. What it does has to be what the player saw when he touched it.
class TrainingBottomButton : public common_ui::CommonButton {
public:
    bool IsOn() const { return isOn; }
    void SetOn(bool value) { isOn = value; }

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;

protected:
    void OnUpdate() override;

private:
    bool isOn = false;
    bool wasOn = false;
};

// The bar below the board. GO rolls the usual die, and keeps rolling when it is held; beside it lie the menu and the
// stock of special dice: GO throws the one that is chosen there. Each turn rolls once.
class TrainingBottomLayout : public Component, public common_ui::TapTarget {
public:
    Link<TrainingBottomButton> goButton;
    Link<Image> goFace;
    Link<TrainingBottomButton> menuButton;
    Link<TrainingBottomButton> diceSelectButton;
    Link<TrainingStockDiceHandUI> stockDiceHandUI;
    Link<OrnTextUI> diceCountText;

    void SetAutoPlay(Ref<common_ui::TrainingAutoPlay> play);
    // The dice of this turn. Empty once the player has rolled.
    void BindDiceList(List<common_data::UserTrainingDiceData> dice, int64_t maxDiceFixCount);
    // While this is held, the dice can't be rolled.
    [[nodiscard]] ScopedHold HoldRollDice() const { return rollHolds.Take(); }
    [[nodiscard]] ScopedHold DisableGoButton() { return goDisablers.Take(); }
    // While this is held, the button works but doesn't attract attention.
    [[nodiscard]] ScopedHold QuietGoButton() { return goQuieters.Take(); }

    // The given die with its total, if the player still has it, else the usual one. False if there is nothing to roll.
    bool ExecuteGO(const Optional<common_data::UserTrainingDiceData>& target = {});
    Task<> CloseDiceHandAsync(CancellationToken token);

    Stream<Optional<common_data::UserTrainingDiceData>> OnFocus() const;
    Stream<common_data::UserTrainingDiceData> OnDiceConfirmed() const { return diceConfirmed.Of(*this); }

protected:
    void OnCreated() override;

private:
    void Roll(const common_data::UserTrainingDiceData& dice);
    void TouchGo();
    Task<> SwitchDiceHandAsync(CancellationToken token);
    void ShowState();

    Ref<common_ui::TrainingAutoPlay> autoPlay;
    List<common_data::UserTrainingDiceData> currentDice = List<common_data::UserTrainingDiceData>::Empty();
    Holds rollHolds;
    Holds goDisablers{[this](bool) { ShowState(); }};
    Holds goQuieters{[this](bool) { ShowState(); }};
    ComponentEvent<common_data::UserTrainingDiceData> diceConfirmed;
};

}  // namespace engine_core::pages
