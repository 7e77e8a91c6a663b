#pragma once

#include "platform/math/vector.h"
#include "platform/objects/component.h"

namespace platform {

// A round body that keeps others out of its place. Nothing moves by itself: only `Step` does.
class Body : public Component {
public:
    float radius = 0.5f;
    Vector3 velocity;
    // Frozen ones stay where they are, and others make way.
    bool isFrozen = false;
    // How fast overlapping bodies may push each other apart, in units a second.
    float maxSeparationSpeed = 10;

    // Moves all enabled bodies for that time.
    static void Step(float seconds);

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace platform
