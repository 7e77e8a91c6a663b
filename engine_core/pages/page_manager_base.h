#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/navigation/destination.h"
#include "framework/ui/page_manager.h"

namespace engine_core::pages {

using framework::PageFadeResult;
using framework::PageOptions;
using framework::PageResult;
using framework::PageTransitionType;

template <class TPageEnum = void, class TBase = void>
class PageManagerBase;

// Loads pages by their addresses. While one opens, the player can't touch anything.
template <>
class PageManagerBase<void, void> : public PageManager<> {
public:
    // The object below which pages are created. If it isn't set, the manager's own object is used.
    Ref<SceneObject> pageRoot;

protected:
    // Whether a page can be opened again while it is already open.
    virtual bool GetCanOpenSamePage() const { return true; }

    Task<PageResult> OpenGuarded(int32_t type, Ref<Object> arguments, PageOptions options, CancellationToken token);
    Task<Ref<Page>> CreatePage(std::string address);

    // The addresses of a plain page and of a manager of further pages, by the names of their types.
    static std::string PageAddressOf(std::string_view name);
    static std::string PageManagerAddressOf(std::string_view name);
};

// Manages the pages of an enumeration. The names in the enumeration also define the addresses of the templates.
template <class TPageEnum, class TBase>
class PageManagerBase : public framework::TypedPageManager<TPageEnum, TBase> {
public:
    // Opens a page. Returns `Cancel` if it is already open and can't be opened twice. Once this has started, it can't
    // be canceled.
    Task<PageResult> OpenPageAsync(Destination<TPageEnum> page, PageOptions options, CancellationToken token) {
        return this->OpenGuarded(int32_t(page.Page()), page.Arguments(), options, std::move(token));
    }
    Task<PageResult> OpenPageAsync(Destination<TPageEnum> page, CancellationToken token) {
        return OpenPageAsync(std::move(page), {}, std::move(token));
    }
    // Opens a page without waiting for it.
    void OpenPage(Destination<TPageEnum> page, PageOptions options = {}) {
        Detach(OpenPageAsync(std::move(page), options, this->DestroyToken()));
    }

    // Opens a page with the arguments in its PAGE line.
    template <TPageEnum page>
    Task<PageResult> OpenPageAsync(PageArguments<page> arguments, PageOptions options, CancellationToken token) {
        return OpenPageAsync(To<page>(std::move(arguments)), options, std::move(token));
    }
    template <TPageEnum page>
    Task<PageResult> OpenPageAsync(PageArguments<page> arguments, CancellationToken token) {
        return OpenPageAsync(To<page>(std::move(arguments)), {}, std::move(token));
    }
    template <TPageEnum page>
    void OpenPage(PageArguments<page> arguments, PageOptions options = {}) {
        OpenPage(To<page>(std::move(arguments)), options);
    }

    // Adds a page to the way back without showing it.
    void AddPageStack(Destination<TPageEnum> page) { this->AddToStack(int32_t(page.Page()), page.Arguments()); }

protected:
    virtual std::string GetPagePrefabAddress(TPageEnum pageType) const = 0;
    Task<Ref<Page>> OnLoadPageObject(TPageEnum page) override { return this->CreatePage(GetPagePrefabAddress(page)); }

    static std::string PageAddress(TPageEnum page) { return TBase::PageAddressOf(NameOf(page)); }
    static std::string PageManagerAddress(TPageEnum page) { return TBase::PageManagerAddressOf(NameOf(page)); }
};

}  // namespace engine_core::pages
