/*
 * Keeps the list of listeners behind subjects, without knowing the type of the values, and runs
 * the handlers of asynchronous subscriptions. `Add` puts a slot in the list, `Send` walks over a
 * copy of it, and `Complete` empties it for good. Since a slot can outlive its place in the list,
 * its `hasEnded` flag tells a running `Send` or `Complete` to skip it.
 */
#include "platform/streams/stream.h"

#include "platform/loop/frame_loop.h"

namespace platform {

struct detail::Listeners::Slot final : Object {
    Slot(std::function<void(const void*)> next, std::function<void()> completed)
        : next(std::move(next)), completed(std::move(completed)) {}
    std::function<void(const void*)> next;
    std::function<void()> completed;
    bool hasEnded = false;
};

Subscription detail::Listeners::Add(std::function<void(const void*)> next, std::function<void()> completed) {
    if (hasCompleted) {
        if (completed) completed();
        return {};
    }
    auto slot = New<Slot>(std::move(next), std::move(completed));
    slots.push_back(slot);
    // The subscription holds the slot but only links to the list, so ending it still works after
    // the list is gone.
    return Subscription([link = Link<Listeners>(this), slot] {
        slot->hasEnded = true;
        if (auto listeners = link.Get()) std::erase(listeners->slots, slot);
    });
}

void detail::Listeners::Send(const void* value) {
    // This is a copy of the list. New subscribers get the next value, and those that have ended meanwhile are marked.
    for (const Ref<Slot>& slot : std::vector<Ref<Slot>>(slots)) {
        if (slot->hasEnded || !slot->next) continue;
        Guarded([&] { slot->next(value); });
    }
}

void detail::Listeners::Complete() {
    if (std::exchange(hasCompleted, true)) return;
    for (const Ref<Slot>& slot : std::exchange(slots, {})) {
        if (std::exchange(slot->hasEnded, true) || !slot->completed) continue;
        Guarded(slot->completed);
    }
}

void detail::Listeners::CompleteWith(const CancellationToken& token) {
    token.RegisterForGood([link = Link<Listeners>(this)] {
        if (auto listeners = link.Get()) listeners->Complete();
    });
}

namespace detail {

Task<> HandleAfter(Task<> previous, std::function<Task<>(CancellationToken)> handle, CancellationToken token) {
    if (previous.IsRunning()) co_await std::move(previous);
    // This is checked after the wait, so values still queued when the subscription ends are
    // dropped.
    if (token.IsCancelled()) co_return;
    try {
        co_await handle(std::move(token));
    } catch (...) {
        Log::Exception(std::current_exception());
    }
}

}  // namespace detail
}  // namespace platform
