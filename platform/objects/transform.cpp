/*
 * Computes placements and rectangles on demand. Setters store local values and call Invalidate,
 * which marks the caches here and below as out of date, while LocalToWorld and GetRect recompute
 * them when read, asking the parent first. A RectTransform derives its local position from
 * anchors, pivot and the parent's rectangle, so a change of the parent's size also moves and
 * resizes what is below.
 */
#include "platform/objects/transform.h"

#include "platform/math/records.h"
#include "platform/objects/component_class.h"

namespace platform {

COMPONENT(Transform, localPosition, localRotation, localScale)
COMPONENT(RectTransform, anchorMin, anchorMax, pivot, anchoredPosition, sizeDelta, depth)

void Transform::SetLocalPosition(Vector3 value) {
    // An equal value returns early, which spares everything below from being recomputed. The other
    // setters do the same.
    if (localPosition == value) return;
    localPosition = value;
    Invalidate();
}

void Transform::SetPosition(Vector3 value) {
    Transform* parent = Parent();
    SetLocalPosition(parent ? parent->InverseTransformPoint(value) : value);
}

void Transform::SetLocalRotation(Quaternion value) {
    if (localRotation == value) return;
    localRotation = value;
    Invalidate();
}

Quaternion Transform::Rotation() const {
    Quaternion rotation = localRotation;
    // Each ancestor is multiplied from the left, ending with the root. SetRotation undoes this
    // with the inverse of the parent's rotation.
    for (Transform* at = Parent(); at; at = at->Parent()) rotation = at->localRotation * rotation;
    return rotation;
}

void Transform::SetRotation(Quaternion value) {
    Transform* parent = Parent();
    SetLocalRotation(parent ? parent->Rotation().Inverse() * value : value);
}

void Transform::SetLocalScale(Vector3 value) {
    if (localScale == value) return;
    localScale = value;
    Invalidate();
}

// Multiplies the scales alone and leaves out the rotations in between.
Vector3 Transform::ResultingScale() const {
    Vector3 scale = localScale;
    for (Transform* at = Parent(); at; at = at->Parent()) scale = at->localScale * scale;
    return scale;
}

Transform* Transform::Parent() const {
    SceneObject* parent = Owner().Parent();
    return parent ? &parent->GetTransform() : nullptr;
}

const Matrix& Transform::LocalToWorld() const {
    if (!isCurrent) {
        localToWorld = Matrix::Placement(LocalPosition(), localRotation, localScale);
        if (Transform* parent = Parent()) localToWorld = parent->LocalToWorld() * localToWorld;
        isCurrent = true;
    }
    return localToWorld;
}

void Transform::Invalidate() {
    // A child is always computed after its parent. So if this one is out of date, everything below it is as well.
    if (!isCurrent && !isRectCurrent) return;
    isCurrent = false;
    isRectCurrent = false;
    // Goes up once when a computed state becomes outdated, not with each setter: two changes
    // without a read in between count as one.
    ++version;
    for (const Ref<SceneObject>& child : Owner().Children()) child->GetTransform().Invalidate();
}

void RectTransform::SetAnchors(Vector2 min, Vector2 max) {
    if (anchorMin == min && anchorMax == max) return;
    anchorMin = min;
    anchorMax = max;
    Invalidate();
}

void RectTransform::SetPivot(Vector2 value) {
    if (pivot == value) return;
    pivot = value;
    Invalidate();
}

void RectTransform::SetAnchoredPosition(Vector2 value) {
    if (anchoredPosition == value) return;
    anchoredPosition = value;
    Invalidate();
}

void RectTransform::SetSizeDelta(Vector2 value) {
    if (sizeDelta == value) return;
    sizeDelta = value;
    Invalidate();
}

// The arguments are distances inward from the anchors. With 10, 20 and 30, 40 and a pivot of 0.5,
// the size delta is (-40, -60) and the anchored position (-10, -10). The size comes first because
// the position uses it.
void RectTransform::SetOffsets(Vector2 leftBottom, Vector2 rightTop) {
    SetSizeDelta(-leftBottom - rightTop);
    SetAnchoredPosition(leftBottom + sizeDelta * pivot);
}

void RectTransform::Stretch(float left, float bottom, float right, float top) {
    SetAnchors({0, 0}, {1, 1});
    SetOffsets({left, bottom}, {right, top});
}

Rect RectTransform::ParentRect() const {
    auto* parent = dynamic_cast<RectTransform*>(Parent());
    return parent ? parent->GetRect() : Rect();
}

Rect RectTransform::GetRect() const {
    if (!isRectCurrent) {
        // Anchors from 0 to 1 in a parent of 200 with a size delta of -40 give a width of 160. The
        // pivot is the origin, so with a pivot of 0.5 the rectangle starts at -80.
        Vector2 size = (anchorMax - anchorMin) * ParentRect().Size() + sizeDelta;
        rect = {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
        isRectCurrent = true;
    }
    return rect;
}

// The reverse of GetRect: a width of 160 in that parent needs a size delta of -40.
void RectTransform::SetSize(Vector2 size) {
    SetSizeDelta(size - (anchorMax - anchorMin) * ParentRect().Size());
}

// The order is left bottom, left top, right top, right bottom.
std::array<Vector3, 4> RectTransform::WorldCorners() const {
    Rect rect = GetRect();
    const Matrix& toWorld = LocalToWorld();
    return {toWorld.Point({rect.x, rect.y}), toWorld.Point({rect.x, rect.YMax()}),
            toWorld.Point({rect.XMax(), rect.YMax()}), toWorld.Point({rect.XMax(), rect.y})};
}

Rect RectTransform::WorldRect() const {
    auto corners = WorldCorners();
    Vector2 min = corners[0].Xy(), max = min;
    // After a rotation any corner can be the outermost, so all four are compared.
    for (Vector3 corner : corners) {
        min = {std::min(min.x, corner.x), std::min(min.y, corner.y)};
        max = {std::max(max.x, corner.x), std::max(max.y, corner.y)};
    }
    return Rect::FromEdges(min.x, min.y, max.x, max.y);
}

Vector3 RectTransform::LocalPosition() const {
    Rect parent = ParentRect();
    // The pivot chooses the point between the two anchors. If they are equal, it has no influence
    // here.
    Vector2 anchor = parent.Min() + (anchorMin + (anchorMax - anchorMin) * pivot) * parent.Size();
    return {anchor + anchoredPosition, depth};
}

void RectTransform::SetLocalPosition(Vector3 value) {
    // Shifts by the distance still missing: with an anchored position of 5, a present position of
    // -95 and a wanted one of -80, the result is 20.
    SetAnchoredPosition(anchoredPosition + value.Xy() - LocalPosition().Xy());
    if (depth == value.z) return;
    depth = value.z;
    Invalidate();
}

}  // namespace platform
