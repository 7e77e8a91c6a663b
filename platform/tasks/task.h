#pragma once

#include <coroutine>
#include <exception>
#include <optional>
#include <string_view>
#include <type_traits>
#include <utility>

#include "platform/objects/ref.h"
#include "platform/tasks/cancellation.h"

namespace platform {

template <class T = void>
class Task;

namespace detail {

class PromiseBase;
struct TaskHeader;

// A coroutine that waits for a task. This object is in the waiting coroutine's frame.
class TaskWaiter {
public:
    TaskWaiter() = default;
    TaskWaiter(const TaskWaiter&) = delete;
    TaskWaiter& operator=(const TaskWaiter&) = delete;
    ~TaskWaiter() {
        if (task) Unlink();
    }

private:
    friend struct TaskHeader;
    void Unlink();

    TaskHeader* task = nullptr;
    TaskWaiter* previous = nullptr;
    TaskWaiter* next = nullptr;
    std::coroutine_handle<> continuation;
};

// The data that all copies of a task share. It is stored directly before the coroutine's frame, in the same block of
// memory, but exists longer. The frame is destroyed as soon as the task ends, so that a stored task doesn't keep its
// parameters alive.
struct alignas(16) TaskHeader {
    int32_t references = 1;  // the running coroutine itself
    bool done = false;
    PromiseBase* promise = nullptr;
    std::exception_ptr failure;
    TaskWaiter* firstWaiter = nullptr;
    TaskWaiter* lastWaiter = nullptr;
    void (*free)(TaskHeader*) = nullptr;

    void Wait(TaskWaiter& waiter, std::coroutine_handle<> continuation);
    void Release() noexcept {
        if (--references == 0) free(this);
    }
    // Continues the waiting coroutines in order. The last one is returned and not called, so that long chains don't
    // need more stack.
    std::coroutine_handle<> Finish() noexcept;
};

template <class T>
struct TaskBlock final : TaskHeader {
    std::optional<T> result;
    // These functions are set where the task is created or copied. Code that only waits for a task then doesn't have to
    // compile them, which takes long for large results.
    T (*move)(T& result) = nullptr;
    T (*copy)(T& result) = nullptr;
};
template <>
struct TaskBlock<void> final : TaskHeader {};

void* AllocateTask(size_t size);
void FreeTask(void* memory);
// This isn't inline, because the compiler would warn about access to the memory before a frame.
void* Before(void* frame, size_t distance);

class PromiseBase {
public:
    PromiseBase(const PromiseBase&) = delete;
    PromiseBase& operator=(const PromiseBase&) = delete;

    struct StartAwaiter {
        bool isUnwanted;
        bool await_ready() const noexcept { return true; }
        void await_suspend(std::coroutine_handle<>) const noexcept {}
        void await_resume() const {
            if (isUnwanted) throw CancelledError();
        }
    };
    // If the token is already canceled, the task fails before its first line.
    StartAwaiter initial_suspend() noexcept { return {isUnwanted}; }
    void unhandled_exception() noexcept { header->failure = std::current_exception(); }

    struct FinalAwaiter {
        bool await_ready() noexcept { return false; }
        template <class Promise>
        std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> frame) noexcept {
            TaskHeader* header = frame.promise().header;
            header->done = true;
            // Nothing in the frame may be used after this, not even this awaiter.
            frame.destroy();
            return header->Finish();
        }
        void await_resume() noexcept {}
    };
    FinalAwaiter final_suspend() noexcept { return {}; }

protected:
    PromiseBase(std::coroutine_handle<> frame, TaskHeader* header);
    ~PromiseBase();

    template <class Parameter>
    void CheckIsWanted(const Parameter& parameter) {
        if constexpr (std::is_same_v<Parameter, CancellationToken>) isUnwanted |= parameter.IsCancelled();
    }

    TaskHeader* header;

private:
    friend void DropAllTasks();
    bool isUnwanted = false;

    std::coroutine_handle<> frame;
    PromiseBase* previous = nullptr;
    PromiseBase* next = nullptr;
};

template <class T>
class ResultPromise : public PromiseBase {
public:
    explicit ResultPromise(std::coroutine_handle<> frame) : PromiseBase(frame, BlockOf(frame.address())) {}

    static void* operator new(size_t size) {
        auto* block = new (AllocateTask(sizeof(TaskBlock<T>) + size)) TaskBlock<T>();
        block->free = [](TaskHeader* header) {
            static_cast<TaskBlock<T>*>(header)->~TaskBlock<T>();
            FreeTask(header);
        };
        if constexpr (!std::is_void_v<T>) block->move = [](T& result) { return T(std::move(result)); };
        return block + 1;
    }
    // The header frees the memory later.
    static void operator delete(void*) {}

protected:
    static TaskBlock<T>* BlockOf(void* frame) {
        return static_cast<TaskBlock<T>*>(Before(frame, sizeof(TaskBlock<T>)));
    }
};

template <class T>
class ReturningPromise : public ResultPromise<T> {
public:
    using ResultPromise<T>::ResultPromise;
    template <class Value = T>
    void return_value(Value&& value) {
        static_cast<TaskBlock<T>*>(this->header)->result.emplace(std::forward<Value>(value));
    }
};

template <>
class ReturningPromise<void> : public ResultPromise<void> {
public:
    using ResultPromise<void>::ResultPromise;
    void return_void() noexcept {}
};

// The first `Kept` parameters are references to counted objects, including `this`. The task keeps these alive until it
// ends.
template <class T, int Kept>
class Promise final : public ReturningPromise<T> {
public:
    template <class... Parameters>
    explicit Promise(Parameters&... parameters)
        : ReturningPromise<T>(std::coroutine_handle<Promise>::from_promise(*this)) {
        (this->CheckIsWanted(parameters), ...);
        if constexpr (Kept > 0) {
            int index = 0;
            (Keep(parameters, index), ...);
        }
    }
    ~Promise() {
        if constexpr (Kept > 0) {
            for (Object* object : kept) object->Release();
        }
    }

    Task<T> get_return_object() noexcept { return Task<T>(this->header); }

private:
    template <class Parameter>
    void Keep(Parameter& parameter, int& index) {
        if constexpr (std::is_base_of_v<Object, Parameter>) {
            kept[index] = const_cast<std::remove_const_t<Parameter>*>(&parameter);
            kept[index++]->AddRef();
        }
    }

    struct None {};
    [[no_unique_address]] std::conditional_t<(Kept > 0), Object* [Kept > 0 ? Kept : 1], None> kept {};
};

template <class T>
concept Complete = requires { sizeof(T); };

template <class Parameter>
constexpr bool IsObjectReference() {
    if constexpr (std::is_reference_v<Parameter>) {
        using Class = std::remove_cvref_t<Parameter>;
        if constexpr (Complete<Class>) return std::is_base_of_v<Object, Class>;
    }
    return false;
}

template <class Parameter>
constexpr bool OutlivesTheCall() {
    if constexpr (std::is_reference_v<Parameter>) {
        return IsObjectReference<Parameter>();
    } else {
        return !std::is_same_v<std::remove_cv_t<Parameter>, std::string_view>;
    }
}

template <class T>
class TaskAwaiter {
public:
    explicit TaskAwaiter(Task<T> task) : task(std::move(task)) {}

    bool await_ready() const noexcept { return task.IsDone(); }
    void await_suspend(std::coroutine_handle<> continuation) {
        // If the task was dropped when the application ended, it never ends, and neither does its caller.
        if (task.header->promise) task.header->Wait(waiter, continuation);
    }
    T await_resume() { return task.TakeResult(); }

private:
    Task<T> task;
    TaskWaiter waiter;
};

// Ends the application's tasks without resuming them.
void DropAllTasks();

}  // namespace detail

// Work that can take several frames. It starts at once, and runs until it has to wait. When it ends, the awaiting code
// continues in the same step. Copies refer to the same work. Several callers can await it, even after its end.
//
// If nobody awaits a task, pass it to `Detach`.
//
// If its token is already canceled, the task fails before its first line. A task that has to clean up takes an
// `EvenIfCancelled` instead of the token.
template <class T>
class [[nodiscard("await the task, or hand it to Detach")]] Task {
public:
    Task() = default;
    Task(const Task& other) noexcept : header(other.header) {
        if (!header) return;
        ++header->references;
        if constexpr (std::is_copy_constructible_v<T>) Block()->copy = [](T& result) { return T(result); };
    }
    Task(Task&& other) noexcept : header(std::exchange(other.header, nullptr)) {}
    Task& operator=(Task other) noexcept {
        std::swap(header, other.header);
        return *this;
    }
    ~Task() {
        if (header) header->Release();
    }

    bool IsValid() const { return header != nullptr; }
    bool IsDone() const { return Checked()->done; }
    bool IsRunning() const { return header && !header->done; }
    // The task's failure. Null if it is still running or has succeeded.
    std::exception_ptr Failure() const { return IsDone() ? header->failure : nullptr; }

    // The result of a task that has ended. Raises its failure.
    T Result() const {
        RaiseFailure();
        if constexpr (!std::is_void_v<T>) {
            if constexpr (std::is_copy_constructible_v<T>) {
                return *Block()->result;
            } else {
                return std::move(*Block()->result);
            }
        }
    }

    detail::TaskAwaiter<T> operator co_await() const& { return detail::TaskAwaiter<T>(*this); }
    detail::TaskAwaiter<T> operator co_await() && { return detail::TaskAwaiter<T>(std::move(*this)); }

private:
    template <class U, int Kept>
    friend class detail::Promise;
    friend class detail::TaskAwaiter<T>;

    explicit Task(detail::TaskHeader* header) noexcept : header(header) { ++header->references; }

    detail::TaskHeader* Checked() const {
        if (!header) throw InvalidOperationError("There is no task to wait for");
        return header;
    }
    detail::TaskBlock<T>* Block() const { return static_cast<detail::TaskBlock<T>*>(header); }
    void RaiseFailure() const {
        if (!IsDone()) throw InvalidOperationError("The task still runs");
        if (header->failure) std::rethrow_exception(header->failure);
    }
    // Returns the result. It is only copied if others may still need it.
    T TakeResult() {
        RaiseFailure();
        if constexpr (!std::is_void_v<T>) {
            // Only a task that has been copied can have several owners.
            bool isShared = header->references > 1 && Block()->copy;
            return (isShared ? Block()->copy : Block()->move)(*Block()->result);
        }
    }

    detail::TaskHeader* header = nullptr;
};

// Lets a task run without waiting for it. Its failure is logged, unless it was canceled.
void Detach(Task<> task);
template <class T>
void Detach(Task<T> task) {
    Detach([](Task<T> inner) static -> Task<> { co_await std::move(inner); }(std::move(task)));
}

}  // namespace platform

template <class T, class... Parameters>
struct std::coroutine_traits<platform::Task<T>, Parameters...> {
    static_assert((platform::detail::OutlivesTheCall<Parameters>() && ...),
                  "A task outlives its call: it takes values, or references to Objects. A lambda that is a task is "
                  "written `static` and captures nothing.");
    using promise_type =
        platform::detail::Promise<T, (0 + ... + int(platform::detail::IsObjectReference<Parameters>()))>;
};
