/*
 * Connects skeletons to the components that show them. Enabled views stand in one shared list,
 * which a hook of the frame loop walks in the animation step; each view advances its tracks,
 * applies them to its skeleton and reports the new pose. The canvas and world components then turn
 * the skeleton into a mesh, each with its own number of units per pixel. Followers read the
 * resulting bone places and copy them to their own transform.
 */
#include "platform/skeleton/skeleton_view.h"

#include <numbers>

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace platform {

COMPONENT(SkeletonGraphic, data, timeScale)
COMPONENT(SkeletonRenderer, data, timeScale)
COMPONENT(BoneFollower, skeleton, bone, followXY, followZ, followRotation, followFlip, followScale, followParentScale)

namespace {

// The list is created on first use and never destroyed, so views that go away at the end of the
// program can still remove themselves.
std::vector<SkeletonView*>& Animated() {
    static auto& views = *new std::vector<SkeletonView*>();
    return views;
}

// The variable exists only to add the hook at startup. Nothing called by `Update` may start or
// stop a view, since that would change the list during the loop.
[[maybe_unused]] const int animated = FrameLoop::AddHook(FrameStep::Animation, 10, [] {
    for (SkeletonView* view : Animated()) view->Update(static_cast<float>(Clock::DeltaTime()));
});

}  // namespace

// The list holds plain pointers, so a view must not stay in it after its end.
SkeletonView::~SkeletonView() {
    StopAnimating();
}

// Removes an earlier entry first, because a view that is listed twice would advance twice in a
// frame.
void SkeletonView::StartAnimating() {
    StopAnimating();
    Animated().push_back(this);
}

void SkeletonView::StopAnimating() {
    std::erase(Animated(), this);
}

// Both objects are replaced together, so a check of the skeleton also covers the tracks. Pointers
// from `GetSkeleton` and `Tracks` are invalid after this.
void SkeletonView::Initialize() {
    skeleton = data ? std::make_unique<Skeleton>(data) : nullptr;
    tracks = data ? std::make_unique<SkeletonTracks>(data) : nullptr;
    OnPosed();
}

void SkeletonView::Update(float seconds) {
    if (!skeleton) return;
    tracks->Update(seconds * timeScale);
    tracks->Apply(*skeleton);
    OnPosed();
}

Vector3 SkeletonView::BonePosition(std::string_view name) const {
    const Transform& transform = AsComponent().GetTransform();
    int32_t bone = skeleton ? skeleton->Data().FindBone(name) : -1;
    return bone < 0 ? transform.Position()
                    : transform.TransformPoint(skeleton->PlaceOf(bone).position * UnitsPerPixel());
}

// A caller may have initialized the view already, and doing it again would drop its animations.
void SkeletonGraphic::OnCreated() {
    if (!GetSkeleton()) Initialize();
}

void SkeletonGraphic::Build(Mesh& mesh, const Rect&, float pixelsPerUnit) const {
    if (GetSkeleton()) GetSkeleton()->AddTo(mesh, 1, pixelsPerUnit);
}

void SkeletonRenderer::OnCreated() {
    if (!GetSkeleton()) Initialize();
}

void SkeletonRenderer::OnEnabled() {
    Renderer::OnEnabled();
    StartAnimating();
}

void SkeletonRenderer::OnDisabled() {
    StopAnimating();
    Renderer::OnDisabled();
}

Rect SkeletonRenderer::LocalArea() const {
    if (!GetSkeleton()) return {};
    Rect area = GetSkeleton()->Area();
    float scale = UnitsPerPixel();
    return {area.x * scale, area.y * scale, area.width * scale, area.height * scale};
}

// The mesh is built in the object's own space for each draw, and `placement` takes it into the
// world.
void SkeletonRenderer::Draw(DrawList& list, const Camera&) {
    if (!GetSkeleton()) return;
    const Matrix& placement = GetTransform().LocalToWorld();
    Mesh mesh;
    GetSkeleton()->AddTo(mesh, UnitsPerPixel(), list.PixelsPerUnit(placement));
    list.Draw(mesh, placement, StyleFor(Picture()));
}

// The link holds a component, so the type is checked here. Null is allowed and stops the
// following.
void BoneFollower::SetSkeleton(Component* view) {
    if (view && !dynamic_cast<SkeletonView*>(view)) throw ArgumentError("view", "The component shows no skeleton");
    skeleton = view;
}

// Needs a view that has its skeleton already; before that, it returns false even for a correct
// name.
bool BoneFollower::SetBone(const std::string& name) {
    auto* view = dynamic_cast<SkeletonView*>(skeleton.get());
    if (!view || !view->GetSkeleton() || view->GetSkeleton()->Data().FindBone(name) < 0) return false;
    bone = name;
    return true;
}

// Without a skeleton or a known bone, the object stays where it is.
void BoneFollower::Follow() {
    auto* view = skeleton ? dynamic_cast<SkeletonView*>(skeleton.get()) : nullptr;
    int32_t index = view && view->GetSkeleton() ? view->GetSkeleton()->Data().FindBone(bone) : -1;
    if (index < 0) return;
    const Skeleton::Place& place = view->GetSkeleton()->PlaceOf(index);
    const Transform& from = skeleton->GetTransform();
    Transform& own = GetTransform();

    Vector3 position = from.TransformPoint(place.position * view->UnitsPerPixel()), now = own.Position();
    own.SetPosition({followXY ? position.x : now.x, followXY ? position.y : now.y, followZ ? position.z : now.z});
    bool isBelow = Owner().IsChildOf(from.Owner());
    if (followRotation) {
        // Only the direction counts: a right axis of (0, 2) gives 90 degrees, whatever its length.
        float degrees = std::atan2(place.right.y, place.right.x) * 180 / std::numbers::pi_v<float>;
        Quaternion turn = Quaternion::Euler({0, 0, degrees});
        // If the follower is below the skeleton's object, it already turns with that object.
        if (isBelow) {
            own.SetLocalRotation(turn);
        } else {
            own.SetRotation(from.Rotation() * turn);
        }
    }
    // The local scale is set on each call, so a scale from elsewhere is overwritten even without
    // `followScale`.
    Vector3 scale = followScale ? Vector3(place.right.Length(), place.up.Length(), 1) : Vector3(1, 1, 1);
    Vector3 outer = from.ResultingScale();
    // Below the skeleton's object, its scale is inherited already and would count twice. The sign
    // is left to `followFlip`: an outer scale of -2 gives 2 here, and the next line makes it -2.
    if (!isBelow && followParentScale) scale = {scale.x * std::abs(outer.x), scale.y * std::abs(outer.y), scale.z};
    if (!isBelow && followFlip && outer.x < 0) scale.x = -scale.x;
    own.SetLocalScale(scale);
}

}  // namespace platform
