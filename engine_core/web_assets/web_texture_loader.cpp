#include "engine_core/web_assets/web_texture_loader.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/device/files.h"
#include "platform/loop/frame_loop.h"
#include "platform/net/http.h"
#include "platform/net/url.h"
#include "platform/tasks/thread_pool.h"
#include "platform/tasks/turns.h"

namespace engine_core::web_assets {
namespace {

constexpr double ExpireDay = 7;

struct State {
    std::unordered_map<std::string, Ref<Texture>> textures;
    std::unordered_set<std::string> checked;
    Ref<Turns> downloads = New<Turns>();
};

State& TheState() {
    static State state;
    return state;
}

[[maybe_unused]] const int endsWithTheApplication = FrameLoop::AddQuitHook(20, [] { TheState().textures.clear(); });

std::string CacheFolder() {
    return Files::Join(Files::PersistentFolder(), "CacheWebTextures");
}

Optional<DateTime> LastModified(const HttpResponse& response) {
    auto header = response.headers.find("last-modified");
    if (header == response.headers.end()) return {};
    return DateTime::ParseExact(header->second, "ddd, dd MMM yyyy HH:mm:ss 'GMT'");
}

DateTime WrittenAt(const std::string& path) {
    return Files::Exists(path) ? Files::LastWrite(path) : DateTime::Min();
}

// One after the other: a page that asks for all its banners at once leaves the line to others too.
Task<> Download(std::string url, std::string path, CancellationToken token) {
    DateTime known = WrittenAt(path);
    ScopedHold turn = co_await TheState().downloads->Take(token);
    // Somebody else has asked for the same picture, and was first.
    if (WrittenAt(path) != known) co_return;
    HttpResponse response = co_await HttpRequest::ForFile(url)->Send(token);
    if (!response.IsSuccess()) co_return;
    try {
        co_await RunOnPool(
            [path, body = std::move(response.body), time = LastModified(response)] {
                Files::Write(path, body);
                if (time) Files::SetLastWrite(path, *time);
            },
            token);
    } catch (const CancelledError&) {
        throw;
    } catch (const std::exception& failure) {
        Log::Warning(std::string("A picture from the web can't be kept: ") + failure.what());
    }
}

// A cancelled check counts as done, and the file as good.
Task<> CheckLastModified(std::string url, std::string path, CancellationToken token) {
    HttpResponse response;
    try {
        response = co_await HttpRequest::ForFile(url, "HEAD")->Send(token);
    } catch (const CancelledError&) {
    }
    Optional<DateTime> time = response.IsSuccess() ? LastModified(response) : Optional<DateTime>();
    if (time && *time != Files::LastWrite(path)) co_await Download(url, path, token);
    TheState().checked.insert(url);
}

Task<Ref<Texture>> Read(std::string path) {
    Optional<Bitmap> picture = co_await RunOnPool([path]() -> Optional<Bitmap> {
        std::string bytes = Files::Read(path);
        return Bitmap::Decode(std::span(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()));
    });
    if (picture) co_return New<Texture>(*picture);
    // The next request fetches it again.
    Files::Delete(path);
    co_return {};
}

void DeleteExpired(const std::string& folder, DateTime now) {
    TimeSpan zone = ServerDate::Now() - DateTime::Now();
    for (const std::string& name : Files::FileNames(folder)) {
        std::string path = Files::Join(folder, name);
        try {
            if (Files::IsReadOnly(path)) continue;
            if ((now - (Files::LastAccess(path) + zone)).TotalDays() >= ExpireDay) Files::Delete(path);
        } catch (const Error&) {
            // It may be in use; there is always a next time.
        }
    }
    for (const std::string& name : Files::FolderNames(folder)) DeleteExpired(Files::Join(folder, name), now);
}

}  // namespace

Optional<std::string> WebTextureLoader::CachePathOf(const std::string& url) {
    Optional<Url> parts = Url::Parse(url);
    if (!parts) return {};
    try {
        return Files::JoinUntrusted(CacheFolder(), parts->path);
    } catch (const ArgumentError&) {
        return {};
    }
}

Task<Ref<Texture>> WebTextureLoader::GetTextureAsync(std::string url, CancellationToken token) {
    Optional<std::string> path = CachePathOf(url);
    if (!path) co_return {};
    if (!Files::Exists(*path)) {
        co_await Download(url, *path, token);
    } else if (!TheState().checked.contains(url)) {
        co_await CheckLastModified(url, *path, token);
    }
    if (!TheState().textures[url] && Files::Exists(*path)) {
        Ref<Texture> read = co_await Read(*path);
        // Somebody else may have been faster: all share the first one.
        Ref<Texture>& texture = TheState().textures[url];
        if (!texture) texture = read;
    }
    co_return TheState().textures[url];
}

void WebTextureLoader::ClearCaches() {
    TheState().textures.clear();
    TheState().checked.clear();
    if (!Files::FolderExists(CacheFolder())) return;
    save_data::LocalSaveData& saved = save_data::LocalSaveManager::SaveData();
    DateTime now = apps::AppTime::Now();
    if ((now - saved.WebTextureLastCheckDateTime()).TotalDays() <= 1) return;
    saved.SetWebTextureLastCheckDateTime(now);
    save_data::LocalSaveManager::SaveSoon();
    DeleteExpired(CacheFolder(), now);
}

}  // namespace engine_core::web_assets
