#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/timeline.h"

namespace engine_core::utilities {

struct LocalTimeDilation {
    // An additional factor for the speeds in the clips.
    static inline float SpeedMultiplier = 1;
};

// Slows down or speeds up the whole timeline, and every animator and skeleton that its tracks are bound to.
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
