#include "engine_core/common_ui/taps.h"

#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_ui/modals/notices.h"
#include "platform/tasks/scoped_hold.h"
#include "platform/ui/toggle.h"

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
    // The work may have bound controls anew.
    if (Binding* binding = Find(source)) binding->work = std::move(started);
}

Task<> TapTarget::Pay(common_data::PointAmounts price, Work work, CancellationToken token) {
    static Holds running;
    if (running.AreAny()) co_return;
    ScopedHold hold = running.Take();
    for (const auto& [pointMId, amount] : price) {
        if (common_data::Balance(pointMId) < amount) co_return co_await OfferMorePoints(pointMId, std::move(token));
    }
    co_await work(std::move(token));
}

int32_t TapTarget::BindTabs(const std::vector<Link<Toggle>>& tabs, int32_t first,
                            const std::function<void(int32_t)>& action) {
    int32_t count = static_cast<int32_t>(tabs.size());
    for (int32_t i = 0; first < 0 && i < count; ++i) {
        if (tabs[i]->IsOn()) first = i;
    }
    first = std::max(first, 0);
    for (int32_t i = 0; i < count; ++i) {
        tabs[i]->SetIsOnSilently(i == first);
        OnChange(tabs[i], [action, i](bool isOn) {
            if (isOn) action(i);
        });
    }
    return first;
}

}  // namespace engine_core::common_ui
