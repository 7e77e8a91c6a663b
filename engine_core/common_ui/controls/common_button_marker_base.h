#pragma once

#include "engine_core/common_ui/controls/common_button.h"

namespace engine_core::common_ui {

// Tags the button on its object, for code that looks for all buttons of a kind.
class CommonButtonMarkerBase : public Component {
public:
    Ref<CommonButton> Button() const {
        if (!buttonCache) buttonCache = Get<CommonButton>();
        return buttonCache;
    }

protected:
    CommonButtonMarkerBase() = default;

private:
    mutable Link<CommonButton> buttonCache;
};

// Buttons that other code finds by this list.
class ButtonReference : public Component {
public:
    List<Link<Button>> buttons;

    const List<Link<Button>>& GetTargets() const { return buttons; }
};

}  // namespace engine_core::common_ui
