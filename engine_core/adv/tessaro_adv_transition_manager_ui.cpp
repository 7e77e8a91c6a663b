#include "engine_core/adv/tessaro_adv_transition_manager_ui.h"

#include "engine_core/apps/ui_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::adv {

COMPONENT(TessaroAdvTransitionManagerUI, transitionNormalUI, transitionCinematicCropUI)

using apps::UIManager;

Task<> TessaroAdvTransitionManagerUI::FadeOutAsync(TessaroAdvTransitionType type, bool isInstant,
                                                   CancellationToken token) {
    if (shown) co_return;
    ScopedHold guard = UIManager::Instance()->EnableTouchGuard();
    shown = type == TessaroAdvTransitionType::CinematicCrop ? transitionCinematicCropUI : transitionNormalUI;
    shown->Owner().SetActive(true);
    co_await shown->OpenAsync(token, {.wantSkipVfxPhase = isInstant});
}

Task<> TessaroAdvTransitionManagerUI::FadeInAsync(bool isInstant, CancellationToken token) {
    if (!shown) co_return;
    ScopedHold guard = UIManager::Instance()->EnableTouchGuard();
    auto cover = std::exchange(shown, {});
    co_await cover->CloseAsync(token, {.wantSkipVfxPhase = isInstant});
    if (shown != cover) cover->Owner().SetActive(false);
}

}  // namespace engine_core::adv
