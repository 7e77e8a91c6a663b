#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/texture.h"
#include "platform/tasks/combine.h"

namespace engine_core::web_assets {

// Pictures from the web. Each is a file on the device, and a texture that all who ask for it share; nobody destroys
// it. Once in a run of the game the server is asked whether there is a newer one, which the next screen then shows.
class WebTextureLoader {
public:
    // Loads a picture. Null if it doesn't exist or can't be reached.
    static Task<Ref<Texture>> GetTextureAsync(std::string url, CancellationToken token = {});
    // For a page that is opening: waits a moment for a picture. On a slow line the page opens without it, and it goes
    // on loading.
    template <class T>
    static Task<> WaitBriefly(Task<T> picture, CancellationToken token) {
        return WaitBriefly(platform::detail::WithoutResult(std::move(picture)), std::move(token));
    }
    static Task<> WaitBriefly(Task<> picture, CancellationToken token);
    // Forgets the textures. Once a day it also deletes the files that nobody has looked at for a week.
    static void ClearCaches();

    // The path of an address in the cache. No value if the address would lead out of the cache folder.
    static Optional<std::string> CachePathOf(const std::string& url);
};

}  // namespace engine_core::web_assets
