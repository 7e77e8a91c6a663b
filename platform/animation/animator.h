#pragma once

#include "platform/animation/animator_controller.h"
#include "platform/streams/subscription.h"

namespace platform {

// What a layer of an animator plays at the moment.
struct AnimatorStateInfo {
    NameHash name;
    NameHash path;  // "Base Layer.Open"
    double normalizedTime = 0;  // 1 is the end of the first pass; it rises further, even without a loop
    float length = 0;  // seconds
    float speed = 1;  // the state's speed
    float speedMultiplier = 1;
    NameHash tag;
    bool loop = false;

    bool IsName(NameHash nameOrPath) const { return nameOrPath == name || nameOrPath == path; }
    bool operator==(const AnimatorStateInfo&) const = default;
};

// Plays the states of a controller on its object and what lies below it, in the animation step of the frame.
//
// A trigger that is set by the end of the update step takes effect in the same frame. A state that leads on by itself
// at its end is seen there by one update step. While its object is inactive it plays nothing and ignores triggers; on
// an object that is activated again it begins anew.
class Animator final : public Component {
public:
    Animator();
    ~Animator() override;

    const Ref<AnimatorController>& Controller() const { return controller; }
    // Sets the controller, and begins anew with it.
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

    // Advances by this time at once, whatever the speed is. 0 shows the present pose.
    void Update(double seconds);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    using Plan = AnimatorController::Plan;
    struct Layer;

    // Sets up the animator, as other calls may come before the first callback.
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
    bool hasEnded = false;  // every layer rests at the end of its clip, and that is shown
};

}  // namespace platform
