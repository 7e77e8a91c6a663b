#include "engine_core/pages/page_manager_base.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using GamePageManager = PageManagerBase<>;
COMPONENT(GamePageManager, pageRoot)

Task<PageResult> PageManagerBase<>::OpenGuarded(int32_t type, Ref<Object> arguments, PageOptions options,
                                                CancellationToken token) {
    if (!options.mayBeShownAlready && currentPageType == type && !GetCanOpenSamePage()) co_return PageResult::Cancel;
    ScopedHold guard = apps::UIManager::Instance()->EnableTouchGuard();
    co_return co_await Open(type, options.isAddedToStack, std::move(arguments), PageTransitionType::OpenPage);
}

Task<Ref<Page>> PageManagerBase<>::CreatePage(std::string address) {
    Ref<SceneObject> loaded =
        co_await addressables::TessaroAddressableManager::Instance().LoadAssetAsync<SceneObject>(address);
    Ref<Page> original = loaded.get() ? loaded->Get<Page>() : Ref<Page>();
    if (!original.get()) {
        // If loading was canceled, for example because the player has left the scene, no warning is needed.
        if (loaded.get() || !Assets::Exists(address)) {
            Log::Warning(loaded.get() ? "\"" + address + "\" lacks the component of its page's class"
                                      : "There is no page at \"" + address + "\"");
            apps::UIManager::Instance()->toastManager->ShowComingSoon();
        }
        throw CancelledError();
    }
    co_return Copy(original, pageRoot ? pageRoot.get() : &Owner());
}

std::string PageManagerBase<>::PageAddressOf(std::string_view name) {
    return addressables::AddressableAddressGetter::GetPageAddress(name);
}

std::string PageManagerBase<>::PageManagerAddressOf(std::string_view name) {
    return addressables::AddressableAddressGetter::GetPageManagerAddress(name);
}

}  // namespace engine_core::pages
