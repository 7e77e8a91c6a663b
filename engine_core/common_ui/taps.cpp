#include "engine_core/common_ui/taps.h"

#include "platform/tasks/scoped_hold.h"

namespace engine_core::common_ui {

CancellationToken TapTarget::TouchPeriod() const {
    return dynamic_cast<const Component&>(*this).DestroyToken();
}

void TapTarget::ForgetTaps() {
    for (const Binding& binding : std::exchange(bindings, {})) binding.subscription.End();
}

void TapTarget::Keep(Source source, Subscription subscription) {
    if (Binding* binding = Find(source)) {
        binding->subscription.End();
        binding->subscription = std::move(subscription);
    } else {
        bindings.push_back({&source.control, source.touch, std::move(subscription), {}});
    }
}

TapTarget::Binding* TapTarget::Find(Source source) {
    for (Binding& binding : bindings) {
        if (binding.control.get() == &source.control && binding.touch == source.touch) return &binding;
    }
    return nullptr;
}

void TapTarget::Start(Source source, const Work& work) {
    if (Binding* binding = Find(source); !binding || binding->work.IsRunning()) return;
    Task<> started = work(dynamic_cast<const Component&>(*this).DestroyToken());
    Detach(started);
    // What it did may have bound controls anew.
    if (Binding* binding = Find(source)) binding->work = std::move(started);
}

Task<> TapTarget::RunAlone(Work work, CancellationToken token) {
    static Holds running;
    if (running.AreAny()) co_return;
    ScopedHold hold = running.Take();
    co_await work(std::move(token));
}

}  // namespace engine_core::common_ui
