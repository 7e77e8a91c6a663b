#pragma once

#include "engine_core/engine_core.h"

namespace framework {
class ScrollGrid;
}

namespace engine_core::extensions {

// Gives a grid other entries and leaves it where it is scrolled to, as a share of the whole way; one that stands at its
// lower end goes back to the top.
void SetItemsKeepScrollPosition(ScrollGrid& scrollGrid, List<Ref<Object>> list);
// Does the same at the end of the frame.
Task<> SetItemsKeepScrollPositionAsync(ScrollGrid& scrollGrid, List<Ref<Object>> list, CancellationToken token = {});

}  // namespace engine_core::extensions
