#pragma once

#include "framework/ui/modal_window.h"
#include "platform/data/ordered_map.h"
#include "platform/record.h"
#include "platform/tasks/scoped_hold.h"

namespace framework {

// A stack of windows. A new window covers the one below, which comes back when the new one has closed. Windows open one
// after the other. Even if opening or closing fails, nothing stays blocked, and no hidden window stays on top.
template <>
class ModalManager<void> : public Component {
public:
    // The object behind the windows, visible while there are any, and the parent of the windows. Both may be missing.
    Ref<SceneObject> modalBackground;
    Ref<SceneObject> modalRoot;
    // Returns a hold that lasts while a window opens or closes. The label names the step.
    std::function<ScopedHold(const std::string& label)> onLoading;

    // The ids of the windows, the top one last.
    const List<int32_t>& ModalStack() const { return modalStack; }
    Ref<ModalWindow> GetModalWindow(int32_t id) const;
    Ref<ModalWindow> GetTopModalWindow() const;
    // Whether a window is opening or closing.
    bool IsMoving() const { return moves.AreAny(); }

    Task<> CloseModalAsync(Ref<ModalWindow> modalWindow, std::function<void()> onCompleted = {});
    void CloseTopModalWindow();

    // The following functions remove windows without calling their hooks, and without bringing covered windows back.
    using Choice = std::function<bool(ModalWindow&)>;
    // Removes windows from the top down, except for the first `ignoreCount`. It stops at the first one for which the
    // function returns false.
    void RemoveTopModals(const Choice& getCloseFlag, int32_t ignoreCount = 0);
    void RemoveTopModalsIgnoreTop(const Choice& getCloseFlag) { RemoveTopModals(getCloseFlag, 1); }
    // Removes all windows that the function chooses.
    void RemoveModals(const Choice& getCloseFlag);
    // Removes all windows. One that is just being opened doesn't appear.
    void RemoveAllModalWindow();

protected:
    // Called when the last window has gone.
    virtual void OnCloseLastModalWindow() {}
    // Loads the template of a window.
    using Loader = std::function<Task<Ref<ModalWindow>>()>;
    // Opens a window. With `passesQueue` it opens at once, without waiting for others and without hiding the window
    // below. Use that for windows that must be visible even if another one doesn't respond.
    Task<Ref<ModalWindow>> Open(std::string name, Loader load, Ref<Object> arguments, ModalOptions options,
                                bool passesQueue = false);

private:
    class Turn;

    Task<Ref<ModalWindow>> CoverTop();
    Task<bool> Cover(Ref<ModalWindow> below);
    // Brings back the windows that a closed window has covered.
    Task<> Uncover(int32_t id);
    Task<> Reopen(Ref<ModalWindow> window);
    Ref<ModalWindow> Create(const Ref<ModalWindow>& original, Ref<Object> arguments, ModalOptions options);
    Task<> Show(Ref<ModalWindow> window);
    void RemoveStack(ModalWindow& window);
    void RemoveUnclosed(ModalWindow& window);
    void CheckModalList();

    int32_t allocateModalId = 0;
    OrderedMap<int32_t, Link<ModalWindow>> modalList;
    List<int32_t> modalStack = List<int32_t>::Empty();
    const Turn* runningOpen = nullptr;
    Holds moves;
    int64_t removals = 0;  // how often all windows have been removed
};

// Opens windows that are named by an enumeration.
template <class TModalType>
class ModalManager : public ModalManager<> {
public:
    // Opens a window. It is returned even if opening has failed, as its state tells.
    Task<Ref<ModalWindow>> OpenModalAsync(TModalType modal, Ref<Object> arguments = {},
                                          ModalOptions options = ModalOptions::None) {
        return Open(
            std::string(NameOf(modal)), [this, modal] { return OnLoadModalResource(modal); }, std::move(arguments),
            options);
    }
    void OpenModal(TModalType modal, Ref<Object> arguments = {}, ModalOptions options = ModalOptions::None) {
        Detach(OpenModalAsync(modal, std::move(arguments), options));
    }
    // Opens a window at once, above all others, even those that are still opening.
    Task<Ref<ModalWindow>> OpenUrgentModalAsync(TModalType modal, Ref<Object> arguments = {}) {
        return Open(
            std::string(NameOf(modal)), [this, modal] { return OnLoadModalResource(modal); }, std::move(arguments),
            ModalOptions::KeepFrontModal, true);
    }

protected:
    virtual Task<Ref<ModalWindow>> OnLoadModalResource(TModalType modal) = 0;
};

}  // namespace framework
