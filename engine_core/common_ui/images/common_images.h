#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"

// Images for pictures whose address the screen already knows.
namespace engine_core::common_ui {

class CommonAddressableAssetImage : public CancellableImageBase {
public:
    Task<bool> SetAddressAsync(std::string address, CancellationToken token) {
        return LoadAddressableAssetAndSetAsync(std::move(address), std::move(token));
    }
};

// Shows a picture from the web.
class CommonWebImage : public CancellableImageBase {
public:
    Task<bool> SetImageUrlAsync(std::string url, CancellationToken token) {
        return LoadWebTextureAssetAndSetAsync(std::move(url), std::move(token));
    }
};

}  // namespace engine_core::common_ui
