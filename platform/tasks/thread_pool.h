#pragma once

#include <functional>
#include <optional>

#include "platform/loop/frame_loop.h"
#include "platform/tasks/completion_source.h"
#include "platform/tasks/task.h"

namespace platform {

// Threads for work that is independent of the game, such as reading files, encryption and decoding. They must not use
// scenes, tasks or streams.
class ThreadPool {
public:
    static void Run(std::function<void()> work);
    // Stops the threads. They finish the work that they have begun, and the rest is dropped.
    static void Stop();
};

// Runs a function on a worker thread, and returns on the main thread. The token only cancels the wait; a function that
// has begun runs to its end.
template <class Function, class Result = std::invoke_result_t<Function>>
Task<Result> RunOnPool(Function function, CancellationToken token = {}) {
    // All of this is moved to the worker and back, so that objects of the main thread are also destroyed there.
    struct Job {
        Function function;
        CompletionSource<Result> done;
        std::optional<std::conditional_t<std::is_void_v<Result>, bool, Result>> result;
        std::exception_ptr failure;
    };
    auto job = std::make_shared<Job>(std::move(function));
    CompletionSource<Result> done = job->done;
    ThreadPool::Run([job = std::move(job)]() mutable {
        try {
            if constexpr (std::is_void_v<Result>) {
                job->function();
            } else {
                job->result.emplace(job->function());
            }
        } catch (...) {
            job->failure = std::current_exception();
        }
        FrameLoop::Post([job = std::move(job)] {
            if (job->failure) {
                job->done.SetFailure(job->failure);
            } else if constexpr (std::is_void_v<Result>) {
                job->done.SetResult();
            } else {
                job->done.SetResult(std::move(*job->result));
            }
        });
    });
    co_return co_await done.Wait(std::move(token));
}

// Runs a function on several workers at once. Returns when all have ended, or raises the first failure.
Task<> RunWorkers(int32_t count, std::function<void()> function, CancellationToken token = {});

}  // namespace platform
