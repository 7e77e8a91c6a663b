#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/timeline.h"

// Tracks with which timelines move skeletons.
namespace engine_core::skeletons {

// A track whose clips play animations on one track of a skeleton.
class SkeletonAnimationNameStateTrack final : public TimelineTrack {
public:
    int32_t trackIndex = 0;

    Ref<TimelineBehaviour> CreateMixer() override;
};

class SkeletonAnimationNameStateClip final : public TimelineClip {
public:
    std::string animationName;  // if empty, the skeleton returns to its setup pose
    bool loop = false;
    // Whether the clip defines the time for fading in, and not the skeleton. It is the time in which the clip blends or
    // eases in, or otherwise the one below.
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
    // How long the animation fades out after the last clip, in seconds. If negative, it stops at its last moment.
    float endMixOutDuration = 0.1f;

    Ref<TimelineBehaviour> CreateBehaviour() override;
};

// Shows or hides a part of a skeleton's clothes.
class SlotAttachmentControlClip final : public TimelineClip {
public:
    bool showAttachment = true;
    std::string slotName = "Shadow";

    Ref<TimelineBehaviour> CreateBehaviour() override;
};

}  // namespace engine_core::skeletons
