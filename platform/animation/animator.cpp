/*
 * Runs the state machine of each enabled animator once per frame and shows the result. In an
 * update, each layer either takes a transition or advances its time, and collects the clip events
 * it has passed. After all layers, used triggers are reset, the pose is mixed and applied, and the
 * events are called last, because their methods can change anything here. Prepare fills the
 * members from the controller's plan on first use, so the indices in them are valid only together
 * with that plan.
 */
#include "platform/animation/animator.h"

#include <fmt/format.h>

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"

namespace platform {

COMPONENT(Animator, controller, speed, unscaled)

namespace {

std::vector<Animator*>& Running() {
    // Never destroyed, so that animators which are destroyed while the program exits can still
    // remove themselves.
    static auto& animators = *new std::vector<Animator*>();
    return animators;
}

[[maybe_unused]] const int step = FrameLoop::AddHook(FrameStep::Animation, 0, [] {
    // A copy, because events of clips can switch animators on and off.
    static std::vector<Ref<Animator>> animators;
    // An animator that is enabled during the loop is not in the copy and has its first turn in the
    // next frame.
    animators.assign(Running().begin(), Running().end());
    for (const Ref<Animator>& animator : animators) {
        // Events of an animator earlier in the list can have destroyed this one or switched it off
        // since the copy was made.
        if (!animator || !animator->IsActiveAndEnabled()) continue;
        double seconds = animator->unscaled ? Clock::UnscaledDeltaTime() : Clock::DeltaTime();
        // A negative speed counts as 0. The update still runs then, so transitions are taken even
        // while the time stands still.
        animator->Update(seconds * std::max(0.0f, animator->speed));
    }
    animators.clear();
});

// The names of all items, for error messages about unknown names.
template <class T>
std::string NamesIn(const List<T>& items) {
    std::string names;
    for (const T& item : items) names += (names.empty() ? "" : ", ") + item.name;
    return names.empty() ? "none" : names;
}

}  // namespace

// What one layer plays. `state` and `former` are indices into the plan's states, or -1 for none.
struct Animator::Layer {
    int32_t state = -1;
    double time = 0;  // normalized
    // The frame in which the end was reached. Transitions from the end have to wait until an update step has seen it.
    int64_t endFrame = -1;
    double eventTime = 0;  // the time up to which events were called, in seconds since the start of the state

    // The previous state, while it is fading out.
    int32_t former = -1;
    // Normalized by the length of the former state, which continues to play during the fade.
    double formerTime = 0;
    // The duration of the fade and the part of it that has passed, both in seconds. They are
    // divided only while there is a former state, which Enter sets only for a duration above 0.
    float blend = 0;
    float blended = 0;

    const Plan::Transition* taken = nullptr;  // the transition in the last update
};

// Defined here because the vector of layers needs the complete Layer, which the header only
// declares.
Animator::Animator() = default;

Animator::~Animator() {
    std::erase(Running(), this);
}

void Animator::SetController(Ref<AnimatorController> value) {
    // Setting the same controller again does not restart it.
    if (controller == value) return;
    if (value) value->GetPlan();  // If the controller is invalid, this throws an error before anything has changed.
    controller = std::move(value);
    // Without this, Prepare would return at once and keep the indices of the old plan.
    plan = nullptr;
    Prepare();
}

// Const, because queries call it too. The order matters: the values and layers are sized by the
// plan, and Begin needs both. It does nothing once there is a plan, or without a controller.
void Animator::Prepare() const {
    if (plan || !controller) return;
    auto& self = const_cast<Animator&>(*this);
    self.plan = &controller->GetPlan();
    self.values.clear();
    for (const AnimatorParameter& parameter : controller->parameters) self.values.push_back(parameter.value);
    self.layers.assign(plan->layers.size(), {});
    self.pose.Bind(plan->clips, Owner());
    self.Begin();
}

// Puts each layer into its first state without a fade; a layer without states stays at -1.
// Triggers are cleared, but bools and numbers keep their values over a restart.
void Animator::Begin() {
    for (size_t i = 0; i < layers.size(); ++i) {
        if (plan->entries[i] >= 0) Enter(layers[i], plan->entries[i], 0, 0);
    }
    ResetAllTriggers();
}

void Animator::OnEnabled() {
    // From now on OnDisabled handles a deactivation of the object, so the subscription from an
    // earlier switch-off has to end.
    whileOff.End();
    Prepare();
    Running().push_back(this);
}

void Animator::OnDisabled() {
    std::erase(Running(), this);
    if (!plan) return;
    // Restarting now and not on activation means that queries already see the first state while
    // the object is inactive.
    if (!Owner().IsActiveInHierarchy()) return Begin();
    // If only the animator is disabled, it stands still. If its object is deactivated, it also starts again later.
    whileOff = Owner().Disabled().Subscribe(*this, [this](const Unit&) { Begin(); });
}

const List<AnimatorParameter>& Animator::Parameters() const {
    static const List<AnimatorParameter> none = List<AnimatorParameter>::Empty();
    return controller ? controller->parameters : none;
}

// The index is valid for the plan's parameters, the controller's list and `values` alike, as all
// three have the same order. Without a controller the result is -1, with no warning.
int32_t Animator::FindParameter(NameHash name) const {
    Owner();
    Prepare();
    if (!plan) return -1;
    auto found = std::ranges::find(plan->parameters, name);
    if (found != plan->parameters.end()) return static_cast<int32_t>(found - plan->parameters.begin());
    Log::Warning(fmt::format("The animator of {} has no parameter with the hash {}, only {}", Name(), name.value,
                             NamesIn(controller->parameters)));
    return -1;
}

bool Animator::IsTrigger(int32_t parameter) const {
    return controller->parameters[parameter].kind == AnimatorParameter::Kind::Trigger;
}

void Animator::SetTrigger(NameHash name) {
    // Begin has already run when the object was deactivated. A trigger set after that would stay
    // on and fire upon activation.
    if (Owner().IsActiveInHierarchy()) SetNumber(name, 1);
}

void Animator::ResetAllTriggers() {
    for (int32_t i = 0; plan && i < controller->parameters.Count(); ++i) {
        if (IsTrigger(i)) values[i] = 0;
    }
}

void Animator::SetNumber(NameHash name, double value) {
    int32_t parameter = FindParameter(name);
    if (parameter >= 0) values[parameter] = value;
}

double Animator::GetNumber(NameHash name) const {
    int32_t parameter = FindParameter(name);
    return parameter < 0 ? 0 : values[parameter];
}

// Throws for an index out of range. Callers check first that there is a plan.
Animator::Layer& Animator::LayerAt(int32_t layer) const {
    Owner();
    Prepare();
    if (layer < 0 || static_cast<size_t>(layer) >= layers.size()) {
        throw ArgumentOutOfRangeError("layer", fmt::format("The animator of {} has no layer {}", Name(), layer));
    }
    return const_cast<Layer&>(layers[layer]);
}

AnimatorStateInfo Animator::CurrentState(int32_t layer) const {
    Owner();
    Prepare();
    if (!plan) return {};
    const Layer& at = LayerAt(layer);
    if (at.state < 0) return {};
    const Plan::State& state = plan->states[at.state];
    // The time is not wrapped: 2.5 in a loop is the middle of the third pass.
    return {state.name, state.path, at.time, state.length, state.speed, 1, state.tag, state.loop};
}

int32_t Animator::PlayingClips(int32_t layer) const {
    Owner();
    Prepare();
    if (!plan || !Owner().IsActiveInHierarchy()) return 0;
    const Layer& at = LayerAt(layer);
    return at.state >= 0 && plan->states[at.state].clip >= 0 ? 1 : 0;
}

// Matches the plain name or the path with the layer. With a negative layer all are searched, and
// the first state in the list wins if several layers have one of that name.
int32_t Animator::FindState(NameHash name, int32_t layer) const {
    Owner();
    Prepare();
    if (!plan) return -1;
    for (size_t i = 0; i < plan->states.size(); ++i) {
        const Plan::State& state = plan->states[i];
        if ((state.name == name || state.path == name) && (layer < 0 || state.layer == layer)) {
            return static_cast<int32_t>(i);
        }
    }
    return -1;
}

bool Animator::HasState(NameHash state, int32_t layer) const {
    return FindState(state, layer) >= 0;
}

void Animator::CrossFade(NameHash name, float seconds, int32_t layer, double normalizedTime) {
    int32_t state = FindState(name, layer);
    if (state < 0) {
        return Log::Warning(fmt::format("The animator of {} has no state with the hash {}, only {}", Name(), name.value,
                                        controller ? NamesIn(controller->states) : "no controller"));
    }
    if (!Owner().IsActiveInHierarchy()) return;
    // The layer comes from the state that was found, because the argument can be -1.
    Enter(LayerAt(plan->states[state].layer), state, normalizedTime, seconds);
}

void Animator::Enter(Layer& layer, int32_t state, double normalizedTime, float blend) {
    // The old state and time have to be saved before they are overwritten. Only one former state
    // is kept, so a fade that interrupts another drops the oldest state at once.
    layer.former = blend > 0 ? layer.state : -1;
    layer.formerTime = layer.time;
    layer.blend = blend;
    layer.blended = 0;
    layer.state = state;
    layer.time = normalizedTime;
    // A start at the end or later counts as reaching the end in this frame.
    layer.endFrame = normalizedTime >= 1 ? Clock::FrameCount() : -1;
    // Everything before this time is skipped. An event exactly at the start is called.
    layer.eventTime = normalizedTime * plan->states[state].length;
    // PassEvents calls only events later than this time, so a start at 0 needs a value below it
    // for an event at 0.
    if (normalizedTime == 0) layer.eventTime = -1;
    hasEnded = false;
}

void Animator::Update(double seconds) {
    Owner();
    Prepare();
    if (!plan) return;
    for (Layer& layer : layers) {
        if (layer.state < 0) continue;
        // A transition uses up the step: the new state starts at 0, and `seconds` is not added to
        // it.
        layer.taken = FindTransition(layer);
        if (layer.taken) {
            Enter(layer, layer.taken->to, 0, layer.taken->blend);
        } else {
            Advance(layer, seconds);
        }
        // This also follows Enter, so that an event at 0 is called in the same update in which its
        // state starts.
        PassEvents(layer);
    }
    // Triggers are reset only now, because one of them can affect several layers.
    for (const Layer& layer : layers) {
        if (!layer.taken) continue;
        // Only triggers of transitions that were taken are reset. Others stay set until a
        // transition uses them.
        for (const Plan::Condition& condition : layer.taken->when) {
            if (IsTrigger(condition.parameter)) values[condition.parameter] = 0;
        }
    }
    // Once all clips show their end, the properties are left alone until Enter clears the flag.
    if (!hasEnded) ShowPose();
    RaiseEvents();
}

// Returns the first transition in the controller's order that is possible now, so earlier ones
// have priority.
const AnimatorController::Plan::Transition* Animator::FindTransition(const Layer& layer) const {
    auto holds = [&](const Plan::Condition& condition) {
        double value = values[condition.parameter];
        switch (condition.test) {
            case AnimatorCondition::Test::On: return value != 0;
            case AnimatorCondition::Test::Off: return value == 0;
            case AnimatorCondition::Test::Above: return value > condition.value;
            case AnimatorCondition::Test::Below: return value < condition.value;
            case AnimatorCondition::Test::Equal: return value == condition.value;
            case AnimatorCondition::Test::NotEqual: return value != condition.value;
        }
        return false;
    };
    auto isTriggered = [&](const Plan::Condition& condition) { return IsTrigger(condition.parameter); };
    int32_t level = plan->states[layer.state].layer;
    for (const Plan::Transition& transition : plan->transitions) {
        if (transition.from != layer.state) {
            if (transition.from >= 0 || plan->states[transition.to].layer != level) continue;
            // A transition from any state can also lead from a state to itself. But a condition that stays true must
            // not restart it in each frame.
            if (transition.to == layer.state && std::ranges::none_of(transition.when, isTriggered)) continue;
        }
        // A negative value means no time limit. From 1 up, the end must also have been reached in
        // an earlier frame: if that was frame 10, the transition waits until frame 11, even if
        // Update runs twice in frame 10. A value such as 0.5 needs only the time.
        if (transition.after >= 0) {
            bool wasSeen = transition.after < 1 || (layer.endFrame >= 0 && layer.endFrame < Clock::FrameCount());
            if (layer.time < transition.after || !wasSeen) continue;
        }
        // This is true for an empty list, so a transition without conditions depends on the time
        // alone.
        if (std::ranges::all_of(transition.when, holds)) return &transition;
    }
    return nullptr;
}

void Animator::Advance(Layer& layer, double seconds) {
    const Plan::State& state = plan->states[layer.state];
    // With 0.1 seconds, speed 2 and length 0.5, the time rises by 0.4. GetPlan makes sure that no
    // length is 0.
    layer.time += seconds * state.speed / state.length;
    if (layer.time >= 1 && layer.endFrame < 0) layer.endFrame = Clock::FrameCount();
    if (layer.former < 0) return;
    const Plan::State& former = plan->states[layer.former];
    layer.formerTime += seconds * former.speed / former.length;
    // The fade runs in plain seconds, whatever the speeds of the two states are.
    layer.blended += static_cast<float>(seconds);
    if (layer.blended >= layer.blend) layer.former = -1;
}

void Animator::PassEvents(Layer& layer) {
    const Plan::State& state = plan->states[layer.state];
    // The range excludes `from` and includes `now`, so consecutive updates neither repeat nor miss
    // an event. It moves on even if the clip has no events.
    double now = layer.time * state.length, from = std::exchange(layer.eventTime, now);
    if (state.clip < 0 || controller->clips[state.clip].events.IsEmpty()) return;
    // Starts with the pass that contains `from`. In a loop of 1 second, going from 0.9 to 2.3
    // calls an event at 0.2 twice: at 1.2 and at 2.2. Without a loop there is just one pass.
    double start = state.loop ? std::floor(std::max(from, 0.0) / state.length) * state.length : 0;
    do {
        for (const ClipEvent& event : controller->clips[state.clip].events) {
            double time = start + event.time;
            if (time > from && time <= now) passedEvents.push_back(&event);
        }
        start += state.length;
    } while (state.loop && start <= now);
}

void Animator::ShowPose() {
    // Assumed at first, and taken back below by a fade, a loop or a clip before its end.
    hasEnded = true;
    for (size_t i = 0; i < layers.size(); ++i) {
        const Layer& layer = layers[i];
        float layerWeight = plan->layers[i].weight;
        if (layer.state < 0 || layerWeight == 0) continue;
        auto add = [&](int32_t index, double time, float weight) {
            const Plan::State& state = plan->states[index];
            if (state.clip < 0) return;
            // A loop uses the fraction, so 2.25 with a length of 2 seconds shows 0.5 seconds.
            // Other clips stay at their end.
            double pass = state.loop ? time - std::floor(time) : std::min(time, 1.0);
            pose.Add(static_cast<int32_t>(i), static_cast<size_t>(state.clip), static_cast<float>(pass * state.length),
                     weight * layerWeight);
            if (state.loop || time < 1) hasEnded = false;
        };
        // After 0.1 of 0.4 seconds, the new state has a share of 0.25 and the former one 0.75.
        float share = layer.former < 0 ? 1 : layer.blended / layer.blend;
        if (layer.former >= 0) {
            add(layer.former, layer.formerTime, 1 - share);
            hasEnded = false;
        }
        add(layer.state, layer.time, share);
    }
    // Also needed if nothing was added, because it gives back the properties that no clip moves
    // any more.
    pose.Apply();
}

void Animator::RaiseEvents() {
    if (passedEvents.empty()) return;
    // The called methods could destroy this animator, so a reference keeps it alive.
    Ref<Animator> keep(this);
    // The events are pointers into the controller's clips, and a called method could set another
    // controller.
    Ref<AnimatorController> keepController = controller;
    // The list is emptied first, so that a method which calls Update collects its events in a new
    // one. If a method switches the animator off, the remaining events are dropped.
    for (const ClipEvent* event : std::exchange(passedEvents, {})) {
        if (!keep || !IsActiveAndEnabled()) return;
        MethodTable::CallOn(Owner(), event->method, event->arguments);
    }
}

}  // namespace platform
