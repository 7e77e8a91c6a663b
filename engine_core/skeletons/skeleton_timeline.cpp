#include "engine_core/skeletons/skeleton_timeline.h"

#include "platform/objects/component_class.h"
#include "platform/skeleton/skeleton_view.h"

namespace engine_core::skeletons {

COMPONENT(SkeletonAnimationNameStateTrack, trackIndex)
COMPONENT(SkeletonAnimationNameStateClip, animationName, loop, customDuration, useBlendDuration, mixDuration,
          holdPrevious, alpha, attachmentThreshold, eventThreshold, drawOrderThreshold, dontPauseWithDirector,
          dontEndWithClip, endMixOutDuration)
COMPONENT(SlotAttachmentControlClip, showAttachment, slotName)

namespace {

class AnimationBehaviour final : public TimelineBehaviour {
public:
    explicit AnimationBehaviour(Ref<SkeletonAnimationNameStateClip> clip) : clip(std::move(clip)) {}

    float MixDuration() const {
        return clip->useBlendDuration ? static_cast<float>(std::max(BlendIn(), EaseIn())) : clip->mixDuration;
    }
    // Starts the animation of the clip. Null if the clip stands for the setup pose, or if the skeleton doesn't have the
    // animation.
    Ref<SkeletonTrackEntry> Start(SkeletonView& view, int32_t track) const {
        SkeletonTracks& tracks = *view.Tracks();
        const SkeletonData& data = view.GetSkeleton()->Data();
        float mix = clip->customDuration ? MixDuration() : data.DefaultMix();
        if (clip->animationName.empty()) return tracks.SetEmpty(track, mix);
        if (!data.FindAnimation(clip->animationName)) {
            Log::Warning("Animation named '" + clip->animationName + "' not found");
            return {};
        }
        bool isFirst = clip->customDuration && mix > 0 && !tracks.Current(track);
        // Before the first animation there has to be an empty one, from which it can be faded in.
        if (isFirst) tracks.SetEmpty(track, 0);
        Ref<SkeletonTrackEntry> entry = isFirst ? tracks.Add(track, clip->animationName, clip->loop)
                                                : tracks.Set(track, clip->animationName, clip->loop);
        entry->trackTime = static_cast<float>(Time() * Speed());
        entry->timeScale = static_cast<float>(Speed());
        entry->holdPrevious = clip->holdPrevious;
        entry->alpha = clip->alpha;
        entry->attachmentThreshold = clip->attachmentThreshold;
        entry->eventThreshold = clip->eventThreshold;
        entry->drawOrderThreshold = clip->drawOrderThreshold;
        if (clip->customDuration) entry->mixDuration = mix;
        return entry;
    }

    const Ref<SkeletonAnimationNameStateClip> clip;
};

class AnimationMixer final : public TimelineBehaviour {
public:
    explicit AnimationMixer(int32_t track) : track(track) {}

private:
    Ref<SkeletonView> View() const {
        Ref<SkeletonView> view = Target<SkeletonView>();
        return view && view->GetSkeleton() ? view : Ref<SkeletonView>();
    }

    void OnFrame() override {
        Ref<SkeletonView> view = View();
        if (!view) return;
        weights.resize(Inputs().size());
        List<Ref<AnimationBehaviour>> starting;
        bool isAnyPlaying = false;
        for (int32_t i = 0; i < Inputs().Count(); ++i) {
            float before = std::exchange(weights[i], Inputs()[i]->Weight());
            isAnyPlaying |= weights[i] > 0;
            if (before == 0 && weights[i] > 0) starting.Add(As<AnimationBehaviour>(Inputs()[i]));
        }
        // If several animations start, the longest one is kept.
        starting.Sort([](const auto& a, const auto& b) { return a->Duration() < b->Duration(); });
        for (const Ref<AnimationBehaviour>& clip : starting) {
            Ref<SkeletonTrackEntry> entry = clip->Start(*view, track);
            // An animation that is already playing also has to end with its clip.
            if (!entry) continue;
            latest = clip->clip;
            started = entry;
            view->Update(0);
        }
        if (wasAnyPlaying && !isAnyPlaying) EndClips(*view);
        wasAnyPlaying = isAnyPlaying;
    }

    void EndClips(SkeletonView& view) {
        if (!started || latest->dontEndWithClip || view.Tracks()->Current(track) != started) return;
        if (latest->endMixOutDuration >= 0) {
            view.Tracks()->SetEmpty(track, latest->endMixOutDuration);
        } else {
            started->timeScale = 0;
        }
        started = {};
    }

    void OnPause() override {
        Ref<SkeletonView> view = View();
        if (!view || !started || paused || latest->dontPauseWithDirector) return;
        if (view->Tracks()->Current(track) != started) return;
        paused = started;
        pausedTimeScale = std::exchange(started->timeScale, 0);
    }
    void OnPlay() override {
        if (paused) paused->timeScale = pausedTimeScale;
        paused = {};
    }
    void OnStop() override {
        if (Ref<SkeletonView> view = View(); view && !paused) EndClips(*view);
    }

    const int32_t track;
    std::vector<float> weights;  // the weights in the last frame
    bool wasAnyPlaying = false;
    Ref<SkeletonAnimationNameStateClip> latest;
    Ref<SkeletonTrackEntry> started;
    Ref<SkeletonTrackEntry> paused;
    float pausedTimeScale = 1;
};

class SlotBehaviour final : public TimelineBehaviour {
public:
    explicit SlotBehaviour(Ref<SlotAttachmentControlClip> clip) : clip(std::move(clip)) {}

private:
    void OnFrame() override {
        Ref<SkeletonView> view = Target<SkeletonView>();
        Skeleton* skeleton = view ? view->GetSkeleton() : nullptr;
        if (!skeleton) return;
        if (clip->showAttachment) {
            skeleton->ResetAttachment(clip->slotName);
        } else {
            skeleton->SetAttachment(clip->slotName, {});
        }
    }

    Ref<SlotAttachmentControlClip> clip;
};

}  // namespace

Ref<TimelineBehaviour> SkeletonAnimationNameStateTrack::CreateMixer() {
    return New<AnimationMixer>(trackIndex);
}
Ref<TimelineBehaviour> SkeletonAnimationNameStateClip::CreateBehaviour() {
    return New<AnimationBehaviour>(this);
}
Ref<TimelineBehaviour> SlotAttachmentControlClip::CreateBehaviour() {
    return New<SlotBehaviour>(this);
}

}  // namespace engine_core::skeletons
