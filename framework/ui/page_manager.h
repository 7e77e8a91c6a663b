#pragma once

#include "framework/ui/page.h"
#include "platform/data/ordered_map.h"
#include "platform/tasks/scoped_hold.h"

namespace framework {

// Shows one of its pages at a time and steps through those shown before. It is a page itself, so managers nest: what
// opens or closes a manager does the same to the page it shows. Outer pages open and fade first and close last.
//
// A manager that is opened while it shows goes on inside: its OnPreOpen runs with the new arguments, its steps stay,
// and the page that it opens is one more of them. Wherever the player has been, the way back shows it as he left it.
//
// Pages go by a number here; `PageManager<TPageType>` gives them the names of an enumeration.
template <>
class PageManager<void> : public Page {
public:
    // From the moment it is loaded; `CurrentPageType` follows when the old one has gone.
    Ref<Page> CurrentPageObject() const { return currentPageObject; }
    // While any page of this manager opens.
    bool IsOpenState() const { return opens.AreAny(); }

    // Cancel if there is no such step. The page that is shown steps first, if it is a manager that can.
    virtual Task<PageResult> BackPageAsync();
    Task<PageResult> NextPageAsync();
    // Without waiting.
    void BackPage() { Detach(BackPageAsync()); }
    void NextPage() { Detach(NextPageAsync()); }

    // Without a page that follows.
    Task<PageResult> CloseCurrentPageAsync();
    void CloseCurrentPage() { Detach(CloseCurrentPageAsync()); }

    void ClearPageStack();
    // Also that of all managers below.
    void ClearPageStackAll();
    // Destroys all pages.
    void ClearPageObjectCache();

protected:
    virtual Task<Ref<Page>> LoadPage(int32_t type) = 0;
    virtual void PageWasDestroyed(int32_t type) = 0;
    virtual Task<PageResult> PreOpenChild(int32_t type) = 0;
    virtual Task<PageResult> OpenChild(int32_t type) = 0;
    virtual Task<PageResult> CloseChild(int32_t type) = 0;

    // The one road for all opens.
    virtual Task<PageResult> Open(int32_t type, bool isAddPageStack, Ref<Object> arguments,
                                  PageTransitionType transition);
    Ref<Page> CachedPage(int32_t type) const;
    void AddToStack(int32_t type, Ref<Object> arguments);
    void RemoveFromStack(int32_t type);
    // The latest step to this page: how many back, or 0.
    int32_t StepsBackTo(int32_t type) const;
    Task<PageResult> BackBy(int32_t steps) { return Step(-steps, PageTransitionType::BackPage); }

    int32_t currentPageType = 0;
    int32_t loadingPageType = 0;

private:
    struct Steps;
    struct StackEntry {
        int32_t page = 0;
        Ref<Object> arguments;
        // Of a section that has been opened anew since: where the player was in it.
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
    // Leaves none.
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
    uint64_t openId = 0;  // of the latest open
    Holds opens;
    OrderedMap<int32_t, Link<Page>> pageObjectCache;
    OrderedMap<int32_t, Task<Ref<Page>>> loads;
    List<StackEntry> pageStack = List<StackEntry>::Empty();
    int32_t pageStackIndex = 0;  // entries up to the current page's
    bool isElsewhere = false;  // than where its steps lead, since they were put back
};

struct PageOptions {
    // So that the way back leads to it.
    bool isAddedToStack = true;
    // Opens it anew even where its manager shows no page twice.
    bool mayBeShownAlready = false;
};

// Pages by an enumeration of their names. What managers have in common can stand in a base of theirs.
template <class TPageType, class TBase = PageManager<>>
class TypedPageManager : public TBase {
public:
    TPageType CurrentPageType() const { return TPageType(this->currentPageType); }
    // Of the latest open, also after its end.
    TPageType LoadingPageType() const { return TPageType(this->loadingPageType); }

    Task<PageResult> OpenPageAsync(TPageType page, PageOptions options = {}) {
        return this->Open(int32_t(page), options.isAddedToStack, {}, PageTransitionType::OpenPage);
    }

    // None if it hasn't been loaded.
    Ref<Page> GetPageObject(TPageType page) const { return this->CachedPage(int32_t(page)); }
    // The latest entry of this page.
    void RemovePageStack(TPageType page) { this->RemoveFromStack(int32_t(page)); }

protected:
    // A new page in the scene, below this manager.
    virtual Task<Ref<Page>> OnLoadPageObject(TPageType page) = 0;
    virtual void OnDestroyPageObject(TPageType) {}
    // Anything but success ends the open. The answers of the other two don't count.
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
