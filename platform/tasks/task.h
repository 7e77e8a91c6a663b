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

// Somebody who waits for a task. Lives in the waiting coroutine's frame.
class TaskWaiter {
public:
    TaskWaiter() = default;
    TaskWaiter(const TaskWaiter&) = delete;
    TaskWaiter& operator=(const TaskWaiter&) = delete;
    ~TaskWaiter() {
        if (task) Unlink();
    }

private:
    friend class PromiseBase;
    void Unlink();

    PromiseBase* task = nullptr;
    TaskWaiter* previous = nullptr;
    TaskWaiter* next = nullptr;
    std::coroutine_handle<> continuation;
};

// Stands in memory right before the coroutine's frame, in the same allocation, and outlives it while handles exist:
// when the application ends, frames are dropped whose tasks somebody still holds.
struct alignas(16) TaskHeader {
    int32_t references = 1;  // the running coroutine itself
    bool done = false;
    PromiseBase* promise = nullptr;
};

class PromiseBase {
public:
    PromiseBase(const PromiseBase&) = delete;
    PromiseBase& operator=(const PromiseBase&) = delete;

    static void* operator new(size_t size);
    static void operator delete(void* frame);

    std::suspend_never initial_suspend() noexcept { return {}; }
    void unhandled_exception() noexcept { failure = std::current_exception(); }

    struct FinalAwaiter {
        bool await_ready() noexcept { return false; }
        template <class Promise>
        std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> frame) noexcept {
            frame.promise().ReleaseKept();
            return frame.promise().Finish();
        }
        void await_resume() noexcept {}
    };
    FinalAwaiter final_suspend() noexcept { return {}; }

    void Wait(TaskWaiter& waiter, std::coroutine_handle<> continuation);
    const std::exception_ptr& Failure() const { return failure; }
    std::coroutine_handle<> Frame() const { return frame; }
    TaskHeader* Header() const { return header; }

protected:
    explicit PromiseBase(std::coroutine_handle<> frame);
    ~PromiseBase();

private:
    friend class TaskWaiter;
    friend void DropAllTasks();

    void LeaveLiveTasks() noexcept;
    // Wakes the waiters in their order; the last one by handing it the thread, so that chains don't grow the stack.
    std::coroutine_handle<> Finish() noexcept;

    std::coroutine_handle<> frame;
    TaskHeader* header;
    std::exception_ptr failure;
    TaskWaiter* firstWaiter = nullptr;
    TaskWaiter* lastWaiter = nullptr;
    PromiseBase* previous = nullptr;
    PromiseBase* next = nullptr;
};

void ReleaseTask(TaskHeader* header) noexcept;

template <class T>
class ResultPromise : public PromiseBase {
public:
    using PromiseBase::PromiseBase;
    template <class Value = T>
    void return_value(Value&& value) {
        result.emplace(std::forward<Value>(value));
    }
    std::optional<T> result;
};

template <>
class ResultPromise<void> : public PromiseBase {
public:
    using PromiseBase::PromiseBase;
    void return_void() noexcept {}
};

// `Kept` objects are parameters by reference, `this` among them: the task keeps them alive until it ends.
template <class T, int Kept>
class Promise final : public ResultPromise<T> {
public:
    template <class... Parameters>
    explicit Promise(Parameters&... parameters)
        : ResultPromise<T>(std::coroutine_handle<Promise>::from_promise(*this)) {
        if constexpr (Kept > 0) {
            int index = 0;
            (Keep(parameters, index), ...);
        }
    }
    ~Promise() { ReleaseKept(); }

    Task<T> get_return_object() noexcept { return Task<T>(this->Header()); }

    void ReleaseKept() noexcept {
        if constexpr (Kept > 0) {
            for (Object*& object : kept) {
                if (object) std::exchange(object, nullptr)->Release();
            }
        }
    }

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
    TaskAwaiter(Task<T> task, bool last) : task(std::move(task)), last(last) {}

    bool await_ready() const noexcept { return task.IsDone(); }
    void await_suspend(std::coroutine_handle<> continuation) {
        // A task that was dropped with the application never ends, nor does whoever still asks for it.
        if (task.header->promise) task.header->promise->Wait(waiter, continuation);
    }
    T await_resume() {
        if (last) return std::move(task).TakeResult();
        return task.Result();
    }

private:
    Task<T> task;
    bool last;
    TaskWaiter waiter;
};

// Ends the application's tasks without resuming them.
void DropAllTasks();

}  // namespace detail

// Work that goes on over frames. It starts at once and runs to its first real wait; the awaiting code runs on in the
// step in which it ends. Copies stand for the same work, and several can await it, also after its end.
//
// A task that nobody awaits is handed to `Detach`.
template <class T>
class [[nodiscard("await the task, or hand it to Detach")]] Task {
public:
    Task() = default;
    Task(const Task& other) noexcept : header(other.header) {
        if (header) ++header->references;
    }
    Task(Task&& other) noexcept : header(std::exchange(other.header, nullptr)) {}
    Task& operator=(Task other) noexcept {
        std::swap(header, other.header);
        return *this;
    }
    ~Task() {
        if (header) detail::ReleaseTask(header);
    }

    bool IsValid() const { return header != nullptr; }
    bool IsDone() const { return Checked()->done; }
    bool IsRunning() const { return header && !header->done; }
    // None while the task runs or when it ended well.
    std::exception_ptr Failure() const { return IsDone() ? header->promise->Failure() : nullptr; }

    // The result of a task that is done; raises its failure.
    T Result() const {
        RaiseFailure();
        if constexpr (!std::is_void_v<T>) {
            if constexpr (std::is_copy_constructible_v<T>) {
                return *Promise()->result;
            } else {
                return std::move(*Promise()->result);
            }
        }
    }

    detail::TaskAwaiter<T> operator co_await() const& { return {*this, false}; }
    detail::TaskAwaiter<T> operator co_await() && { return {std::move(*this), true}; }

private:
    template <class U, int Kept>
    friend class detail::Promise;
    friend class detail::TaskAwaiter<T>;

    explicit Task(detail::TaskHeader* header) noexcept : header(header) { ++header->references; }

    detail::TaskHeader* Checked() const {
        if (!header) throw InvalidOperationError("There is no task to wait for");
        return header;
    }
    detail::ResultPromise<T>* Promise() const { return static_cast<detail::ResultPromise<T>*>(header->promise); }
    void RaiseFailure() const {
        if (!IsDone()) throw InvalidOperationError("The task still runs");
        if (header->promise->Failure()) std::rethrow_exception(header->promise->Failure());
    }
    // Moves the result out if nobody else can ask for it.
    T TakeResult() && {
        if constexpr (std::is_void_v<T>) {
            RaiseFailure();
        } else {
            if (header->references > 1) return Result();
            RaiseFailure();
            return std::move(*Promise()->result);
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
