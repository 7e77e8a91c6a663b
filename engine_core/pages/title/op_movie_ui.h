#pragma once

#include "engine_core/engine_core.h"
#include "platform/movie/movie_player.h"
#include "platform/ui/button.h"

namespace engine_core::pages {

// The opening movie over the whole screen. A tap ends it.
class OpMovieUI : public Component {
public:
    // Ends when the film can begin. Call it before the film's music starts. False if there is no film.
    Task<bool> PrepareAsync(CancellationToken token);
    // Plays the film from the start, and hides the view at its end.
    Task<> PlayAsync(CancellationToken token);
    void Skip();
    void Close();

protected:
    void OnCreated() override;
    void OnDestroyed() override { Skip(); }

private:
    Link<MoviePlayer> opMovieController;
    Link<Button> skipButton;
    bool isPlayingMovie = false;
};

// Waits until the film ends or `isWanted` returns false. Call it right after `Play`.
Task<> WaitForEnd(Link<MoviePlayer> player, std::function<bool()> isWanted, CancellationToken token);

}  // namespace engine_core::pages
