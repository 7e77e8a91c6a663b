#pragma once

#include "platform/animation/timeline.h"
#include "platform/movie/movie.h"

namespace platform {

// Shows a movie on the movie player of the track's target. It may get its movie right before it plays.
class MovieClip final : public TimelineClip {
public:
    Ref<Movie> movie;
    // Whether the movie stops while the director is frozen. If not, for example, water flows on while everybody waits.
    bool freezes = true;
    Ref<TimelineBehaviour> CreateBehaviour() override;
};

}  // namespace platform
