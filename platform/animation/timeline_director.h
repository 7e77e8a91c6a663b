#pragma once

#include "platform/animation/timeline.h"
#include "platform/record.h"
#include "platform/streams/stream.h"

namespace platform {

// Binds a track to the object that it moves, by the track's name.
struct TimelineBinding {
    std::string track;
    Link<Object> target;
};
RECORD(TimelineBinding, track, target)

// Plays a timeline on the objects that its tracks are bound to, in the animation step of the frame, before animators.
class TimelineDirector final : public Component {
public:
    ~TimelineDirector() override;

    bool playsWhenEnabled = true;
    bool loops = false;
    bool unscaled = false;  // continues while the game's time stands still

    const Ref<Timeline>& GetTimeline() const { return timeline; }
    // Sets the timeline. The old one ends.
    void SetTimeline(Ref<Timeline> value);

    struct Output {
        Ref<TimelineTrack> track;
        Link<Object> target;
    };
    const List<Output>& Outputs() const;
    void Bind(const Ref<TimelineTrack>& track, Object* target);

    // Plays, or continues after a pause. If it had reached its end, it begins anew.
    void Play();
    void Pause();
    void Resume();
    void Stop();
    bool IsPlaying() const { return state == State::Playing; }
    // Sent when it reaches its end or is stopped.
    Stream<Ref<TimelineDirector>> Stopped() const { return stopped; }

    // The present time. It stays at the end when that is reached, and goes back to 0 when it is stopped earlier.
    double Time() const { return time; }
    // Jumps to a time, without calling the markers in between.
    void SetTime(double seconds);
    // For behaviors: whether this is the first frame after such a jump.
    bool IsAfterJump() const { return isAfterJump; }
    double Duration() const { return timeline.get() ? timeline->Duration() : 0; }
    // The speed. 0 freezes it, which isn't a pause. Stopping sets it back to 1.
    float Speed() const { return speed; }
    void SetSpeed(float value) { speed = value; }

    // Advances by this time at once, as every frame does while it plays.
    void Update(double seconds);

    // Whether the behaviors of the clips exist. That is so from `Play` until the director stops.
    bool IsBuilt() const { return graph.get() != nullptr; }
    // Makes the behaviors ahead of time, or again if the timeline or its clips have changed.
    void Rebuild();

protected:
    void OnEnabled() override;
    void OnDisabled() override { Stop(); }
    void OnDestroyed() override { TakeDown(); }

private:
    enum class State { Stopped, Paused, Playing };
    // The behaviors, in the order in which they run: the clips of a track, then its mixer.
    struct Graph final : Object {
        std::vector<Ref<TimelineBehaviour>> behaviours;
    };
    friend class TimelineBehaviour;

    // The time of the next marker, or `target` if that comes first.
    double NextStop(bool withStart, double target) const;
    // Shows the moment `time`, coming from an earlier one. False if a callback has stopped or rebuilt it.
    bool Evaluate(double from, bool withStart);
    static void PauseBehaviours(const Graph& playing, bool forGood, bool withMixers);
    void Step(TimelineBehaviour& behaviour, double from) const;
    void End(bool atItsEnd);
    void StartBehaviours();
    void TakeDown();

    Ref<Timeline> timeline;
    List<TimelineBinding> bindings;

    mutable List<Output> outputs;
    Ref<Graph> graph;
    State state = State::Stopped;
    double time = 0;
    float speed = 1;
    bool isStarting = false;  // the first frame shows the start
    bool hasJumped = false;
    bool isAfterJump = false;
    Subject<Ref<TimelineDirector>> stopped;
};

}  // namespace platform
