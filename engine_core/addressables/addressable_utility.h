#pragma once

#include "engine_core/engine_core.h"
#include "framework/addressables/addressable_manager.h"

namespace engine_core::addressables {

// The question that a player is asked before a download.
struct DownloadQuestion {
    List<std::string> keys;
    std::string title;
    std::string message;
    // If set, gets the progress, and the download's panel shows no bar.
    ProgressCallback updateProgress = {};
    std::function<void()> onCompleted = {};
    std::function<void()> onCanceled = {};
    bool needTouchGuard = false;
};

// The game's decisions about its content: where the catalog lies, which packs belong together, and what the player is
// asked and told.
class AddressableUtility {
public:
    // Labels of packs: all packs, those that are downloaded before the player begins, and, with a language's code
    // behind it, those of that language.
    static constexpr const char* RemoteAllBundleKey = "Remote";
    static constexpr const char* PreDownloadAllBundleKey = "PreDownload";
    static constexpr const char* LocaleBundleKey = "Locale-";

    // Takes over the catalog of this version and drops packs that it doesn't name. After a failure the game returns to
    // the title.
    static Task<OperationResult> UpdateContentCatalogAsync(CancellationToken token = {});
    static std::string ContentCatalogUrl();

    // The size in bytes.
    static Task<int64_t> GetDownloadSizeAsync(List<std::string> labels, CancellationToken token = {},
                                              ProgressCallback progress = {});
    // The size in whole megabytes, rounded up, as players read it.
    static int64_t ToMegabytes(int64_t bytes) { return (bytes + (1 << 20) - 1) >> 20; }
    // Downloads files, and shows a panel with the progress.
    static Task<OperationResult> DownloadAssetAsync(List<std::string> labels, ProgressCallback updateProgress = {},
                                                    CancellationToken token = {});
    // Asks the player and downloads. Returns when the download has ended or the player declines. After a download that
    // was given up, the question stays open. After a success only `onCompleted` may close it.
    static Task<> ConfirmAndDownloadAssetAsync(DownloadQuestion question, CancellationToken token = {});

    static Task<bool> ExistsAssetAsync(std::string address, CancellationToken token = {});

    // Answers every failed asset operation of the game. One dialog asks for all that fail meanwhile.
    static Task<OperationErrorResult> OnOperationError(int32_t operationId, AddressableErrorInfo errorInfo);
    static void OnOperationComplete(int32_t, OperationType, OperationResult) {}

    // Sets the function that leads back to the title after a failure.
    static void SetReturnToTitle(std::function<void()> action);
};

}  // namespace engine_core::addressables
