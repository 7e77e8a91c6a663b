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

// What a task's handles share. Stands right before the coroutine's frame, in the same allocation, and outlives it: the
// frame goes as soon as the task ends, so that nobody who keeps a task keeps its parameters.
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
    // Wakes the waiters in their order; the last one by handing it the thread, so that chains don't grow the stack.
    std::coroutine_handle<> Finish() noexcept;
};

template <class T>
struct TaskBlock final : TaskHeader {
    std::optional<T> result;
    // Known to whoever makes the task, or copies it: those who only await it needn't compile what moves and copies a
    // large result.
    T (*move)(T& result) = nullptr;
    T (*copy)(T& result) = nullptr;
};
template <>
struct TaskBlock<void> final : TaskHeader {};

void* AllocateTask(size_t size);
void FreeTask(void* memory);
// The compiler knows where a frame begins and takes what lies before it for a mistake: it must not look inside.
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
    // With a token that is canceled already a task fails before any effect.
    StartAwaiter initial_suspend() noexcept { return {isUnwanted}; }
    void unhandled_exception() noexcept { header->failure = std::current_exception(); }

    struct FinalAwaiter {
        bool await_ready() noexcept { return false; }
        template <class Promise>
        std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> frame) noexcept {
            TaskHeader* header = frame.promise().header;
            header->done = true;
            // From here on nothing of the frame is touched, this awaiter included.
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
    // The header decides when the memory goes.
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

// `Kept` objects are parameters by reference, `this` among them: the task keeps them alive until it ends.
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
        // A task that was dropped with the application never ends, nor does whoever still asks for it.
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

// Work that goes on over frames. It starts at once and runs to its first real wait; the awaiting code runs on in the
// step in which it ends. Copies stand for the same work, and several can await it, also after its end.
//
// A task that nobody awaits is handed to `Detach`.
//
// With a canceled token it ends at once, before its first line. What has to run even then, since it cleans up, takes
// an `EvenIfCancelled` in the token's place.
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
    // The task's failure. Null while it runs, or if it ended well.
    std::exception_ptr Failure() const { return IsDone() ? header->failure : nullptr; }

    // The result of a task that is done; raises its failure.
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
    // Moves the result out if nobody else can ask for it.
    T TakeResult() {
        RaiseFailure();
        if constexpr (!std::is_void_v<T>) {
            // Only a copied task has several owners.
            bool isShared = header->references > 1 && Block()->copy;
            return (isShared ? Block()->copy : Block()->move)(*Block()->result);
        }
    }

    detail::TaskHeader* header = nullptr;
};

// The one place where failures that nobody observes go to the log. Cancellation is silent.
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
