#include "engine_core/common_ui/taps.h"

#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_ui/lists/selectable_pool_scroll_grid.h"
#include "engine_core/common_ui/modals/notices.h"
#include "framework/ui/modal_window.h"
#include "framework/ui/page.h"
#include "platform/loop/frame_loop.h"
#include "platform/tasks/waits.h"
#include "platform/ui/toggle.h"

namespace engine_core::common_ui {

namespace {

Task<> PayAlone(common_data::PointAmounts price, std::function<Task<>(CancellationToken)> work,
                CancellationToken token) {
    for (const auto& [pointMId, amount] : price) {
        if (common_data::Balance(pointMId) < amount) co_return co_await OfferMorePoints(pointMId, std::move(token));
    }
    co_await work(std::move(token));
}

// The page that a carousel has loaded last, and the page that it will load when it rests.
struct Turning final : Object {
    Ref<Object> last;
    RenewableSource rest;
    RenewableSource load;
};

Task<> Rest(Ref<const UntypedPoolScrollGrid> carousel, CancellationToken token) {
    constexpr double Seconds = 0.3;
    for (double rested = 0; rested < Seconds;) {
        co_await NextFrame(token);
        rested = carousel->scrollGrid->IsDragging() ? 0 : rested + Clock::DeltaTime();
    }
}

Task<> LoadNewAtRest(Ref<const UntypedPoolScrollGrid> carousel, Ref<Turning> turning,
                     std::function<Task<>(const Ref<Object>&, CancellationToken)> load, CancellationToken period) {
    co_await Rest(carousel, turning->rest.Renew(period));
    Ref<Object> shown = carousel->PageItem();
    if (!shown.get() || shown.get() == turning->last.get()) co_return;
    turning->last = shown;
    co_await load(shown, turning->load.Renew(period));
}

}  // namespace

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
    // The action may have bound the control again, so the binding has to be looked up.
    if (Binding* binding = Find(source)) binding->work = std::move(started);
}

Task<> TapTarget::Pay(common_data::PointAmounts price, Work work, CancellationToken token) {
    TapTarget& screen = Screen();
    if (screen.purchase.IsRunning()) return {};
    return screen.purchase = PayAlone(std::move(price), std::move(work), std::move(token));
}

TapTarget& TapTarget::Screen() {
    for (const SceneObject* each = &dynamic_cast<Component&>(*this).Owner(); each; each = each->Parent()) {
        if (auto* window = dynamic_cast<TapTarget*>(each->Get<ModalWindow>().get())) return *window;
        if (auto* page = dynamic_cast<TapTarget*>(each->Get<Page>().get())) return *page;
    }
    return *this;
}

void TapTarget::LoadAtRest(const UntypedPoolScrollGrid& carousel, Load load) {
    auto turning = New<Turning>();
    turning->last = carousel.PageItem();
    Keep({carousel, Touch::Rest},
         carousel.OnTurn().Subscribe(TouchPeriod(),
                                     [&carousel, turning, load, period = TouchPeriod()](const Ref<Object>&) {
                                         Detach(LoadNewAtRest(&carousel, turning, load, period));
                                     }));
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
