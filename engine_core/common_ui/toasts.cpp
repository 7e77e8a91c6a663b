#include "engine_core/common_ui/toasts.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(ToastBase, transition, autoCloseSeconds)
COMPONENT(SystemMessageToast, messageText)
COMPONENT(GotCombatPowerToast)
COMPONENT(ToastManager)

Task<> ToastBase::OnOpenAsync(CancellationToken token) {
    if (transition) co_await transition->OpenAsync(token);
}
Task<> ToastBase::OnCloseAsync(CancellationToken token) {
    if (transition) co_await transition->CloseAsync(token);
}

Task<> SystemMessageToast::OnPreOpenAsync(CancellationToken token) {
    const Args* arguments = Unbox<Args>(OpenArguments());
    if (arguments && messageText) messageText->SetText(arguments->message);
    co_return;
}

Task<> GotCombatPowerToast::OnPreOpenAsync(CancellationToken) {
    if (const Args* arguments = Unbox<Args>(OpenArguments()))
        messageText->SetPlainText(std::to_string(arguments->gotCombatPower));
    co_return;
}

void ToastManager::ShowComingSoon() {
    ShowMessage(Texts().ToastMessageTable().DebugUnimplemented());
}

Task<Ref<OrnToastBase>> ToastManager::LoadToastAssetAsync(ToastType toastType) {
    return addressables::TessaroAddressableManager::Instance().LoadAssetAsync<OrnToastBase>(
        addressables::AddressableAddressGetter::GetToastAddress(toastType));
}

}  // namespace engine_core::common_ui
