#pragma once

#include "engine_core/pages/page_base.h"
#include "engine_core/pages/title/title_root_page_manager.h"
#include "framework/ui/scroll_grid.h"

namespace engine_core::pages {

// Shows tips while the game fetches what it lacks, and goes on to the main scene.
class TitleTipsPage : public PageBase<TitleRootPageManager> {
public:
    // The size of the missing files, in bytes. If nothing is missing, the page with tips doesn't open.
    static Task<int64_t> GetMissingSizeAsync(CancellationToken token);
    // Prepares texts and the store, and leaves the title.
    static Task<> EnterGameAsync(CancellationToken token);

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;
    void OnUpdate() override;

private:
    Task<> FetchAndGoAsync(CancellationToken token);
    // Asks first, if anything is missing.
    Task<> FetchAsync(CancellationToken token);

    Link<ScrollGrid> scroll;
    Link<SceneObject> arrowButtonObj;
    // A window has the screen for itself.
    Link<CanvasGroup> tips;
};

}  // namespace engine_core::pages
