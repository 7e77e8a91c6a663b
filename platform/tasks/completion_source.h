#pragma once

#include "platform/tasks/task.h"
#include "platform/tasks/waits.h"

namespace platform {

namespace detail {

// The tasks that wait for a completion source. They continue in the order in which they began to wait.
class Completion : public Object {
public:
    ~Completion() override = default;

    bool IsDone() const { return done; }
    // Completes it. False if it was already complete.
    bool Finish(std::exception_ptr with);
    void RaiseFailure() const {
        if (failure) std::rethrow_exception(failure);
    }

    class Awaiter final : CancellationNode {
    public:
        Awaiter(Completion& completion, const CancellationToken& token) : completion(completion), token(token) {}
        ~Awaiter() override { Leave(); }
        bool await_ready() const { return completion.done || token.IsCancelled(); }
        void await_suspend(std::coroutine_handle<> waiting);
        void await_resume() const {
            if (cancelled || (!completion.done && token.IsCancelled())) throw CancelledError();
            completion.RaiseFailure();
        }

    private:
        friend class Completion;
        void OnCancelled() override;
        void Leave();

        Completion& completion;
        const CancellationToken& token;
        std::coroutine_handle<> continuation;
        Awaiter* previous = nullptr;
        Awaiter* next = nullptr;
        bool waiting = false;
        bool cancelled = false;
    };

private:
    bool done = false;
    std::exception_ptr failure;
    Awaiter* first = nullptr;
    Awaiter* last = nullptr;
};

template <class T>
struct CompletionOf final : Completion {
    std::optional<T> result;
};
template <>
struct CompletionOf<void> final : Completion {};

}  // namespace detail

// A result that is set by a call, for example when a button is pressed or a service answers. Copies refer to the same
// result.
//
// If it is a member of a component, pass the component's destroy token, so that nobody waits for a closed screen.
template <class T = void>
class CompletionSource {
public:
    CompletionSource() : completion(New<detail::CompletionOf<T>>()) {}
    explicit CompletionSource(const CancellationToken& token) : CompletionSource() {
        cancelWith = std::make_shared<CancellationRegistration>(
            token.Register([link = Link<detail::CompletionOf<T>>(completion)] {
                if (auto target = link.Get()) target->Finish(std::make_exception_ptr(CancelledError()));
            }));
    }

    // These functions complete the source. If it is already complete, they return false and do nothing.
    bool SetResult() const
        requires std::is_void_v<T>
    {
        return Keep()->Finish(nullptr);
    }
    template <class Value>
    bool SetResult(Value&& value) const
        requires(!std::is_void_v<T>)
    {
        auto keep = Keep();
        if (keep->IsDone()) return false;
        keep->result.emplace(std::forward<Value>(value));
        return keep->Finish(nullptr);
    }
    bool SetFailure(std::exception_ptr failure) const { return Keep()->Finish(std::move(failure)); }
    bool Cancel() const { return SetFailure(std::make_exception_ptr(CancelledError())); }

    bool IsDone() const { return completion->IsDone(); }

    // Waits for the result. The token only cancels this wait.
    Task<T> Wait(CancellationToken token = {}) const { return WaitFor(completion, std::move(token)); }

private:
    Ref<detail::CompletionOf<T>> Keep() const { return completion; }

    static Task<T> WaitFor(Ref<detail::CompletionOf<T>> completion, CancellationToken token) {
        co_await detail::Completion::Awaiter(*completion, token);
        if constexpr (std::is_copy_constructible_v<T>) {
            co_return *completion->result;
        } else if constexpr (!std::is_void_v<T>) {
            // Only the first of those who wait gets a value that can't be copied.
            co_return std::move(*completion->result);
        }
    }

    Ref<detail::CompletionOf<T>> completion;
    std::shared_ptr<CancellationRegistration> cancelWith;
};

}  // namespace platform
