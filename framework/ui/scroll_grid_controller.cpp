#include "framework/ui/scroll_grid_controller.h"

#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"

namespace framework {

COMPONENT(ScrollGridController, targetScrollGrid, type, hideMode, prevButton, nextButton)
METHODS(ScrollGridController, Next, Prev)

void ScrollGridController::OnFirstFrame() {
    if (!targetScrollGrid) return;
    auto update = [this](const auto&) { UpdateButtons(); };
    targetScrollGrid->OnItemRefresh().Subscribe(*this, update);
    targetScrollGrid->OnPositionChanged().Subscribe(*this, update);
    targetScrollGrid->OnChangedPage().Subscribe(*this, update);
    UpdateButtons();
}

void ScrollGridController::UpdateButtons() {
    if (!targetScrollGrid || hideMode != HideMode::Auto) return;
    const ScrollGrid& grid = *targetScrollGrid;
    if (grid.IsPaging()) {
        int32_t page = grid.CurrentPage(), count = grid.PageCount();
        Show(count > 1 && (grid.isLoop || page > 0), count > 1 && (grid.isLoop || page + 1 < count));
    } else if (!grid.isLoop) {
        bool fits = grid.GetViewPortSize() >= grid.GetContentPortSize();
        // The grid counts as being at its end if it is closer to it than half a line.
        float half = grid.GetItemScrollValueNormalized() / 2, value = grid.GetScrollValueNormalized();
        float position = grid.CanHorizontalScroll() ? value : 1 - value;
        Show(!fits && position > half, !fits && position < 1 - half);
    }
}

void ScrollGridController::Show(bool hasPrevious, bool hasNext) {
    if (prevButton) prevButton->Owner().SetActive(hasPrevious);
    if (nextButton) nextButton->Owner().SetActive(hasNext);
}

void ScrollGridController::Move(int32_t steps) {
    if (!targetScrollGrid) return;
    if (type == ScrollType::Item) {
        targetScrollGrid->NextItem(steps);
    } else {
        steps > 0 ? targetScrollGrid->NextPage() : targetScrollGrid->PrevPage();
    }
}

}  // namespace framework
