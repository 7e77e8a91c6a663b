#include "platform/tasks/task.h"

#include <cstdlib>
#include <new>

#include "platform/log.h"

namespace platform {
namespace detail {
namespace {

PromiseBase* liveTasks = nullptr;

}  // namespace

void* AllocateTask(size_t size) {
    void* memory = std::malloc(size);
    if (!memory) throw std::bad_alloc();
    return memory;
}

void FreeTask(void* memory) {
    std::free(memory);
}

[[gnu::noinline]] void* Before(void* frame, size_t distance) {
    return static_cast<char*>(frame) - distance;
}

PromiseBase::PromiseBase(std::coroutine_handle<> frame, TaskHeader* header)
    : header(header), frame(frame), next(liveTasks) {
    header->promise = this;
    if (next) next->previous = this;
    liveTasks = this;
}

PromiseBase::~PromiseBase() {
    header->promise = nullptr;
    (previous ? previous->next : liveTasks) = next;
    if (next) next->previous = previous;
}

void TaskHeader::Wait(TaskWaiter& waiter, std::coroutine_handle<> continuation) {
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

std::coroutine_handle<> TaskHeader::Finish() noexcept {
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
    Release();
    return last;
}

void DropAllTasks() {
    // The newest task is destroyed first, as when a stack is unwound. Tasks that are started meanwhile are destroyed,
    // too. A task that waits for another one keeps its header until its own frame is destroyed.
    while (liveTasks) {
        TaskHeader* header = liveTasks->header;
        liveTasks->frame.destroy();
        header->Release();
    }
}

}  // namespace detail

void Detach(Task<> task) {
    if (!task.IsValid()) return;
    if (task.IsDone()) {
        Log::Exception(task.Failure());
        return;
    }
    // The coroutine keeps itself alive, so nobody has to hold this task.
    Task<> watcher = [](Task<> inner) static -> Task<> {
        try {
            co_await std::move(inner);
        } catch (...) {
            Log::Exception(std::current_exception());
        }
    }(std::move(task));
}

}  // namespace platform
