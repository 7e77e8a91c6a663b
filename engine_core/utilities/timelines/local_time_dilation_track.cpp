/*
 * Blends the time scales of the active clips into one speed and applies it to the director and to
 * the animators and skeletons bound to its outputs. Clip behaviours only carry a number; the mixer
 * does the work. It collects its targets and the director's speed once when created, sets speeds
 * on each frame, and puts them back when destroyed.
 */
#include "engine_core/utilities/timelines/local_time_dilation_track.h"

#include "platform/animation/animator.h"
#include "platform/animation/timeline_director.h"
#include "platform/objects/component_class.h"
#include "platform/skeleton/skeleton_view.h"

namespace engine_core::utilities {

COMPONENT(LocalTimeDilationTrack)
COMPONENT(LocalTimeDilationClip, timeScale)

namespace {

class LocalTimeDilationBehaviour final : public TimelineBehaviour {
public:
    explicit LocalTimeDilationBehaviour(float timeScale) : timeScale(timeScale) {}
    float timeScale;
};

class LocalTimeDilationMixerBehaviour final : public TimelineBehaviour {
    void OnCreated() override {
        // This has to be read before the first frame changes it, since it is used both between
        // clips and for the restoration at the end.
        defaultPlayableSpeed = Director().Speed();
        for (const TimelineDirector::Output& output : Director().Outputs()) {
            Ref<Object> target = output.target.Get();
            // An output can be bound to a scene object or directly to a component, so both cases
            // are resolved.
            Ref<SceneObject> object = As<SceneObject>(target);
            Add(controlAnimators, object ? object->Get<Animator>() : As<Animator>(target));
            Add(controlSkeletons, object ? object->Get<SkeletonView>() : As<SkeletonView>(target));
        }
    }

    void OnFrame() override {
        float sum = 0, total = 0;
        for (const Ref<TimelineBehaviour>& input : Inputs()) {
            Ref<LocalTimeDilationBehaviour> clip = As<LocalTimeDilationBehaviour>(input);
            if (!clip || clip->Weight() <= 0) continue;
            // This is a weighted mean. Weights 0.25 and 0.75 with scales 1 and 0.2 give 0.25 +
            // 0.15 = 0.4. Because of the division by the total, a single clip at weight 0.5
            // already has its full effect.
            sum += clip->Weight() * clip->timeScale * LocalTimeDilation::SpeedMultiplier;
            total += clip->Weight();
        }
        constexpr float slowest = 0.0001f;  // if the timeline stood still, it would never reach the end of the clip
        float speed = total > 0 ? std::max(sum / total, slowest) : defaultPlayableSpeed;
        Director().SetSpeed(speed);
        SetSpeedOfOthers(speed);
    }

    void OnDestroyed() override {
        Director().SetSpeed(defaultPlayableSpeed);
        // Only the director's speed was stored, so the others go to 1.
        SetSpeedOfOthers(1);
    }

    void SetSpeedOfOthers(float speed) const {
        for (const Ref<Animator>& animator : controlAnimators) {
            if (animator) animator->speed = speed;
        }
        for (const Ref<SkeletonView>& skeleton : controlSkeletons) {
            if (skeleton) skeleton->timeScale = speed;
        }
    }

    template <class T>
    static void Add(List<Ref<T>>& all, const Ref<T>& one) {
        // Several tracks can be bound to the same object, which should be listed once.
        if (one && !all.Contains(one)) all.Add(one);
    }

    float defaultPlayableSpeed = 1;
    List<Ref<Animator>> controlAnimators;
    List<Ref<SkeletonView>> controlSkeletons;
};

}  // namespace

Ref<TimelineBehaviour> LocalTimeDilationTrack::CreateMixer() {
    return New<LocalTimeDilationMixerBehaviour>();
}

Ref<TimelineBehaviour> LocalTimeDilationClip::CreateBehaviour() {
    return New<LocalTimeDilationBehaviour>(timeScale);
}

}  // namespace engine_core::utilities
