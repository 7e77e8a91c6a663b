#pragma once

#include "framework/framework.h"
#include "platform/objects/scene_object.h"

namespace framework {

template <class TPageType = void>
class PageManager;

// The answers of pages. Any answer but success ends the operation, and is passed on unchanged.
enum class PageResult { Success = 0, Failed = 1, Cancel = 2 };
enum class PageFadeResult { None = 0, Play = 1 };
enum class PageState { Idle = 0, Opened = 1, Closed = 2 };
// Whether a page is opened anew, or by a step back or forward.
enum class PageTransitionType { OpenPage = 0, BackPage = 1, NextPage = 2 };

// One screen of the game. Its manager opens and closes it, and waits for its hooks at fixed points:
//
//     new page                           page that is replaced
//                                        OnPreClose
//     OnPreOpen, OnBeforeFadeOut
//                                        OnFadeOut, OnClosed
//     OnAfterFadeOut, OnBeforeFadeIn
//     OnFadeIn, OnAfterFadeIn
class Page : public Component {
public:
    // Whether the page is destroyed when another one has replaced it.
    bool isDestroyOnClosed = false;

    // The page's manager. Null for the outermost manager of a scene.
    Ref<PageManager<>> Manager() const;
    const Ref<Object>& OpenArguments() const { return openArguments; }
    PageTransitionType TransitionType() const { return transitionType; }
    PageState State() const { return state; }

protected:
    // A token for the page's subscriptions and tasks. It is canceled when the page closes, opens again or is
    // destroyed.
    CancellationToken RxToken() const { return openPeriod.Token(); }
    bool CanUseRxToken() const { return openPeriod.IsRunning(); }

    virtual Task<PageResult> OnPreOpen();
    virtual Task<PageResult> OnPreClose();
    virtual Task<PageResult> OnClosed();
    virtual Task<PageResult> OnBeforeFadeOut();
    virtual Task<PageResult> OnAfterFadeOut();
    virtual Task<PageResult> OnBeforeFadeIn();
    virtual Task<PageResult> OnAfterFadeIn();
    // Return `Play` if the page has a fade of its own. Those within it then don't fade.
    virtual Task<PageFadeResult> OnFadeIn();
    virtual Task<PageFadeResult> OnFadeOut();

    void OnDestroyed() override { openPeriod.Cancel(); }
    Page() { openPeriod.Renew(); }

    // These functions call the hooks. Bases add the work that no derived class may forget, and managers pass the calls
    // on to the page that they show.
    virtual Task<PageResult> CallOnPreOpen();
    virtual Task<PageResult> CallOnClosed();
    virtual Task<PageResult> CallOnBeforeFadeIn() { return OnBeforeFadeIn(); }
    void BeginOpenPeriod() { openPeriod.Renew(); }

private:
    template <class TPageType>
    friend class PageManager;

    virtual Task<PageResult> CallOnPreClose() { return OnPreClose(); }
    virtual Task<PageResult> CallOnBeforeFadeOut() { return OnBeforeFadeOut(); }
    virtual Task<PageResult> CallOnAfterFadeOut() { return OnAfterFadeOut(); }
    virtual Task<PageResult> CallOnAfterFadeIn() { return OnAfterFadeIn(); }
    virtual Task<PageFadeResult> CallOnFadeIn() { return OnFadeIn(); }
    virtual Task<PageFadeResult> CallOnFadeOut(Ref<Page>) { return OnFadeOut(); }
    virtual void CallSetActive(bool active) { Owner().SetActive(active); }

    Link<PageManager<>> manager;
    Ref<Object> openArguments;
    PageTransitionType transitionType = PageTransitionType::OpenPage;
    PageState state = PageState::Idle;
    RenewableSource openPeriod;
};

}  // namespace framework
