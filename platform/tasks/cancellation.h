#pragma once

#include <atomic>
#include <functional>
#include <memory>

#include "platform/objects/ref.h"

namespace platform {

class CancellationToken;

namespace detail {

// One callback in a token's list. Lives inside whoever waits, so that waiting needs no memory of its own.
class CancellationNode {
public:
    CancellationNode() = default;
    CancellationNode(const CancellationNode&) = delete;
    CancellationNode& operator=(const CancellationNode&) = delete;
    virtual ~CancellationNode() { Unlink(); }

    // Calls `OnCancelled` at once if the token is canceled already.
    void LinkTo(const CancellationToken& token);
    // The token's source deletes the node once it is called, or can't be called any more.
    static void LinkForGood(std::unique_ptr<CancellationNode> node, const CancellationToken& token);
    void Unlink();

protected:
    virtual void OnCancelled() = 0;

private:
    friend class CancellationState;
    class CancellationState* state = nullptr;
    CancellationNode* previous = nullptr;
    CancellationNode* next = nullptr;
    bool isOwned = false;
};

class CancellationState final : public Object {
public:
    CancellationState();
    ~CancellationState() override;

    bool IsCancelled() const { return cancelled.load(std::memory_order_acquire); }
    void Cancel();
    void Add(CancellationNode& node);
    void Remove(CancellationNode& node);
    void LinkTo(const CancellationToken& outer);
    void CancelAfter(int64_t milliseconds);

private:
    struct Outer;
    struct Timer;
    std::atomic<bool> cancelled = false;
    CancellationNode* first = nullptr;
    CancellationNode* last = nullptr;
    std::vector<std::unique_ptr<Outer>> outers;
    std::unique_ptr<Timer> timer;
};

}  // namespace detail

// Ends a registered callback's wait for cancellation when it goes out of scope.
class [[nodiscard]] CancellationRegistration {
public:
    CancellationRegistration() = default;
    explicit CancellationRegistration(std::unique_ptr<detail::CancellationNode> node) : node(std::move(node)) {}
    void Reset() { node.reset(); }

private:
    std::unique_ptr<detail::CancellationNode> node;
};

// Tells an operation that it is no longer wanted. The default token is never canceled. Always the last parameter.
class CancellationToken {
public:
    CancellationToken() = default;
    explicit CancellationToken(Ref<detail::CancellationState> state) : state(std::move(state)) {}

    // A token that was canceled before it was handed out.
    static CancellationToken Cancelled();

    bool IsCancelled() const { return state.get() && state->IsCancelled(); }
    bool CanBeCancelled() const { return state.get() != nullptr; }
    // Operations call this first: with a canceled token they fail before any effect.
    void ThrowIfCancelled(std::source_location origin = std::source_location::current()) const {
        if (IsCancelled()) throw CancelledError(origin);
    }
    // Runs the callback inside `Cancel`, or at once if that has happened already.
    CancellationRegistration Register(std::function<void()> callback) const;
    // Registers a callback for as long as the token exists.
    void RegisterForGood(std::function<void()> callback) const;

    friend bool operator==(const CancellationToken& a, const CancellationToken& b) = default;

private:
    friend class detail::CancellationNode;
    Ref<detail::CancellationState> state;
};

// A token for tasks that have something to clean up: they begin also when it is canceled already.
struct EvenIfCancelled : CancellationToken {
    EvenIfCancelled() = default;
    EvenIfCancelled(CancellationToken token) : CancellationToken(std::move(token)) {}
};

// The side that cancels. Copies stand for the same source.
class CancellationSource {
public:
    CancellationSource() : state(New<detail::CancellationState>()) {}
    // A source that is canceled when any of the given tokens is.
    template <class... Tokens>
        requires(sizeof...(Tokens) > 0 && (std::same_as<Tokens, CancellationToken> && ...))
    explicit CancellationSource(const Tokens&... outer) : CancellationSource() {
        (state->LinkTo(outer), ...);
    }

    CancellationToken Token() const { return CancellationToken(state); }
    bool IsCancelled() const { return state->IsCancelled(); }
    // Runs the registered callbacks inside the call, each once, in order. A second call does nothing.
    void Cancel() const {
        auto keep = state;
        keep->Cancel();
    }
    // Cancels after some time, which is scaled as for all delays.
    void CancelAfter(int64_t milliseconds) const { state->CancelAfter(milliseconds); }
    void LinkTo(const CancellationToken& outer) const { state->LinkTo(outer); }

private:
    Ref<detail::CancellationState> state;
};

// For what can be asked again before its last run has ended: the newer run ends the older one quietly.
class RenewableSource {
public:
    RenewableSource() = default;
    RenewableSource(const RenewableSource&) = delete;
    RenewableSource& operator=(const RenewableSource&) = delete;
    ~RenewableSource() { Cancel(); }

    // Cancels the previous run and gives the token of a new one, which also ends with the outer token.
    CancellationToken Renew(const CancellationToken& outer = {});
    void Cancel();
    // Called by a run that ends: clears only what that run still owns.
    void End(const CancellationToken& run);
    bool IsRunning() const { return current.has_value(); }
    // The token of the present run. While there is none, a canceled token.
    CancellationToken Token() const;

private:
    std::optional<CancellationSource> current;
};

}  // namespace platform
