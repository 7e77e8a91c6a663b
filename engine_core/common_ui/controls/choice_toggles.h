#pragma once

#include "engine_core/common_ui/controls/common_toggle.h"

namespace engine_core::common_ui {

// Two toggles side by side, of which one is on. The value is true if it is the right one.
class ChoiceToggles : public Component {
public:
    Link<CommonToggle> leftToggle;
    Link<CommonToggle> rightToggle;

    Stream<bool> OnValueChanged() const { return rightToggle->OnValueChanged(); }
    bool IsRight() const { return rightToggle->IsOn(); }
    void SetIsRightSilently(bool value) {
        leftToggle->SetIsOnSilently(!value);
        rightToggle->SetIsOnSilently(value);
    }
};

}  // namespace engine_core::common_ui
