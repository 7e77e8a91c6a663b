#pragma once

#include "platform/animation/ease.h"
#include "platform/math/records.h"

namespace platform {

// A value at a time in seconds, and how it is reached from the one before.
struct ClipKey {
    float time = 0;
    float value = 0;
    Ease ease = Ease::Linear;
};
RECORD(ClipKey, time, value, ease)

struct ClipColorKey {
    float time = 0;
    Color value;
    Ease ease = Ease::Linear;
};
RECORD(ClipColorKey, time, value, ease)

// The movement of a single property. `keys` has its values, or `colors` if the property is a color.
struct ClipTrack {
    std::string path;  // the path from the animated object to the one with the property; empty for itself
    std::string property;  // see AnimatedProperty
    bool relative = false;  // added to the value that the property has without the animation
    List<ClipKey> keys;
    List<ClipColorKey> colors;
};
RECORD(ClipTrack, path, property, relative, keys, colors)

// Calls a method of a component on the animated object when the animation reaches this time; see METHODS.
struct ClipEvent {
    float time = 0;
    std::string method;
    List<std::string> arguments;
};
RECORD(ClipEvent, time, method, arguments)

struct AnimationClip {
    std::string name;
    float length = 0;  // the last key or event is the end, unless this is set
    bool loop = false;
    List<ClipTrack> tracks;
    List<ClipEvent> events;

    float Length() const;
};
RECORD(AnimationClip, name, length, loop, tracks, events)

}  // namespace platform
