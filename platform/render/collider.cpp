/*
 * Finds the flat shapes that a ray hits. Enabled colliders enter themselves in one shared list; a
 * search goes through it, brings the ray into each shape's own space and lets the shape judge the
 * point in its plane. The hits are sorted by distance.
 */
#include "platform/render/collider.h"

#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"

namespace platform {

COMPONENT(BoxCollider, offset, size)
COMPONENT(CircleCollider, offset, radius)
COMPONENT(PolygonCollider, corners)

namespace {

List<Collider*>& Running() {
    static auto* colliders = new List<Collider*>();
    return *colliders;
}

}  // namespace

List<Collider::Hit> Collider::HitBy(const Ray& ray, int32_t layers) {
    auto hits = List<Hit>::Empty();
    for (Collider* collider : Running()) {
        if (!(layers >> collider->Owner().Layer() & 1)) continue;
        // In its own space, the shape lies in the plane z = 0.
        Matrix inside = collider->GetTransform().WorldToLocal();
        Vector3 origin = inside.Point(ray.origin), direction = inside.Direction(ray.direction);
        if (direction.z == 0) continue;
        // The same `distance` gives the world point below, so `direction` has to keep the scale of
        // the placement. From z = 6 with a direction of z = -2, it is 3.
        float distance = -origin.z / direction.z;
        if (distance < 0 || !collider->Contains((origin + direction * distance).Xy())) continue;
        hits.Add({collider, ray.origin + ray.direction * distance, distance});
    }
    hits.Sort([](const Hit& a, const Hit& b) { return a.distance < b.distance; });
    return hits;
}

void Collider::OnEnabled() {
    Running().Add(this);
}

void Collider::OnDisabled() {
    Running().Remove(this);
}

bool BoxCollider::Contains(Vector2 local) const {
    Vector2 from = local - offset;
    return std::abs(from.x) <= size.x / 2 && std::abs(from.y) <= size.y / 2;
}

bool CircleCollider::Contains(Vector2 local) const {
    return (local - offset).Length() <= radius;
}

bool PolygonCollider::Contains(Vector2 local) const {
    // From a point inside, a ray to the right crosses the outline an odd number of times.
    bool isInside = false;
    for (size_t i = 0; i < corners.size(); ++i) {
        Vector2 a = corners[i], b = corners[(i + 1) % corners.size()];
        // Only edges with exactly one end above the point count. A corner shared by two edges
        // isn't counted twice, and level edges, which would divide by zero, are skipped.
        if ((a.y > local.y) == (b.y > local.y)) continue;
        if (local.x < a.x + (b.x - a.x) * (local.y - a.y) / (b.y - a.y)) isInside = !isInside;
    }
    return isInside;
}

}  // namespace platform
