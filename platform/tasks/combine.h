#pragma once

#include "platform/list.h"
#include "platform/tasks/completion_source.h"
#include "platform/tasks/task.h"

namespace platform {

// Waits for all tasks. If one fails, this fails at once. The others continue, and their failures are ignored.
Task<> WhenAll(List<Task<>> tasks);
// Waits until all tasks have ended, and then raises the first failure.
Task<> WhenAllEnded(List<Task<>> tasks);
// Waits for the first task that ends or fails, and returns its index. The caller has to cancel the others.
Task<int32_t> WhenAny(List<Task<>> tasks);

namespace detail {
template <class T>
Task<> WithoutResult(Task<T> task) {
    co_await std::move(task);
}
inline Task<> WithoutResult(Task<> task) {
    return task;
}
}  // namespace detail

template <class First, class... Others>
Task<> WhenAll(Task<First> first, Task<Others>... others) {
    return WhenAll(List<Task<>>{detail::WithoutResult(std::move(first)), detail::WithoutResult(std::move(others))...});
}
template <class First, class... Others>
Task<int32_t> WhenAny(Task<First> first, Task<Others>... others) {
    return WhenAny(List<Task<>>{detail::WithoutResult(std::move(first)), detail::WithoutResult(std::move(others))...});
}

// Waits for a task's result until the token is canceled. The task itself continues.
template <class T>
Task<T> Await(Task<T> task, CancellationToken token) {
    if (!task.IsDone()) {
        CompletionSource<> ended;
        Detach([](Task<T> task, CompletionSource<> ended) static -> Task<> {
            try {
                co_await task;
            } catch (...) {
            }
            ended.SetResult();
        }(task, ended));
        co_await ended.Wait(std::move(token));
    }
    co_return task.Result();
}

// Waits for all tasks. Returns their results in the order of the tasks.
template <class T>
    requires(!std::is_void_v<T>)
Task<List<T>> WhenAll(List<Task<T>> tasks) {
    List<Task<>> all;
    for (const Task<T>& task : tasks) all.Add(detail::WithoutResult(task));
    co_await WhenAll(std::move(all));
    List<T> results = List<T>::Empty();
    for (const Task<T>& task : tasks) results.Add(task.Result());
    co_return results;
}

}  // namespace platform
