/*
 * Plays animations on several tracks and blends them into one pose. Each track holds its playing
 * entry, from which two chains start: `next` leads to the queued entries, and `mixingFrom` to the
 * replaced ones that are still fading out. Starting an entry moves the playing one from the first
 * role to the second. `Update` advances the times and moves these chains on, while `Apply` only
 * reads them and writes the skeleton's pose, so a frame calls them in this order.
 */
#include "platform/skeleton/skeleton_tracks.h"

namespace platform {
namespace {

// Valid tracks are 0 to 63. The list grows up to the requested track, so this also limits its
// size.
constexpr int32_t MostTracks = 64;

}  // namespace

Ref<SkeletonTrackEntry> SkeletonTracks::Make(std::string_view name, bool loop) const {
    const SkeletonData::Animation* animation = data->FindAnimation(name);
    if (!animation) return {};
    auto entry = New<SkeletonTrackEntry>(data, animation);
    entry->loop = loop;
    return entry;
}

// Creates the track if needed; lower ones that were missing stay null. The reference is valid only
// until the list grows again.
Ref<SkeletonTrackEntry>& SkeletonTracks::At(int32_t track) {
    if (track < 0 || track >= MostTracks) throw ArgumentOutOfRangeError("track");
    if (static_cast<size_t>(track) >= tracks.size()) tracks.resize(static_cast<size_t>(track) + 1);
    return tracks[track];
}

// Unlike `At`, this neither grows the list nor throws for an unknown track.
Ref<SkeletonTrackEntry> SkeletonTracks::Current(int32_t track) const {
    return track >= 0 && static_cast<size_t>(track) < tracks.size() ? tracks[track] : Ref<SkeletonTrackEntry>();
}

// Puts an entry in the place of the playing one, which lives on as the start of the fade. The old
// entry's queue is cut off, but the new one keeps its own `next`, so a queued entry brings the
// rest of the queue along. On an empty track there is nothing to fade from, and the entry counts
// fully at once.
void SkeletonTracks::Start(Ref<SkeletonTrackEntry>& current, Ref<SkeletonTrackEntry> entry) {
    if (current) {
        current->hasEnded = true;
        current->next = nullptr;
        entry->mixingFrom = current;
    }
    current = std::move(entry);
}

Ref<SkeletonTrackEntry> SkeletonTracks::Set(int32_t track, std::string_view animation, bool loop) {
    Ref<SkeletonTrackEntry>& current = At(track);
    Ref<SkeletonTrackEntry> entry = Make(animation, loop);
    if (!entry) return {};
    if (current) entry->mixDuration = data->MixBetween(current->AnimationName(), entry->AnimationName());
    Start(current, entry);
    return entry;
}

// An entry without an animation has no curves. As its share grows, the older entries lose weight
// and the setup pose, or that of lower tracks, shows through.
Ref<SkeletonTrackEntry> SkeletonTracks::SetEmpty(int32_t track, float mixDuration) {
    auto entry = New<SkeletonTrackEntry>(data, nullptr);
    entry->mixDuration = mixDuration;
    Start(At(track), entry);
    return entry;
}

Ref<SkeletonTrackEntry> SkeletonTracks::Enqueue(int32_t track, Ref<SkeletonTrackEntry> entry, float delay) {
    Ref<SkeletonTrackEntry>& current = At(track);
    // On an empty track the entry starts right away, and the delay is ignored.
    if (!current) {
        Start(current, entry);
        return entry;
    }
    // The new entry follows the last one in the queue, so the mix time and delay refer to that one
    // and not to the one that is playing.
    Ref<SkeletonTrackEntry> last = current;
    while (last->next) last = last->next;
    if (entry->animation) entry->mixDuration = data->MixBetween(last->AnimationName(), entry->AnimationName());
    // A loop should finish its present round: at 2.5 seconds of a loop of 1 second, the delay
    // becomes 3. An entry that has not begun gets one full round.
    if (delay <= 0 && last->loop)
        delay = last->Seconds() * std::max(1.0f, std::ceil(last->trackTime / last->Seconds()));
    // Zero stays in place for entries that do not loop, and `Update` then takes the length of the
    // previous one.
    entry->delay = std::max(0.0f, delay);
    last->next = entry;
    return entry;
}

Ref<SkeletonTrackEntry> SkeletonTracks::Add(int32_t track, std::string_view animation, bool loop, float delay) {
    Ref<SkeletonTrackEntry> entry = Make(animation, loop);
    return entry ? Enqueue(track, entry, delay) : entry;
}

Ref<SkeletonTrackEntry> SkeletonTracks::AddEmpty(int32_t track, float mixDuration, float delay) {
    auto entry = New<SkeletonTrackEntry>(data, nullptr);
    entry->mixDuration = mixDuration;
    return Enqueue(track, entry, delay);
}

// Marks the playing entries as ended for callers that still hold them. The skeleton keeps its pose
// until the next `Apply`.
void SkeletonTracks::Clear() {
    for (Ref<SkeletonTrackEntry>& current : tracks) {
        if (current) current->hasEnded = true;
        current = nullptr;
    }
}

void SkeletonTracks::Update(float seconds) {
    for (Ref<SkeletonTrackEntry>& current : tracks) {
        if (!current) continue;
        // Replaced entries keep moving while they fade out. Fading uses the time without the
        // entry's `timeScale`, so a slowed animation still fades at the normal rate.
        for (Ref<SkeletonTrackEntry> entry = current; entry; entry = entry->mixingFrom) {
            entry->trackTime += seconds * entry->timeScale;
            entry->mixTime += seconds;
            // Once an entry has faded in, everything older is hidden. Cutting the link also ends
            // this loop.
            if (entry->mixTime >= entry->mixDuration) entry->mixingFrom = nullptr;
        }
        // A long step can pass several queued entries, so this repeats until one has not reached
        // its end. With a delay of 1 and a track time of 1.25, the next one begins at 0.25,
        // multiplied by its own `timeScale`.
        while (Ref<SkeletonTrackEntry> next = current->next) {
            float start = next->delay > 0 ? next->delay : current->Seconds();
            if (current->trackTime < start) break;
            // The next entry begins at the right time, even if that was before this frame.
            next->trackTime = (current->trackTime - start) * next->timeScale;
            next->mixTime = current->trackTime - start;
            Start(current, next);
            // The fade may already be over, for example with a mix duration of 0.
            if (current->mixTime >= current->mixDuration) current->mixingFrom = nullptr;
        }
        bool hasFadedOut = !current->animation && !current->mixingFrom && !current->next;
        if (hasFadedOut) {
            current->hasEnded = true;
            current = nullptr;
        }
    }
}

// Starts from the setup pose, so nothing remains from the last frame. Tracks are applied in rising
// order, each on the result of those below.
void SkeletonTracks::Apply(Skeleton& skeleton) const {
    skeleton.SetBonesToSetupPose();
    struct Sum {
        float weight = 0;
        float value = 0;
    };
    std::map<std::pair<int32_t, int32_t>, Sum> sums;
    for (const Ref<SkeletonTrackEntry>& current : tracks) {
        sums.clear();
        // The newest entry is counted first. The remaining share goes to those that it replaces.
        float left = 1;
        bool isHeld = false;
        // At 0.05 of 0.2 seconds, the newest entry gets 0.25 and leaves 0.75 for the older ones.
        // An entry that is not mixing takes all that is left and ends the loop.
        for (Ref<SkeletonTrackEntry> entry = current; entry && left > 0; entry = entry->mixingFrom) {
            bool isMixing = entry->mixingFrom && entry->mixTime < entry->mixDuration;
            float share = isMixing ? left * entry->mixTime / entry->mixDuration : left;
            if (entry->animation) {
                // Without a loop the time runs on, and the curves hold their last value.
                float time = entry->loop ? std::fmod(entry->trackTime, entry->Seconds()) : entry->trackTime;
                for (const SkeletonData::Curve& curve : entry->animation->curves) {
                    Sum& sum = sums[{curve.bone, curve.property}];
                    // `isHeld` comes from the next newer entry. If no newer entry has given this
                    // property weight, the older one counts fully instead of fading.
                    float weight = (isHeld && sum.weight == 0 ? 1 : share) * entry->alpha;
                    sum.weight += weight;
                    sum.value += weight * curve.At(time);
                }
            }
            isHeld = entry->holdPrevious;
            left -= share;
        }
        for (const auto& [place, sum] : sums) {
            auto property = static_cast<SkeletonData::Property>(place.second);
            float setup = skeleton.Data().Bones()[place.first].setup[property];
            bool isScale = property == SkeletonData::ScaleX || property == SkeletonData::ScaleY;
            float& value = skeleton.Value(place.first, property);
            // Offsets are added to the setup value and scales are multiplied with it. For a
            // rotation of 10 in the setup pose and below, an offset of 20 with weight 0.5 gives 10
            // * 0.5 + 10 * 0.5 + 10 = 20, halfway to 30.
            float wanted = isScale ? setup * sum.value : setup * sum.weight + sum.value;
            value = value * (1 - sum.weight) + wanted;
        }
    }
    skeleton.Update();
}

}  // namespace platform
