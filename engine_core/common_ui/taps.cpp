#include "engine_core/common_ui/taps.h"

#include "platform/tasks/scoped_hold.h"

namespace engine_core::common_ui {

CancellationToken TapTarget::TouchPeriod() const {
    return dynamic_cast<const Component&>(*this).DestroyToken();
}

void TapTarget::ForgetTaps() {
    for (const Binding& binding : std::exchange(bindings, {})) binding.subscription.End();
}

void TapTarget::Keep(const Component& control, Subscription subscription) {
    if (Binding* binding = Find(control)) {
        binding->subscription.End();
        binding->subscription = std::move(subscription);
    } else {
        bindings.push_back({&control, std::move(subscription), {}});
    }
}

TapTarget::Binding* TapTarget::Find(const Component& control) {
    for (Binding& binding : bindings) {
        if (binding.control.get() == &control) return &binding;
    }
    return nullptr;
}

void TapTarget::Start(const Component& control, const Work& work) {
    if (Binding* binding = Find(control); !binding || binding->work.IsRunning()) return;
    Task<> started = work(dynamic_cast<const Component&>(*this).DestroyToken());
    Detach(started);
    // What it did may have bound controls anew.
    if (Binding* binding = Find(control)) binding->work = std::move(started);
}

Task<> TapTarget::RunAlone(Work work, CancellationToken token) {
    static Holds running;
    if (running.AreAny()) co_return;
    ScopedHold hold = running.Take();
    co_await work(std::move(token));
}

}  // namespace engine_core::common_ui
