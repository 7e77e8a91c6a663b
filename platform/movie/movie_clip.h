#pragma once

#include "platform/animation/timeline.h"
#include "platform/movie/movie.h"

namespace platform {

// Shows a movie on the movie player of the track's target. The movie may be set at the last moment.
class MovieClip final : public TimelineClip {
public:
    Ref<Movie> movie;
    // Whether the movie stops while the director is frozen. Set it to false for a background that keeps moving, such as
    // water.
    bool freezes = true;
    Ref<TimelineBehaviour> CreateBehaviour() override;
};

}  // namespace platform
