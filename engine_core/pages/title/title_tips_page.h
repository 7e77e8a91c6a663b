#pragma once

#include "engine_core/pages/page_base.h"
#include "engine_core/pages/title/title_root_page_manager.h"
#include "framework/ui/scroll_grid.h"

namespace engine_core::pages {

// Shows tips while the game fetches what it lacks and opens the store, and goes on to the main scene.
class TitleTipsPage : public PageBase<TitleRootPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    Task<> OnAfterFadeInForForgetAsync(CancellationToken token);
    // Asks first, if anything is missing.
    Task<> PreDownloadAddressableAssetAsync(CancellationToken token);

    Link<ScrollGrid> scroll;
    Link<SceneObject> arrowButtonObj;
};

}  // namespace engine_core::pages
