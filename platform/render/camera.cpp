#include "platform/render/camera.h"

#include "platform/loop/frame_loop.h"
#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"
#include "platform/render/draw_list.h"
#include "platform/render/drawable.h"
#include "platform/render/screen.h"
#include "platform/render/screen_pass.h"

namespace platform {

COMPONENT(Camera, isOrthographic, orthographicSize, fieldOfView, near, far, depth, layers, clearsColor, background,
          hasPostProcessing)

namespace {

List<Camera*>& Running() {
    static auto* cameras = new List<Camera*>();
    return *cameras;
}

// Whether a box may be visible. It isn't if all its corners are beyond the same side of the picture.
bool IsInView(const Matrix& viewProjection, const Bounds& bounds) {
    int32_t outside[6] = {};
    for (int32_t i = 0; i < 8; ++i) {
        Vector3 p = {i & 1 ? bounds.max.x : bounds.min.x, i & 2 ? bounds.max.y : bounds.min.y,
                     i & 4 ? bounds.max.z : bounds.min.z};
        const float* m = viewProjection.m;
        float w = m[3] * p.x + m[7] * p.y + m[11] * p.z + m[15];
        Vector3 q = viewProjection.Point(p);
        outside[0] += q.x < -w;
        outside[1] += q.x > w;
        outside[2] += q.y < -w;
        outside[3] += q.y > w;
        outside[4] += q.z < -w;
        outside[5] += q.z > w;
    }
    return std::none_of(outside, outside + 6, [](int32_t count) { return count == 8; });
}

}  // namespace

List<Ref<Camera>> Camera::All() {
    List<Ref<Camera>> all(Running().begin(), Running().end());
    all.Sort([](const Ref<Camera>& a, const Ref<Camera>& b) {
        return std::tuple(!a->target, a->depth) < std::tuple(!b->target, b->depth);
    });
    return all;
}

void Camera::OnEnabled() {
    Running().Add(this);
}

void Camera::OnDisabled() {
    Running().Remove(this);
}

Vector2 Camera::PixelSize() const {
    return target ? Vector2(static_cast<float>(target->Width()), static_cast<float>(target->Height())) : Screen::Size();
}

float Camera::Aspect() const {
    Vector2 size = PixelSize();
    return aspect > 0 ? aspect : size.x / std::max(size.y, 1.0f);
}

Matrix Camera::ViewProjection() const {
    const Transform& transform = GetTransform();
    Matrix view = Matrix::Placement(transform.Position(), transform.Rotation(), {1, 1, 1}).Inverse();
    float height = orthographicSize, width = height * Aspect();
    Matrix projection = isOrthographic ? Matrix::Orthographic(-width, width, -height, height, near, far)
                                       : Matrix::Perspective(fieldOfView, Aspect(), std::max(near, 0.01f), far);
    return projection * view;
}

Vector3 Camera::WorldToViewport(Vector3 world) const {
    Vector3 p = ViewProjection().Project(world);
    const Transform& transform = GetTransform();
    float distance = Dot(world - transform.Position(), transform.Rotation() * Vector3(0, 0, 1));
    return {(p.x + 1) / 2, (p.y + 1) / 2, distance};
}

Vector3 Camera::WorldToScreen(Vector3 world) const {
    Vector2 size = PixelSize();
    return WorldToViewport(world) * Vector3(size.x, size.y, 1);
}

Ray Camera::RayThrough(Vector2 pixel) const {
    Vector2 size = PixelSize();
    Vector3 shown = {pixel.x / size.x * 2 - 1, pixel.y / size.y * 2 - 1, -1};
    Matrix back = ViewProjection().Inverse();
    Vector3 origin = back.Project(shown);
    shown.z = 1;
    return {origin, (back.Project(shown) - origin).Normalized()};
}

Vector3 Camera::ScreenToWorld(Vector3 screen) const {
    Ray ray = RayThrough(screen.Xy());
    const Transform& transform = GetTransform();
    Vector3 forward = transform.Rotation() * Vector3(0, 0, 1);
    float atOrigin = Dot(ray.origin - transform.Position(), forward);
    return ray.origin + ray.direction * ((screen.z - atOrigin) / Dot(ray.direction, forward));
}

void Camera::DrawWorld(DrawList& list) {
    RenderDevice::Current().Clear(background, clearsColor);
    list.Begin(ViewProjection(), PixelSize());
    FindSeen();
    DrawSorted(list, nullptr);
    list.Flush();
}

void Camera::FindSeen() {
    Matrix viewProjection = ViewProjection();
    seen.clear();
    for (Drawable* drawable : Drawable::All()) {
        if (!(layers >> drawable->DrawLayer() & 1)) continue;
        Optional<Bounds> bounds = drawable->DrawBounds();
        if (bounds && !IsInView(viewProjection, *bounds)) continue;
        drawable->seenInFrame = Clock::FrameCount();
        seen[drawable->DrawGroup()].push_back({drawable->GetDrawOrder(), drawable});
    }
    for (auto& [group, members] : seen) {
        std::ranges::stable_sort(members, {}, [](const Seen& each) {
            return std::tuple(each.order.sortingLayer, each.order.order, -each.order.depth);
        });
    }
}

void Camera::DrawSorted(DrawList& list, const Drawable* group) const {
    auto members = seen.find(group);
    if (members == seen.end()) return;
    for (const Seen& each : members->second) each.drawable->Draw(list, *this);
}

void Camera::Render() {
    if (!drawn) drawn = std::make_shared<DrawList>();
    DrawList& list = *drawn;
    List<Ref<ScreenPass>> passes = hasPostProcessing ? ScreenPass::ActiveFor(*this) : List<Ref<ScreenPass>>();
    std::optional<TargetScope> scope;
    if (passes.IsEmpty()) {
        if (target) scope.emplace(*target);
        DrawWorld(list);
        return;
    }
    Vector2 size = PixelSize();
    TemporaryTexture picture(static_cast<int32_t>(size.x), static_cast<int32_t>(size.y));
    {
        TargetScope drawn(*picture.Get());
        DrawWorld(list);
    }
    for (const Ref<ScreenPass>& pass : passes) pass->Run(*this, picture.Get());
    DrawThrough(picture.Get(), target);
}

}  // namespace platform
