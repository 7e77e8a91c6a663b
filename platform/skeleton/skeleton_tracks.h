#pragma once

#include "platform/skeleton/skeleton.h"

namespace platform {

// One animation on a track. The handle stays valid after its replacement and then says that it has ended.
class SkeletonTrackEntry final : public Object {
public:
    bool loop = false;
    float trackTime = 0;
    float timeScale = 1;
    float alpha = 1;
    float mixDuration = 0;
    // While it mixes in, bones that only the one before moves don't sink back.
    bool holdPrevious = false;
    // Kept for those who set them: animations here move bones and nothing else.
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

// Plays animations on a skeleton: one per track, mixed into each other, higher tracks over lower ones.
class SkeletonTracks {
public:
    explicit SkeletonTracks(Ref<SkeletonData> data) : data(std::move(data)) {}

    // Plays an animation in place of the present and all queued ones. For an unknown name it returns null and changes
    // nothing.
    Ref<SkeletonTrackEntry> Set(int32_t track, std::string_view animation, bool loop);
    // Queues an animation. It begins this long after the start of the one before, or with 0 at its end.
    Ref<SkeletonTrackEntry> Add(int32_t track, std::string_view animation, bool loop, float delay = 0);
    // Return to the setup pose.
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
