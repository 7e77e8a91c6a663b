#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/timeline_director.h"
#include "platform/movie/movie_player.h"

namespace engine_core::pages {

// Plays a movie together with a timeline, which waits for the movie's first picture. It begins whenever the object
// becomes active, once `SetLoadCallbacks` has been called.
class InGameCutSceneMovieController : public Component {
public:
    Link<TimelineDirector> playableDirector;
    Link<MoviePlayer> moviePlayer;
    Ref<Movie> movieAsset;

    // `onLoaded` lets the timeline go on.
    void SetLoadCallbacks(std::function<void()> onPreLoad, std::function<void()> onLoaded, float speed);

protected:
    void OnEnabled() override { Detach(PlayAsync(play.Renew(DestroyToken()))); }
    void OnDisabled() override { play.Cancel(); }

private:
    Task<> PlayAsync(CancellationToken token);

    std::function<void()> onPreLoad;
    std::function<void()> onLoaded;
    float playSpeed = 1;
    RenewableSource play;
};

}  // namespace engine_core::pages
