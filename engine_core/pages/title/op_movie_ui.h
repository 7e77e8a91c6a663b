#pragma once

#include "engine_core/engine_core.h"
#include "platform/movie/movie_player.h"
#include "platform/ui/button.h"

namespace engine_core::pages {

// The opening movie over the whole screen. A tap ends it.
class OpMovieUI : public Component {
public:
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

// Stops the movie if it is playing, and waits until it has stopped.
Task<> StopAndWait(Link<MoviePlayer> player, CancellationToken token);
// Waits until the film ends or `isWanted` returns false. Call it right after `Play`.
Task<> WaitForEnd(Link<MoviePlayer> player, std::function<bool()> isWanted, CancellationToken token);

}  // namespace engine_core::pages
