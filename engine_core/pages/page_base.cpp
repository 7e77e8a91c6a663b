#include "engine_core/pages/page_base.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/extensions/animator_extensions.h"
#include "framework/core/type_name.h"
#include "platform/objects/component_class.h"
#include "platform/services/crash_log_service.h"

namespace engine_core::pages {

using framework::PageResult;

COMPONENT(PageBackButtonMarker)
using AnyPage = PageBase<>;
COMPONENT(AnyPage, disableAndroidBackKey, pageBackground, waitUntilPageOpened)

PageBase<>::PageBase() = default;
PageBase<>::~PageBase() = default;

Ref<Animator> PageBase<>::PageAnimator() const {
    return Get<Animator>();
}

Task<PageResult> PageBase<>::OnPreOpen() {
    for (const Ref<PageBackButtonMarker>& marker : Owner().GetAllInChildren<PageBackButtonMarker>(true)) {
        marker->Button()->OnClickAsObservable().Subscribe(RxToken(),
                                                          [this](Unit) { Detach(PrevPageAsync(DestroyToken())); });
    }
    CrashLogService::Instance().SendEvent(TypeName(typeid(*this)));
    return Page::OnPreOpen();
}

Task<PageResult> PageBase<>::OnBeforeFadeIn() {
    apps::UIManager::Instance()->SetBackground(pageBackground);
    if (Ref<Animator> animator = PageAnimator()) {
        if (waitUntilPageOpened) {
            co_await extensions::SetTriggerAsync(animator, "Open", DestroyToken());
        } else {
            animator->SetTrigger("Open");
        }
    }
    co_return co_await Page::OnBeforeFadeIn();
}

Task<PageResult> PageBase<>::OnClosed() {
    if (Ref<Animator> animator = PageAnimator()) {
        co_await extensions::SetTriggerAsync(animator, "Close", DestroyToken());
    }
    co_return co_await Page::OnClosed();
}

Task<> PageBase<>::PrevPageAsync(CancellationToken token) {
    token.ThrowIfCancelled();
    ScopedHold loading = apps::UIManager::Instance()->OpenSmallLoadingUI();
    co_await apps::AppManager::Instance()->CurrentIRootPageManager()->BackPageAsync(token);
}

void PageBase<>::OnClickAndroidBackKey() {
    if (!disableAndroidBackKey) Detach(PrevPageAsync(DestroyToken()));
}

}  // namespace engine_core::pages
