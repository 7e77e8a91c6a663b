#pragma once

#include <any>

#include "platform/core.h"

namespace platform {

class HttpRequest;

// One running or finished request to the asset system.
class AssetOperation final : public Object {
public:
    std::exception_ptr Failure() const { return IsDone() ? running.Failure() : nullptr; }
    bool IsDone() const { return running.IsValid() && running.IsDone(); }

    // The bytes fetched so far, and their total.
    int64_t DownloadedBytes() const;
    int64_t totalBytes = 0;

    // The following members are for the code that carries out the operation.
    CancellationSource source;
    Task<std::any> running;
    int64_t finishedBytes = 0;
    List<Ref<HttpRequest>> requests;  // under way
    bool isReleased = false;
};

// A caller's handle for an operation and the asset that it has loaded.
class AssetHandle {
public:
    AssetHandle() = default;
    explicit AssetHandle(Ref<AssetOperation> operation) : operation(std::move(operation)) {}

    // Whether the handle can be used. False once it is released.
    bool IsValid() const { return operation.get() && !operation->isReleased; }
    bool IsDone() const { return Checked().IsDone(); }
    std::exception_ptr Failure() const { return Checked().Failure(); }
    int64_t DownloadedBytes() const { return Checked().DownloadedBytes(); }
    // The progress, from 0 to 1.
    float Fraction() const;

    // Waits for the operation, and raises its failure.
    Task<> Wait(CancellationToken token = {}) const;
    // Waits within this frame. It can't be used for assets that have to be downloaded first.
    void WaitInPlace() const;

    // Ends a running operation as canceled. A second release does nothing.
    void Release();

    friend bool operator==(const AssetHandle& a, const AssetHandle& b) { return a.operation == b.operation; }

protected:
    AssetOperation& Checked() const {
        if (!IsValid()) throw InvalidOperationError("The asset handle was released or never set");
        return *operation;
    }
    Ref<AssetOperation> operation;
};

// A handle whose operation has a result: the missing bytes, the locations of a key, or a loaded asset.
template <class T>
class AssetResult : public AssetHandle {
public:
    using AssetHandle::AssetHandle;
    T Result() const { return std::any_cast<T>(Checked().running.Result()); }
};

namespace detail {

// Converts a loaded object to the type that was asked for: a component of a template, the texture of a sprite, or the
// object itself.
template <class T>
Ref<T> AssetAs(const Ref<Object>& object);

}  // namespace detail

template <class T>
class AssetResult<Ref<T>> : public AssetHandle {
public:
    using AssetHandle::AssetHandle;
    // The loaded asset. Null if it exists but has another type.
    Ref<T> Result() const { return detail::AssetAs<T>(std::any_cast<Ref<Object>>(Checked().running.Result())); }
};

}  // namespace platform
