/*
 * Loads one film at a time under this component, plays it and removes it. A film has to be
 * inserted or prepared before PlayAsync, which throws without one. While it runs, the overlay
 * button takes the touches and passes them to the film.
 */
#include "engine_core/common_ui/films/film_player.h"

#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/common_ui/films/appearance_films.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::common_ui {

COMPONENT(FilmPlayer, overlayButton)

void FilmPlayer::OnCreated() {
    OnTap(overlayButton, [this] {
        if (film && isRunning) film->GoOn();
    });
    overlayButton->Owner().SetActive(false);
}

void FilmPlayer::Remove() {
    if (film) Destroy(&film->Owner());
    film = nullptr;
}

Task<Ref<TimelineFilm>> FilmPlayer::InsertFilmAsync(std::string address, CancellationToken token) {
    Remove();
    auto& assets = addressables::TessaroAddressableManager::Instance();
    Ref<TimelineFilm> original = co_await assets.LoadAssetAsync<TimelineFilm>(std::move(address), token);
    if (!original) co_return nullptr;
    // Another call may have inserted its film while this one was loading.
    Remove();
    film = Copy(original, &Owner());
    film->Owner().SetAsFirstSibling();
    co_return film.Get();
}

Task<bool> FilmPlayer::PrepareAsync(Appearance appearance, CancellationToken token) {
    Ref<AppearanceFilm> inserted = co_await InsertAsync<AppearanceFilm>(AppearanceFilm::AddressOf(appearance), token);
    // Nothing has been played or shown yet, so the caller can simply go on without a film.
    if (!inserted) co_return false;
    co_await inserted->LoadAsync(appearance, std::move(token));
    co_return true;
}

Task<> FilmPlayer::PlayAsync(CancellationToken token) {
    if (!film) throw InvalidOperationError("There is no film: prepare one first");
    // Runs however the coroutine ends, also on cancellation or an error. The component may be gone
    // by then, so its members are touched only after the check.
    AtEnd ended = [this] {
        if (IsDestroyed()) return;
        Remove();
        overlayButton->Owner().SetActive(false);
        isRunning = false;
    };
    token = run.Renew(token);
    // A reference of its own, since Remove() can clear the member during the waits below.
    Ref<TimelineFilm> playing = film.Get();
    // The button covers the screen also during the introduction, so that no touch reaches the page below.
    overlayButton->Owner().SetActive(true);
    co_await playing->IntroduceAsync(token);
    // Until here the button takes touches but its handler ignores them.
    isRunning = true;
    co_await playing->PlayAsync(std::move(token));
}

}  // namespace engine_core::common_ui
