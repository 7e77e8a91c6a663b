/*
 * Notes the position and the page when a drag begins and compares them when it ends. A drag that
 * was long enough but left the page unchanged turns it by one in its direction.
 */
#include "engine_core/utilities/scroll_grid_swipe.h"

#include "framework/ui/scroll_grid.h"
#include "platform/objects/component_class.h"

namespace engine_core::utilities {

COMPONENT(ScrollGridSwipe, scrollGrid, percentageRequiredMove)

void ScrollGridSwipe::OnCreated() {
    if (!scrollGrid) return;
    scrollGrid->OnBeginDragEvent().Subscribe(*this, [this](Unit) {
        dragBeginPosition = Position();
        beginPageIndex = scrollGrid->CurrentPage();
    });
    scrollGrid->OnEndDragEvent().Subscribe(*this, [this](Unit) { EndDrag(); });
}

float ScrollGridSwipe::Position() const {
    float value = scrollGrid->GetScrollValueNormalized();
    // A vertical value is reversed, so that a growing position means the next page in both
    // layouts.
    return scrollGrid->CanHorizontalScroll() ? value : 1 - value;
}

void ScrollGridSwipe::EndDrag() {
    // If the page has already changed, another turn would skip one.
    if (scrollGrid->CurrentPage() != beginPageIndex) return;
    float moved = Position() - dragBeginPosition;
    if (std::abs(moved) < scrollGrid->GetItemScrollValueNormalized() * percentageRequiredMove) return;
    moved > 0 ? scrollGrid->NextPage() : scrollGrid->PrevPage();
}

}  // namespace engine_core::utilities
