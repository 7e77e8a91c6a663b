#pragma once

#include "platform/animation/animation_clip.h"
#include "platform/animation/timeline.h"

namespace platform {

// Makes the track's target active while the clip plays, and only then.
class ActivationClip final : public TimelineClip {
public:
    Ref<TimelineBehaviour> CreateBehaviour() override;
};

// Animates the track's target and the objects below it. At the clip's end everything stays where it is.
class MotionClip final : public TimelineClip {
public:
    List<ClipTrack> tracks;
    Ref<TimelineBehaviour> CreateBehaviour() override;
};

}  // namespace platform
