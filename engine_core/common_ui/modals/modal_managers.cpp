/*
 * Finds the template for each type of window, blocks touches meanwhile, and turns a missing window
 * into a canceled one. Templates that were kept beforehand are used first; the others are loaded
 * when they are asked for.
 */
#include "engine_core/common_ui/modals/modal_managers.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(ModalManager)
COMPONENT(FrontModalManager)

namespace {

Task<Ref<SceneObject>> LoadTemplate(ModalType modal) {
    return addressables::TessaroAddressableManager::Instance().LoadAssetAsync<SceneObject>(
        addressables::AddressableAddressGetter::GetModalAddress(NameOf(modal)));
}

}  // namespace

void ModalManagerBase::OnCreated() {
    if (modalBackground) modalBackground->SetActive(false);
    onLoading = [](const std::string&) { return apps::UIManager::Instance()->EnableTouchGuard(); };
}

Task<Ref<ModalWindow>> ModalManagerBase::OnLoadModalResource(ModalType modal) {
    auto kept = keptTemplates.find(modal);
    // A kept template is taken without any loading, which lets its window open when assets can't
    // be reached.
    Ref<SceneObject> original = kept != keptTemplates.end() ? kept->second : co_await LoadTemplate(modal);
    Ref<ModalWindow> window = original.get() ? original->Get<ModalWindow>() : Ref<ModalWindow>();
    if (window.get()) co_return window;
    // If a window doesn't exist, this acts as if the player had canceled it.
    Log::Warning("There is no window " + NameOf(modal));
    apps::UIManager::Instance()->toastManager->ShowComingSoon();
    throw CancelledError();
}

Task<> ModalManagerBase::KeepTemplatesAsync(List<ModalType> modals) {
    for (ModalType modal : modals) {
        // Templates are loaded one after the other. One that comes back null isn't kept, so
        // `OnLoadModalResource` tries to load it again instead of finding a null entry.
        if (Ref<SceneObject> loaded = co_await LoadTemplate(modal); loaded.get()) keptTemplates[modal] = loaded;
    }
}

}  // namespace engine_core::common_ui
