#include "platform/render/particle_system.h"

#include <numbers>

#include "platform/loop/frame_loop.h"
#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"

namespace platform {

COMPONENT(ParticleSystem, duration, isLooping, playsWhenCreated, simulationSpeed, burst, rate, most, lifetime, speed,
          size, spin, flutter, direction, spread, area, gravity, drag, startColor, endColor, endSize, tints, sprite,
          stopped)
COMPONENT(ParticleRenderer)

namespace {

constexpr float Radians = std::numbers::pi_v<float> / 180;

List<ParticleSystem*>& Running() {
    static auto* systems = new List<ParticleSystem*>();
    return *systems;
}

const int Moves = FrameLoop::AddHook(FrameStep::Animation, 100, [] {
    // This is a copy, because a listener may enable or disable others.
    List<Ref<ParticleSystem>> systems(Running().begin(), Running().end());
    for (const Ref<ParticleSystem>& system : systems) {
        if (system) system->Simulate(static_cast<float>(Clock::DeltaTime()));
    }
});

// A dot that is bright in the middle and transparent at its edge.
void AddDot(Mesh& mesh, Vector2 place, float radius, Color32 color) {
    constexpr uint32_t Corners = 10;
    auto middle = static_cast<uint32_t>(mesh.vertices.size());
    mesh.vertices.push_back({place, color, {}, {}});
    Color32 rim = {color.r, color.g, color.b, 0};
    for (uint32_t i = 0; i < Corners; ++i) {
        float angle = 360 * Radians * static_cast<float>(i) / Corners;
        mesh.vertices.push_back({place + Vector2(std::cos(angle), std::sin(angle)) * radius, rim, {}, {}});
        mesh.AddTriangle(middle, middle + 1 + i, middle + 1 + (i + 1) % Corners);
    }
}

}  // namespace

void ParticleSystem::OnEnabled() {
    Running().Add(this);
    if (playsWhenCreated) Play();
}

void ParticleSystem::OnDisabled() {
    Running().Remove(this);
    particles.clear();
    isPlaying = false;
}

void ParticleSystem::Play() {
    if (isPlaying) return;
    isPlaying = true;
    time = due = 0;
    Emit(burst);
}

void ParticleSystem::Stop(bool clear) {
    time = std::numeric_limits<float>::max();
    if (clear) particles.clear();
}

void ParticleSystem::Restart() {
    particles.clear();
    isPlaying = false;
    Play();
}

float ParticleSystem::Between(Vector2 range) {
    return std::uniform_real_distribution(std::min(range.x, range.y), std::max(range.x, range.y) + 1e-6f)(random);
}

void ParticleSystem::Emit(int32_t count) {
    for (int32_t i = 0; i < count && Count() < most; ++i) {
        float angle = (direction + Between({-spread / 2, spread / 2})) * Radians;
        Particle particle = {
            .place = {Between({-area.x / 2, area.x / 2}), Between({-area.y / 2, area.y / 2})},
            .velocity = Vector2(std::cos(angle), std::sin(angle)) * Between(speed),
            .angle = spin == Vector2() ? 0 : Between({0, 360}),
            .spin = Between(spin),
            .size = Between(size),
            .tint = tints.IsEmpty() ? colors::White : tints[static_cast<int32_t>(random() % tints.size())],
            .age = 0,
            .lifetime = std::max(Between(lifetime), 0.001f)};
        particles.push_back(particle);
    }
}

void ParticleSystem::Simulate(float seconds) {
    if (!isPlaying) return;
    seconds *= simulationSpeed;
    for (Particle& particle : particles) {
        particle.age += seconds;
        particle.velocity += gravity * seconds;
        particle.velocity *= std::max(0.0f, 1 - drag * seconds);
        particle.place += particle.velocity * seconds;
        particle.angle += particle.spin * seconds;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });

    bool wasEmitting = time < duration;
    time += seconds;
    if (wasEmitting) {
        due += rate * seconds;
        auto whole = static_cast<int32_t>(due);
        due -= static_cast<float>(whole);
        Emit(whole);
        if (time >= duration && isLooping) {
            time = std::fmod(time, std::max(duration, 0.001f));
            Emit(burst);
        }
    }
    if (time >= duration && particles.empty()) {
        isPlaying = false;
        stopped.Invoke();
    }
}

void ParticleSystem::AddTo(Mesh& mesh) const {
    for (const Particle& particle : particles) {
        float share = particle.age / particle.lifetime;
        float half = particle.size * Mix(1.0f, endSize, share) / 2;
        Color32 color = particle.tint * Mix(startColor, endColor, share);
        if (!sprite) {
            AddDot(mesh, particle.place, half, color);
            continue;
        }
        size_t first = mesh.vertices.size();
        AddSprite(mesh, {-half, -half, 2 * half, 2 * half}, *sprite, color);
        Vector2 turn = {std::cos(particle.angle * Radians), std::sin(particle.angle * Radians)};
        // The spin differs, so that they don't all turn at the same moment.
        float open = flutter == 0 ? 1 : std::cos((particle.age * flutter * 360 + particle.spin) * Radians);
        for (Vertex& vertex : std::span(mesh.vertices).subspan(first)) {
            Vector2 p = vertex.position.Xy() * Vector2(1, open);
            vertex.position = particle.place + Vector2(p.x * turn.x - p.y * turn.y, p.x * turn.y + p.y * turn.x);
        }
    }
}

Rect ParticleSystem::Area() const {
    if (particles.empty()) return {};
    Rect whole = {particles[0].place.x, particles[0].place.y, 0, 0};
    float widest = 0;
    for (const Particle& particle : particles) {
        whole = whole.Union({particle.place.x, particle.place.y, 0, 0});
        widest = std::max(widest, particle.size * std::max(1.0f, endSize));
    }
    return whole.Expanded(widest / 2);
}

Rect ParticleRenderer::LocalArea() const {
    Ref<ParticleSystem> system = Get<ParticleSystem>();
    return system ? system->Area() : Rect();
}

void ParticleRenderer::Draw(DrawList& list, const Camera&) {
    Ref<ParticleSystem> system = Get<ParticleSystem>();
    if (!system || system->Count() == 0) return;
    Mesh mesh;
    system->AddTo(mesh);
    list.Draw(mesh, GetTransform().LocalToWorld(),
              StyleFor(system->sprite ? system->sprite->GetTexture() : Ref<Texture>()));
}

}  // namespace platform
