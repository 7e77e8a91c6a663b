#pragma once

#include "engine_core/common_ui/controls/common_button_marker_base.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/modals/window.h"
#include "engine_core/common_ui/taps.h"
#include "platform/ui/layout.h"

namespace engine_core::common_ui {

// Derive a window from one of these classes, with its own class as the argument. Its WINDOW line names its arguments
// and its answer:
//
//     class TrophyModal : public ModalBase<TrophyModal> { ... };
template <class TWindow = void>
class ModalBase;
template <class TWindow = void>
class StretchModalBase;

// The base of all windows. They open and close with a transition, if their template has one.
template <>
class ModalBase<void> : public ModalWindow, public TapTarget {
public:
    // Set in templates whose windows should appear at once.
    bool skipAnimation = false;

    // Called for the back key while this is the topmost window. The key presses the window's `WayOut` if a finger could
    // press it now. Otherwise nothing happens, and the page below doesn't get the key either.
    virtual void OnClickAndroidBackKey();

protected:
    // Called when the window begins to show.
    virtual void OnActive() {}
    virtual void OnBeginOpen();
    virtual void OnOpened() {}
    virtual void OnBeginClose() {}
    // Whether the window is shown again when the one above it has closed.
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

// Marks the button that the back key presses. If there are several, it is the first one that can be reached.
class WayOut : public CommonButtonMarkerBase {};

// A button that closes the window in which it lies.
class ModalCloseButton : public CommonButtonMarkerBase {
protected:
    void OnCreated() override;
};

template <class TWindow, class TBase>
class TypedModal : public TBase {
public:
    using Args = ArgumentsOf<TWindow>;

protected:
    const Args& Arguments() const {
        const Args* arguments = Unbox<Args>(this->OpenArguments());
        if (!arguments) throw InvalidCastError("The window was opened with other arguments than it takes");
        return *arguments;
    }
    template <class TAnswer = AnswerOf<TWindow>>
    void CloseWith(std::type_identity_t<TAnswer> answer) {
        this->SetCloseParameter(std::move(answer));
        this->Close();
    }
};
template <class TWindow>
class ModalBase : public TypedModal<TWindow, ModalBase<>> {};
template <class TWindow>
class StretchModalBase : public TypedModal<TWindow, StretchModalBase<>> {};

}  // namespace engine_core::common_ui
