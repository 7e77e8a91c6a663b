#pragma once

#include <functional>
#include <optional>

#include "platform/loop/frame_loop.h"
#include "platform/tasks/completion_source.h"
#include "platform/tasks/task.h"

namespace platform {

// Threads for pure work: files, ciphers, decoding. They touch nothing of scenes, tasks or streams.
class ThreadPool {
public:
    static void Run(std::function<void()> work);
    // Waits for what is running; work that hasn't begun is dropped.
    static void Stop();
};

// Runs the function on a worker and resumes on the main thread. Work that has begun runs to its end; the token ends the
// wait.
template <class Function, class Result = std::invoke_result_t<Function>>
Task<Result> RunOnPool(Function function, CancellationToken token = {}) {
    token.ThrowIfCancelled();
    CompletionSource<Result> done;
    ThreadPool::Run([done, function = std::move(function)]() mutable {
        std::exception_ptr failure;
        if constexpr (std::is_void_v<Result>) {
            try {
                function();
            } catch (...) {
                failure = std::current_exception();
            }
            FrameLoop::Post([done, failure]() mutable { failure ? done.SetFailure(failure) : done.SetResult(); });
        } else {
            std::optional<Result> result;
            try {
                result.emplace(function());
            } catch (...) {
                failure = std::current_exception();
            }
            FrameLoop::Post([done, failure, result = std::make_shared<std::optional<Result>>(std::move(result))]() mutable {
                failure ? done.SetFailure(failure) : done.SetResult(std::move(**result));
            });
        }
    });
    co_return co_await done.Wait(std::move(token));
}

// The same function on several workers at once; ends when all have ended, with the first failure.
Task<> RunWorkers(int32_t count, std::function<void()> function, CancellationToken token = {});

}  // namespace platform
