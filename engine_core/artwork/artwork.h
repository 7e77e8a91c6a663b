#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/sprite.h"

namespace engine_core::artwork {

// Pictures by recipe, for addresses that nobody has painted yet: an address always gives the same picture. Safe on
// workers.
class Artwork {
public:
    static bool Has(std::string_view address);
    // None without a recipe.
    static Optional<Bitmap> Draw(std::string_view address);
    // How it stands in the world. Painted pictures that take its place have the same measures.
    static SpriteCut CutOf(std::string_view address);
};

}  // namespace engine_core::artwork
