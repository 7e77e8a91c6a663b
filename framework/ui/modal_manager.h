#pragma once

#include "framework/ui/modal_window.h"
#include "platform/data/ordered_map.h"
#include "platform/record.h"
#include "platform/tasks/scoped_hold.h"

namespace framework {

// A stack of windows. A new one covers the one below it, which comes back when the new one has closed. Opens wait for
// each other. However an open or a close ends, nothing stays blocked and no hidden window stays on top.
template <>
class ModalManager<void> : public Component {
public:
    // May be missing: what is behind the windows while there are any, and what they are created below.
    Ref<SceneObject> modalBackground;
    Ref<SceneObject> modalRoot;
    // Held during every open and close; told which one.
    std::function<ScopedHold(const std::string& label)> onLoading;

    // The ids of the windows, the top one last.
    const List<int32_t>& ModalStack() const { return modalStack; }
    Ref<ModalWindow> GetModalWindow(int32_t id) const;
    Ref<ModalWindow> GetTopModalWindow() const;
    // While a window opens or closes.
    bool IsMoving() const { return moves.AreAny(); }

    Task<> CloseModalAsync(Ref<ModalWindow> modalWindow, std::function<void()> onCompleted = {});
    void CloseTopModalWindow();

    // Removing runs no hooks and brings no covered window back.
    using Choice = std::function<bool(ModalWindow&)>;
    // From the top down, below the first `ignoreCount`, until one is to stay.
    void RemoveTopModals(const Choice& getCloseFlag, int32_t ignoreCount = 0);
    void RemoveTopModalsIgnoreTop(const Choice& getCloseFlag) { RemoveTopModals(getCloseFlag, 1); }
    // All that are chosen.
    void RemoveModals(const Choice& getCloseFlag);
    // An open that is under way ends without its window.
    void RemoveAllModalWindow();

protected:
    // The last window has gone.
    virtual void OnCloseLastModalWindow() {}
    // The template of a window.
    using Loader = std::function<Task<Ref<ModalWindow>>()>;
    // `passesQueue`: at once and without touching the window below, for what must be seen while another open hangs.
    Task<Ref<ModalWindow>> Open(std::string name, Loader load, Ref<Object> arguments, ModalOptions options,
                                bool passesQueue = false);

private:
    class Turn;

    Task<Ref<ModalWindow>> CoverTop();
    Task<bool> Cover(Ref<ModalWindow> below);
    // Brings back what a window that has gone had covered.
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
    int64_t removals = 0;  // of all windows
};

// Windows by an enumeration of their names.
template <class TModalType>
class ModalManager : public ModalManager<> {
public:
    // The window also if its open has failed; its state tells.
    Task<Ref<ModalWindow>> OpenModalAsync(TModalType modal, Ref<Object> arguments = {},
                                          ModalOptions options = ModalOptions::None) {
        return Open(
            std::string(NameOf(modal)), [this, modal] { return OnLoadModalResource(modal); }, std::move(arguments),
            options);
    }
    void OpenModal(TModalType modal, Ref<Object> arguments = {}, ModalOptions options = ModalOptions::None) {
        Detach(OpenModalAsync(modal, std::move(arguments), options));
    }
    // Above whatever is open or opening.
    Task<Ref<ModalWindow>> OpenUrgentModalAsync(TModalType modal, Ref<Object> arguments = {}) {
        return Open(
            std::string(NameOf(modal)), [this, modal] { return OnLoadModalResource(modal); }, std::move(arguments),
            ModalOptions::KeepFrontModal, true);
    }

protected:
    virtual Task<Ref<ModalWindow>> OnLoadModalResource(TModalType modal) = 0;
};

}  // namespace framework
