#pragma once

#include <memory>
#include <span>
#include <vector>

#include "platform/math/matrix.h"
#include "platform/math/rect.h"
#include "platform/render/material.h"
#include "platform/render/mesh.h"
#include "platform/render/texture.h"

namespace platform {

// How a mesh is drawn. Everything but the mesh itself can change from frame to frame without rebuilding it.
struct DrawStyle {
    // The texture. Without one, the colors of the corners are drawn.
    Ref<Texture> texture = {};
    // The material. Without one, the usual material of the user interface.
    Ref<Material> material = {};
    // A color that is multiplied with those of the corners, for example for fades and pressed buttons.
    Color tint = colors::White;
    // Moves the mesh to whole pixels, which keeps letters sharp.
    bool snap = false;
    // Uses the second texture coordinates, and paints everything in `tint`. This is for outlines and shadows of
    // letters.
    bool silhouette = false;
    // The only pass of the material to use; -1 for all of them.
    int32_t pass = -1;
    // Values that replace those of the material. They are a material without a shader.
    Ref<Material> overrides = {};
};

// Collects everything that is drawn, from back to front, and draws it with few calls: neighbors with the same texture,
// material and clipping are combined. Parts outside of the clipping cost nothing. Parts that look the same as in the
// previous frame aren't calculated again, so on a still screen the graphics card already has all triangles.
class DrawList {
public:
    // Begins a picture with this many pixels. `viewProjection` leads from the world to the picture.
    void Begin(const Matrix& viewProjection, Vector2 pixels);
    // Begins the screen's picture. One unit is one pixel, and the origin is the lower left corner.
    void BeginScreen(Vector2 pixels);

    void Draw(const Mesh& mesh, const Matrix& placement, const DrawStyle& style = {});

    // Until `PopClip`, only the inside of this rectangle is visible. The edges fade over `softness` (in units), and the
    // corners can be round. Rectangles can be nested. Only the innermost one with soft edges or round corners keeps
    // these, and the others have hard edges.
    void PushClip(const Rect& area, const Matrix& placement, Vector2 softness = {}, float cornerRadius = 0);
    void PopClip();

    // Until `PopMask`, only the inside of this shape is visible. Its edges are hard. If a rectangle is enough, use a
    // clip.
    void PushMask(const Mesh& shape, const Matrix& placement, const Ref<Texture>& texture = {});
    void PopMask();

    // How many pixels there are in a unit of this placement. Shapes and letters are built for that size.
    float PixelsPerUnit(const Matrix& placement) const;

    // Draws everything that was collected since `Begin` or the last `Flush` into the current target.
    void Flush();

private:
    struct Clip {
        PixelRect pixels;
        bool soft = false;
        std::array<float, 4> area = {};
        std::array<float, 4> edge = {};
        friend bool operator==(const Clip&, const Clip&) = default;
    };
    struct Batch {
        Ref<Texture> texture;
        Ref<Material> material;
        Clip clip;
        StencilUse stencil = StencilUse::None;
        int32_t maskLevel = 0;
        uint32_t firstIndex = 0;
        uint32_t indexCount = 0;
        // The number of pixels that are painted without a texture.
        float plainArea = 0;
        int32_t pass = -1;
        Ref<Material> overrides = {};
    };
    struct Mask {
        uint32_t firstIndex;
        uint32_t indexCount;
        Ref<Texture> texture;
    };

    // A mesh of this frame, or of the previous one if it hasn't been replaced yet.
    struct Part {
        Matrix placement;
        Color32 tint;
        bool isPlain = false;
        bool silhouette = false;
        bool isShown = true;
        Bounds bounds = {};
        // The pixels that it covers, and the view for which they were calculated.
        PixelRect pixels = {};
        uint64_t view = 0;
        // The number of the mesh.
        uint64_t number = 0;
        // The positions of its corners in the lists of original corners and of transformed ones. Only meshes without a
        // number have the first.
        size_t given = 0;
        size_t corner = 0;
        size_t corners = 0;
        size_t index = 0;
        size_t indices = 0;
    };

    Batch& BatchFor(const DrawStyle& style, float area, size_t firstIndex);
    // Transforms a mesh, or finds it unchanged from the last frame.
    Part& Add(const Mesh& mesh, const Matrix& placement, const DrawStyle& style);
    bool IsAsBefore(Part& before, const Part& part, const Mesh& mesh) const;
    bool HasSameTriangles(const Part& before, const Mesh& mesh) const;
    static Bounds Place(std::span<Vertex> corners, const Part& part);
    bool IsInClip(Part& part) const;
    // The triangles, as a copy if somebody else still needs those of the previous frame.
    Mesh& Own();
    void ForgetFrom(size_t part);
    const PixelRect& PixelsOf(Part& part) const;
    Vector2 ToPixel(Vector3 world) const;
    void DrawBatch(const Batch& batch);

    Matrix camera;
    Vector2 size;
    // A number that changes with each view.
    uint64_t view = 0;
    // Whether the camera only scales and moves the picture, without perspective or rotation.
    bool isFlat = true;
    std::shared_ptr<Mesh> triangles = std::make_shared<Mesh>();
    std::vector<Vertex> given;
    std::vector<Vertex> placed;
    std::vector<Part> parts;
    size_t turn = 0;
    std::vector<Batch> batches;
    std::vector<Clip> clips;
    std::vector<Mask> masks;
};

}  // namespace platform
