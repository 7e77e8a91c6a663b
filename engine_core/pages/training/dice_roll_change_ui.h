#pragma once

#include "engine_core/pages/training/training_choice_ui.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::pages {

// Lets the player change a roll. It lists the possible numbers from 1 on. The first touch selects one, and a second
// touch confirms it.
class DiceRollChangeUI : public Component, public common_ui::TapTarget {
public:
    Link<TrainingChoiceUI> choice;

    void Open(int64_t maxDiceCount);
    void ResetFocus() { choice->Focus(TrainingChoiceUI::None); }
    // Ignores touches as long as the result is held.
    [[nodiscard]] ScopedHold IgnoreTouches() const { return touchIgnorers.Take(); }

    // The selected number; no value if none is selected.
    Optional<int64_t> CurrentFocusDiceRoll() const;
    Stream<int64_t> OnFocus() const { return focused.Of(*this); }
    Stream<int64_t> OnRequestAction() const { return requested.Of(*this); }

protected:
    void OnCreated() override;

private:
    void Touch(int32_t place);

    Holds touchIgnorers;
    ComponentEvent<int64_t> focused;
    ComponentEvent<int64_t> requested;
};

}  // namespace engine_core::pages
