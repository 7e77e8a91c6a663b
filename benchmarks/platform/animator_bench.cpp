/*
 * Measures a frame of animation for 200 objects with one child each, next to the cost of setting
 * such values directly. PlayClips gives the bodies animators that share one controller, and times
 * only their updates. SetByHand calculates the values in a lambda and hands them straight to the
 * transforms. Both build their dancers before the timed loop.
 */
#include "benchmarks/figure.h"
#include "platform/animation/animator.h"
#include "platform/objects/transform.h"

namespace {

using namespace platform;

constexpr int Animators = 200;
constexpr const char* Properties[] = {"position.x", "position.y", "position.z", "scale.x", "scale.y"};

// An object with a child. Five properties of each are animated.
struct Dancer {
    Ref<SceneObject> body = SceneObject::Create("Body");
    // The body must stay declared before the arm, because members are initialized in this order
    // and the arm needs its parent.
    Ref<SceneObject> arm = SceneObject::Create("Arm", body.get());
};

struct Dancers {
    // An int can't become a Dancer, so the braces choose the constructor that takes a size.
    std::vector<Dancer> all{Animators};
    ~Dancers() {
        for (Dancer& dancer : all) DestroyNow(dancer.body.get());
    }
};

// A frame of all animators. Each plays a clip with ten tracks.
void PlayClips(benchmark::State& state) {
    Dancers dancers;
    auto controller = SceneObject::CreateTemplate("Dance")->Add<AnimatorController>();
    AnimationClip clip{.name = "Dance", .loop = true};
    for (const char* path : {"", "Arm"}) {
        for (const char* property : Properties) {
            // The value rises from 0 to 2 at 0.5 and is back at 0 at 1, so the loop starts again
            // without a jump.
            clip.tracks.Add({path, property, false, {{0, 0}, {0.5f, 2, Ease::OutQuad}, {1, 0, Ease::InOutSine}}, {}});
        }
    }
    controller->clips.Add(clip);
    controller->states.Add({.name = "Dance"});
    std::vector<Ref<Animator>> animators;
    for (Dancer& dancer : dancers.all) {
        animators.push_back(dancer.body->Add<Animator>());
        animators.back()->SetController(controller);
    }
    for (auto _ : state) {
        for (const Ref<Animator>& animator : animators) animator->Update(1.0 / 60);
    }
}

// Calculates and sets the same values without an animator.
void SetByHand(benchmark::State& state) {
    Dancers dancers;
    double time = 0;
    auto move = [](Transform& transform, double at) {
        // Runs the easing anew for each component, as each property has its own track in the clip:
        // 200 dancers * 2 transforms * 5 values = 2000 times per frame.
        auto value = [&] { return static_cast<float>(EaseAt(Ease::OutQuad, at) * 2); };
        Vector3 position{value(), value(), value()}, scale{value(), value(), 1};
        transform.SetLocalPosition(position);
        transform.SetLocalScale(scale);
    };
    for (auto _ : state) {
        time = std::fmod(time + 1.0 / 60, 1.0);
        for (Dancer& dancer : dancers.all) {
            move(dancer.body->GetTransform(), time);
            move(dancer.arm->GetTransform(), time);
        }
    }
}

const benchmarks::Milliseconds animatorsMs("animation/200_animators_ms", 0.5, PlayClips);
const benchmarks::Times animatorsTimes("animation/200_animators", 10, PlayClips, SetByHand);

}  // namespace
