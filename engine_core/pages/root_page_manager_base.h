#pragma once

#include "engine_core/pages/i_root_page_manager.h"
#include "engine_core/pages/page_manager_base.h"
#include "platform/ui/canvas.h"

namespace engine_core::pages {

template <class T = void, class TPageEnum = void>
class RootPageManagerBase;

// The outermost page manager of a scene. It covers the screen while it changes from one page to another.
template <>
class RootPageManagerBase<void, void> : public PageManagerBase<>, public IRootPageManager {
public:
    bool doFadeInAnimation = true;
    bool doFadeOutAnimation = true;
    Link<Canvas> canvas;
    // Whether a loading sign is shown while the cover is moving.
    bool showSmallLoadingAtFadeAnimation = true;

    // Trainings and matches play scenes as their pages open, and need no sign.
    bool ShowsPagesLoading() const override { return false; }
    Ref<Page> CurrentPageObject() const final { return PageManager::CurrentPageObject(); }
    void ClosePage() final { CloseCurrentPage(); }
    Task<PageResult> ClosePageAsync(CancellationToken token = {}) final;
    void BackPage() final { PageManager::BackPage(); }
    Task<PageResult> BackPageAsync() override { return PageManager::BackPageAsync(); }

protected:
    // Derived classes that override it call this one first.
    void OnCreated() override;
    void OnDestroyed() override;
    Task<PageResult> Open(int32_t type, bool isAddPageStack, Ref<Object> arguments,
                          PageTransitionType transition) override;
    Task<PageFadeResult> OnFadeIn() override;
    Task<PageFadeResult> OnFadeOut() override;

private:
    void UncoverIfIdle();

    // Whether the cover lies over the screen. At the beginning of a scene it still does, and the next page removes it.
    bool isCovered = true;
};

// `T` is the class of the derived manager.
template <class T, class TPageEnum>
class RootPageManagerBase : public PageManagerBase<TPageEnum, RootPageManagerBase<>> {
public:
    // The root manager of the present scene; null if that has another class.
    static Ref<T> Instance() { return registered; }
    static bool ExistsInstance() { return bool(registered); }

protected:
    void OnCreated() override {
        registered = static_cast<T*>(this);
        RootPageManagerBase<>::OnCreated();
    }
    std::string GetPagePrefabAddress(TPageEnum pageType) const override { return this->PageManagerAddress(pageType); }

private:
    static inline Link<T> registered;
};

}  // namespace engine_core::pages
