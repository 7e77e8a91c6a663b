#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/films/timeline_film.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::common_ui {

// Who shows himself, or which scene card.
struct Appearance {
    int64_t cardMId = 0;
    bool isSceneCard = false;
    bool isNew = true;
    // Who can't be hurried is only left when he waits for a touch.
    bool canHurry = true;
};

// Plays films over a page, one after the other. Touches go to the film.
class FilmPlayer : public Component, public TapTarget {
public:
    Link<CommonButton> overlayButton;  // over all of the screen, while one plays

    // The film of that template, which then loads what it shows. It takes the place of the one before; none if there is
    // no such template.
    template <class TFilm>
    Task<Ref<TFilm>> InsertAsync(std::string address, CancellationToken token) {
        co_return As<TFilm>(co_await InsertFilmAsync(std::move(address), std::move(token)));
    }
    // Of somebody new, or of a scene card. False if there is none.
    Task<bool> PrepareAsync(Appearance appearance, CancellationToken token);
    bool HasFilm() const { return bool(film); }
    // The film that was prepared. It is gone afterwards.
    Task<> PlayAsync(CancellationToken token);

protected:
    void OnCreated() override;

private:
    Task<Ref<TimelineFilm>> InsertFilmAsync(std::string address, CancellationToken token);
    void Remove();

    Link<TimelineFilm> film;
    bool isRunning = false;  // its introduction is over: touches count
};

}  // namespace engine_core::common_ui
