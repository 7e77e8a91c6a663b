/*
 * Translates the lists of a controller, which refer to each other by name, into a plan of indices
 * that animators can use without searching. Layers are resolved before states, and states before
 * transitions, because each step looks up names in the one before. The plan is built once and then
 * kept.
 */
#include "platform/animation/animator_controller.h"

#include <fmt/format.h>

#include "platform/objects/component_class.h"

namespace platform {

COMPONENT(AnimatorController, layers, parameters, states, transitions, clips)

namespace {

// The index of the item with this name. If there is none, this throws an error that says what was looked for.
template <class T>
int32_t IndexOf(const List<T>& items, const std::string& name, const char* what) {
    for (int32_t i = 0; i < items.Count(); ++i) {
        // If a name occurs twice, the first item is used.
        if (items[i].name == name) return i;
    }
    throw FormatError(fmt::format("The animator controller has no {} \"{}\"", what, name));
}

}  // namespace

const AnimationClip* AnimatorController::FindClip(std::string_view name) const {
    for (const AnimationClip& clip : clips) {
        if (clip.name == name) return &clip;
    }
    return nullptr;
}

const AnimatorController::Plan& AnimatorController::GetPlan() const {
    if (plan) return *plan;
    // This already throws if a track names a property that no class has registered.
    Plan made{.clips = ClipSet(clips)};
    // Without layers, a single one with the default name and weight takes their place.
    List<AnimatorLayer> usedLayers = layers.IsEmpty() ? List<AnimatorLayer>{{}} : layers;
    made.layers.assign(usedLayers.begin(), usedLayers.end());
    made.entries.assign(made.layers.size(), -1);
    for (const AnimatorParameter& parameter : parameters) made.parameters.emplace_back(parameter.name);

    for (const AnimatorState& state : states) {
        Plan::State planned;
        planned.layer = state.layer.empty() ? 0 : IndexOf(usedLayers, state.layer, "layer");
        planned.name = state.name;
        planned.path = usedLayers[planned.layer].name + "." + state.name;
        planned.tag = state.tag;
        planned.speed = state.speed;
        // A clip that is named explicitly must exist. If only the state's name could match and
        // doesn't, the state has no clip and keeps the length 1, so at speed 1 its end comes after
        // one second.
        if (!state.clip.empty() || FindClip(state.name)) {
            planned.clip = IndexOf(clips, state.clip.empty() ? state.name : state.clip, "clip");
            // An empty clip has the length 0, by which Advance would divide and with which the
            // loop in PassEvents would not end.
            planned.length = std::max(clips[planned.clip].Length(), 1e-4f);
            planned.loop = clips[planned.clip].loop;
        }
        int32_t& entry = made.entries[planned.layer];
        // The first state listed for a layer becomes its entry.
        if (entry < 0) entry = static_cast<int32_t>(made.states.size());
        // One entry for each state in the same order, so an index found in `states` is valid here
        // too.
        made.states.push_back(planned);
    }

    for (const AnimatorTransition& transition : transitions) {
        Plan::Transition planned;
        planned.from = transition.from.empty() ? -1 : IndexOf(states, transition.from, "state");
        planned.to = IndexOf(states, transition.to, "state");
        if (planned.from >= 0 && states[planned.from].layer != states[planned.to].layer) {
            throw FormatError(
                fmt::format("\"{}\" can't lead to \"{}\" on another layer", transition.from, transition.to));
        }
        for (const AnimatorCondition& condition : transition.when) {
            planned.when.push_back(
                {IndexOf(parameters, condition.parameter, "parameter"), condition.test, condition.value});
        }
        // Without conditions, an unset time becomes 1, the end of the state. With conditions it
        // stays negative, and the time doesn't matter.
        planned.after = transition.when.IsEmpty() && transition.after < 0 ? 1 : transition.after;
        planned.blend = transition.blend;
        made.transitions.push_back(std::move(planned));
    }
    // Stored only when complete: after an error there is no plan, and the next call tries again.
    plan = std::make_unique<Plan>(std::move(made));
    return *plan;
}

}  // namespace platform
