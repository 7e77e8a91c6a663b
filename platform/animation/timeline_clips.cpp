/*
 * Implements the behaviors of two kinds of clips: one switches the track's target on and off, the
 * other plays animation tracks on it. Both act only through the callbacks of the director and do
 * nothing if the target is missing.
 */
#include "platform/animation/timeline_clips.h"

#include "platform/animation/clip_pose.h"
#include "platform/objects/component_class.h"

namespace platform {

COMPONENT(ActivationClip)
COMPONENT(MotionClip, tracks)

namespace {

class Activation final : public TimelineBehaviour {
    void OnStart() override { Switch(false); }
    void OnPlay() override { Switch(true); }
    void OnPause() override {
        // The director sets the weight to 0 before this call when the clip has ended, but keeps it
        // when it merely pauses.
        if (Weight() == 0) Switch(false);
    }
    void Switch(bool on) const {
        if (Ref<SceneObject> object = Target<SceneObject>()) object->SetActive(on);
    }
};

class Motion final : public TimelineBehaviour {
public:
    explicit Motion(const List<ClipTrack>& tracks) : clips({AnimationClip{.tracks = tracks}}) {}

private:
    void OnStart() override {
        if (Ref<SceneObject> object = Target<SceneObject>()) pose.Bind(clips, *object);
    }
    void OnFrame() override {
        // Without a target in `OnStart`, the pose was never bound.
        if (!pose.IsBound()) return;
        // The speed also scales the skipped beginning: with 1 second skipped, 0.5 seconds after
        // the start at speed 2, this samples the tracks at 3.
        pose.Add(0, 0, static_cast<float>(Time() * Speed()), Weight());
        pose.Apply();
    }

    ClipSet clips;
    ClipPose pose;
};

}  // namespace

Ref<TimelineBehaviour> ActivationClip::CreateBehaviour() {
    return New<Activation>();
}

Ref<TimelineBehaviour> MotionClip::CreateBehaviour() {
    return New<Motion>(tracks);
}

}  // namespace platform
