#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/timeline.h"

namespace engine_core::utilities {

class ShakePlayableTrack final : public TimelineTrack {};

// Shakes the target of the track. The movement gets smaller, and at the end the target is at its old place again.
class ShakePlayableClip final : public TimelineClip {
public:
    float strength = 1;
    float vibrato = 1;  // the largest distance from the normal place, in units
    bool freezeX = false;
    bool freezeY = false;
    bool freezeZ = false;

    Ref<TimelineBehaviour> CreateBehaviour() override;
};

}  // namespace engine_core::utilities
