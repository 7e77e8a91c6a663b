/*
 * Carries a cancellation from a source to whatever waits on its tokens. Each state has a linked
 * list of nodes, and a node is in one list at most. `Cancel` sets the flag first and then empties
 * the list from the front, so a node that is linked meanwhile is called at once instead of being
 * added. Outer tokens and timers end in the same `Cancel`.
 */
#include "platform/tasks/cancellation.h"

#include "platform/guarded.h"
#include "platform/loop/frame_loop.h"

namespace platform {
namespace detail {

struct CancellationState::Outer final : CancellationNode {
    Outer(CancellationState& inner, const CancellationToken& token) : inner(inner), token(token) {}
    void OnCancelled() override { inner.Cancel(); }
    CancellationState& inner;
    // This keeps the outer source, which may have outer ones itself.
    CancellationToken token;
};

struct CancellationState::Timer final : PollNode {
    Timer(CancellationState& owner, int64_t milliseconds) : owner(owner), countdown(milliseconds) { Start(); }
    void Poll() override {
        if (!countdown.Step()) return;
        // The timer stops first, because `Cancel` may release the last reference to the owner,
        // which destroys this timer.
        Stop();
        owner.Cancel();
    }
    CancellationState& owner;
    Countdown countdown;
};

CancellationState::CancellationState() = default;

CancellationState::~CancellationState() {
    while (first) {
        CancellationNode& node = *first;
        // A node that lives on elsewhere must forget this state, or its own `Unlink` would use it
        // after its end.
        Remove(node);
        if (node.isOwned) delete &node;
    }
}

void CancellationState::Add(CancellationNode& node) {
    node.state = this;
    node.previous = last;
    node.next = nullptr;
    (last ? last->next : first) = &node;
    last = &node;
}

// The node has to be in this list. One without neighbors is taken for the only one, which sets
// both `first` and `last` to null.
void CancellationState::Remove(CancellationNode& node) {
    (node.previous ? node.previous->next : first) = node.next;
    (node.next ? node.next->previous : last) = node.previous;
    node.state = nullptr;
}

void CancellationState::Cancel() {
    if (cancelled.exchange(true, std::memory_order_acq_rel)) return;
    Ref<CancellationState> keep(this);
    // A callback may unlink or destroy other nodes, so the loop reads `first` anew each time and
    // holds no position.
    while (first) {
        CancellationNode& node = *first;
        Remove(node);
        std::unique_ptr<CancellationNode> owned(node.isOwned ? &node : nullptr);
        Guarded([&] { node.OnCancelled(); });
    }
}

void CancellationState::LinkTo(const CancellationToken& outer) {
    if (!outer.CanBeCancelled()) return;
    outers.push_back(std::make_unique<Outer>(*this, outer));
    outers.back()->LinkTo(outer);
}

void CancellationState::CancelAfter(int64_t milliseconds) {
    timer = std::make_unique<Timer>(*this, milliseconds);
}

void CancellationNode::LinkTo(const CancellationToken& token) {
    // A node has only one pair of neighbors, so it leaves its old list first, even if the new
    // token can't be canceled.
    Unlink();
    CancellationState* target = token.state.get();
    if (!target) return;
    if (target->IsCancelled()) {
        OnCancelled();
    } else {
        target->Add(*this);
    }
}

void CancellationNode::LinkForGood(std::unique_ptr<CancellationNode> node, const CancellationToken& token) {
    if (!token.CanBeCancelled()) return;
    node->LinkTo(token);
    // Without a state, the node has already been called, and the unique pointer deletes it here.
    if (!node->state) return;
    node->isOwned = true;
    node.release();
}

void CancellationNode::Unlink() {
    if (state) state->Remove(*this);
}

}  // namespace detail

CancellationToken CancellationToken::Cancelled() {
    CancellationSource source;
    source.Cancel();
    return source.Token();
}

namespace {

class Callback final : public detail::CancellationNode {
public:
    explicit Callback(std::function<void()> callback) : callback(std::move(callback)) {}

private:
    void OnCancelled() override {
        // The callback may destroy its own registration, so it is moved out first.
        auto call = std::move(callback);
        call();
    }
    std::function<void()> callback;
};

}  // namespace

CancellationRegistration CancellationToken::Register(std::function<void()> callback) const {
    if (!CanBeCancelled()) return {};
    auto node = std::make_unique<Callback>(std::move(callback));
    node->LinkTo(*this);
    return CancellationRegistration(std::move(node));
}

void CancellationToken::RegisterForGood(std::function<void()> callback) const {
    if (!CanBeCancelled()) return;
    detail::CancellationNode::LinkForGood(std::make_unique<Callback>(std::move(callback)), *this);
}

CancellationToken RenewableSource::Renew(const CancellationToken& outer) {
    auto previous = std::exchange(current, CancellationSource(outer));
    // The token is copied before the old run is canceled, since callbacks of that run may renew or
    // cancel this source again.
    CancellationToken token = current->Token();
    if (previous) previous->Cancel();
    return token;
}

void RenewableSource::Cancel() {
    if (auto previous = std::exchange(current, std::nullopt)) previous->Cancel();
}

void RenewableSource::End(const CancellationToken& run) {
    // This drops the source without canceling it, so callbacks left from a finished run aren't
    // called here.
    if (current && current->Token() == run) current.reset();
}

CancellationToken RenewableSource::Token() const {
    return current ? current->Token() : CancellationToken::Cancelled();
}

}  // namespace platform
