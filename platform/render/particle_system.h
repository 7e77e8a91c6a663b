#pragma once

#include <random>

#include "platform/objects/bound_event.h"
#include "platform/objects/component.h"
#include "platform/render/renderer.h"

namespace platform {

// Many small things that fly and fade, such as sparks, confetti or glitter. This class only moves them. To show them,
// the object needs a ParticleRenderer in the world or a ParticleGraphic on a canvas. Lengths are in the object's units.
class ParticleSystem : public Component {
public:
    // For how many seconds new particles appear. If it loops, they never end.
    float duration = 1;
    bool isLooping = false;
    bool playsWhenCreated = true;
    float simulationSpeed = 1;

    // The number of particles at the start, and of new ones per second.
    int32_t burst = 20;
    float rate = 0;
    int32_t most = 500;

    // Each particle gets a value between the two.
    Vector2 lifetime = {0.4f, 0.8f};
    Vector2 speed = {100, 300};
    Vector2 size = {8, 20};
    // The rotation, in degrees per second.
    Vector2 spin;
    // How often a particle turns over per second, like falling paper.
    float flutter = 0;
    // The direction of flight in degrees, counted counterclockwise from the right, and the angle by which it varies.
    float direction = 90;
    float spread = 360;
    // The size of the box around the object in which new particles appear.
    Vector2 area;
    Vector2 gravity;
    float drag = 0;

    // A particle's colors at the beginning and end of its life.
    Color startColor = colors::White;
    Color endColor = {1, 1, 1, 0};
    float endSize = 1;
    // Colors to choose from for each particle. Without any, all are white.
    List<Color> tints = List<Color>::Empty();
    // The picture of a particle. Without one, it is a soft dot.
    Ref<Sprite> sprite;

    // Sent when the last particle has gone and no new ones will appear.
    BoundEvent<> stopped;

    void Play();
    // Stops creating particles. Existing ones stay until their end, or vanish at once with `clear`.
    void Stop(bool clear = false);
    void Restart();
    bool IsPlaying() const { return isPlaying; }
    int32_t Count() const { return static_cast<int32_t>(particles.size()); }

    // Advances by this time, as every frame does.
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
