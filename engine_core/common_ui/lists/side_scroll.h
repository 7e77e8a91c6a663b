#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::common_ui {

// Entries side by side that scroll only where they don't fit: else a swipe belongs to what lies around them.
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
