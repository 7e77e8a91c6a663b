#pragma once

#include "platform/skeleton/skeleton.h"

namespace platform {

// One animation on a track. It can still be used after it has been replaced, and then counts as ended.
class SkeletonTrackEntry final : public Object {
public:
    bool loop = false;
    float trackTime = 0;
    float timeScale = 1;
    float alpha = 1;
    float mixDuration = 0;
    // While this one fades in, bones that only the previous animation moves keep its pose.
    bool holdPrevious = false;
    // These have no effect, because animations here only move bones. They exist for callers that set them.
    float eventThreshold = 0;
    float attachmentThreshold = 0;
    float drawOrderThreshold = 0;

    // The animation's name; empty for the empty animation.
    std::string AnimationName() const { return animation ? animation->name : std::string(); }
    float Seconds() const { return animation ? animation->seconds : 0; }
    // Whether it has been played to its end at least once, or replaced.
    bool IsComplete() const { return hasEnded || trackTime >= Seconds(); }
    bool HasEnded() const { return hasEnded; }

private:
    friend class SkeletonTracks;
    SkeletonTrackEntry(Ref<SkeletonData> data, const SkeletonData::Animation* animation)
        : data(std::move(data)), animation(animation) {}
    template <class T, class... Arguments>
    friend Ref<T> New(Arguments&&... arguments);

    Ref<SkeletonData> data;  // keeps the animation alive
    const SkeletonData::Animation* animation;
    float delay = 0;
    float mixTime = 0;
    bool hasEnded = false;
    Ref<SkeletonTrackEntry> mixingFrom;
    Ref<SkeletonTrackEntry> next;
};

// Plays animations on a skeleton, one on each track. Transitions are smooth, and higher tracks replace lower ones.
class SkeletonTracks {
public:
    explicit SkeletonTracks(Ref<SkeletonData> data) : data(std::move(data)) {}

    // Plays an animation, and drops the present one and all queued ones. If the name is unknown, it returns null and
    // changes nothing.
    Ref<SkeletonTrackEntry> Set(int32_t track, std::string_view animation, bool loop);
    // Queues an animation. It begins when this much time has passed since the start of the previous one. With 0, it
    // begins at the end of that one.
    Ref<SkeletonTrackEntry> Add(int32_t track, std::string_view animation, bool loop, float delay = 0);
    // These return to the setup pose.
    Ref<SkeletonTrackEntry> SetEmpty(int32_t track, float mixDuration);
    Ref<SkeletonTrackEntry> AddEmpty(int32_t track, float mixDuration, float delay = 0);
    // Stops all tracks at once, without a transition.
    void Clear();

    // The entry that is playing, or null.
    Ref<SkeletonTrackEntry> Current(int32_t track) const;

    void Update(float seconds);
    void Apply(Skeleton& skeleton) const;

private:
    Ref<SkeletonTrackEntry> Make(std::string_view animation, bool loop) const;
    Ref<SkeletonTrackEntry>& At(int32_t track);
    void Start(Ref<SkeletonTrackEntry>& current, Ref<SkeletonTrackEntry> entry);
    Ref<SkeletonTrackEntry> Enqueue(int32_t track, Ref<SkeletonTrackEntry> entry, float delay);

    Ref<SkeletonData> data;
    std::vector<Ref<SkeletonTrackEntry>> tracks;
};

}  // namespace platform
