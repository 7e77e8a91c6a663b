/*
 * Fits outermost canvases to the screen or to their camera's view, and converts between pixels and
 * places on them. For fitting, the scaler turns the pixel size into a factor, from which the
 * canvas's rectangle gets its size and scale, and with a camera also its pose. What is drawn, and
 * the position of a canvas among others, comes from the canvas tree. Fitting and conversion both
 * depend on the outermost canvas's `camera`, which decides whether world units are pixels.
 */
#include "platform/ui/canvas.h"

#include "platform/loop/frame_loop.h"
#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/render/screen.h"
#include "platform/render/sorting_layers.h"
#include "platform/ui/canvas_tree.h"

namespace platform {

COMPONENT(Canvas, sortingLayer, order, overridesSorting, camera, planeDistance)
COMPONENT(CanvasScaler, referenceResolution, mode, scaleFactor)
COMPONENT(CanvasGroup, alpha, interactable, blocksRaycasts, ignoresParentGroups)

namespace {

// These include inactive ones, because their sizes can be read as well.
List<Canvas*>& AllCanvases() {
    // The list is never deleted, so canvases destroyed while the program ends can still remove
    // themselves.
    static auto* all = new List<Canvas*>();
    return *all;
}

void FitAll() {
    for (size_t i = 0; i < AllCanvases().size(); ++i) AllCanvases()[i]->Fit();
}

// `camera` and `planeDistance` are plain fields, and the screen's size can change too, so all
// canvases are fitted again in both steps.
const int FitsBeforeInput = FrameLoop::AddHook(FrameStep::Input, -100, FitAll);
const int FitsBeforeDrawing = FrameLoop::AddHook(FrameStep::Drawing, -100, FitAll);

// For such a canvas, one unit of the world is one pixel.
bool IsOverlay(const Ref<Canvas>& root) {
    return !root || !root->camera;
}

}  // namespace

Canvas::Canvas() {
    AllCanvases().Add(this);
    Fit();
}

Canvas::~Canvas() {
    AllCanvases().Remove(this);
}

Ref<Canvas> Canvas::Of(const SceneObject& object) {
    return object.GetInParent<Canvas>(true);
}

Ref<Canvas> Canvas::RootOf(const SceneObject& object) {
    Ref<Canvas> root;
    for (const SceneObject* at = &object; at; at = at->Parent()) {
        // The walk goes on after a match, so the last canvas found, the outermost, wins.
        if (Ref<Canvas> canvas = at->Get<Canvas>()) root = canvas;
    }
    return root;
}

Ref<Canvas> Canvas::Root() const {
    return RootOf(Owner());
}

bool Canvas::IsRoot() const {
    return !Owner().Parent() || !Of(*Owner().Parent());
}

float Canvas::ScaleFactor() const {
    Ref<CanvasScaler> scaler = Root()->Get<CanvasScaler>();
    return scaler ? scaler->ScaleFor(Screen::Size()) : 1;
}

void Canvas::Fit() {
    SceneObject* object = OwnerOrNone();
    // Without an owner there is nothing to fit yet. A nested canvas keeps its rectangle as it is.
    if (!object || object->IsTemplate() || IsDestroyed() || !IsRoot()) return;
    auto* place = dynamic_cast<RectTransform*>(&object->GetTransform());
    if (!place) return;
    Vector2 pixels = camera ? camera->PixelSize() : Screen::Size();
    Ref<CanvasScaler> scaler = object->Get<CanvasScaler>();
    float factor = scaler ? scaler->ScaleFor(pixels) : 1;
    RectTransform& rectangle = *place;
    rectangle.SetAnchors({0, 0}, {0, 0});
    rectangle.SetPivot({0.5f, 0.5f});
    rectangle.SetSizeDelta(pixels / factor);
    if (!camera) {
        // Size times scale gives the pixels again: 540 pixels at a factor of 0.5 are 1080 units.
        // The pivot is the middle, so the position is the screen's center.
        rectangle.SetLocalScale({factor, factor, factor});
        rectangle.SetLocalPosition(pixels / 2);
        return;
    }
    // At this distance, the canvas covers exactly what the camera shows.
    const Transform& eye = camera->GetTransform();
    constexpr float Degrees = 3.14159265f / 180;
    float height = 2 * (camera->isOrthographic ? camera->orthographicSize
                                               : planeDistance * std::tan(camera->fieldOfView * Degrees / 2));
    // The canvas is `pixels.y / factor` units high, and this scale makes that equal to `height`.
    // With an orthographic size of 5, 1000 pixels and a factor of 2, 500 units times 0.02 are 10.
    float scale = height / pixels.y * factor;
    rectangle.SetLocalScale({scale, scale, scale});
    rectangle.SetRotation(eye.Rotation());
    rectangle.SetPosition(eye.Position() + eye.Rotation() * Vector3(0, 0, planeDistance));
}

DrawOrder Canvas::GetDrawOrder() const {
    Ref<Canvas> sorted = overridesSorting ? Ref<Canvas>(const_cast<Canvas*>(this)) : Root();
    // If the orders are equal, the hierarchy decides.
    float depth = Root()->planeDistance - static_cast<float>(CanvasTree::IndexOf(*this)) * 1e-3f;
    return {SortingLayers::IndexOf(sorted->sortingLayer), sorted->order, depth};
}

int32_t Canvas::DrawLayer() const {
    return Owner().Layer();
}

void Canvas::Draw(DrawList& list, const Camera& seenBy) {
    // Other cameras may ask as well, but get nothing. Without a camera this is never true, and
    // `CanvasTree::DrawOverlays` shows the canvas instead.
    if (Root()->camera == &seenBy) CanvasTree::Draw(*this, list);
}

void Canvas::OnEnabled() {
    CanvasTree::MarkChanged();
    StartDrawing();
}

void Canvas::OnDisabled() {
    CanvasTree::MarkChanged();
    StopDrawing();
}

void CanvasScaler::SetReferenceResolution(Vector2 value) {
    // Written as a negation so that NaN is refused too. `ScaleFor` divides by both numbers.
    if (!(value.x > 0 && value.y > 0)) throw ArgumentOutOfRangeError("value");
    referenceResolution = value;
    Refit();
}

void CanvasScaler::SetMode(Mode value) {
    mode = value;
    Refit();
}

void CanvasScaler::Refit() {
    if (Ref<Canvas> canvas = Get<Canvas>()) canvas->Fit();
}

float CanvasScaler::ScaleFor(Vector2 screen) const {
    Vector2 share = {screen.x / referenceResolution.x, screen.y / referenceResolution.y};
    // For a reference of 1080 by 1920, a screen of 540 by 1200 has the shares 0.5 and 0.625.
    // Expand takes 0.5, which gives 1080 by 2400 units; Shrink takes 0.625, which gives 864 by
    // 1920.
    switch (mode) {
        case Mode::Expand: return std::min(share.x, share.y);
        case Mode::Shrink: return std::max(share.x, share.y);
        case Mode::MatchWidth: return share.x;
        case Mode::MatchHeight: return share.y;
        case Mode::Constant: break;
    }
    return scaleFactor;
}

bool CanvasGroup::IsInteractable(const SceneObject& object) {
    for (const SceneObject* at = &object; at; at = at->Parent()) {
        Ref<CanvasGroup> group = at->Get<CanvasGroup>();
        if (!group || !group->IsEnabled()) continue;
        // This comes before the check of `ignoresParentGroups`, so that flag shuts out groups
        // further up but not the group's own setting.
        if (!group->interactable) return false;
        if (group->ignoresParentGroups) break;
    }
    return true;
}

Ray screen_points::RayThrough(const Ref<Canvas>& root, Vector2 screen) {
    return IsOverlay(root) ? Ray{{screen, -1000}, {0, 0, 1}} : root->camera->RayThrough(screen);
}

namespace {

Optional<Vector3> PlaceOn(const RectTransform& rectangle, const Ray& ray) {
    const Matrix& toWorld = rectangle.LocalToWorld();
    Vector3 normal = Cross(toWorld.Direction({1, 0, 0}), toWorld.Direction({0, 1, 0}));
    float along = Dot(ray.direction, normal);
    // The normal's length grows with the rectangle's scale, so the limit does too. A rectangle
    // scaled to zero has no normal and also ends here, before the division.
    if (std::abs(along) <= 1e-6f * normal.Length()) return {};
    return ray.origin + ray.direction * (Dot(toWorld.Point({}) - ray.origin, normal) / along);
}

}  // namespace

Optional<Vector3> screen_points::ToWorld(const RectTransform& rectangle, Vector2 screen) {
    return PlaceOn(rectangle, RayThrough(Canvas::RootOf(rectangle.Owner()), screen));
}

Optional<Vector2> screen_points::ToLocal(const RectTransform& rectangle, Vector2 screen) {
    return ToLocal(rectangle, RayThrough(Canvas::RootOf(rectangle.Owner()), screen));
}

Optional<Vector2> screen_points::ToLocal(const RectTransform& rectangle, const Ray& ray) {
    Optional<Vector3> world = PlaceOn(rectangle, ray);
    return world ? Optional<Vector2>(rectangle.InverseTransformPoint(*world).Xy()) : Optional<Vector2>();
}

Vector2 screen_points::FromWorld(const SceneObject& object, Vector3 world) {
    Ref<Canvas> root = Canvas::RootOf(object);
    return IsOverlay(root) ? world.Xy() : root->camera->WorldToScreen(world).Xy();
}

Vector2 screen_points::FromLocal(const RectTransform& rectangle, Vector2 local) {
    return FromWorld(rectangle.Owner(), rectangle.TransformPoint(local));
}

Rect screen_points::AreaOf(const RectTransform& rectangle) {
    auto corners = rectangle.WorldCorners();
    // Starting from a real corner avoids an artificial first value. All corners are needed,
    // because a rotated rectangle can have its extremes at any of them.
    Vector2 min = FromWorld(rectangle.Owner(), corners[0]), max = min;
    for (Vector3 corner : corners) {
        Vector2 point = FromWorld(rectangle.Owner(), corner);
        min = {std::min(min.x, point.x), std::min(min.y, point.y)};
        max = {std::max(max.x, point.x), std::max(max.y, point.y)};
    }
    return Rect::FromEdges(min.x, min.y, max.x, max.y);
}

bool screen_points::Contains(const RectTransform& rectangle, Vector2 screen) {
    Optional<Vector2> local = ToLocal(rectangle, screen);
    return local && rectangle.GetRect().Contains(*local);
}

}  // namespace platform
