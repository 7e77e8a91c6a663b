#pragma once

#include "platform/render/renderer.h"

namespace platform {

// A solid body, in the space of its renderer. Each corner belongs to one joint or is between two, and moves with them.
class SkinnedMesh : public Object {
public:
    struct Corner {
        Vector3 position;
        Vector3 normal;
        Vector2 uv;
        std::array<uint32_t, 2> joints = {};
        float share = 0;  // the influence of the second joint
    };
    std::vector<Corner> corners;
    std::vector<uint32_t> indices;  // three for each triangle
    std::vector<Vector3> joints;  // their places in the original pose
};

// A joint of a body. It stores its three angles, because animations set them one after the other, and a rotation can't
// be converted back to an angle of more than 90 degrees.
class Joint final : public Component {
public:
    Vector3 Angles() const { return angles; }
    void SetAngles(Vector3 degrees);

private:
    Vector3 angles;
};

// Draws a body in the present pose of its joints. Its material needs a shader with three passes, such as "toon". The
// second pass paints the outline, which is the far side of the body, enlarged by "_Outline_Width". With a perspective
// camera, the outline gets thinner between "_Nearest_Distance" and "_Farthest_Distance". The third pass is drawn first.
// It is explained in "toon".
class SkinnedMeshRenderer final : public Renderer {
public:
    static constexpr int32_t OutlinePass = 1, DepthPass = 2;

    void SetBody(Ref<SkinnedMesh> newMesh, List<Link<SceneObject>> newJoints);
    const Ref<SkinnedMesh>& Body() const { return mesh; }

    // The area of the body in its original pose.
    Rect LocalArea() const override;
    // The bounds are large enough for every pose, so they don't have to be calculated again.
    Optional<Bounds> DrawBounds() const override;
    void Draw(DrawList& list, const Camera& camera) override;

private:
    struct Placed {
        Vector3 position;
        Vector3 normal;
    };
    bool HasPass(int32_t pass) const;
    Mesh MeshFor(const Camera& camera) const;
    // Draws the depth of the body, once per frame and camera.
    void DrawDepth(DrawList& list, const Camera& camera);
    float OutlineWidth(const Camera& camera) const;
    // The places of the corners in the world. They are only calculated again when a joint has moved.
    const std::vector<Placed>& Place() const;

    Ref<SkinnedMesh> mesh;
    List<Link<SceneObject>> joints;
    mutable float reach = 0;  // the farthest distance of the body from the object's place
    mutable std::vector<Placed> placed;
    mutable std::vector<uint32_t> placedVersions;  // the versions of the joints' placements
    std::pair<const Camera*, int64_t> depthDrawn;  // the camera for which the depth was drawn last, and the frame
};

}  // namespace platform
