#pragma once

#include "platform/animation/timeline.h"
#include "platform/record.h"
#include "platform/streams/stream.h"

namespace platform {

// Which object a track moves, by the track's name.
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
    bool unscaled = false;  // runs on while the scaled time stands still

    const Ref<Timeline>& GetTimeline() const { return timeline; }
    // Ends the one before.
    void SetTimeline(Ref<Timeline> value);

    struct Output {
        Ref<TimelineTrack> track;
        Link<Object> target;
    };
    const List<Output>& Outputs() const;
    void Bind(const Ref<TimelineTrack>& track, Object* target);

    // From the start, if it has reached its end. Goes on after a pause.
    void Play();
    void Pause();
    void Resume();
    void Stop();
    bool IsPlaying() const { return state == State::Playing; }
    // At its natural end, or when it is stopped before.
    Stream<Ref<TimelineDirector>> Stopped() const { return stopped; }

    // At the natural end it stays there; stopped before, it goes back to 0.
    double Time() const { return time; }
    // Skips the markers in between.
    void SetTime(double seconds);
    // For behaviours: whether the frame that they show comes after such a jump.
    bool IsAfterJump() const { return isAfterJump; }
    double Duration() const { return timeline.get() ? timeline->Duration() : 0; }
    // 0 freezes it, which isn't a pause. After a stop it is 1 again.
    float Speed() const { return speed; }
    void SetSpeed(float value) { speed = value; }

    // Moves on by that time at once, as every frame does while it plays.
    void Update(double seconds);

    // Whether the behaviours of its clips exist: from `Play` to the stop.
    bool IsBuilt() const { return graph.get() != nullptr; }
    // Makes them ahead of time, or anew where the timeline or its clips have changed.
    void Rebuild();

protected:
    void OnEnabled() override;
    void OnDisabled() override { Stop(); }
    void OnDestroyed() override { TakeDown(); }

private:
    enum class State { Stopped, Paused, Playing };
    // The behaviours, in the order in which they run: the clips of a track, then its mixer.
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
