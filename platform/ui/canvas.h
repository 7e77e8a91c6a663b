#pragma once

#include "platform/record.h"
#include "platform/render/camera.h"
#include "platform/render/drawable.h"
#include "platform/ui/canvas_part.h"

namespace platform {

// A surface for the user interface. It shows the objects below it in the hierarchy. Later siblings are in front.
//
// A canvas without a camera covers everything else, and one unit of the world is one pixel there. Canvases are drawn by
// sorting layer, then by order, then by hierarchy. A canvas below another one is a part of it, but can have its own
// sorting.
class Canvas : public CanvasPart, public Drawable {
public:
    Canvas();
    ~Canvas() override;

    std::string sortingLayer = "Default";
    int32_t order = 0;
    // Whether a canvas below another one has its own sorting layer and order.
    bool overridesSorting = false;
    // Only for the outermost canvas: the camera that shows it, and its distance from there.
    Maybe<Camera> camera;
    float planeDistance = 100;

    // The canvas to which an object belongs, and the outermost one above it. Null without one.
    static Ref<Canvas> Of(const SceneObject& object);
    static Ref<Canvas> RootOf(const SceneObject& object);
    // The outermost canvas above this one, or this one itself.
    Ref<Canvas> Root() const;
    bool IsRoot() const;

    // The canvas's size in its own units.
    Vector2 Size() const { return Rectangle().Size(); }
    // Pixels per unit, as calculated by the scaler.
    float ScaleFactor() const;

    // Adapts the canvas to the screen's size and the scaler's settings. This happens by itself when one of them
    // changes.
    void Fit();

    // These functions are for canvases that a camera shows.
    DrawOrder GetDrawOrder() const override;
    int32_t DrawLayer() const override;
    Optional<Bounds> DrawBounds() const override { return {}; }
    void Draw(DrawList& list, const Camera& camera) override;

protected:
    void OnCreated() override { Fit(); }
    void OnEnabled() override;
    void OnDisabled() override;
    void OnValidate() override { Fit(); }
};

// Chooses how many units a canvas has, so that a screen that was designed for one size fits all devices.
class CanvasScaler : public Component {
public:
    CLASS_ENUM(Mode,
               // The canvas is never smaller than the reference resolution, in width or height.
               Expand,
               // The canvas is never larger than the reference resolution.
               Shrink, MatchWidth, MatchHeight,
               // One unit is one pixel, times `scaleFactor`.
               Constant)

    Vector2 ReferenceResolution() const { return referenceResolution; }
    // Sets the size for which screens are designed. The canvas has its new size when this returns.
    void SetReferenceResolution(Vector2 value);
    void SetMode(Mode value);

    // Pixels per unit on a screen of that size.
    float ScaleFor(Vector2 screen) const;

private:
    void Refit();

    Vector2 referenceResolution = {1080, 1920};
    Mode mode = Mode::Expand;
    float scaleFactor = 1;
};

// Fades everything below it, disables it, or lets touches through.
class CanvasGroup : public CanvasPart, public CanvasTint {
public:
    float alpha = 1;
    // Whether controls below it react to touches.
    bool interactable = true;
    // Whether graphics below it stop touches.
    bool blocksRaycasts = true;
    // Whether groups further up are ignored.
    bool ignoresParentGroups = false;

    Color Tint(bool) const override { return {1, 1, 1, alpha}; }
    bool StartsAnew() const override { return ignoresParentGroups; }

    // Whether a group on this object or above it prevents touches.
    static bool IsInteractable(const SceneObject& object);
};

// Converts between screen pixels, counted from the lower left corner, and positions in the user interface, as the
// canvas's camera shows them.
namespace screen_points {

// The ray from the viewer through a pixel of this canvas.
Ray RayThrough(const Ref<Canvas>& root, Vector2 screen);
// The place in the rectangle's own space. It can be outside of the rectangle. No value if the camera looks along its
// plane.
Optional<Vector2> ToLocal(const RectTransform& rectangle, Vector2 screen);
Optional<Vector2> ToLocal(const RectTransform& rectangle, const Ray& ray);
Optional<Vector3> ToWorld(const RectTransform& rectangle, Vector2 screen);
Vector2 FromWorld(const SceneObject& object, Vector3 world);
Vector2 FromLocal(const RectTransform& rectangle, Vector2 local);
// The pixels that a rectangle covers, as an upright rectangle.
Rect AreaOf(const RectTransform& rectangle);
bool Contains(const RectTransform& rectangle, Vector2 screen);

}  // namespace screen_points
}  // namespace platform
