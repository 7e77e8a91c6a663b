#pragma once

#include "platform/animation/animated_property.h"
#include "platform/animation/animation_clip.h"

namespace platform {

// The tracks of several clips in a form that can be played quickly. Each property has a number.
class ClipSet {
public:
    explicit ClipSet(const List<AnimationClip>& clips);

    struct Slot {
        std::string path;
        std::string property;
        bool relative = false;
        bool operator==(const Slot&) const = default;
    };
    struct Track {
        size_t slot;
        std::vector<ClipKey> keys;
        float At(float time, bool isSwitch) const;
    };
    const std::vector<Slot>& Slots() const { return slots; }
    const std::vector<Track>& TracksOf(size_t clip) const { return tracks[clip]; }

private:
    void Add(size_t clip, const ClipTrack& track, std::string property, std::vector<ClipKey> keys);

    std::vector<Slot> slots;
    std::vector<std::vector<Track>> tracks;  // for each clip
};

// Applies the clips of a set to an object and those below it. Properties that no clip moves any more return to their
// old values.
class ClipPose {
public:
    // Looks up the properties. Properties that it has changed before get their old values back.
    void Bind(const ClipSet& clips, const SceneObject& root);
    bool IsBound() const { return clips != nullptr; }

    // Adds a clip to the pose. Layers have to be added from the lowest on: each covers those below it, by the weights
    // of its clips.
    void Add(int32_t layer, size_t clip, float time, float weight);
    void Apply();

private:
    struct Target {
        const AnimatedProperty* property = nullptr;
        Link<Component> component;
        float rest = 0;  // the value without the animation; for a relative property, what the animation has added to it
        bool isMoved = false;
        // For the pose that is being mixed: the highest layer that moves the property, and the values below and with
        // that layer.
        int32_t layer = -1;
        float below = 0;
        float value = 0;
    };
    void Release(Target& target, bool relative);

    const ClipSet* clips = nullptr;
    std::vector<Target> targets;
};

}  // namespace platform
