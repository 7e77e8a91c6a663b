#pragma once

#include "engine_core/common_ui/controls/common_button_marker_base.h"
#include "engine_core/common_ui/controls/content_lock_target_ui.h"
#include "engine_core/common_ui/taps.h"
#include "framework/core/boxed.h"
#include "framework/ui/page_manager.h"
#include "platform/animation/animator.h"
#include "platform/render/sprite.h"

namespace engine_core::pages {

// A button that leads one page back, wherever it lies on a page.
class PageBackButtonMarker : public common_ui::CommonButtonMarkerBase {};

template <class TParentManager = void, class TArgs = void>
class PageBase;

// A page of the game, with its background, its way back, and an animation where its template has one.
template <>
class PageBase<void, void> : public framework::Page, public common_ui::TapTarget {
public:
    bool disableAndroidBackKey = false;
    // Shown behind the page. Without one nothing is shown there.
    Ref<Sprite> pageBackground;
    // Whether the page counts as open only when its animation has ended.
    bool waitUntilPageOpened = true;

    virtual void OnClickAndroidBackKey();

protected:
    PageBase();
    ~PageBase() override;

    // Goes back by one page.
    virtual Task<> PrevPageAsync(CancellationToken token);

    // True while changes would be lost with the page. Whoever leaves it, by the way back or by any other, is asked
    // first; if he agrees, `OnPreClose` throws it away.
    virtual bool HasChanges() const { return false; }
    // The question, unless the page has one of its own. No keeps the page.
    virtual Task<bool> AskToDiscard(CancellationToken token);

    // For a list whose entries open on a page with arrows to the others. When the player comes back, the list shows the
    // latest one.
    template <class TList, class TData>
    void ShowLatest(TList& list, const Ref<TData>& latest) {
        if (TransitionType() == framework::PageTransitionType::OpenPage) return;
        list.FocusData(list.DataList().FindIndex([&](const Ref<TData>& each) { return each == latest; }));
        list.ShowFocusedItem();
    }

    Ref<Animator> PageAnimator() const;

private:
    // Does what every page needs, before the page's own hooks.
    Task<framework::PageResult> CallOnPreOpen() final;
    Task<framework::PageResult> CallOnPreClose() final;
    Task<framework::PageResult> CallOnBeforeFadeIn() final;
    Task<framework::PageResult> CallOnAfterFadeIn() final;
    Task<framework::PageResult> CallOnClosed() final;
    CancellationToken TouchPeriod() const final { return RxToken(); }
    Task<> SetTapHighlightUIAsync(CancellationToken token);

    Link<common_ui::ContentUnlockedTapHighlightUI> tapHighlight;
};

// A page that knows its manager's class.
template <class TParentManager>
class PageBase<TParentManager, void> : public PageBase<> {
public:
    // Null without a manager.
    Ref<TParentManager> Manager() const { return Cast<TParentManager>(Page::Manager()); }
};

// A page that is opened with arguments.
template <class TParentManager, class TArgs>
class PageBase : public PageBase<TParentManager> {
protected:
    // The defaults if it was opened without any.
    const TArgs& Arguments() const { return UnboxOrDefault<TArgs>(this->OpenArguments()); }
};

}  // namespace engine_core::pages
