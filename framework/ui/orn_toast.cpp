#include "framework/ui/orn_toast.h"

#include <fmt/format.h>

#include "platform/objects/component_class.h"

namespace framework {

using Toasts = OrnToastManagerBase<>;
COMPONENT(Toasts, toastRoot)

namespace {

Task<> Nothing(CancellationToken token) {
    co_return;
}

}  // namespace

Ref<OrnToastManagerBase<>> OrnToastBase::Manager() const {
    return manager;
}
Task<> OrnToastBase::CloseAsync(CancellationToken token) {
    return manager->CloseToastAsync(this, std::move(token));
}

Task<> OrnToastBase::OnPreOpenAsync(CancellationToken token) {
    return Nothing(std::move(token));
}
Task<> OrnToastBase::OnOpenAsync(CancellationToken token) {
    return Nothing(std::move(token));
}
Task<> OrnToastBase::OnOpenedAsync(CancellationToken token) {
    return Nothing(std::move(token));
}
Task<> OrnToastBase::OnPreCloseAsync(CancellationToken token) {
    return Nothing(std::move(token));
}
Task<> OrnToastBase::OnCloseAsync(CancellationToken token) {
    return Nothing(std::move(token));
}
Task<> OrnToastBase::OnClosedAsync(CancellationToken token) {
    return Nothing(std::move(token));
}

Task<Ref<OrnToastBase>> OrnToastManagerBase<>::Open(Task<Ref<OrnToastBase>> load, std::string name,
                                                    Ref<Object> arguments, CancellationToken token) {
    Ref<OrnToastBase> original = co_await load;
    if (!original.get()) {
        Log::Error(fmt::format("Failed load toast asset (toastType={})", name));
        co_return nullptr;
    }
    Ref<OrnToastBase> toast = Copy(original, toastRoot ? toastRoot.get() : &Owner());
    toast->toastId = ++allocateToastId;
    toast->manager = this;
    toast->openArguments = std::move(arguments);
    managedToastList.Set(toast->toastId, toast);
    try {
        co_await toast->OnPreOpenAsync(token);
        toast->Owner().SetActive(true);
        co_await toast->OnOpenAsync(token);
        toast->currentState = ToastState::Opened;
        co_await toast->OnOpenedAsync(token);
    } catch (...) {
        RemoveManagedAndDestroyToast(*toast);
        throw;
    }
    co_return toast;
}

Task<> OrnToastManagerBase<>::OpenAndClose(Task<Ref<OrnToastBase>> load, std::string name, Ref<Object> arguments) {
    CancellationToken token = DestroyToken();
    Ref<OrnToastBase> toast = co_await Open(std::move(load), std::move(name), std::move(arguments), token);
    if (!toast.get()) co_return;
    co_await Delay(toast->AutoCloseSeconds() * 1000, token);
    co_await CloseToastAsync(toast, token);
}

Task<> OrnToastManagerBase<>::CloseToastAsync(Ref<OrnToastBase> toast, CancellationToken token) {
    try {
        co_await toast->OnPreCloseAsync(token);
        co_await toast->OnCloseAsync(token);
        toast->currentState = ToastState::Closed;
        co_await toast->OnClosedAsync(token);
    } catch (...) {
        RemoveManagedAndDestroyToast(*toast);
        throw;
    }
    RemoveManagedAndDestroyToast(*toast);
}

void OrnToastManagerBase<>::RemoveManagedAndDestroyToast(OrnToastBase& toast) {
    managedToastList.Remove(toast.toastId);
    Destroy(toast.OwnerOrNone());
}

void OrnToastManagerBase<>::RemoveManagedAndDestroyAllToasts() {
    for (const auto& [id, toast] : std::exchange(managedToastList, {})) {
        if (Ref<OrnToastBase> living = toast) Destroy(living->OwnerOrNone());
    }
}

}  // namespace framework
