#include "platform/streams/subscription.h"

#include "platform/objects/component.h"

namespace platform {

// Ends the subscription when its token is canceled. It is removed when the subscription ends earlier, so that they
// don't accumulate in a token that exists for long.
class Subscription::Binding final : public detail::CancellationNode {
public:
    explicit Binding(Ref<State> state) : state(std::move(state)) { this->state->binding = this; }
    ~Binding() override {
        if (state.get()) state->binding = nullptr;
    }

private:
    void OnCancelled() override {
        auto ending = std::exchange(state, nullptr);
        ending->binding = nullptr;
        ending->End();
    }
    Ref<State> state;
};

void Subscription::State::End() {
    Ref<State> keep(this);
    delete std::exchange(binding, nullptr);
    if (auto call = std::exchange(end, nullptr)) call();
}

void Subscription::EndWith(const CancellationToken& token) const {
    if (HasEnded()) return;
    detail::CancellationNode::LinkForGood(std::make_unique<Binding>(state), token);
}

Lifetime::Lifetime(const Component& component) : token(component.DestroyToken()) {}
Lifetime::Lifetime(const Component* component) : Lifetime(*component) {}

void Lifetime::Bind(const Subscription& subscription) const {
    if (bag) bag->Add(subscription);
    subscription.EndWith(token);
}

}  // namespace platform
