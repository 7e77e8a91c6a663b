#pragma once

#include <atomic>
#include <functional>
#include <memory>

#include "platform/objects/ref.h"

namespace platform {

class CancellationToken;

namespace detail {

// One callback in a token's list. The object that waits contains it, so waiting needs no memory of its own.
class CancellationNode {
public:
    CancellationNode() = default;
    CancellationNode(const CancellationNode&) = delete;
    CancellationNode& operator=(const CancellationNode&) = delete;
    virtual ~CancellationNode() { Unlink(); }

    // Calls `OnCancelled` at once if the token is canceled already.
    void LinkTo(const CancellationToken& token);
    // The token's source deletes the node after calling it, or when it can't be called any more.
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

// A registered callback. It is removed when this object is destroyed.
class [[nodiscard]] CancellationRegistration {
public:
    CancellationRegistration() = default;
    explicit CancellationRegistration(std::unique_ptr<detail::CancellationNode> node) : node(std::move(node)) {}
    void Reset() { node.reset(); }

private:
    std::unique_ptr<detail::CancellationNode> node;
};

// Tells an operation that its result isn't needed any more. The default token is never canceled. It is always the last
// parameter.
class CancellationToken {
public:
    CancellationToken() = default;
    explicit CancellationToken(Ref<detail::CancellationState> state) : state(std::move(state)) {}

    // A token that is already canceled.
    static CancellationToken Cancelled();

    bool IsCancelled() const { return state.get() && state->IsCancelled(); }
    bool CanBeCancelled() const { return state.get() != nullptr; }
    // Operations call this first, so that they do nothing if the token is already canceled.
    void ThrowIfCancelled(std::source_location origin = std::source_location::current()) const {
        if (IsCancelled()) throw CancelledError(origin);
    }
    // Calls the function when the token is canceled, from within `Cancel`. If it is already canceled, the function is
    // called at once.
    CancellationRegistration Register(std::function<void()> callback) const;
    // Registers a callback for as long as the token exists.
    void RegisterForGood(std::function<void()> callback) const;

    friend bool operator==(const CancellationToken& a, const CancellationToken& b) = default;

private:
    friend class detail::CancellationNode;
    Ref<detail::CancellationState> state;
};

// A token for tasks that have to clean up. They start even if it is already canceled.
struct EvenIfCancelled : CancellationToken {
    EvenIfCancelled() = default;
    EvenIfCancelled(CancellationToken token) : CancellationToken(std::move(token)) {}
};

// The object that cancels its tokens. Copies refer to the same source.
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
    // Calls all registered callbacks in order, each once, before it returns. A second call does nothing.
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

// For operations that may be started again before they have ended: the new run cancels the old one.
class RenewableSource {
public:
    RenewableSource() = default;
    RenewableSource(const RenewableSource&) = delete;
    RenewableSource& operator=(const RenewableSource&) = delete;
    ~RenewableSource() { Cancel(); }

    // Cancels the previous run, and returns the token for a new one. That one is also canceled with the outer token.
    CancellationToken Renew(const CancellationToken& outer = {});
    void Cancel();
    // Each run calls this at its end. If a newer run has begun meanwhile, this does nothing.
    void End(const CancellationToken& run);
    bool IsRunning() const { return current.has_value(); }
    // The token of the present run. If there is none, the token is already canceled.
    CancellationToken Token() const;

private:
    std::optional<CancellationSource> current;
};

}  // namespace platform
