#pragma once

#include "platform/animation/animator_controller.h"
#include "platform/streams/subscription.h"

namespace platform {

// What a layer of an animator plays at the moment.
struct AnimatorStateInfo {
    NameHash name;
    NameHash path;  // such as "Base Layer.Open"
    double normalizedTime = 0;  // 1 is the end of the first pass; the number continues to rise, even without a loop
    float length = 0;  // seconds
    float speed = 1;  // the state's speed
    float speedMultiplier = 1;
    NameHash tag;
    bool loop = false;

    bool IsName(NameHash nameOrPath) const { return nameOrPath == name || nameOrPath == path; }
    bool operator==(const AnimatorStateInfo&) const = default;
};

// Plays the states of a controller. They animate its object and everything below it, in the animation step of each
// frame.
//
// If a trigger is set before the end of the update step, it takes effect in the same frame. If a state leads to another
// one at its end, there is one update step in which it is at its end. While the object is inactive, nothing is played
// and triggers are ignored. When it is activated again, the animator starts anew.
class Animator final : public Component {
public:
    Animator();
    ~Animator() override;

    const Ref<AnimatorController>& Controller() const { return controller; }
    // Sets the controller, and starts again with it.
    void SetController(Ref<AnimatorController> value);

    float speed = 1;
    // Whether it continues while the game's time stands still.
    bool unscaled = false;

    // Parameters. Unknown ones are ignored with a warning.
    const List<AnimatorParameter>& Parameters() const;
    void SetTrigger(NameHash name);
    void ResetAllTriggers();
    void SetBool(NameHash name, bool value) { SetNumber(name, value); }
    void SetNumber(NameHash name, double value);
    double GetNumber(NameHash name) const;

    // States. When one blends into another, the new one counts as current from the start.
    AnimatorStateInfo CurrentState(int32_t layer = 0) const;
    // How many clips are playing. 0 in a state without a clip, and while the object is inactive.
    int32_t PlayingClips(int32_t layer = 0) const;
    // Plays a state. Layer -1 means the first one that has the state. An unknown state changes nothing.
    void Play(NameHash state, int32_t layer = -1, double normalizedTime = 0) {
        CrossFade(state, 0, layer, normalizedTime);
    }
    void CrossFade(NameHash state, float seconds, int32_t layer = -1, double normalizedTime = 0);
    bool HasState(NameHash state, int32_t layer = -1) const;

    // Advances by this time at once, without the speed. With 0 it only shows the present pose.
    void Update(double seconds);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    using Plan = AnimatorController::Plan;
    struct Layer;

    // Prepares the animator. Other code may call it before its first callback.
    void Prepare() const;
    void Begin();
    int32_t FindParameter(NameHash name) const;
    bool IsTrigger(int32_t parameter) const;
    int32_t FindState(NameHash state, int32_t layer) const;
    Layer& LayerAt(int32_t layer) const;

    void Advance(Layer& layer, double seconds);
    const Plan::Transition* FindTransition(const Layer& layer) const;
    void Enter(Layer& layer, int32_t state, double normalizedTime, float blend);
    void PassEvents(Layer& layer);
    void ShowPose();
    void RaiseEvents();

    Ref<AnimatorController> controller;
    // The controller's plan. All members below belong to it.
    const Plan* plan = nullptr;
    std::vector<double> values;  // the parameters' values
    std::vector<Layer> layers;
    std::vector<const ClipEvent*> passedEvents;
    ClipPose pose;
    Subscription whileOff;
    bool hasEnded = false;  // whether all layers have reached the end of their clips and show it
};

}  // namespace platform
