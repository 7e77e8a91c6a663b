#pragma once

#include "platform/objects/scene_object.h"

namespace platform {

class TimelineClip;
class TimelineDirector;
class TimelineTrack;

// The effect of a clip while a director plays it. A whole track can also have one, which is called its mixer.
class TimelineBehaviour : public Object {
public:
    // The time since the clip's start in seconds, including the part left out at its beginning. It doesn't count the
    // clip's speed.
    double Time() const { return time; }
    double Duration() const { return duration; }
    double Speed() const { return speed; }
    // The clip's weight; 0 while it doesn't play.
    float Weight() const { return weight; }
    double EaseIn() const { return easeIn; }
    // How long the clip before it overlaps with this one.
    double BlendIn() const { return blendIn; }

    // The behaviors of the clips. Only mixers have them.
    const List<Ref<TimelineBehaviour>>& Inputs() const { return inputs; }

    TimelineDirector& Director() const { return *director; }
    // The object to which the track is bound, or the component of this type on it. Null if it is missing or destroyed.
    template <class T>
    Ref<T> Target() const {
        Ref<Object> target = BoundObject();
        if (!target) return {};
        if (Ref<T> found = As<T>(target)) return found;
        Ref<SceneObject> object = As<SceneObject>(target);
        if constexpr (std::is_same_v<T, SceneObject>) {
            Ref<Component> component = As<Component>(target);
            return component ? Ref<SceneObject>(component->OwnerOrNone()) : object;
        } else {
            return object ? object->Get<T>() : Ref<T>();
        }
    }

protected:
    virtual void OnCreated() {}
    // Called when the director begins to play.
    virtual void OnStart() {}
    // Called when the clip begins, and when the director continues after a pause. For mixers: when the director plays.
    virtual void OnPlay() {}
    virtual void OnFrame() {}
    // Called when the clip has ended or the director has stopped, with a weight of 0, and when the director pauses.
    virtual void OnPause() {}
    // Called when the director has stopped, before `OnPause`.
    virtual void OnStop() {}
    virtual void OnDestroyed() {}

private:
    friend class TimelineDirector;
    Ref<Object> BoundObject() const;

    Link<TimelineDirector> director;
    Ref<TimelineTrack> track;
    Ref<TimelineClip> clip;  // null for a mixer
    List<Ref<TimelineBehaviour>> inputs;
    double time = 0;
    double duration = 0;
    double speed = 1;
    double easeIn = 0;
    double blendIn = 0;
    double blendOut = 0;
    float weight = 0;
    bool isPlaying = false;
};

}  // namespace platform
