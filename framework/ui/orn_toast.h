#pragma once

#include "framework/core/boxed.h"
#include "platform/data/ordered_map.h"
#include "platform/objects/scene_object.h"
#include "platform/record.h"

namespace framework {

template <class TToastType = void>
class OrnToastManagerBase;

enum class ToastState { Idle = 0, Opened = 1, Closed = 2 };

// A short notice above everything, which disappears by itself.
class OrnToastBase : public Component {
public:
    int32_t ToastId() const { return toastId; }
    Ref<OrnToastManagerBase<>> Manager() const;
    const Ref<Object>& OpenArguments() const { return openArguments; }
    ToastState CurrentState() const { return currentState; }
    // How long the notice stays.
    virtual int64_t AutoCloseSeconds() const = 0;

    Task<> CloseAsync(CancellationToken token = {});

protected:
    virtual Task<> OnPreOpenAsync(CancellationToken token);
    virtual Task<> OnOpenAsync(CancellationToken token);
    virtual Task<> OnOpenedAsync(CancellationToken token);
    virtual Task<> OnPreCloseAsync(CancellationToken token);
    virtual Task<> OnCloseAsync(CancellationToken token);
    virtual Task<> OnClosedAsync(CancellationToken token);

private:
    template <class TToastType>
    friend class OrnToastManagerBase;

    int32_t toastId = 0;
    Link<OrnToastManagerBase<>> manager;
    Ref<Object> openArguments;
    ToastState currentState = ToastState::Idle;
};

// Shows toasts, each for its own time. One that raises an error disappears at once.
template <>
class OrnToastManagerBase<void> : public Component {
public:
    // The parent of all toasts; may be missing.
    Ref<SceneObject> toastRoot;

    Task<> CloseToastAsync(Ref<OrnToastBase> toast, CancellationToken token = {});
    void RemoveManagedAndDestroyAllToasts();
    int32_t Count() const { return managedToastList.Count(); }

protected:
    Task<Ref<OrnToastBase>> Open(Task<Ref<OrnToastBase>> load, std::string name, Ref<Object> arguments,
                                 CancellationToken token);
    Task<> OpenAndClose(Task<Ref<OrnToastBase>> load, std::string name, Ref<Object> arguments);

private:
    void RemoveManagedAndDestroyToast(OrnToastBase& toast);

    OrderedMap<int32_t, Link<OrnToastBase>> managedToastList;
    int32_t allocateToastId = 0;
};

// Opens toasts that are named by an enumeration.
template <class TToastType>
class OrnToastManagerBase : public OrnToastManagerBase<> {
public:
    // Shows a toast, and returns when it has gone.
    Task<> OpenAndCloseToastAsync(TToastType toastType, Ref<Object> arguments = {}) {
        return OpenAndClose(LoadToastAssetAsync(toastType), std::string(NameOf(toastType)), std::move(arguments));
    }
    // Opens a toast. If it has no template, returns null and writes to the log.
    Task<Ref<OrnToastBase>> OpenToastAsync(TToastType toastType, Ref<Object> arguments, CancellationToken token = {}) {
        token.ThrowIfCancelled();
        return Open(LoadToastAssetAsync(toastType), std::string(NameOf(toastType)), std::move(arguments),
                    std::move(token));
    }

protected:
    virtual Task<Ref<OrnToastBase>> LoadToastAssetAsync(TToastType toastType) = 0;
};

}  // namespace framework
