#pragma once

#include "engine_core/common_ui/controls/common_button_marker_base.h"
#include "engine_core/common_ui/controls/content_lock_target_ui.h"
#include "engine_core/common_ui/taps.h"
#include "framework/core/boxed.h"
#include "framework/ui/page_manager.h"
#include "platform/animation/animator.h"
#include "platform/render/sprite.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::pages {

// Makes the button on its object lead back by one page.
class PageBackButtonMarker : public common_ui::CommonButtonMarkerBase {};

template <class TParentManager = void, class TArgs = void>
class PageBase;

// Base of the game's pages. A page has a background, a way back, and a transition if its template has one.
template <>
class PageBase<void, void> : public framework::Page, public common_ui::TapTarget {
public:
    bool disableAndroidBackKey = false;
    // The picture behind the page. If it isn't set, there is none.
    Ref<Sprite> pageBackground;
    // Whether the page only counts as open when its transition has ended.
    bool waitUntilPageOpened = true;

    virtual void OnClickAndroidBackKey();

protected:
    PageBase();
    ~PageBase() override;

    // Goes back by one page.
    virtual Task<> PrevPageAsync(CancellationToken token);

    // Whether the player has changes that would be lost if he left the page. He is then asked before he leaves it in
    // any way. If he agrees, `OnPreClose` discards them.
    virtual bool HasChanges() const { return false; }
    // Asks the player whether to discard his changes. If he says no, the page stays open. Pages can override this with
    // a question of their own.
    virtual Task<bool> AskToDiscard(CancellationToken token);

    // Use this for a list whose entries open on another page, with arrows to the other entries. When the player comes
    // back, the list shows the entry that he saw last.
    template <class TList, class TData>
    void ShowLatest(TList& list, const Ref<TData>& latest) {
        if (TransitionType() == framework::PageTransitionType::OpenPage) return;
        list.FocusData(list.DataList().FindIndex([&](const Ref<TData>& each) { return each == latest; }));
        list.ShowFocusedItem();
    }

    // Gives the hold back when the page closes, right before `OnClosed`.
    void HoldWhileOpen(ScopedHold hold) { held.push_back(std::move(hold)); }

    Ref<Animator> PageAnimator() const;

private:
    // Does what all pages need, and then calls the functions of the derived class.
    Task<framework::PageResult> CallOnPreOpen() final;
    Task<framework::PageResult> CallOnPreClose() final;
    Task<framework::PageResult> CallOnBeforeFadeIn() final;
    Task<framework::PageResult> CallOnAfterFadeIn() final;
    Task<framework::PageResult> CallOnClosed() final;
    CancellationToken TouchPeriod() const final { return RxToken(); }
    Task<> SetTapHighlightUIAsync(CancellationToken token);

    Link<common_ui::ContentUnlockedTapHighlightUI> tapHighlight;
    std::vector<ScopedHold> held;
};

// A page that knows the class of its manager.
template <class TParentManager>
class PageBase<TParentManager, void> : public PageBase<> {
public:
    // The manager; null without one.
    Ref<TParentManager> Manager() const { return Cast<TParentManager>(Page::Manager()); }
};

// A page that is opened with arguments.
template <class TParentManager, class TArgs>
class PageBase : public PageBase<TParentManager> {
protected:
    // The arguments. If the page was opened without any, they have their default values.
    const TArgs& Arguments() const { return UnboxOrDefault<TArgs>(this->OpenArguments()); }
};

}  // namespace engine_core::pages
