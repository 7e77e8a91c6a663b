#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/timeline.h"
#include "platform/math/records.h"

namespace engine_core::utilities {

// Changes the opacity of the track's target, for example of a cover between scenes. At the end of a clip the target is
// either completely visible or invisible.
class FadePlayableClip : public TimelineClip {
public:
    CLASS_ENUM(FadeType, FadeIn, FadeOut)
    FadeType fadeType = FadeType::FadeIn;
};

class FadePlayableTrack : public TimelineTrack {
public:
    Color color = colors::Black;  // only used by editors for timelines
};

// Fades sprites in the world.
class FadePlayableTrack2D final : public FadePlayableTrack {};
class FadePlayableClip2D final : public FadePlayableClip {
public:
    Ref<TimelineBehaviour> CreateBehaviour() override;
};

// Fades images of the user interface.
class UIFadePlayableTrack final : public FadePlayableTrack {};
class UIFadePlayableClip final : public FadePlayableClip {
public:
    Ref<TimelineBehaviour> CreateBehaviour() override;
};

}  // namespace engine_core::utilities
