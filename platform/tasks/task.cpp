#include "platform/tasks/task.h"

#include <cstdlib>
#include <new>

#include "platform/log.h"

namespace platform {
namespace detail {
namespace {

PromiseBase* liveTasks = nullptr;

// Not inlined: the compiler knows where a frame begins and takes what lies before it for a mistake.
[[gnu::noinline]] TaskHeader* HeaderOf(void* frame) {
    return static_cast<TaskHeader*>(frame) - 1;
}

void FreeHeader(TaskHeader* header) {
    header->~TaskHeader();
    std::free(header);
}

}  // namespace

void* PromiseBase::operator new(size_t size) {
    void* memory = std::malloc(sizeof(TaskHeader) + size);
    if (!memory) throw std::bad_alloc();
    return new (memory) TaskHeader() + 1;
}

void PromiseBase::operator delete(void* frame) {
    TaskHeader* header = HeaderOf(frame);
    header->promise = nullptr;
    if (header->references == 0) FreeHeader(header);
}

PromiseBase::PromiseBase(std::coroutine_handle<> frame)
    : frame(frame), header(HeaderOf(frame.address())), next(liveTasks) {
    header->promise = this;
    if (next) next->previous = this;
    liveTasks = this;
}

PromiseBase::~PromiseBase() {
    while (firstWaiter) firstWaiter->Unlink();
    if (!header->done) LeaveLiveTasks();
}

void PromiseBase::LeaveLiveTasks() noexcept {
    (previous ? previous->next : liveTasks) = next;
    if (next) next->previous = previous;
}

void PromiseBase::Wait(TaskWaiter& waiter, std::coroutine_handle<> continuation) {
    waiter.task = this;
    waiter.continuation = continuation;
    waiter.previous = lastWaiter;
    (lastWaiter ? lastWaiter->next : firstWaiter) = &waiter;
    lastWaiter = &waiter;
}

void TaskWaiter::Unlink() {
    (previous ? previous->next : task->firstWaiter) = next;
    (next ? next->previous : task->lastWaiter) = previous;
    task = nullptr;
    previous = next = nullptr;
}

std::coroutine_handle<> PromiseBase::Finish() noexcept {
    LeaveLiveTasks();
    header->done = true;
    std::coroutine_handle<> last = std::noop_coroutine();
    while (firstWaiter) {
        TaskWaiter& waiter = *firstWaiter;
        std::coroutine_handle<> continuation = waiter.continuation;
        waiter.Unlink();
        if (firstWaiter) {
            continuation.resume();
        } else {
            last = continuation;
        }
    }
    // May end this frame: nothing of it is touched afterwards.
    ReleaseTask(header);
    return last;
}

void ReleaseTask(TaskHeader* header) noexcept {
    if (--header->references > 0) return;
    if (header->promise) {
        header->promise->Frame().destroy();
    } else {
        FreeHeader(header);
    }
}

void DropAllTasks() {
    // The newest first, as when a stack is unwound. What their scopes start meanwhile is dropped too.
    while (liveTasks) {
        PromiseBase& task = *liveTasks;
        // The frame's own reference; handles keep the header readable.
        --task.header->references;
        task.frame.destroy();
    }
}

}  // namespace detail

void Detach(Task<> task) {
    if (!task.IsValid()) return;
    if (task.IsDone()) {
        Log::Exception(task.Failure());
        return;
    }
    // The awaiting coroutine is its own only owner.
    Task<> watcher = [](Task<> inner) static -> Task<> {
        try {
            co_await std::move(inner);
        } catch (...) {
            Log::Exception(std::current_exception());
        }
    }(std::move(task));
}

}  // namespace platform
