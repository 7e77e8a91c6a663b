#pragma once

#include "engine_core/pages/training/training_choice_ui.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::pages {

// Numbers to change a roll to, from 1 on: the first touch looks at one, the second takes it, and the others go.
class DiceRollChangeUI : public Component, public common_ui::TapTarget {
public:
    Link<TrainingChoiceUI> choice;

    void Open(int64_t maxDiceCount);
    void ResetFocus() { choice->Focus(TrainingChoiceUI::None); }
    // While this is held, touches change nothing.
    [[nodiscard]] ScopedHold IgnoreTouches() const { return touchIgnorers.Take(); }

    // The number that has the focus; no value if none has.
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
