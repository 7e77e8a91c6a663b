#pragma once

#include "framework/ui/page.h"
#include "platform/data/ordered_map.h"
#include "platform/tasks/scoped_hold.h"

namespace framework {

// Shows one of its pages at a time, and remembers the way back. A manager is a page itself, so it can be a page of
// another manager. It opens and closes together with the page that it shows. Outer pages open and fade in first, and
// close last.
//
// If a manager is opened while it is already visible, it keeps its page and its way back. Its OnPreOpen gets the new
// arguments, and the page that it opens is added to the way back. When the player goes back, pages are as he has left
// them.
//
// This class knows pages by numbers; `PageManager<TPageType>` gives them the names of an enumeration.
template <>
class PageManager<void> : public Page {
public:
    // The present page, from the moment when it is loaded. `CurrentPageType` changes only when the old page has gone.
    Ref<Page> CurrentPageObject() const { return currentPageObject; }
    // Whether a page of this manager is being opened.
    bool IsOpenState() const { return opens.AreAny(); }

    // These functions go back or forward by one page. They return `Cancel` if that isn't possible. If the present page
    // is a manager, it goes back within itself first.
    virtual Task<PageResult> BackPageAsync();
    Task<PageResult> NextPageAsync();
    // The same, without waiting.
    void BackPage() { Detach(BackPageAsync()); }
    void NextPage() { Detach(NextPageAsync()); }

    // Closes the present page without opening another one.
    Task<PageResult> CloseCurrentPageAsync();
    void CloseCurrentPage() { Detach(CloseCurrentPageAsync()); }

    void ClearPageStack();
    // Also clears the way back in all managers below.
    void ClearPageStackAll();
    // Destroys all pages.
    void ClearPageObjectCache();

protected:
    virtual Task<Ref<Page>> LoadPage(int32_t type) = 0;
    virtual void PageWasDestroyed(int32_t type) = 0;
    virtual Task<PageResult> PreOpenChild(int32_t type) = 0;
    virtual Task<PageResult> OpenChild(int32_t type) = 0;
    virtual Task<PageResult> CloseChild(int32_t type) = 0;

    // Opens a page. All ways to open one lead through this function.
    virtual Task<PageResult> Open(int32_t type, bool isAddPageStack, Ref<Object> arguments,
                                  PageTransitionType transition);
    Ref<Page> CachedPage(int32_t type) const;
    void AddToStack(int32_t type, Ref<Object> arguments);
    void RemoveFromStack(int32_t type);
    // How many steps back this page was last shown; 0 if it wasn't.
    int32_t StepsBackTo(int32_t type) const;
    Task<PageResult> BackBy(int32_t steps) { return Step(-steps, PageTransitionType::BackPage); }

    int32_t currentPageType = 0;
    int32_t loadingPageType = 0;

private:
    struct Steps;
    struct StackEntry {
        int32_t page = 0;
        Ref<Object> arguments;
        // If the page is a manager and was later opened anew, this is its way back at that time.
        std::shared_ptr<const Steps> inside = {};
    };
    struct Steps {
        List<StackEntry> entries;
        int32_t index = 0;
        std::map<int32_t, Steps> sections;
    };

    Task<PageResult> Transit(int32_t type, bool isAddPageStack, Ref<Object> arguments, PageTransitionType transition);
    Task<PageResult> CloseReplaced(Ref<Page> replaced, int32_t type, bool fades);
    Task<Ref<Page>> GetOrLoadPage(int32_t type);
    Task<Ref<Page>> LoadNewPage(int32_t type);
    bool CanStep(int32_t by) const;
    Task<PageResult> Step(int32_t by, PageTransitionType transition);
    void DropForwardEntries();
    StackEntry* FindEntry(int32_t type);
    // Removes all steps, and returns them.
    Steps TakeSteps();
    void PutBack(const Steps& steps);
    Task<PageResult> GoOnInside(Ref<Object> newArguments);

    Task<PageResult> CallOnPreOpen() override;
    Task<PageResult> CallOnPreClose() override;
    Task<PageResult> CallOnClosed() override;
    Task<PageResult> CallOnBeforeFadeOut() override;
    Task<PageResult> CallOnAfterFadeOut() override;
    Task<PageResult> CallOnBeforeFadeIn() override;
    Task<PageResult> CallOnAfterFadeIn() override;
    Task<PageFadeResult> CallOnFadeIn() override;
    Task<PageFadeResult> CallOnFadeOut(Ref<Page> closePage) override;
    void CallSetActive(bool active) override;
    Task<PageResult> OwnThenChild(Task<PageResult> own, Task<PageResult> (Page::*child)());

    Link<Page> currentPageObject;
    uint64_t openId = 0;  // the number of the latest opening
    Holds opens;
    OrderedMap<int32_t, Link<Page>> pageObjectCache;
    OrderedMap<int32_t, Task<Ref<Page>>> loads;
    List<StackEntry> pageStack = List<StackEntry>::Empty();
    int32_t pageStackIndex = 0;  // the number of entries up to the present page
    bool isElsewhere = false;  // whether the way back was restored, and doesn't lead to the present page
};

struct PageOptions {
    // Whether the way back will lead to this page.
    bool isAddedToStack = true;
    // Whether the page is opened anew even if its manager never shows a page twice.
    bool mayBeShownAlready = false;
};

// A manager of pages that are named by an enumeration. Functions that several managers share can be in a common base.
template <class TPageType, class TBase = PageManager<>>
class TypedPageManager : public TBase {
public:
    TPageType CurrentPageType() const { return TPageType(this->currentPageType); }
    // The page that was opened last, also when that has ended.
    TPageType LoadingPageType() const { return TPageType(this->loadingPageType); }

    Task<PageResult> OpenPageAsync(TPageType page, PageOptions options = {}) {
        return this->Open(int32_t(page), options.isAddedToStack, {}, PageTransitionType::OpenPage);
    }

    // The page, or null if it hasn't been loaded.
    Ref<Page> GetPageObject(TPageType page) const { return this->CachedPage(int32_t(page)); }
    // Removes the latest step to this page.
    void RemovePageStack(TPageType page) { this->RemoveFromStack(int32_t(page)); }

protected:
    // Makes a new page, as a child of this manager.
    virtual Task<Ref<Page>> OnLoadPageObject(TPageType page) = 0;
    virtual void OnDestroyPageObject(TPageType) {}
    // Any answer but success stops the page from opening. The answers of the other two functions don't matter.
    virtual Task<PageResult> OnPreOpenChildPage(TPageType) { co_return PageResult::Success; }
    virtual Task<PageResult> OnOpenChildPage(TPageType) { co_return PageResult::Success; }
    virtual Task<PageResult> OnCloseChildPage(TPageType) { co_return PageResult::Success; }

private:
    Task<Ref<Page>> LoadPage(int32_t type) final { return OnLoadPageObject(TPageType(type)); }
    void PageWasDestroyed(int32_t type) final { OnDestroyPageObject(TPageType(type)); }
    Task<PageResult> PreOpenChild(int32_t type) final { return OnPreOpenChildPage(TPageType(type)); }
    Task<PageResult> OpenChild(int32_t type) final { return OnOpenChildPage(TPageType(type)); }
    Task<PageResult> CloseChild(int32_t type) final { return OnCloseChildPage(TPageType(type)); }
};

template <class TPageType>
class PageManager : public TypedPageManager<TPageType> {};

}  // namespace framework
