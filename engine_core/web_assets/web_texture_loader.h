#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/texture.h"

namespace engine_core::web_assets {

// Pictures from the web. Each is a file on the device, which is checked with the server once in a run of the game, and
// a texture that all who ask for it share; nobody destroys it.
class WebTextureLoader {
public:
    // None if there is no such picture, or no way to it.
    static Task<Ref<Texture>> GetTextureAsync(std::string url, CancellationToken token = {});
    // Forgets the textures. Once a day it also deletes the files that nobody has looked at for a week.
    static void ClearCaches();

    // Of an address, inside of the cache folder whatever the address says; none if it leads out of it.
    static Optional<std::string> CachePathOf(const std::string& url);
};

}  // namespace engine_core::web_assets
