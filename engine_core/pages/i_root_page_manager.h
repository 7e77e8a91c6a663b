#pragma once

#include "engine_core/engine_core.h"

namespace framework {
class Page;
enum class PageResult;
}  // namespace framework

namespace engine_core::pages {

// The pages of the present scene, for code that doesn't know which scene it is.
class IRootPageManager {
public:
    virtual ~IRootPageManager() = default;

    // Whether the sign of loading shows while a page opens.
    virtual bool ShowsPagesLoading() const = 0;
    // The present page, or a manager of further pages. Null before the first one has opened.
    virtual Ref<framework::Page> CurrentPageObject() const = 0;

    virtual void ClosePage() = 0;
    virtual Task<framework::PageResult> ClosePageAsync(CancellationToken token = {}) = 0;
    // Goes back by one page.
    virtual void BackPage() = 0;
    virtual Task<framework::PageResult> BackPageAsync() = 0;
};

}  // namespace engine_core::pages
