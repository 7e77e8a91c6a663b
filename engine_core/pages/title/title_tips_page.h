#pragma once

#include "engine_core/pages/page_base.h"
#include "engine_core/pages/title/title_root_page_manager.h"
#include "framework/ui/scroll_grid.h"

namespace engine_core::pages {

// Shows tips while missing files are downloaded. Then the game begins.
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
    // Downloads missing files, after a question to the player.
    Task<> FetchAsync(CancellationToken token);

    Link<ScrollGrid> scroll;
    Link<SceneObject> arrowButtonObj;
    // The tips. They are hidden while a window is open.
    Link<CanvasGroup> tips;
};

}  // namespace engine_core::pages
