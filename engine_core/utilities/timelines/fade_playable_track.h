#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/timeline.h"
#include "platform/math/records.h"

namespace engine_core::utilities {

// Fades the track's target by its opacity: a cover that is taken away when the scene fades in, and comes when it fades
// out. However a clip ends, the target is then fully visible or not at all.
class FadePlayableClip : public TimelineClip {
public:
    CLASS_ENUM(FadeType, FadeIn, FadeOut)
    FadeType fadeType = FadeType::FadeIn;
};

class FadePlayableTrack : public TimelineTrack {
public:
    Color color = colors::Black;  // only used by editors of timelines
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
