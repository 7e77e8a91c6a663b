#pragma once

#include "engine_core/engine_core.h"

namespace framework {
class ScrollGrid;
}

namespace engine_core::extensions {

// Replaces the entries of a grid, and keeps its position as a share of the whole length. A list that was at its lower
// end returns to the top.
void SetItemsKeepScrollPosition(ScrollGrid& scrollGrid, List<Ref<Object>> list);
// Does the same at the end of the frame.
Task<> SetItemsKeepScrollPositionAsync(ScrollGrid& scrollGrid, List<Ref<Object>> list, CancellationToken token = {});

}  // namespace engine_core::extensions
