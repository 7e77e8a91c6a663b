#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/texture.h"
#include "platform/tasks/combine.h"

namespace engine_core::web_assets {

// Loads pictures from the web. Each is stored as a file on the device, and as a texture that all callers share and
// nobody may destroy. In each run of the game the server is asked once whether there is a newer picture. The next
// screen then shows it.
class WebTextureLoader {
public:
    // Loads a picture. Null if it doesn't exist or can't be reached.
    static Task<Ref<Texture>> GetTextureAsync(std::string url, CancellationToken token = {});
    // Waits for a moment until a picture has been loaded, for pages that are opening. On a slow connection the page
    // opens without it, and the picture appears later.
    template <class T>
    static Task<> WaitBriefly(Task<T> picture, CancellationToken token) {
        return WaitBriefly(platform::detail::WithoutResult(std::move(picture)), std::move(token));
    }
    static Task<> WaitBriefly(Task<> picture, CancellationToken token);
    // Forgets the textures. Once a day it also deletes files that haven't been used for a week.
    static void ClearCaches();

    // The path of an address in the cache. No value if the address would lead out of the cache folder.
    static Optional<std::string> CachePathOf(const std::string& url);
};

}  // namespace engine_core::web_assets
