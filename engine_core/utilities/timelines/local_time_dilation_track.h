#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/timeline.h"

namespace engine_core::utilities {

struct LocalTimeDilation {
    // A factor for all speeds in the clips.
    static inline float SpeedMultiplier = 1;
};

// Changes the speed of the whole timeline, and of all animators and skeletons that are bound to its tracks.
class LocalTimeDilationTrack final : public TimelineTrack {
public:
    Ref<TimelineBehaviour> CreateMixer() override;
};

class LocalTimeDilationClip final : public TimelineClip {
public:
    float timeScale = 1;

    Ref<TimelineBehaviour> CreateBehaviour() override;
};

}  // namespace engine_core::utilities
