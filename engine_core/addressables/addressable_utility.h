#pragma once

#include "engine_core/engine_core.h"
#include "framework/addressables/addressable_manager.h"

namespace engine_core::addressables {

// What a player is asked before a download.
struct DownloadQuestion {
    List<std::string> keys;
    std::string title;
    std::string message;
    // Instead of the bar on the download's panel.
    ProgressCallback updateProgress = {};
    std::function<void()> onCompleted = {};
    std::function<void()> onCanceled = {};
    bool needTouchGuard = false;
};

// The game's decisions about its content: where the catalog lies, which packs belong together, and what the player is
// asked and told.
class AddressableUtility {
public:
    // Labels of packs: all of them, those that are fetched before play, and with a language's code behind it, its own.
    static constexpr const char* RemoteAllBundleKey = "Remote";
    static constexpr const char* PreDownloadAllBundleKey = "PreDownload";
    static constexpr const char* LocaleBundleKey = "Locale-";

    // Takes over the catalog of this version and drops packs that it doesn't name. After a failure the game returns to
    // the title.
    static Task<OperationResult> UpdateContentCatalogAsync(CancellationToken token = {});
    static std::string ContentCatalogUrl();

    // In bytes.
    static Task<int64_t> GetDownloadSizeAsync(List<std::string> labels, CancellationToken token = {},
                                              ProgressCallback progress = {});
    // As players are told sizes: begun ones count.
    static int64_t ToMegabytes(int64_t bytes) { return (bytes + (1 << 20) - 1) >> 20; }
    // With the panel that shows how far it is.
    static Task<OperationResult> DownloadAssetAsync(List<std::string> labels, ProgressCallback updateProgress = {},
                                                    CancellationToken token = {});
    // Ends when the download has, or the player declines. A download that was given up leaves the question open. Only
    // `onCompleted` may close it after a success.
    static Task<> ConfirmAndDownloadAssetAsync(DownloadQuestion question, CancellationToken token = {});

    static Task<bool> ExistsAssetAsync(std::string address, CancellationToken token = {});

    // Answers every failed asset operation of the game. One dialog asks for all that fail meanwhile.
    static Task<OperationErrorResult> OnOperationError(int32_t operationId, AddressableErrorInfo errorInfo);
    static void OnOperationComplete(int32_t, OperationType, OperationResult) {}

    // How the game gets there after a failure.
    static void SetReturnToTitle(std::function<void()> action);
};

}  // namespace engine_core::addressables
