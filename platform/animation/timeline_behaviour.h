#pragma once

#include "platform/objects/scene_object.h"

namespace platform {

class TimelineClip;
class TimelineDirector;
class TimelineTrack;

// What one clip does while a director plays it, or a whole track: its mixer.
class TimelineBehaviour : public Object {
public:
    // Seconds since the start of the clip, with what was cut off there. They don't count its speed.
    double Time() const { return time; }
    double Duration() const { return duration; }
    double Speed() const { return speed; }
    // 0 while the clip doesn't play.
    float Weight() const { return weight; }
    double EaseIn() const { return easeIn; }
    // How long the clip before goes on beside it.
    double BlendIn() const { return blendIn; }

    // The behaviours of the clips; only mixers have some.
    const List<Ref<TimelineBehaviour>>& Inputs() const { return inputs; }

    TimelineDirector& Director() const { return *director; }
    // What the track is bound to: itself, or that component of a scene object. None if it is missing or destroyed.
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
    // The director begins to play.
    virtual void OnStart() {}
    // The playhead enters the clip, or the director goes on after a pause. For mixers: the director plays.
    virtual void OnPlay() {}
    virtual void OnFrame() {}
    // The playhead has left the clip, or the director has stopped: then its weight is 0. Or the director pauses.
    virtual void OnPause() {}
    // The director has stopped. Comes before the pause.
    virtual void OnStop() {}
    virtual void OnDestroyed() {}

private:
    friend class TimelineDirector;
    Ref<Object> BoundObject() const;

    Link<TimelineDirector> director;
    Ref<TimelineTrack> track;
    Ref<TimelineClip> clip;  // none for a mixer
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
