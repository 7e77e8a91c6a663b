/*
 * Gathers the tracks of a timeline and answers questions about them. `Tracks` fills its list at
 * first use and has each track collect and sort its clips and markers; `Duration` and `FindTrack`
 * go through it, so they need no preparation.
 */
#include "platform/animation/timeline.h"

#include "platform/objects/component_class.h"

namespace platform {

COMPONENT(TimelineClip, start, duration, clipIn, speed, easeIn, easeOut)
COMPONENT(TimelineMarker, time, method, arguments)
COMPONENT(TimelineTrack)
COMPONENT(Timeline, duration)

void TimelineTrack::Collect() {
    name = Name();
    clips = Owner().GetAll<TimelineClip>();
    clips.Sort([](const auto& a, const auto& b) { return a->start < b->start; });
    markers = Owner().GetAll<TimelineMarker>();
    markers.Sort([](const auto& a, const auto& b) { return a->time < b->time; });
}

const List<Ref<TimelineTrack>>& Timeline::Tracks() const {
    // Once filled, the list is kept, so clips, markers and tracks added later don't show up in it.
    if (tracks.IsAbsent()) {
        tracks = Owner().GetAllInChildren<TimelineTrack>(true);
        for (const Ref<TimelineTrack>& track : tracks) track->Collect();
    }
    return tracks;
}

double Timeline::Duration() const {
    // A set length wins even if clips go beyond it. Otherwise, a clip from 2 to 5 and a marker at
    // 6 give 6, and a timeline with neither gives 0.
    if (duration > 0) return duration;
    double end = 0;
    for (const Ref<TimelineTrack>& track : Tracks()) {
        for (const Ref<TimelineClip>& clip : track->Clips()) end = std::max(end, clip->End());
        for (const Ref<TimelineMarker>& marker : track->Markers()) end = std::max(end, marker->time);
    }
    return end;
}

Ref<TimelineTrack> Timeline::FindTrack(std::string_view name) const {
    for (const Ref<TimelineTrack>& track : Tracks()) {
        if (track->TrackName() == name) return track;
    }
    return {};
}

}  // namespace platform
