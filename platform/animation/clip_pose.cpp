/*
 * Mixes the values of clips and writes them to the components. ClipSet gives each animated
 * property of its clips a numbered slot, and ClipPose binds each slot to a component below a root
 * object. For each step, Add is called for the clips that play, one layer after the other from the
 * lowest, and then Apply writes the results or gives properties back.
 */
#include "platform/animation/clip_pose.h"

namespace platform {

ClipSet::ClipSet(const List<AnimationClip>& clips) : tracks(clips.size()) {
    for (size_t clip = 0; clip < clips.size(); ++clip) {
        for (const ClipTrack& track : clips[static_cast<int32_t>(clip)].tracks) {
            if (!track.keys.IsEmpty()) Add(clip, track, track.property, {track.keys.begin(), track.keys.end()});
            if (track.colors.IsEmpty()) continue;
            constexpr std::pair<const char*, float Color::*> parts[] = {
                {".r", &Color::r}, {".g", &Color::g}, {".b", &Color::b}, {".a", &Color::a}};
            // A color becomes four tracks of numbers: "color" is split into "color.r" to
            // "color.a", with the same times and eases.
            for (auto [ending, part] : parts) {
                std::vector<ClipKey> keys;
                for (const ClipColorKey& key : track.colors) keys.push_back({key.time, key.value.*part, key.ease});
                Add(clip, track, track.property + ending, std::move(keys));
            }
        }
    }
}

void ClipSet::Add(size_t clip, const ClipTrack& track, std::string property, std::vector<ClipKey> keys) {
    // This checks only that some class has the property. Whether the object has it is found out in
    // Bind.
    if (!AnimatedProperty::IsKnown(property)) throw FormatError("Nothing has a \"" + property + "\" to animate");
    Slot slot{track.path, std::move(property), track.relative};
    auto place = std::ranges::find(slots, slot);
    // Taken before push_back, which can invalidate `place`. For a new slot this is the index it is
    // about to get.
    auto number = static_cast<size_t>(place - slots.begin());
    if (place == slots.end()) slots.push_back(std::move(slot));
    // Stable, so that of two keys with the same time the later one in the list takes over, which
    // allows jumps.
    std::ranges::stable_sort(keys, {}, &ClipKey::time);
    tracks[clip].push_back({number, std::move(keys)});
}

float ClipSet::Track::At(float time, bool isSwitch) const {
    size_t next = 0;
    while (next < keys.size() && keys[next].time <= time) ++next;
    // Before the first key its value holds, and after the last key that of the last. There is at
    // least one key, as the constructor skips empty lists.
    if (next == 0) return keys.front().value;
    const ClipKey& a = keys[next - 1];
    if (next == keys.size() || isSwitch) return a.value;
    const ClipKey& b = keys[next];
    // The keys' times differ here, because `a` is not after `time` and `b` is. From (0, 0) to
    // (0.3, 90), linear, 0.1 gives 30.
    auto share = static_cast<float>(EaseAt(b.ease, (time - a.time) / (b.time - a.time)));
    return a.value + (b.value - a.value) * share;
}

// Gives back what the old clips have moved, then looks up the new targets. A slot whose object or
// component isn't found stays empty and is skipped. Only a pointer to the clips is kept, so they
// must exist while they are bound.
void ClipPose::Bind(const ClipSet& newClips, const SceneObject& root) {
    if (clips) {
        for (size_t i = 0; i < targets.size(); ++i) Release(targets[i], clips->Slots()[i].relative);
    }
    clips = &newClips;
    targets.assign(clips->Slots().size(), {});
    for (size_t i = 0; i < targets.size(); ++i) {
        const ClipSet::Slot& slot = clips->Slots()[i];
        Ref<SceneObject> found;
        if (!slot.path.empty()) found = root.Find(slot.path);
        const SceneObject* object = slot.path.empty() ? &root : found.get();
        if (!object) continue;
        targets[i].property = AnimatedProperty::Find(*object, slot.property);
        if (targets[i].property) targets[i].component = targets[i].property->find(*object);
    }
}

void ClipPose::Add(int32_t layer, size_t clip, float time, float weight) {
    for (const ClipSet::Track& track : clips->TracksOf(clip)) {
        Target& target = targets[track.slot];
        if (!target.component) continue;
        bool relative = clips->Slots()[track.slot].relative;
        // `rest` is what Release needs later: the value before the animation or, for a relative
        // track, the offset added so far.
        if (!std::exchange(target.isMoved, true)) target.rest = relative ? 0 : target.property->get(*target.component);
        if (target.layer < 0) target.value = relative ? 0 : target.rest;
        // Both clips of a fade are weighed against the same value from the layers below. With 10
        // below, 0 at weight 0.75 gives 2.5, and 20 at 0.25 then adds 2.5, which makes 5.
        if (std::exchange(target.layer, layer) != layer) target.below = target.value;
        float value = track.At(time, target.property->isSwitch);
        // With full weight the value is used exactly, without any rounding.
        target.value = weight >= 1 ? value : target.value + (value - target.below) * weight;
    }
}

void ClipPose::Apply() {
    for (size_t i = 0; i < targets.size(); ++i) {
        Target& target = targets[i];
        if (!target.isMoved || !target.component) continue;
        bool relative = clips->Slots()[i].relative;
        // No clip has added to this target since the last call, so it is given back.
        if (std::exchange(target.layer, -1) < 0) {
            Release(target, relative);
            continue;
        }
        float now = target.property->get(*target.component);
        float value = target.value;
        // Only the change of the offset is added, so changes by other code remain. With 7 now, of
        // which 2 is the old offset, a new offset of 3 gives 8.
        if (relative) value += now - std::exchange(target.rest, target.value);
        if (value != now) target.property->set(*target.component, value);
    }
}

void ClipPose::Release(Target& target, bool relative) {
    if (!std::exchange(target.isMoved, false) || !target.component) return;
    float now = target.property->get(*target.component);
    // A relative track takes away just its own offset: 8 with an offset of 3 becomes 5. Otherwise
    // the saved value returns.
    float value = relative ? now - target.rest : target.rest;
    if (value != now) target.property->set(*target.component, value);
}

}  // namespace platform
