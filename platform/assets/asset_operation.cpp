#include "platform/assets/asset_operation.h"

#include <thread>

#include "platform/loop/frame_loop.h"
#include "platform/net/http.h"

namespace platform {

int64_t AssetOperation::DownloadedBytes() const {
    int64_t bytes = finishedBytes;
    for (const Ref<HttpRequest>& request : requests) bytes += request->ReceivedBytes();
    return bytes;
}

float AssetHandle::Fraction() const {
    const AssetOperation& checked = Checked();
    if (checked.IsDone()) return 1;
    if (checked.totalBytes <= 0) return 0;
    // If a server can't continue a partial download, more bytes arrive than were missing.
    return std::min(1.0f, static_cast<float>(static_cast<double>(checked.DownloadedBytes()) /
                                             static_cast<double>(checked.totalBytes)));
}

Task<> AssetHandle::Wait(CancellationToken token) const {
    return [](Task<std::any> running, CancellationToken token) static -> Task<> {
        co_await Await(std::move(running), std::move(token));
    }(Checked().running, std::move(token));
}

void AssetHandle::WaitInPlace() const {
    Ref<AssetOperation> keep = operation;
    while (!Checked().IsDone()) {
        if (!keep->requests.IsEmpty()) {
            throw InvalidOperationError("The asset's pack isn't on this device yet: download it first");
        }
        FrameLoop::RunPosted();
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    if (auto failure = keep->Failure()) std::rethrow_exception(failure);
}

void AssetHandle::Release() {
    if (!IsValid()) return;
    Ref<AssetOperation> released = operation;
    released->isReleased = true;
    released->source.Cancel();
    // The loaded asset is released as soon as nobody else refers to it.
    released->running = {};
}

}  // namespace platform
