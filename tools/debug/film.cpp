#include "tools/debug/film.h"

#include <fmt/format.h>

#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "platform/assets/assets.h"
#include "platform/assets/built_in_content.h"
#include "platform/data/text.h"
#include "tools/debug/widgets.h"

namespace tools::debug {

using engine_core::addressables::TessaroAddressableManager;

Film::Film() {
    auto object = SceneObject::Create("DebugFilm");
    object->SurviveSceneChanges();
    player = object->Add<MoviePlayer>();
}

Film::~Film() {
    if (player) Destroy(&player->Owner());
}

List<std::string> Film::Names() {
    std::map<std::string, std::string> names;
    List<std::string> addresses = BuiltInContent::Addresses();
    for (const Ref<ResourceLocator>& locator : Assets::Locators()) addresses.AddRange(locator->Keys());
    for (const std::string& address : addresses) {
        if (ToLower(address).ends_with(".usm")) names.emplace(ToLower(address), address);
    }
    auto sorted = List<std::string>::Empty();
    for (const auto& [_, name] : names) sorted.Add(name);
    return sorted;
}

void Film::Clear() {
    player->Stop();
    player->SetMovie({});
}

Task<> Film::Load(std::string name, CancellationToken token) {
    Clear();
    Ref<Movie> movie = co_await TessaroAddressableManager::Instance().LoadAssetAsync<Movie>(name, token);
    if (token.IsCancelled()) throw CancelledError();
    if (!movie) throw InvalidOperationError("There is no film " + name);
    player->SetMovie(movie);
    isPaused = false;
    player->SetSpeed(1);
    player->SetLoop(isLooping);
    player->Seek(0);
    player->Play();
}

void Film::ShowStill(int32_t frame) {
    player->Stop();
    player->Seek(frame);
    player->Prepare(true);
    isPaused = false;
}

void Film::Draw() {
    if (!IsLoaded()) return;
    bool isPlaying = player->Status() == MovieStatus::Playing;
    // A paused film continues without being loaded again.
    if (Button(isPlaying && !isPaused ? "Pause" : "Play")) {
        isPaused = isPlaying && !isPaused;
        player->SetSpeed(isPaused ? 0 : 1);
        player->SetLoop(isLooping);
        if (!isPlaying) player->Play();
    }
    Beside();
    if (Button("Stop")) player->Stop();
    Beside();
    if (Switch("Loop", isLooping)) player->SetLoop(isLooping);
    Beside();
    int64_t frame = player->FrameNumber();
    if (Number(fmt::format("of {} frames###frame", player->GetMovie()->FrameCount()), frame, 0,
               player->GetMovie()->FrameCount() - 1)) {
        ShowStill(static_cast<int32_t>(frame));
    }
    Vector2 free = FreeSpace();
    if (Ref<Texture> picture = player->Picture(free)) Picture(picture, free);
}

}  // namespace tools::debug
