#pragma once

#include "engine_core/engine_core.h"

namespace engine_core {

// What a section is opened with: the page it begins with, and that page's arguments.
//
//     OpenPage(MainPageType::Shelf, {.arguments = Box(SectionArgs<ShelfPageType>{ShelfPageType::Trophies})});
template <class TPageEnum>
struct SectionArgs {
    TPageEnum firstPage = {};
    Ref<Object> pageArguments = {};
};

}  // namespace engine_core
