#include "engine_core/common_ui/screen/loading_ui.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(TouchGuard)
COMPONENT(LoadingUI, transition)

Task<> LoadingUI::OpenAsync() {
    kept.Add(Open());
    if (change) co_await *change;
}

Task<> LoadingUI::CloseAsync() {
    if (kept.IsEmpty()) co_return;
    kept.RemoveAt(0);
    if (!IsActive() && change) co_await *change;
}

void LoadingUI::ForceClose() {
    TouchGuard::ForceClose();
    kept.Clear();
}

Task<> LoadingUI::Change(bool isHeld) {
    CancellationToken token = changes.Renew(DestroyToken());
    if (isHeld) Owner().SetActive(true);
    try {
        if (transition) co_await (isHeld ? transition->OpenAsync(token) : transition->CloseAsync(token));
    } catch (const CancelledError&) {
        // Another call has taken over the transition, and decides how it ends.
        co_return;
    }
    if (!isHeld && !IsActive()) Owner().SetActive(false);
}

}  // namespace engine_core::common_ui
