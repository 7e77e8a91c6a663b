#pragma once

#include "platform/render/renderer.h"

namespace platform {

// A solid body, in the space of its renderer. Each corner hangs on one joint or between two, and goes where they go.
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
    std::vector<Vector3> joints;  // their places while nothing is bent
};

// A joint of a body. It keeps its three angles, which clips set one after the other: a turn that is read back knows of
// no knee bent by more than 90 degrees.
class Joint final : public Component {
public:
    Vector3 Angles() const { return angles; }
    void SetAngles(Vector3 degrees);

private:
    Vector3 angles;
};

// Draws a body as its joints hold it. Its material has a shader with three passes, such as "toon". The second one
// paints the outline, which is the body's far side, grown by "_Outline_Width"; before a camera in perspective it gets
// thinner from "_Nearest_Distance" to "_Farthest_Distance". The third one is drawn first: see "toon".
class SkinnedMeshRenderer final : public Renderer {
public:
    static constexpr int32_t OutlinePass = 1, DepthPass = 2;

    void SetBody(Ref<SkinnedMesh> newMesh, List<Link<SceneObject>> newJoints);
    const Ref<SkinnedMesh>& Body() const { return mesh; }

    // The area of the body while nothing is bent.
    Rect LocalArea() const override;
    // Wide enough for any bend: it costs nothing to find out that nobody sees it.
    Optional<Bounds> DrawBounds() const override;
    void Draw(DrawList& list, const Camera& camera) override;

private:
    struct Placed {
        Vector3 position;
        Vector3 normal;
    };
    bool HasPass(int32_t pass) const;
    Mesh MeshFor(const Camera& camera) const;
    // Draws the depth of the body, once for each camera.
    void DrawDepth(DrawList& list, const Camera& camera);
    float OutlineWidth(const Camera& camera) const;
    // The corners' places in the world. They are calculated again after a joint has moved.
    const std::vector<Placed>& Place() const;

    Ref<SkinnedMesh> mesh;
    List<Link<SceneObject>> joints;
    mutable float reach = 0;  // the farthest distance of the body from the object's place
    mutable std::vector<Placed> placed;
    mutable std::vector<uint32_t> placedVersions;  // the versions of the joints' placements
    std::pair<const Camera*, int64_t> depthDrawn;  // the camera for which the depth was drawn last, and the frame
};

}  // namespace platform
