/*
 * Plays timelines by advancing a time, driving the behaviors of clips and mixers, and calling
 * markers. `Play` builds the graph of behaviors if needed and enters the director in a global
 * list, from which a hook in the frame loop calls `Update`. `Update` moves from marker to marker;
 * for each stop, `Evaluate` runs the behaviors through `Step` and then calls the markers.
 * Callbacks can pause, stop or rebuild the director in the middle of this, so the graph is held by
 * local references and the state is checked again after them.
 */
#include "platform/animation/timeline_director.h"

#include "platform/guarded.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"

namespace platform {

COMPONENT(TimelineDirector, timeline, bindings, playsWhenEnabled, loops, unscaled)

namespace {

std::vector<TimelineDirector*>& Playing() {
    // Never destroyed, so directors that go away during program exit can still remove themselves
    // from it.
    static auto& directors = *new std::vector<TimelineDirector*>();
    return directors;
}

[[maybe_unused]] const int step = FrameLoop::AddHook(FrameStep::Animation, -10, [] {
    // A copy, because clips and markers can start and stop directors.
    static std::vector<Ref<TimelineDirector>> directors;
    directors.assign(Playing().begin(), Playing().end());
    for (const Ref<TimelineDirector>& director : directors) {
        // Directors that ran earlier in this loop may have stopped or destroyed this one. Paused
        // directors stay in the list and are passed over here.
        if (!director || !director->IsPlaying() || !director->IsActiveAndEnabled()) continue;
        director->Update(director->unscaled ? Clock::UnscaledDeltaTime() : Clock::DeltaTime());
    }
    // Drops the references, which would otherwise last until the next frame, but keeps the memory
    // for it.
    directors.clear();
});

}  // namespace

Ref<Object> TimelineBehaviour::BoundObject() const {
    if (!director) return {};
    // The target is looked up anew for each call, so `Bind` also takes effect during playback.
    for (const TimelineDirector::Output& output : director->Outputs()) {
        if (output.track == track) return output.target ? output.target.Get() : Ref<Object>();
    }
    return {};
}

TimelineDirector::~TimelineDirector() {
    std::erase(Playing(), this);
}

void TimelineDirector::SetTimeline(Ref<Timeline> value) {
    Stop();
    // `Stop` does nothing for a stopped director, but `Rebuild` may have made a graph ahead of
    // time.
    TakeDown();
    timeline = std::move(value);
    outputs = {};
}

const List<TimelineDirector::Output>& TimelineDirector::Outputs() const {
    if (!outputs.IsAbsent()) return outputs;
    outputs = List<Output>::Empty();
    if (!timeline.get()) return outputs;
    for (const Ref<TimelineTrack>& track : timeline->Tracks()) {
        Output output{track, {}};
        for (const TimelineBinding& binding : bindings) {
            // If several bindings name the same track, the last one wins.
            if (binding.track == track->TrackName()) output.target = binding.target;
        }
        outputs.Add(std::move(output));
    }
    return outputs;
}

void TimelineDirector::Bind(const Ref<TimelineTrack>& track, Object* target) {
    // Fills the list first, so that there are entries to change. `bindings` stays as it is, so the
    // change lasts only until `SetTimeline` discards the list.
    Outputs();
    for (Output& output : outputs) {
        if (output.track == track) output.target = target;
    }
}

void TimelineDirector::OnEnabled() {
    if (playsWhenEnabled) Play();
}

void TimelineDirector::Rebuild() {
    TakeDown();
    if (!timeline.get()) return;
    auto built = New<Graph>();
    auto add = [&](Ref<TimelineBehaviour> behaviour, const Ref<TimelineTrack>& track, const Ref<TimelineClip>& clip) {
        behaviour->director = this;
        behaviour->track = track;
        behaviour->clip = clip;
        built->behaviours.push_back(behaviour);
        return behaviour;
    };
    for (const Output& output : Outputs()) {
        List<Ref<TimelineBehaviour>> inputs;
        double end = 0;  // the end of all earlier clips
        for (const Ref<TimelineClip>& clip : output.track->Clips()) {
            Ref<TimelineBehaviour> behaviour = add(output.track->CreateBehaviour(*clip), output.track, clip);
            behaviour->speed = clip->speed;
            behaviour->easeIn = clip->easeIn;
            behaviour->duration = clip->duration;
            // Clips come sorted by start. If one ends at 2 and the next starts at 1.5 with a
            // duration of 1, both get a blend of 0.5: the first as its `blendOut`, the second as
            // its `blendIn`.
            behaviour->blendIn = std::clamp(end - clip->start, 0.0, clip->duration);
            if (!inputs.IsEmpty()) inputs.Last()->blendOut = behaviour->blendIn;
            end = std::max(end, clip->End());
            inputs.Add(std::move(behaviour));
        }
        if (Ref<TimelineBehaviour> mixer = output.track->CreateMixer()) {
            mixer->inputs = std::move(inputs);
            mixer->duration = Duration();
            // The mixer is added after its clips, so when it runs, they already have their time
            // and weight for the moment.
            add(std::move(mixer), output.track, {});
        }
    }
    graph = built;
    for (const auto& behaviour : built->behaviours) Guarded([&] { behaviour->OnCreated(); });
    // When rebuilt during playback, the new behaviors are started here; their `OnPlay` follows in
    // `Step`.
    if (state != State::Stopped) StartBehaviours();
}

void TimelineDirector::StartBehaviours() {
    Ref<Graph> playing = graph;
    for (const auto& behaviour : playing->behaviours) Guarded([&] { behaviour->OnStart(); });
}

void TimelineDirector::TakeDown() {
    // The graph is detached before the callbacks run, so a nested call finds none and returns.
    Ref<Graph> old = std::exchange(graph, nullptr);
    if (!old.get()) return;
    PauseBehaviours(*old, true, true);
    for (const auto& behaviour : old->behaviours) Guarded([&] { behaviour->OnDestroyed(); });
}

void TimelineDirector::Play() {
    if (state == State::Playing || !timeline.get()) return;
    // The director is still in the playing list, so it mustn't be added again. `Pause` has cleared
    // `isPlaying` of the behaviors, which makes `Step` call `OnPlay` again.
    if (state == State::Paused) return void(state = State::Playing);
    // Has to come before the change of state: `Rebuild` would otherwise start the behaviors too,
    // and they would be started twice.
    if (!IsBuilt()) Rebuild();
    state = State::Playing;
    if (time >= Duration()) time = 0;
    isStarting = true;
    Playing().push_back(this);
    StartBehaviours();
}

void TimelineDirector::Resume() {
    if (state == State::Paused) Play();
}

void TimelineDirector::Pause() {
    if (state != State::Playing) return;
    state = State::Paused;
    PauseBehaviours(*Ref<Graph>(graph), false, true);
}

// With `forGood`, the weight becomes 0 before `OnPause`, which tells an end from a pause. Without
// `withMixers`, the mixers play on, as they do between two rounds of a loop.
void TimelineDirector::PauseBehaviours(const Graph& playing, bool forGood, bool withMixers) {
    for (const auto& behaviour : playing.behaviours) {
        if (!behaviour->clip.get() && !withMixers) continue;
        if (forGood) behaviour->weight = 0;
        if (std::exchange(behaviour->isPlaying, false)) Guarded([&] { behaviour->OnPause(); });
    }
}

void TimelineDirector::Stop() {
    if (state != State::Stopped) End(false);
}

void TimelineDirector::End(bool atItsEnd) {
    // Set before the callbacks, so that a `Stop` from one of them has no effect.
    state = State::Stopped;
    std::erase(Playing(), this);
    Ref<TimelineDirector> keep(this);
    Ref<Graph> ended = graph;
    for (const auto& behaviour : ended->behaviours) Guarded([&] { behaviour->OnStop(); });
    TakeDown();
    // Otherwise a frozen timeline would still stand still when it is played again.
    speed = 1;
    if (!atItsEnd) time = 0;
    // Sent last, when everything is taken down, so a listener can start the director again.
    stopped.Send(keep);
}

void TimelineDirector::SetTime(double seconds) {
    // Only stores the time; the next `Update` shows it. Markers exactly at this time are then
    // called.
    time = std::clamp(seconds, 0.0, Duration());
    hasJumped = true;
}

void TimelineDirector::Update(double seconds) {
    if (state != State::Playing) return;
    bool isStart = std::exchange(isStarting, false);
    isAfterJump = std::exchange(hasJumped, false);
    bool withStart = isStart || isAfterJump;
    // The first frame shows the present time without advancing. A negative speed counts as 0.
    double end = Duration(), target = isStart ? time : time + seconds * std::max(speed, 0.0f);
    // Because of rounding, the sum of all frame times can be slightly too small.
    if (target >= end - 1e-9) target = end;
    // Goes from marker to marker. If a marker freezes the director, it stops exactly there, no matter how long the
    // frame is.
    do {
        // From 1 to 1.5 with a marker at 1.2, this takes two rounds, 1 to 1.2 and 1.2 to 1.5. The
        // first round runs even if the time stands still, so a frozen timeline keeps showing its
        // moment.
        double from = time;
        time = NextStop(withStart, target);
        if (!Evaluate(from, withStart)) return;
        // Markers at the point just reached have been called, so the next round has to leave them
        // out.
        withStart = isAfterJump = false;
    } while (time < target && !hasJumped && speed > 0);
    if (time < end || hasJumped || speed <= 0) return;
    if (!loops) return End(true);
    // Ends the clips, so that they get `OnPlay` again in the next round. Time beyond the end is
    // dropped; the next frame shows exactly 0, including markers there.
    PauseBehaviours(*Ref<Graph>(graph), true, false);
    time = 0;
    isStarting = true;
}

double TimelineDirector::NextStop(bool withStart, double target) const {
    double next = target;
    for (const Output& output : Outputs()) {
        for (const Ref<TimelineMarker>& marker : output.track->Markers()) {
            // With `withStart`, a marker at the present time counts too, so the next stop can be
            // the present time itself.
            bool isAhead = marker->time > time || (withStart && marker->time == time);
            if (isAhead) next = std::min(next, marker->time);
        }
    }
    return next;
}

bool TimelineDirector::Evaluate(double from, bool withStart) {
    Ref<Graph> current = graph;
    // The state alone isn't enough: a callback may stop the director and play it again, which
    // leaves it playing with another graph.
    auto goesOn = [&] { return state == State::Playing && graph == current; };
    for (const auto& behaviour : current->behaviours) {
        Guarded([&] { Step(*behaviour, from); });
        if (!goesOn()) return false;
    }
    // A marker's method may call `SetTime`, which mustn't change which markers are due.
    double now = time;
    // Loops over a copy, because a method may bind tracks or set another timeline.
    for (const Output& output : List<Output>(outputs)) {
        for (const Ref<TimelineMarker>& marker : output.track->Markers()) {
            // The start is left out and the end included, so a marker at the border of two steps
            // is called once.
            bool isAfter = marker->time > from || (withStart && marker->time == from);
            if (!isAfter || marker->time > now) continue;
            Ref<Object> target = output.target ? output.target.Get() : Ref<Object>();
            if (Ref<Component> component = As<Component>(target)) target = component->OwnerOrNone();
            Ref<SceneObject> receiver = As<SceneObject>(target);
            MethodTable::CallOn(receiver ? *receiver : Owner(), marker->method, marker->arguments);
            // The method may have paused the director. Markers that were passed in the same frame are still called.
            if (state == State::Stopped || graph != current) return false;
        }
    }
    return state == State::Playing;
}

void TimelineDirector::Step(TimelineBehaviour& behaviour, double from) const {
    // Mixers have no clip. They get the director's own time, and full weight.
    if (!behaviour.clip.get()) {
        behaviour.time = time;
        behaviour.weight = 1;
        if (!std::exchange(behaviour.isPlaying, true)) behaviour.OnPlay();
        return behaviour.OnFrame();
    }
    const TimelineClip& clip = *behaviour.clip;
    // A clip that is shorter than a frame is played, too.
    bool isInside = time >= clip.start && from < clip.End();
    bool isLeft = !isInside || time >= clip.End();
    // A clip that still plays goes on from here although the time is outside, for example after a
    // jump, so that it gets its `OnPause`.
    if (!isInside && !behaviour.isPlaying) return;

    double passed = std::clamp(time - clip.start, 0.0, clip.duration);
    behaviour.time = passed + clip.clipIn;
    auto ramp = [](double seconds, double length) { return length > 0 ? std::min(seconds / length, 1.0) : 1.0; };
    // An overlap replaces the clip's own easing. If clips overlap from 1.5 to 2, then at 1.7 the
    // later one has 0.2 / 0.5 = 0.4 and the earlier one 0.3 / 0.5 = 0.6, which add up to 1.
    double in = ramp(passed, behaviour.blendIn > 0 ? behaviour.blendIn : clip.easeIn);
    double out = ramp(clip.duration - passed, behaviour.blendOut > 0 ? behaviour.blendOut : clip.easeOut);
    behaviour.weight = static_cast<float>(in * out);
    if (isInside) {
        if (!std::exchange(behaviour.isPlaying, true)) behaviour.OnPlay();
        behaviour.OnFrame();
    }
    if (!isLeft) return;
    behaviour.weight = 0;
    if (std::exchange(behaviour.isPlaying, false)) behaviour.OnPause();
}

}  // namespace platform
