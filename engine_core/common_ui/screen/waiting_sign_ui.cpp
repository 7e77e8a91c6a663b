#include "engine_core/common_ui/screen/waiting_sign_ui.h"

#include "engine_core/apps/app_manager.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"

namespace engine_core::common_ui {

COMPONENT(WaitingSignUI, longWait, titleButton)

namespace {

constexpr int64_t Patience = 10'000;  // milliseconds

}  // namespace

void WaitingSignUI::OnChanged(bool isHeld) {
    LoadingUI::OnChanged(isHeld);
    if (longWait) longWait->Owner().SetActive(false);
    if (isHeld) {
        Detach(OfferWayBack(wait.Renew(DestroyToken())));
    } else {
        wait.Cancel();
    }
}

Task<> WaitingSignUI::OfferWayBack(CancellationToken token) {
    co_await Delay(Patience, token);
    if (!longWait) co_return;
    OnTap(titleButton, [] { apps::AppManager::ReturnToTitle(); });
    longWait->Owner().SetActive(true);
    co_await longWait->OpenAsync(token);
}

}  // namespace engine_core::common_ui
