#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::common_ui {

// A row of entries that can be scrolled sideways if they don't fit. If they fit, swipes belong to the screen around it.
class SideScroll : public Component {
public:
    Link<ScrollView> view;
    // Buttons that lead to the ends. Each is shown while something is hidden on its side.
    Link<CommonButton> leftButton;
    Link<CommonButton> rightButton;

    void ScrollToStart() { view->SetHorizontalPosition(0); }

protected:
    void OnCreated() override;

private:
    void Fit();
};

}  // namespace engine_core::common_ui
