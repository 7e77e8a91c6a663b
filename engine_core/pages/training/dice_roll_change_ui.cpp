#include "engine_core/pages/training/dice_roll_change_ui.h"

namespace engine_core::pages {

COMPONENT(DiceRollChangeUI, choice)

void DiceRollChangeUI::OnCreated() {
    choice->OnTouch().Subscribe(*this, [this](int32_t place) { Touch(place); });
}

void DiceRollChangeUI::Open(int64_t maxDiceCount) {
    choice->Open(static_cast<int32_t>(std::clamp<int64_t>(maxDiceCount, 0, choice->items.Count())));
}

Optional<int64_t> DiceRollChangeUI::CurrentFocusDiceRoll() const {
    int32_t place = choice->FocusedPlace();
    return place == TrainingChoiceUI::None ? Optional<int64_t>() : place + 1;
}

void DiceRollChangeUI::Touch(int32_t place) {
    if (touchIgnorers.AreAny()) return;
    if (place != choice->FocusedPlace()) {
        choice->Focus(place);
        return focused.Send(place + 1);
    }
    requested.Send(place + 1);
    Detach(choice->TakeAsync(place, DestroyToken()));
}

}  // namespace engine_core::pages
