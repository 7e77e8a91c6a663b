#include "engine_core/pages/root_page_manager_base.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/screen/sorting_layer_type.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using RootPageManager = RootPageManagerBase<>;
COMPONENT(RootPageManager, doFadeInAnimation, doFadeOutAnimation, canvas, showSmallLoadingAtFadeAnimation)

void RootPageManagerBase<>::OnCreated() {
    canvas->camera = apps::UIManager::Instance()->uiCamera;
    canvas->sortingLayer = NameOf(common_ui::SortingLayerType::Page);
    apps::AppManager::Instance()->SetCurrentIRootPageManager(this);
}

// The next scene takes only its own cover away.
void RootPageManagerBase<>::OnDestroyed() {
    PageManagerBase::OnDestroyed();
    if (isCovered && apps::UIManager::ExistsInstance()) {
        Detach(apps::UIManager::Instance()->CloseScreenTransitionUIAsync(false));
    }
}

Task<PageResult> RootPageManagerBase<>::ClosePageAsync(CancellationToken token) {
    co_return co_await CloseCurrentPageAsync();
}

Task<PageResult> RootPageManagerBase<>::Open(int32_t type, bool isAddPageStack, Ref<Object> arguments,
                                             PageTransitionType transition) {
    struct Ended {
        ~Ended() { manager->UncoverIfIdle(); }
        Ref<RootPageManagerBase> manager;
    } ended{this};
    co_return co_await PageManager::Open(type, isAddPageStack, std::move(arguments), transition);
}

// An open that stopped half way leaves no cover behind.
void RootPageManagerBase<>::UncoverIfIdle() {
    if (isCovered && !IsOpenState() && !IsDestroyed()) Detach(OnFadeIn());
}

Task<PageFadeResult> RootPageManagerBase<>::OnFadeOut() {
    // Opens that overlap share one cover.
    if (doFadeOutAnimation && !std::exchange(isCovered, true)) {
        co_await apps::UIManager::Instance()->OpenScreenTransitionUIAsync(showSmallLoadingAtFadeAnimation);
    }
    co_return PageFadeResult::Play;
}

Task<PageFadeResult> RootPageManagerBase<>::OnFadeIn() {
    isCovered = false;
    if (doFadeInAnimation) {
        co_await apps::UIManager::Instance()->CloseScreenTransitionUIAsync(showSmallLoadingAtFadeAnimation);
    }
    co_return PageFadeResult::Play;
}

}  // namespace engine_core::pages
