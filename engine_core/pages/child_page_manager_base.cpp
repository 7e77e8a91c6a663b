#include "engine_core/pages/child_page_manager_base.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/extensions/animator_extensions.h"

namespace engine_core::pages {

Task<PageResult> ChildPageManagerBase<>::OnBeforeFadeIn() {
    if (Ref<Animator> animator = Get<Animator>()) {
        co_await extensions::SetTriggerAsync(animator, "Open", DestroyToken());
    }
    co_return co_await PageManagerBase::OnBeforeFadeIn();
}

Task<PageResult> ChildPageManagerBase<>::OnPreClose() {
    if (Ref<Animator> animator = Get<Animator>()) {
        ScopedHold guard = apps::UIManager::Instance()->EnableTouchGuard();
        co_await extensions::SetTriggerAsync(animator, "Close", DestroyToken());
    }
    co_return co_await PageManagerBase::OnPreClose();
}

}  // namespace engine_core::pages
