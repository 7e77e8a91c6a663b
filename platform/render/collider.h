#pragma once

#include "platform/objects/component.h"
#include "platform/render/camera.h"

namespace platform {

// A flat shape in the world that rays can hit, for things on a board or a map that the player can tap.
class Collider : public Component {
public:
    // Whether the shape contains a point, in its object's space.
    virtual bool Contains(Vector2 local) const = 0;

    struct Hit {
        Ref<Collider> collider;
        Vector3 point;
        float distance = 0;
    };
    // All enabled shapes on these layers that the ray hits at any distance, the nearest first.
    static List<Hit> HitBy(const Ray& ray, int32_t layers = -1);

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

class BoxCollider : public Collider {
public:
    Vector2 offset;
    Vector2 size = {1, 1};
    bool Contains(Vector2 local) const override;
};

class CircleCollider : public Collider {
public:
    Vector2 offset;
    float radius = 0.5f;
    bool Contains(Vector2 local) const override;
};

// The corners in their order. The last one is connected to the first.
class PolygonCollider : public Collider {
public:
    List<Vector2> corners;
    bool Contains(Vector2 local) const override;
};

}  // namespace platform
