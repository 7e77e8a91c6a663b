#pragma once

#include "framework/core/boxed.h"
#include "platform/objects/scene_object.h"

namespace framework {

template <class TModalType = void>
class ModalManager;

enum class ModalState {
    Idle = 0,
    Opened = 1,
    Closed = 2,
    Removed = 3,  // removed without being closed
    Deactive = 4,  // hidden, because another window covers it or because it was opened in this way
    OpenError = 5,
};

enum class ModalOptions {
    None = 0,
    KeepFrontModal = 1,  // the window below stays as it is
    OpenInHidden = 2,  // the window is prepared, and is shown when the one above it closes
};
constexpr ModalOptions operator|(ModalOptions a, ModalOptions b) {
    return ModalOptions(int32_t(a) | int32_t(b));
}
constexpr bool Has(ModalOptions options, ModalOptions flag) {
    return (int32_t(options) & int32_t(flag)) != 0;
}

// A dialog above the pages. Its manager shows, covers, reopens and closes it, and waits for its hooks.
class ModalWindow : public Component {
public:
    Ref<ModalManager<>> Manager() const;
    int32_t ModalId() const { return modalId; }
    const Ref<Object>& OpenArguments() const { return openArguments; }
    ModalOptions Options() const { return options; }
    ModalState State() const { return state; }

    // Sets the window's answer, which `CloseAsync` and `WaitCloseAsync` return. The last one counts.
    void SetCloseParameter(Ref<Object> value) { closedParameter = std::move(value); }
    template <class T>
        requires(!std::convertible_to<T, Ref<Object>>)
    void SetCloseParameter(T value) {
        SetCloseParameter(Box(std::move(value)));
    }

    // Closes the window without waiting. `onCompleted` is called when the window below is back.
    void Close(std::function<void()> onCompleted = {});
    Task<Ref<Object>> CloseAsync();
    // Waits until the window is closed or removed, or fails to open. It doesn't close it.
    Task<Ref<Object>> WaitCloseAsync(CancellationToken token = {});

protected:
    virtual Task<> OnPreOpen();
    // Called each time the window is shown.
    virtual Task<> OnOpen();
    // Called before the window closes, and before another one covers it.
    virtual Task<> OnPreClose();
    virtual Task<> OnClosed();
    // Called when the window above has gone. False keeps this one hidden.
    virtual Task<bool> OnPreReopen();

private:
    template <class TModalType>
    friend class ModalManager;

    Link<ModalManager<>> manager;
    int32_t modalId = 0;
    Ref<Object> openArguments;
    ModalOptions options = ModalOptions::None;
    ModalState state = ModalState::Idle;
    int32_t coveredBy = 0;  // the id of the window above, after whose closing this one comes back
    Ref<Object> closedParameter;
};

}  // namespace framework
