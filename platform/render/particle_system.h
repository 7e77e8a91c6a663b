#pragma once

#include <random>

#include "platform/objects/bound_event.h"
#include "platform/objects/component.h"
#include "platform/render/renderer.h"

namespace platform {

// Many small things that fly and fade: sparks at a touch, confetti, glitter. It only moves them; a ParticleRenderer on
// the same object shows them in the world, a ParticleGraphic on a canvas. Lengths are in the object's units.
class ParticleSystem : public Component {
public:
    // How long new ones come; endless when it loops.
    float duration = 1;
    bool isLooping = false;
    bool playsWhenCreated = true;
    float simulationSpeed = 1;

    // At the start, and then a second.
    int32_t burst = 20;
    float rate = 0;
    int32_t most = 500;

    // Each particle gets a value between the two.
    Vector2 lifetime = {0.4f, 0.8f};
    Vector2 speed = {100, 300};
    Vector2 size = {8, 20};
    // Degrees a second.
    Vector2 spin;
    // Turns a second around its own length, as falling paper does.
    float flutter = 0;
    // Degrees, counted from the right against the clock.
    float direction = 90;
    float spread = 360;
    // New ones appear anywhere in this box around the object.
    Vector2 area;
    Vector2 gravity;
    float drag = 0;

    // Over a particle's life.
    Color startColor = colors::White;
    Color endColor = {1, 1, 1, 0};
    float endSize = 1;
    // Each particle is in one of them; without any all are white.
    List<Color> tints = List<Color>::Empty();
    // None makes soft dots.
    Ref<Sprite> sprite;

    // Its last particle is gone and no new one will come.
    BoundEvent<> stopped;

    void Play();
    // No new ones come; those in flight end their way, or with `clear` vanish.
    void Stop(bool clear = false);
    void Restart();
    bool IsPlaying() const { return isPlaying; }
    int32_t Count() const { return static_cast<int32_t>(particles.size()); }

    // Advances by that time, as every frame does.
    void Simulate(float seconds);
    // The particles as triangles in the object's space.
    void AddTo(Mesh& mesh) const;
    Rect Area() const;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Particle {
        Vector2 place;
        Vector2 velocity;
        float angle;
        float spin;
        float size;
        Color tint;
        float age;
        float lifetime;
    };

    void Emit(int32_t count);
    float Between(Vector2 range);

    std::vector<Particle> particles;
    std::minstd_rand random;
    float time = 0;
    float due = 0;
    bool isPlaying = false;
};

class ParticleRenderer : public Renderer {
public:
    Rect LocalArea() const override;
    void Draw(DrawList& list, const Camera& camera) override;
};

}  // namespace platform
