#include "engine_core/extensions/scroll_grid_extensions.h"

#include "framework/ui/scroll_grid.h"

namespace engine_core::extensions {

void SetItemsKeepScrollPosition(ScrollGrid& scrollGrid, List<Ref<Object>> list) {
    float position = scrollGrid.GetScrollValueNormalized();
    // A list that was at its lower end starts again at the top. Some screens depend on this.
    if (position == 0 && !scrollGrid.CanHorizontalScroll()) position = 1;
    scrollGrid.SetItems(std::move(list), true);
    scrollGrid.SetScrollValueNormalized(position, true);
}

Task<> SetItemsKeepScrollPositionAsync(ScrollGrid& scrollGrid, List<Ref<Object>> list, CancellationToken token) {
    co_await EndOfFrame(token);
    SetItemsKeepScrollPosition(scrollGrid, std::move(list));
}

}  // namespace engine_core::extensions
