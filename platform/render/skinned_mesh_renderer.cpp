/*
 * Moves the corners of a body with its joints and draws the result in up to three passes. SetBody
 * stores the mesh with its joints, and Place turns both into world positions and normals, which
 * stay in `placed` until a joint's version changes. MeshFor makes a mesh from them for one camera.
 * Draw first has the depth of the neighboring parts drawn, then paints the colors, and finally
 * reshapes the same mesh into the outline.
 */
#include "platform/render/skinned_mesh_renderer.h"

#include "platform/animation/animated_property.h"
#include "platform/loop/frame_loop.h"
#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"
#include "platform/render/camera.h"

namespace platform {

COMPONENT(Joint, angles)
COMPONENT(SkinnedMeshRenderer, mesh, joints)

namespace {

// Lets animations set an angle. If an object has a joint, the joint gets it, and not the object's transform.
template <auto angle>
int AddAngle(std::string_view name) {
    return AnimatedProperty::Add<Joint>(
        name, [](Joint& joint) { return joint.Angles().*angle; },
        [](Joint& joint, float value) {
            // SetAngles replaces the whole rotation, so the other two angles have to be passed
            // along. If y is set to 90 on (10, 20, 30), the joint gets (10, 90, 30).
            Vector3 angles = joint.Angles();
            angles.*angle = value;
            joint.SetAngles(angles);
        },
        -1);
}

// The array exists only for its initialization, which registers the three properties when the
// program starts.
[[maybe_unused]] const int angles[] = {AddAngle<&Vector3::x>("rotation.x"), AddAngle<&Vector3::y>("rotation.y"),
                                       AddAngle<&Vector3::z>("rotation.z")};

}  // namespace

void Joint::SetAngles(Vector3 degrees) {
    angles = degrees;
    GetTransform().SetLocalEulerAngles(degrees);
}

void SkinnedMeshRenderer::SetBody(Ref<SkinnedMesh> newMesh, List<Link<SceneObject>> newJoints) {
    // This is checked before anything is stored, so a failed call leaves the previous body in
    // place. Place relies on it, because it looks up a place in the mesh for each joint.
    if (newMesh && newMesh->joints.size() != newJoints.size()) {
        throw ArgumentError("newJoints", "A body needs all of its joints");
    }
    mesh = std::move(newMesh);
    joints = std::move(newJoints);
    placedVersions.clear();
    reach = 0;
}

Rect SkinnedMeshRenderer::LocalArea() const {
    if (!mesh || mesh->corners.empty()) return {};
    // Starting from a corner instead of from zero keeps the origin out of the area when the body
    // lies beside it.
    Bounds bounds = {mesh->corners.front().position, mesh->corners.front().position};
    for (const SkinnedMesh::Corner& corner : mesh->corners) bounds.Include(corner.position);
    return {bounds.min.x, bounds.min.y, bounds.Size().x, bounds.Size().y};
}

Optional<Bounds> SkinnedMeshRenderer::DrawBounds() const {
    if (reach == 0 && mesh) {
        for (const SkinnedMesh::Corner& corner : mesh->corners) reach = std::max(reach, corner.position.Length());
    }
    constexpr float Leap = 1.5f;
    Vector3 scale = GetTransform().ResultingScale(), place = GetTransform().Position();
    // The largest scale counts for all directions, since the object may be rotated, and a mirrored
    // axis counts by its size. A reach of 2 with the scale (1, -3, 1) gives 2 * 1.5 * 3 = 9 units
    // to each side.
    float most = reach * Leap * std::max({std::abs(scale.x), std::abs(scale.y), std::abs(scale.z)});
    Vector3 around = {most, most, most};
    return Bounds{place - around, place + around};
}

const std::vector<SkinnedMeshRenderer::Placed>& SkinnedMeshRenderer::Place() const {
    // The sizes have to be compared before the resize, which makes them equal.
    bool isCurrent = placedVersions.size() == joints.size();
    placedVersions.resize(joints.size());
    auto version = placedVersions.begin();
    for (const Link<SceneObject>& joint : joints) {
        const Transform& place = joint->GetTransform();
        place.LocalToWorld();
        // The exchange stands before `&& isCurrent`, so it runs for every joint. In the other
        // order, the first changed joint would keep the later versions from being stored.
        isCurrent = std::exchange(*version++, place.Version()) == place.Version() && isCurrent;
    }
    if (isCurrent) return placed;
    std::vector<Matrix> places;
    for (const Link<SceneObject>& joint : joints) {
        // A corner is first moved so that its joint's original place is the origin, then placed by
        // the joint's present matrix. The size of `places` is the index of the joint that is being
        // added.
        places.push_back(joint->GetTransform().LocalToWorld() * Matrix::Translation(-mesh->joints[places.size()]));
    }
    placed.clear();
    for (const SkinnedMesh::Corner& corner : mesh->corners) {
        const Matrix& first = places[corner.joints[0]];
        Placed now = {first.Point(corner.position), first.Direction(corner.normal)};
        if (corner.share > 0) {
            const Matrix& second = places[corner.joints[1]];
            now.position = Mix(now.position, second.Point(corner.position), corner.share);
            now.normal = Mix(now.normal, second.Direction(corner.normal), corner.share);
        }
        // Mixing two directions shortens them and a scale changes their length, but the outline
        // needs a length of 1 to get the right width.
        now.normal = now.normal.Normalized();
        placed.push_back(now);
    }
    return placed;
}

// Passes count from 0, so pass 2 needs a shader with at least three. The drawing methods call this
// before they use the mesh or the material.
bool SkinnedMeshRenderer::HasPass(int32_t pass) const {
    const Ref<Material>& material = SharedMaterial();
    return mesh && material && material->HasPass(pass) && material->GetShader() &&
           material->GetShader()->Passes() > pass;
}

Mesh SkinnedMeshRenderer::MeshFor(const Camera& camera) const {
    // This brings `placed` up to date, both for the loop below and for the outline in Draw.
    Place();
    Quaternion toView = camera.GetTransform().Rotation().Inverse();
    Mesh drawn;
    drawn.indices = mesh->indices;
    for (size_t i = 0; i < placed.size(); ++i) {
        // Only sides that face the camera are visible, so x and y are enough to know the normal.
        Vector3 normal = toView * placed[i].normal;
        drawn.vertices.push_back({placed[i].position, Color32(), mesh->corners[i].uv, normal.Xy()});
    }
    return drawn;
}

void SkinnedMeshRenderer::DrawDepth(DrawList& list, const Camera& camera) {
    std::pair<const Camera*, int64_t> now = {&camera, Clock::FrameCount()};
    // Every part asks all parts for their depth, and the stored pair lets only the first request
    // through. With three such parts, nine calls in a frame lead to three drawings for each
    // camera.
    if (!HasPass(DepthPass) || std::exchange(depthDrawn, now) == now) return;
    DrawStyle style = StyleFor(SharedMaterial()->GetTexture("_MainTex"));
    style.pass = DepthPass;
    list.Draw(MeshFor(camera), {}, style);
}

float SkinnedMeshRenderer::OutlineWidth(const Camera& camera) const {
    const Material& shown = *SharedMaterial();
    float width = shown.Number("_Outline_Width"), near = shown.Number("_Nearest_Distance"),
          far = shown.Number("_Farthest_Distance");
    if (camera.isOrthographic || far <= near) return width;
    float distance = (GetTransform().Position() - camera.GetTransform().Position()).Length();
    // With near = 2 and far = 10, a distance of 4 leaves (10 - 4) / (10 - 2) = 0.75 of the width.
    return width * std::clamp((far - distance) / (far - near), 0.0f, 1.0f);
}

void SkinnedMeshRenderer::Draw(DrawList& list, const Camera& camera) {
    if (!HasPass(0)) return;
    if (HasPass(DepthPass)) {
        // The depth of all parts is drawn first. Otherwise one could see the inside of the body.
        SceneObject* body = Owner().Parent();
        for (const Ref<SkinnedMeshRenderer>& part : (body ? *body : Owner()).GetAllInChildren<SkinnedMeshRenderer>()) {
            part->DrawDepth(list, camera);
        }
    }
    Mesh drawn = MeshFor(camera);
    DrawStyle style = StyleFor(SharedMaterial()->GetTexture("_MainTex"));
    style.pass = 0;
    list.Draw(drawn, {}, style);
    if (!HasPass(OutlinePass)) return;

    // Only triangles that face away from the camera are drawn, so the outline shows beyond the edges and covers nothing
    // else.
    Vector3 ahead = camera.GetTransform().Rotation() * Vector3(0, 0, 1);
    float width = OutlineWidth(camera), back = SharedMaterial()->Number("_Offset_Z");
    for (size_t i = 0; i < placed.size(); ++i) {
        // MeshFor added one vertex for each placed corner, so both lists share their indices.
        drawn.vertices[i].position = placed[i].position + placed[i].normal * width + ahead * back;
    }
    drawn.indices.clear();
    for (size_t i = 0; i < mesh->indices.size(); i += 3) {
        const uint32_t* corners = &mesh->indices[i];
        Vector3 normal = placed[corners[0]].normal + placed[corners[1]].normal + placed[corners[2]].normal;
        // Only the sign matters, so the sum of the three normals needn't be divided. A positive
        // result means that the triangle points away from the camera.
        if (Dot(normal, ahead) > 0) drawn.AddTriangle(corners[0], corners[1], corners[2]);
    }
    style.pass = OutlinePass;
    list.Draw(drawn, {}, style);
}

}  // namespace platform
