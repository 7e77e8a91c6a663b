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
    // A color that is multiplied with those of the corners: fades, pressed buttons.
    Color tint = colors::White;
    // Moves the mesh to whole pixels, which keeps letters sharp.
    bool snap = false;
    // Reads the texture at the second set of places and paints it all in `tint`: outlines and shadows of letters.
    bool silhouette = false;
    // The only pass of the material to use; -1 for all of them.
    int32_t pass = -1;
    // Values of a material without a shader, laid over those of the material.
    Ref<Material> overrides = {};
};

// Collects what is to be drawn, back to front, and draws it with few calls: neighbors with the same texture, material
// and clipping become one. What lies outside the clipping costs nothing, and what looks as at the same turn of the
// frame before is not placed anew: on a still screen all triangles are those that the graphics card had already.
class DrawList {
public:
    // Begins a picture with this many pixels. `viewProjection` leads from the world to the picture.
    void Begin(const Matrix& viewProjection, Vector2 pixels);
    // Begins the screen's picture. One unit is one pixel, and the origin is the lower left corner.
    void BeginScreen(Vector2 pixels);

    void Draw(const Mesh& mesh, const Matrix& placement, const DrawStyle& style = {});

    // Until `PopClip` only what lies in the rectangle is shown. Edges fade over `softness` (in units), corners can be
    // round. Rectangles nest; of soft or round ones the innermost counts, the others cut hard.
    void PushClip(const Rect& area, const Matrix& placement, Vector2 softness = {}, float cornerRadius = 0);
    void PopClip();

    // Until `PopMask` only what lies on the shape is shown. Edges are hard: prefer a clip where a rectangle will do.
    void PushMask(const Mesh& shape, const Matrix& placement, const Ref<Texture>& texture = {});
    void PopMask();

    // How many pixels a unit of that placement covers, to build shapes and letters for.
    float PixelsPerUnit(const Matrix& placement) const;

    // Draws into the current target all that was collected since `Begin` or the last `Flush`.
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

    // A mesh of this frame, or of the one before as long as nobody has taken its turn.
    struct Part {
        Matrix placement;
        Color32 tint;
        bool isPlain = false;
        bool silhouette = false;
        bool isShown = true;
        Bounds bounds = {};
        // The pixels that it covers in the view with this number.
        PixelRect pixels = {};
        uint64_t view = 0;
        // The number of the mesh.
        uint64_t number = 0;
        // Its corners as they were given, if it had no number, and as they are drawn.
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
    // The triangles to change: others may still hold those of the frame before.
    Mesh& Own();
    void ForgetFrom(size_t part);
    const PixelRect& PixelsOf(Part& part) const;
    Vector2 ToPixel(Vector3 world) const;
    void DrawBatch(const Batch& batch);

    Matrix camera;
    Vector2 size;
    // A number that changes with each view.
    uint64_t view = 0;
    // Without perspective or turned camera, places on the screen are a scale and a shift.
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
