#pragma once

#include "engine_core/common_ui/common_button_marker_base.h"
#include "engine_core/common_ui/ui_transition_animator.h"
#include "framework/ui/modal_window.h"
#include "platform/ui/layout.h"

namespace engine_core::common_ui {

template <class TArgs = void>
class ModalBase;
template <class TArgs = void>
class StretchModalBase;

// A window of the game: it opens and closes with a transition, where its template has one.
template <>
class ModalBase<void> : public ModalWindow {
public:
    // In the template: it is there at once.
    bool skipAnimation = false;

    // The back key, while this is the topmost window. A window that ignores it keeps it from the page below, too.
    virtual void OnClickAndroidBackKey() {}

protected:
    // When it begins to show.
    virtual void OnActive() {}
    virtual void OnBeginOpen();
    virtual void OnOpened() {}
    virtual void OnBeginClose() {}
    // Whether it comes back when the one above it has closed.
    virtual bool OnBeginReopen() { return true; }
    virtual void CloseModal() { Close(); }

    Task<> OnOpen() final;
    Task<> OnPreClose() final;
    Task<bool> OnPreReopen() final;

private:
    Ref<UITransitionAnimator> TransitionAnimator() const;
};

// A window whose frame grows with its content, up to a limit.
template <>
class StretchModalBase<void> : public ModalBase<> {
public:
    Link<ContentSizeFitter> frame;
    float limitWidth = 1000;
    float limitHeight = 1600;

protected:
    void OnActive() override;
};

// Closes the window that it lies in.
class ModalCloseButton : public CommonButtonMarkerBase {
protected:
    void OnCreated() override;
};

// What a window is opened with, under its type.
template <class TArgs, class TBase>
class ModalWithArguments : public TBase {
protected:
    const TArgs& Arguments() const {
        const TArgs* arguments = Unbox<TArgs>(this->OpenArguments());
        if (!arguments) throw InvalidCastError("The window was opened with other arguments than it takes");
        return *arguments;
    }
};
template <class TArgs>
class ModalBase : public ModalWithArguments<TArgs, ModalBase<>> {};
template <class TArgs>
class StretchModalBase : public ModalWithArguments<TArgs, StretchModalBase<>> {};

}  // namespace engine_core::common_ui
