#pragma once

#include "platform/math/matrix.h"
#include "platform/math/rect.h"
#include "platform/objects/component.h"

namespace platform {

// The place of an object. Every scene object has exactly one; below canvases it is a RectTransform.
class Transform : public Component {
public:
    virtual Vector3 LocalPosition() const { return localPosition; }
    virtual void SetLocalPosition(Vector3 value);
    Vector3 Position() const { return LocalToWorld().Point({}); }
    void SetPosition(Vector3 value);

    Quaternion LocalRotation() const { return localRotation; }
    void SetLocalRotation(Quaternion value);
    // The rotation, in degrees.
    Vector3 LocalEulerAngles() const { return localRotation.EulerAngles(); }
    void SetLocalEulerAngles(Vector3 degrees) { SetLocalRotation(Quaternion::Euler(degrees)); }
    Quaternion Rotation() const;
    void SetRotation(Quaternion value);

    Vector3 LocalScale() const { return localScale; }
    void SetLocalScale(Vector3 value);
    // The product of its own scale and all those above.
    Vector3 ResultingScale() const;

    Transform* Parent() const;

    const Matrix& LocalToWorld() const;
    Matrix WorldToLocal() const { return LocalToWorld().Inverse(); }
    Vector3 TransformPoint(Vector3 local) const { return LocalToWorld().Point(local); }
    Vector3 InverseTransformPoint(Vector3 world) const { return WorldToLocal().Point(world); }

    // This number changes when this placement or one above it changes. Several changes count as one if nobody has read
    // the placement between them.
    uint32_t Version() const { return version; }

protected:
    friend class SceneObject;
    friend class ObjectCopier;

    // Marks the placement of this object, and of everything below it, as changed.
    void Invalidate();

    mutable bool isRectCurrent = false;

private:
    Vector3 localPosition;
    Quaternion localRotation;
    Vector3 localScale = {1, 1, 1};
    mutable Matrix localToWorld;
    mutable bool isCurrent = false;
    uint32_t version = 1;
};

// A rectangle within its parent's rectangle, positioned by anchors. Everything is computed when it is read, so it is
// also right for inactive objects and directly after a change.
class RectTransform final : public Transform {
public:
    // The anchors, as fractions of the parent's rectangle, with 0,0 at its lower left.
    Vector2 AnchorMin() const { return anchorMin; }
    Vector2 AnchorMax() const { return anchorMax; }
    void SetAnchors(Vector2 min, Vector2 max);
    Vector2 Pivot() const { return pivot; }
    void SetPivot(Vector2 value);
    // The distance of the pivot from the anchors.
    Vector2 AnchoredPosition() const { return anchoredPosition; }
    void SetAnchoredPosition(Vector2 value);
    // The difference between the rectangle's size and the distance of the anchors.
    Vector2 SizeDelta() const { return sizeDelta; }
    void SetSizeDelta(Vector2 value);
    // The rectangle's distance from the anchors, inward: left and bottom, right and top.
    void SetOffsets(Vector2 leftBottom, Vector2 rightTop);
    Vector2 OffsetMin() const { return anchoredPosition - sizeDelta * pivot; }
    Vector2 OffsetMax() const { return anchoredPosition + sizeDelta * (Vector2{1, 1} - pivot); }
    // Makes the rectangle fill its parent, with margins.
    void Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0);

    // The rectangle in its own space, whose origin is the pivot.
    Rect GetRect() const;
    Vector2 Size() const { return GetRect().Size(); }
    // Changes the size delta so that the rectangle gets this size, whatever the anchors are.
    void SetSize(Vector2 size);
    void SetWidth(float width) { SetSize({width, Size().y}); }
    void SetHeight(float height) { SetSize({Size().x, height}); }

    // The corners, in this order: lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> WorldCorners() const;
    // The upright rectangle around the corners.
    Rect WorldRect() const;

    Vector3 LocalPosition() const override;
    void SetLocalPosition(Vector3 value) override;

private:
    friend class ObjectCopier;

    Rect ParentRect() const;

    Vector2 anchorMin = {0.5f, 0.5f};
    Vector2 anchorMax = {0.5f, 0.5f};
    Vector2 pivot = {0.5f, 0.5f};
    Vector2 anchoredPosition;
    Vector2 sizeDelta = {100, 100};
    float depth = 0;
    mutable Rect rect;
};

}  // namespace platform
