#pragma once

#include "platform/animation/timeline_behaviour.h"
#include "platform/objects/component.h"

namespace platform {

// Timelines are value assets. Each object below the one with the Timeline is a track: its kind, then its clips and
// markers, in any order.
//
//     Goal:
//         + Timeline
//         Ball:
//             + TimelineTrack
//             + AnimatorClip  start=0.5  duration=1  state=Fly
//         Signals:
//             + TimelineTrack
//             + TimelineMarker  time=1.5  method=ShowScore
//
// A kind of clip is a class derived from TimelineClip, with its COMPONENT line; so is a kind of track.

// A part of a track, in seconds of the timeline. Its own fields are what its behaviour works with.
class TimelineClip : public Component {
public:
    double start = 0;
    double duration = 1;
    double clipIn = 0;  // what is left out at its beginning
    double speed = 1;
    double easeIn = 0;  // its weight grows that long, and falls
    double easeOut = 0;

    double End() const { return start + duration; }

    virtual Ref<TimelineBehaviour> CreateBehaviour() = 0;
};

// Calls a method of the track's target, or of the director's object if it has none, when playback passes it.
class TimelineMarker : public Component {
public:
    double time = 0;
    std::string method;
    List<std::string> arguments;
};

class TimelineTrack : public Component {
public:
    // That of its object.
    const std::string& TrackName() const { return name; }
    // In the order of their start.
    const List<Ref<TimelineClip>>& Clips() const { return clips; }
    const List<Ref<TimelineMarker>>& Markers() const { return markers; }

    // None for a track whose clips work by themselves.
    virtual Ref<TimelineBehaviour> CreateMixer() { return {}; }
    virtual Ref<TimelineBehaviour> CreateBehaviour(TimelineClip& clip) { return clip.CreateBehaviour(); }

private:
    friend class Timeline;
    void Collect();

    std::string name;
    List<Ref<TimelineClip>> clips;
    List<Ref<TimelineMarker>> markers;
};

class Timeline final : public Component {
public:
    // To the end of the last clip or marker unless set.
    double Duration() const;
    const List<Ref<TimelineTrack>>& Tracks() const;
    // None for an unknown name.
    Ref<TimelineTrack> FindTrack(std::string_view name) const;

protected:
    void OnValidate() override { Tracks(); }

private:
    double duration = 0;
    // Kept here, because the asset may live on only in references to this component.
    mutable List<Ref<TimelineTrack>> tracks;
};

}  // namespace platform
