#pragma once

#include "framework/framework.h"
#include "platform/objects/scene_object.h"

namespace framework {

template <class TPageType = void>
class PageManager;

// Any answer but success ends what was under way, and is handed up unchanged.
enum class PageResult { Success = 0, Failed = 1, Cancel = 2 };
enum class PageFadeResult { None = 0, Play = 1 };
enum class PageState { Idle = 0, Opened = 1, Closed = 2 };
// A fresh open, or a step through the pages opened before.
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
    // The page goes for good when another one has replaced it.
    bool isDestroyOnClosed = false;

    // None for the outermost manager of a scene.
    Ref<PageManager<>> Manager() const;
    const Ref<Object>& OpenArguments() const { return openArguments; }
    PageTransitionType TransitionType() const { return transitionType; }
    PageState State() const { return state; }

protected:
    // Ends when the page closes, opens again or is destroyed: for its subscriptions and tasks.
    CancellationToken RxToken() const { return openPeriod.Token(); }
    bool CanUseRxToken() const { return openPeriod.IsRunning(); }

    virtual Task<PageResult> OnPreOpen();
    virtual Task<PageResult> OnPreClose();
    virtual Task<PageResult> OnClosed();
    virtual Task<PageResult> OnBeforeFadeOut();
    virtual Task<PageResult> OnAfterFadeOut();
    virtual Task<PageResult> OnBeforeFadeIn();
    virtual Task<PageResult> OnAfterFadeIn();
    // A page that plays a fade of its own says so; those within it then don't.
    virtual Task<PageFadeResult> OnFadeIn();
    virtual Task<PageFadeResult> OnFadeOut();

    void OnDestroyed() override { openPeriod.Cancel(); }
    Page() { openPeriod.Renew(); }

    // The hooks with what belongs to them: bases do the work here that no derived class may forget, and a manager
    // passes them on to the page it shows.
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
