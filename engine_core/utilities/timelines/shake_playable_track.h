#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/timeline.h"

namespace engine_core::utilities {

class ShakePlayableTrack final : public TimelineTrack {};

// Shakes the track's target around its place. The shaking dies down toward the end, when it is back there.
class ShakePlayableClip final : public TimelineClip {
public:
    float strength = 1;
    float vibrato = 1;  // the widest way from its place, in units
    bool freezeX = false;
    bool freezeY = false;
    bool freezeZ = false;

    Ref<TimelineBehaviour> CreateBehaviour() override;
};

}  // namespace engine_core::utilities
