/*
 * Works out how long a clip lasts in seconds: a positive `length` wins, otherwise the latest of
 * the tracks' last keys and the events, or 0 without any.
 */
#include "platform/animation/animation_clip.h"

namespace platform {

float AnimationClip::Length() const {
    if (length > 0) return length;
    float end = 0;
    for (const ClipTrack& track : tracks) {
        if (!track.keys.IsEmpty()) end = std::max(end, track.keys.Last().time);
        if (!track.colors.IsEmpty()) end = std::max(end, track.colors.Last().time);
    }
    for (const ClipEvent& event : events) end = std::max(end, event.time);
    return end;
}

}  // namespace platform
