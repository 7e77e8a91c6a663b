/*
 * Connects button clicks to asynchronous actions through one lock that all bound buttons share. A
 * click is filtered first, and its action then holds the lock until it ends.
 */
#include "engine_core/extensions/common_button_extensions.h"

#include "platform/tasks/scoped_hold.h"
#include "platform/ui/selectable.h"

namespace engine_core::extensions {

namespace {

// Held while a bound action runs.
Holds& ClickLock() {
    static Holds lock;
    return lock;
}

Task<> RunLocked(AsyncClickAction action, CancellationToken token) {
    // Released when the coroutine ends, even by an error. Actions bound with `ignoreLock` take it
    // too, and so block other buttons.
    ScopedHold lock = ClickLock().Take();
    co_await action(std::move(token));
}

}  // namespace

Subscription detail::BindClicks(const Selectable& button, const Stream<>& clicks, AsyncClickAction asyncAction,
                                bool ignoreLock) {
    auto isTaken = [link = Link<const Selectable>(&button), ignoreLock](Unit) {
        return link && link->IsInteractable() && (ignoreLock || !ClickLock().AreAny());
    };
    return clicks.Where(isTaken).SubscribeTask(button, WhileRunning::Drop,
                                               [asyncAction = std::move(asyncAction)](Unit, CancellationToken token) {
                                                   return RunLocked(asyncAction, std::move(token));
                                               });
}

}  // namespace engine_core::extensions
