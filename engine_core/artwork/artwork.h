#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/sprite.h"

namespace engine_core::artwork {

// Draws pictures by recipes, for addresses that no artist has painted yet. An address always gives the same picture.
// Can be used on any thread.
class Artwork {
public:
    static bool Has(std::string_view address);
    // No value if there is no recipe for this address.
    static Optional<Bitmap> Draw(std::string_view address);
    // The picture's scale and pivot in the world. A painted picture that replaces it has the same.
    static SpriteCut CutOf(std::string_view address);
};

}  // namespace engine_core::artwork
