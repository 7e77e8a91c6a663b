#include "framework/ui/modal_manager.h"

#include <fmt/format.h>

#include "platform/objects/component_class.h"

namespace framework {

namespace {

constexpr int32_t FramesForNextWindow = 2;

}  // namespace

using ModalWindows = ModalManager<>;
COMPONENT(ModalWindows, modalBackground, modalRoot)

// The permission to open a window. Only one window opens at a time, and others wait. If all windows are removed, the
// permission ends early.
class ModalManager<>::Turn {
public:
    explicit Turn(ModalManager& manager) : manager(&manager) {}
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;
    ~Turn() {
        if (manager->runningOpen == this) manager->runningOpen = nullptr;
    }

    void Begin() { manager->runningOpen = this; }

private:
    Ref<ModalManager> manager;
};

Task<Ref<ModalWindow>> ModalManager<>::Open(std::string name, Loader load, Ref<Object> arguments, ModalOptions options,
                                            bool passesQueue) {
    ScopedHold loading = onLoading ? onLoading(fmt::format("OpenModal({})", name)) : ScopedHold();
    ScopedHold move = moves.Take();
    int64_t removalsBefore = removals;
    Turn turn(*this);
    if (!passesQueue) {
        while (runningOpen) co_await NextFrame();
        // If all windows were removed in the meantime, this one must not appear, because it belongs to the time before.
        if (removals != removalsBefore) throw CancelledError();
        turn.Begin();
    }

    Ref<ModalWindow> original = co_await load();
    if (!original.get()) throw MissingReferenceError("There is no window " + name);
    if (removals != removalsBefore) throw CancelledError();
    Ref<ModalWindow> covered;
    if (!Has(options, ModalOptions::KeepFrontModal)) covered = co_await CoverTop();
    if (removals != removalsBefore) throw CancelledError();
    Ref<ModalWindow> window = Create(original, std::move(arguments), options);
    if (covered) covered->coveredBy = window->modalId;

    try {
        co_await Show(window);
        co_return window;
    } catch (const std::exception& error) {
        // If the window was closed or removed in the meantime, there is nothing left to do.
        if (!window) co_return window;
        Log::Error(fmt::format("The window {} can't open: {}", name, error.what()));
        // The window is inactive until it is completely filled.
        window->Owner().SetActive(false);
    }
    Task<> close = CloseModalAsync(window);
    co_await WhenAny({close});
    if (close.Failure() && window) {
        RemoveUnclosed(*window);
        co_await Uncover(window->modalId);
        CheckModalList();
    }
    window->state = ModalState::OpenError;
    co_return window;
}

// Hides the topmost window. It may be another one than at the beginning of the opening.
Task<Ref<ModalWindow>> ModalManager<>::CoverTop() {
    while (Ref<ModalWindow> top = GetTopModalWindow()) {
        if (co_await Cover(top)) co_return top;
        if (top) break;
    }
    co_return nullptr;
}

Task<bool> ModalManager<>::Cover(Ref<ModalWindow> below) {
    try {
        if (below->state != ModalState::Deactive) co_await below->OnPreClose();
    } catch (const CancelledError& error) {
        Log::Message(fmt::format("catch: {}", error.what()));
        co_return false;
    }
    // The window below may already be closing.
    if (!below) co_return false;
    below->state = ModalState::Deactive;
    below->Owner().SetActive(false);
    co_return true;
}

Ref<ModalWindow> ModalManager<>::Create(const Ref<ModalWindow>& original, Ref<Object> arguments, ModalOptions options) {
    Ref<ModalWindow> window = Copy(original, modalRoot ? modalRoot.get() : &Owner());
    window->manager = this;
    window->openArguments = std::move(arguments);
    window->options = options;
    window->modalId = ++allocateModalId;
    bool isHidden = Has(options, ModalOptions::OpenInHidden);
    if (isHidden) window->Owner().SetActive(false);
    modalList.Set(window->modalId, window);
    modalStack.Add(window->modalId);
    if (modalBackground && !isHidden) modalBackground->SetActive(true);
    return window;
}

Task<> ModalManager<>::Show(Ref<ModalWindow> window) {
    co_await window->OnPreOpen();
    if (Has(window->options, ModalOptions::OpenInHidden)) {
        window->Owner().SetActive(false);
        window->state = ModalState::Deactive;
        co_return;
    }
    window->Owner().SetActive(true);
    co_await window->OnOpen();
    if (window->state == ModalState::Idle) window->state = ModalState::Opened;
}

Task<> ModalManager<>::CloseModalAsync(Ref<ModalWindow> modalWindow, std::function<void()> onCompleted) {
    ScopedHold loading =
        onLoading ? onLoading(fmt::format("CloseModal({})", modalWindow->Owner().Name())) : ScopedHold();
    ScopedHold move = moves.Take();
    co_await modalWindow->OnPreClose();

    RemoveStack(*modalWindow);
    modalWindow->state = ModalState::Closed;
    // The caller may open another window immediately. By waiting for a moment, this avoids that the window below
    // appears in between.
    co_await WaitFrames(FramesForNextWindow);
    co_await Uncover(modalWindow->modalId);
    CheckModalList();
    if (onCompleted) onCompleted();
    co_await modalWindow->OnClosed();
}

Task<> ModalManager<>::Uncover(int32_t id) {
    for (int32_t other : List<int32_t>(modalStack)) {
        Ref<ModalWindow> window = GetModalWindow(other);
        if (window && window->coveredBy == id) co_await Reopen(window);
    }
}

Task<> ModalManager<>::Reopen(Ref<ModalWindow> window) {
    window->coveredBy = 0;
    for (int32_t other : modalStack) {
        Ref<ModalWindow> above = other > window->modalId ? GetModalWindow(other) : nullptr;
        if (!above || Has(above->options, ModalOptions::KeepFrontModal)) continue;
        // The window above also covers this one, and brings it back later.
        window->coveredBy = above->modalId;
        co_return;
    }
    if (!co_await window->OnPreReopen() || !window || window->coveredBy != 0) co_return;
    window->state = ModalState::Opened;
    window->Owner().SetActive(true);
    try {
        co_await window->OnOpen();
    } catch (const CancelledError&) {
        // The next window already covers it.
    }
}

Ref<ModalWindow> ModalManager<>::GetModalWindow(int32_t id) const {
    const Link<ModalWindow>* window = modalList.Find(id);
    return window ? Ref<ModalWindow>(*window) : Ref<ModalWindow>();
}

Ref<ModalWindow> ModalManager<>::GetTopModalWindow() const {
    return modalStack.IsEmpty() ? Ref<ModalWindow>() : GetModalWindow(modalStack.Last());
}

void ModalManager<>::CloseTopModalWindow() {
    if (Ref<ModalWindow> top = GetTopModalWindow()) top->Close();
}

void ModalManager<>::RemoveStack(ModalWindow& window) {
    modalList.Remove(window.modalId);
    modalStack.Remove(window.modalId);
    Destroy(window.OwnerOrNone());
}

void ModalManager<>::RemoveUnclosed(ModalWindow& window) {
    // If the window above this one has also covered others, they come back together with it.
    for (int32_t other : modalStack) {
        Ref<ModalWindow> below = GetModalWindow(other);
        if (below && below->coveredBy == window.modalId) below->coveredBy = window.coveredBy;
    }
    window.state = ModalState::Removed;
    RemoveStack(window);
}

void ModalManager<>::CheckModalList() {
    if (!modalList.IsEmpty()) return;
    if (modalBackground) modalBackground->SetActive(false);
    OnCloseLastModalWindow();
}

void ModalManager<>::RemoveTopModals(const Choice& getCloseFlag, int32_t ignoreCount) {
    int32_t index = modalStack.Count() - 1 - ignoreCount;
    if (index < 0) return;
    for (; index >= 0; --index) {
        Ref<ModalWindow> window = GetModalWindow(modalStack[index]);
        if (!window || !getCloseFlag(*window)) break;
        RemoveUnclosed(*window);
    }
    CheckModalList();
}

void ModalManager<>::RemoveModals(const Choice& getCloseFlag) {
    for (int32_t index = modalStack.Count() - 1; index >= 0; --index) {
        Ref<ModalWindow> window = GetModalWindow(modalStack[index]);
        if (window && getCloseFlag(*window)) RemoveUnclosed(*window);
    }
    CheckModalList();
}

void ModalManager<>::RemoveAllModalWindow() {
    ++removals;
    RemoveTopModals([](ModalWindow&) { return true; });
    runningOpen = nullptr;
}

}  // namespace framework
