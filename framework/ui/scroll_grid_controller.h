#pragma once

#include "framework/ui/orn_button.h"
#include "framework/ui/scroll_grid.h"

namespace framework {

// Buttons that step through a grid by items or pages, and hide at its ends. Their clicks are bound to `Next` and `Prev`
// in the layout.
class ScrollGridController : public Component {
public:
    CLASS_ENUM(ScrollType, Item, Page)
    CLASS_ENUM(HideMode, None, Auto)

    Link<ScrollGrid> targetScrollGrid;
    ScrollType type = ScrollType::Page;
    HideMode hideMode = HideMode::Auto;
    Link<OrnButton> prevButton;
    Link<OrnButton> nextButton;

    void Next() { Move(1); }
    void Prev() { Move(-1); }
    void UpdateButtons();

protected:
    void OnFirstFrame() override;

private:
    void Move(int32_t steps);
    void Show(bool hasPrevious, bool hasNext);
};

}  // namespace framework
