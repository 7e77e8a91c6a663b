#pragma once

#include "platform/animation/clip_pose.h"
#include "platform/animation/name_hash.h"

namespace platform {

struct AnimatorParameter {
    CLASS_ENUM(Kind, Trigger, Bool, Number)
    std::string name;
    Kind kind = Kind::Trigger;
    double value = 0;  // the value at the start
};
RECORD(AnimatorParameter, name, kind, value)

struct AnimatorLayer {
    std::string name = "Base Layer";
    float weight = 1;
};
RECORD(AnimatorLayer, name, weight)

struct AnimatorState {
    std::string name;
    std::string clip;  // the clip's name; the state's own name unless set
    float speed = 1;
    std::string tag;
    std::string layer;  // the first layer unless set
};
RECORD(AnimatorState, name, clip, speed, tag, layer)

struct AnimatorCondition {
    CLASS_ENUM(Test, On, Off, Above, Below, Equal, NotEqual)
    std::string parameter;
    Test test = Test::On;
    double value = 0;
};
RECORD(AnimatorCondition, parameter, test, value)

struct AnimatorTransition {
    std::string from;  // the state from which the transition leads; any state of the layer unless set
    std::string to;
    List<AnimatorCondition> when;  // all must hold
    // The earliest normalized time for the transition. Unless set, one without conditions waits for the end of the
    // state.
    double after = -1;
    float blend = 0;  // seconds
};
RECORD(AnimatorTransition, from, to, when, after, blend)

// The states of animators and the transitions between them. This is a value asset, which all animators with the same
// states share.
//
//     Door:
//         + AnimatorController  parameters=[(Open), (Close)]
//             states=[{name: Closed}, {name: Open}]
//             transitions=[{from: Closed, to: Open, when: [(Open)]}, {from: Open, to: Closed, when: [(Close)]}]
//             clips=[{name: Open, tracks: [{property: rotation.y, keys: [(0, 0), (0.3, 90, OutBack)]}]}]
//
// Each layer starts in its first state.
class AnimatorController final : public Component {
public:
    List<AnimatorLayer> layers;  // if empty, there is one layer
    List<AnimatorParameter> parameters;
    List<AnimatorState> states;
    List<AnimatorTransition> transitions;
    List<AnimationClip> clips;

    // The clip with this name, or null.
    const AnimationClip* FindClip(std::string_view name) const;

    // The controller with all names looked up. It is made when it is first used; the lists don't change after that.
    struct Plan {
        struct State {
            NameHash name;
            NameHash path;  // the layer's name, a point, and the state's name
            NameHash tag;
            int32_t layer = 0;
            int32_t clip = -1;
            float length = 1;
            float speed = 1;
            bool loop = false;
        };
        struct Condition {
            int32_t parameter;
            AnimatorCondition::Test test;
            double value;
        };
        struct Transition {
            int32_t from;  // -1 for any state
            int32_t to;
            std::vector<Condition> when;
            double after;
            float blend;
        };
        std::vector<NameHash> parameters;
        std::vector<AnimatorLayer> layers;
        std::vector<int32_t> entries;  // by layer; -1 for one without states
        std::vector<State> states;
        std::vector<Transition> transitions;
        ClipSet clips;
    };
    // The plan. A wrong name in the lists raises a format error.
    const Plan& GetPlan() const;

protected:
    void OnValidate() override { GetPlan(); }

private:
    mutable std::unique_ptr<Plan> plan;
};

}  // namespace platform
