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
// Each kind of clip is a class derived from TimelineClip, with its COMPONENT line. The same applies to kinds of tracks.

// A part of a track. Times are in seconds of the timeline. Derived classes have further fields for their behavior.
class TimelineClip : public Component {
public:
    double start = 0;
    double duration = 1;
    double clipIn = 0;  // how much of its beginning is skipped
    double speed = 1;
    double easeIn = 0;  // how long the weight rises at the beginning, and falls at the end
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
    // The track's name, which is its object's.
    const std::string& TrackName() const { return name; }
    // The clips, ordered by their start.
    const List<Ref<TimelineClip>>& Clips() const { return clips; }
    const List<Ref<TimelineMarker>>& Markers() const { return markers; }

    // The behavior that mixes the clips. Null for a track whose clips work by themselves.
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
    // The length. Unless set, it ends with the last clip or marker.
    double Duration() const;
    const List<Ref<TimelineTrack>>& Tracks() const;
    // The track with this name, or null.
    Ref<TimelineTrack> FindTrack(std::string_view name) const;

protected:
    void OnValidate() override { Tracks(); }

private:
    double duration = 0;
    // The tracks are kept here, because references to this component may be all that keeps the asset alive.
    mutable List<Ref<TimelineTrack>> tracks;
};

}  // namespace platform
