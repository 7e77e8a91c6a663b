#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/bitmap.h"

namespace engine_core::artwork {

// Pictures by recipe, for addresses that nobody has painted yet: an address always gives the same picture. Safe on
// workers.
class Artwork {
public:
    static bool Has(std::string_view address);
    // None without a recipe.
    static Optional<Bitmap> Draw(std::string_view address);
};

}  // namespace engine_core::artwork
