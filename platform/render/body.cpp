#include "platform/render/body.h"

#include <numbers>

#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"

namespace platform {

COMPONENT(Body, radius, isFrozen, maxSeparationSpeed)

namespace {

List<Body*>& Running() {
    static auto* bodies = new List<Body*>();
    return *bodies;
}

// Bodies in the very same place part in a direction that depends on who they are, so that a crowd doesn't line up.
Vector3 AnyDirection(size_t index) {
    float angle = static_cast<float>(index) * std::numbers::phi_v<float> * 4;
    return {std::cos(angle), 0, std::sin(angle)};
}

}  // namespace

void Body::Step(float seconds) {
    List<Body*>& bodies = Running();
    std::vector<Vector3> places;
    for (Body* body : bodies) {
        Vector3 place = body->GetTransform().Position();
        places.push_back(body->isFrozen ? place : place + body->velocity * seconds);
    }
    std::vector<Vector3> pushes(places.size());
    for (size_t i = 0; i < places.size(); ++i) {
        for (size_t j = i + 1; j < places.size(); ++j) {
            const Body &a = *bodies[i], &b = *bodies[j];
            Vector3 apart = places[j] - places[i];
            float distance = apart.Length(), overlap = a.radius + b.radius - distance;
            if (overlap <= 0 || (a.isFrozen && b.isFrozen)) continue;
            Vector3 direction = distance > 1e-4f ? apart / distance : AnyDirection(i + j);
            float share = a.isFrozen || b.isFrozen ? 1 : 0.5f;
            if (!a.isFrozen) pushes[i] -= direction * overlap * share;
            if (!b.isFrozen) pushes[j] += direction * overlap * share;
        }
    }
    for (size_t i = 0; i < places.size(); ++i) {
        Body& body = *bodies[i];
        if (body.isFrozen) continue;
        float length = pushes[i].Length(), most = body.maxSeparationSpeed * seconds;
        Vector3 push = length > most ? pushes[i] * (most / length) : pushes[i];
        if (push != Vector3() || body.velocity != Vector3()) body.GetTransform().SetPosition(places[i] + push);
    }
}

void Body::OnEnabled() {
    Running().Add(this);
}

void Body::OnDisabled() {
    Running().Remove(this);
}

}  // namespace platform
