/*
 * Waits for several tasks through one shared `Race`. `Run` detaches a `Watch` for each task, and
 * its flags decide whether the first end, the first failure or the last end completes the wait.
 * The watchers hold the race themselves, so they can go on after `Run` has returned.
 */
#include "platform/tasks/combine.h"

namespace platform {
namespace {

struct Race final : Object {
    CompletionSource<int32_t> ended;
    int32_t running = 0;
    std::exception_ptr firstFailure;
};

Task<> Watch(Ref<Race> race, Task<> task, int32_t index, bool endsWithFirst, bool endsWithFailure) {
    std::exception_ptr failure;
    try {
        co_await std::move(task);
    } catch (...) {
        failure = std::current_exception();
    }
    if (failure && !race->firstFailure) race->firstFailure = failure;
    bool last = --race->running == 0;
    // If the first of three tasks to end fails in `WhenAll`, `running` is still 2, but the wait
    // ends here.
    if (endsWithFirst || last || (failure && endsWithFailure)) race->ended.SetResult(index);
}

Task<int32_t> Run(List<Task<>> tasks, bool endsWithFirst, bool endsWithFailure, bool raises) {
    auto race = New<Race>();
    race->running = tasks.Count();
    int32_t index = 0;
    for (Task<>& task : tasks) Detach(Watch(race, std::move(task), index++, endsWithFirst, endsWithFailure));
    int32_t first = co_await race->ended.Wait();
    if (raises && race->firstFailure) std::rethrow_exception(race->firstFailure);
    co_return first;
}

}  // namespace

Task<> WhenAll(List<Task<>> tasks) {
    // An empty list would have no watcher to complete the race.
    if (!tasks.IsEmpty()) co_await Run(std::move(tasks), false, true, true);
}

Task<> WhenAllEnded(List<Task<>> tasks) {
    if (!tasks.IsEmpty()) co_await Run(std::move(tasks), false, false, true);
}

Task<int32_t> WhenAny(List<Task<>> tasks) {
    if (tasks.IsEmpty()) throw ArgumentError("tasks", "There is nothing to wait for");
    co_return co_await Run(std::move(tasks), true, false, false);
}

}  // namespace platform
