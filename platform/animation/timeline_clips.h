#pragma once

#include "platform/animation/animation_clip.h"
#include "platform/animation/timeline.h"

namespace platform {

// The track's target is active while the clip plays, and only then.
class ActivationClip final : public TimelineClip {
public:
    Ref<TimelineBehaviour> CreateBehaviour() override;
};

// Moves the track's target and what lies below it. At its end everything stays where it is.
class MotionClip final : public TimelineClip {
public:
    List<ClipTrack> tracks;
    Ref<TimelineBehaviour> CreateBehaviour() override;
};

}  // namespace platform
