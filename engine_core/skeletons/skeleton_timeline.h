#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/timeline.h"

// Tracks with which timelines move skeletons.
namespace engine_core::skeletons {

// The clips of this track play animations on one track of the bound skeleton.
class SkeletonAnimationNameStateTrack final : public TimelineTrack {
public:
    int32_t trackIndex = 0;

    Ref<TimelineBehaviour> CreateMixer() override;
};

class SkeletonAnimationNameStateClip final : public TimelineClip {
public:
    std::string animationName;  // empty: back to the setup pose
    bool loop = false;
    // Mixes in as the clip says, not as the skeleton does: while it blends or eases in, or that long.
    bool customDuration = false;
    bool useBlendDuration = true;
    float mixDuration = 0.1f;
    bool holdPrevious = false;
    float alpha = 1;
    float attachmentThreshold = 0.5f;
    float eventThreshold = 0.5f;
    float drawOrderThreshold = 0.5f;

    bool dontPauseWithDirector = false;
    bool dontEndWithClip = false;
    // The seconds in which the animation fades out after the last clip. Below 0 it stops where it is.
    float endMixOutDuration = 0.1f;

    Ref<TimelineBehaviour> CreateBehaviour() override;
};

// Shows or hides something that a skeleton wears.
class SlotAttachmentControlClip final : public TimelineClip {
public:
    bool showAttachment = true;
    std::string slotName = "Shadow";

    Ref<TimelineBehaviour> CreateBehaviour() override;
};

}  // namespace engine_core::skeletons
