#pragma once

#include "engine_core/common_ui/controls/common_toggle.h"

namespace engine_core::common_ui {

// One of two, side by side: the right one is true.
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
