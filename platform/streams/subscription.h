#pragma once

#include "platform/tasks/cancellation.h"

namespace platform {

class Component;

// A subscription. Dropping this object doesn't end it. It ends when `End` is called, or with the lifetime that it was
// given.
class Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::function<void()> end) : state(New<State>(std::move(end))) {}

    // Ends the subscription. The handler isn't called any more, even if a value is just being sent. A second call does
    // nothing.
    void End() const {
        if (state.get()) state->End();
    }
    bool HasEnded() const { return !state.get() || !state->end; }
    void EndWith(const CancellationToken& token) const;

private:
    class Binding;
    struct State final : Object {
        explicit State(std::function<void()> end) : end(std::move(end)) {}
        void End();
        std::function<void()> end;
        Binding* binding = nullptr;
    };
    Ref<State> state;
};

// Ends all its subscriptions when it is destroyed, or earlier on request.
class SubscriptionBag {
public:
    SubscriptionBag() = default;
    SubscriptionBag(SubscriptionBag&&) = default;
    SubscriptionBag& operator=(SubscriptionBag&& other) noexcept {
        End();
        subscriptions = std::move(other.subscriptions);
        return *this;
    }
    ~SubscriptionBag() { End(); }

    void Add(Subscription subscription) { subscriptions.push_back(std::move(subscription)); }
    void End() {
        for (const Subscription& subscription : std::exchange(subscriptions, {})) subscription.End();
    }

private:
    std::vector<Subscription> subscriptions;
};

// Decides when a subscription ends: with a component, a token or a bag, or only by its own `End`.
class Lifetime {
public:
    Lifetime() = default;
    Lifetime(const CancellationToken& token) : token(token) {}
    Lifetime(const Component& component);
    Lifetime(const Component* component);
    Lifetime(SubscriptionBag& bag) : bag(&bag) {}

    // If its lifetime has already ended, a subscription doesn't start at all.
    bool HasEnded() const { return token.IsCancelled(); }
    void Bind(const Subscription& subscription) const;

private:
    CancellationToken token;
    SubscriptionBag* bag = nullptr;
};

}  // namespace platform
