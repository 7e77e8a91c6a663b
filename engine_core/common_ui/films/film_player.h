#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/films/timeline_film.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::common_ui {

// The character or scene card that a film introduces.
struct Appearance {
    int64_t cardMId = 0;
    bool isSceneCard = false;
    bool isNew = true;
    // If false, touches count only when the film waits for one.
    bool canHurry = true;
};

// Plays films over a page, one after the other. Touches go to the film.
class FilmPlayer : public Component, public TapTarget {
public:
    Link<CommonButton> overlayButton;  // covers the whole screen while a film plays, and takes the touches

    // Loads the film at this address, in place of the one before, and returns it so that the caller can tell it what to
    // show. Null if there is no such film.
    template <class TFilm>
    Task<Ref<TFilm>> InsertAsync(std::string address, CancellationToken token) {
        co_return As<TFilm>(co_await InsertFilmAsync(std::move(address), std::move(token)));
    }
    // Loads the film that introduces a character or scene card. False if there is none.
    Task<bool> PrepareAsync(Appearance appearance, CancellationToken token);
    bool HasFilm() const { return bool(film); }
    // Plays the loaded film, and removes it afterward. It is canceled when the player leaves the page.
    Task<> PlayAsync(CancellationToken token);

protected:
    void OnCreated() override;
    void OnDisabled() override { run.Cancel(); }

private:
    Task<Ref<TimelineFilm>> InsertFilmAsync(std::string address, CancellationToken token);
    void Remove();

    Link<TimelineFilm> film;
    RenewableSource run;
    bool isRunning = false;  // the film's introduction is over, and touches count
};

}  // namespace engine_core::common_ui
