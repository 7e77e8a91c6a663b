/*
 * Builds triangles for rounded rectangles, their shadows, and arcs. Shapes consist of closed rows
 * of points at several distances from the edge, with strips between neighboring rows and a fill
 * inside the last one. Smooth edges come from strips one pixel wide that fade to zero opacity, so
 * no texture is needed. Triangles are added from back to front: shadow, edge and border, then the
 * inside.
 */
#include "platform/render/shape.h"

#include <array>
#include <cmath>
#include <numbers>

namespace platform {
namespace {

constexpr float Pi = std::numbers::pi_v<float>;

// The number of steps for a corner. With these, the outline differs from the true arc by a tenth of a pixel at most.
int32_t StepsFor(float radiusInPixels) {
    if (radiusInPixels < 0.5f) return 1;
    // A chord over this angle is 0.1 pixels away from the arc at its middle, since that distance
    // is r * (1 - cos(angle / 2)). A radius of 10 gives 0.283 radians, so a quarter circle needs
    // 5.55 steps, rounded up to 6.
    float angle = 2 * std::acos(1 - 0.1f / std::max(radiusInPixels, 0.2f));
    return std::clamp(static_cast<int32_t>(std::ceil(Pi / 2 / angle)), 2, 24);
}

// Adds outlines of a rounded rectangle at several distances from its edge, and fills the areas between them.
class Outline {
public:
    Outline(Mesh& mesh, const Rect& area, const Shape& shape, float pixelsPerUnit) : mesh(mesh), area(area) {
        float largest = std::min(area.width, area.height) / 2;
        float radius = std::clamp(shape.radius, 0.0f, largest);
        topRadius = shape.squareTop ? 0 : radius;
        bottomRadius = shape.squareBottom ? 0 : radius;
        // Square corners get as many steps as round ones. Their points may coincide, but rows keep
        // equal lengths, which Join needs.
        steps = StepsFor(radius * pixelsPerUnit);
    }

    int32_t Count() const { return 4 * (steps + 1); }

    // Adds an outline that begins at the top, and goes down the right side and up the left one. `inset` is the distance
    // from the edge.
    template <class Paint>
    uint32_t AddRow(float inset, Vector2 offset, Paint paint) {
        auto first = static_cast<uint32_t>(mesh.vertices.size());
        for (int32_t corner = 0; corner < 4; ++corner) {
            bool right = corner < 2, top = corner == 0 || corner == 3;
            float radius = top ? topRadius : bottomRadius;
            // The arc's center stays put until the inset exceeds the radius. With a radius of 10,
            // an inset of -0.5 gives an arc of 10.5 and an inset of 4 one of 6, both around the
            // same center. An inset of 12 gives a sharp corner, 12 away from both sides.
            float turn = std::max(radius - inset, 0.0f), distance = std::max(radius, inset);
            Vector2 middle = {right ? area.XMax() - distance : area.x + distance,
                              top ? area.YMax() - distance : area.y + distance};
            for (int32_t step = 0; step <= steps; ++step) {
                // Corner 0 turns from 90 to 0 degrees, corner 1 from 0 to -90, and so on clockwise
                // through the lower left to the upper left.
                float angle =
                    Pi / 2 * (1 - static_cast<float>(corner) - static_cast<float>(step) / static_cast<float>(steps));
                Vector2 point = middle + Vector2(std::cos(angle), std::sin(angle)) * turn;
                mesh.vertices.push_back({point + offset, paint(point), {}, {}});
            }
        }
        return first;
    }

    // Both rows must come from the same outline, because points are paired by their index. The
    // last point connects to the first and closes the ring.
    void Join(uint32_t outer, uint32_t inner) {
        auto count = static_cast<uint32_t>(Count());
        for (uint32_t i = 0; i < count; ++i) {
            uint32_t next = (i + 1) % count;
            mesh.AddTriangle(outer + i, outer + next, inner + next);
            mesh.AddTriangle(inner + next, inner + i, outer + i);
        }
    }

    // Fills the outline with triangles from side to side. Few wide triangles are painted fastest.
    void Fill(uint32_t row) {
        auto count = static_cast<uint32_t>(Count());
        for (uint32_t i = 0; i + 1 < count / 2; ++i) {
            // Pairs points from the two sides, going down from the top. With one step per corner
            // there are 8 points: 0 to 3 on the right, 7 to 4 on the left, and three bands between
            // them.
            uint32_t right = row + i, left = row + count - 1 - i;
            mesh.AddTriangle(left, right, right + 1);
            mesh.AddTriangle(right + 1, left - 1, left);
        }
    }

private:
    Mesh& mesh;
    Rect area;
    float topRadius = 0;
    float bottomRadius = 0;
    int32_t steps = 1;
};

void AddShadow(Mesh& mesh, const Rect& area, const Shape& shape, float pixelsPerUnit) {
    // How strong a blurred shadow is from its inside to its outer edge. It follows a bell curve.
    constexpr std::array<float, 9> Fall = {1, 0.96f, 0.87f, 0.71f, 0.5f, 0.29f, 0.13f, 0.04f, 0};
    Shape wider = shape;
    wider.radius = std::max(shape.radius, shape.shadow * 0.5f);
    // A blurred outline hides coarse corners, so a quarter of the resolution is enough for the
    // steps.
    Outline outline(mesh, area, wider, pixelsPerUnit * 0.25f);
    float depth = std::min(shape.shadow, std::min(area.width, area.height) / 2);
    bool isHidden = shape.top.a >= 1 && shape.bottom.a >= 1;
    uint32_t before = 0;
    for (size_t i = 0; i < Fall.size(); ++i) {
        float share = static_cast<float>(i) / (Fall.size() - 1);
        // Rows go from the inside to the outside. A shadow of 8 on a large area starts at an inset
        // of 8, has half its strength at the exact edge, and ends 8 outside.
        float inset = Mix(depth, -shape.shadow, share);
        Color color = shape.shadowColor.WithAlpha(shape.shadowColor.a * Fall[i]);
        uint32_t row = outline.AddRow(inset, shape.shadowOffset, [&](Vector2) { return Color32(color); });
        if (i > 0) {
            // An opaque shape covers the middle of its shadow, which is left out unless the offset
            // could bring it into view. With a depth of 8, an offset of length 4 leaves it out,
            // and one of 8 fills it.
            outline.Join(row, before);
        } else if (!isHidden || depth < shape.shadowOffset.Length() + 1) {
            outline.Fill(row);
        }
        before = row;
    }
}

}  // namespace

void AddShape(Mesh& mesh, const Rect& area, const Shape& shape, float pixelsPerUnit) {
    // This also keeps the gradient below from dividing by a height of zero.
    if (area.IsEmpty()) return;
    if (shape.shadow > 0 && shape.shadowColor.a > 0) AddShadow(mesh, area, shape, pixelsPerUnit);

    Outline outline(mesh, area, shape, pixelsPerUnit);
    auto fill = [&](Vector2 point) {
        // Clamped because the outermost row lies slightly outside the area.
        float share = std::clamp((point.y - area.y) / area.height, 0.0f, 1.0f);
        return Mix(shape.bottom, shape.top, share);
    };
    // The edge is one pixel wide, with half a pixel on either side of the exact line.
    float half = 0.5f / std::max(pixelsPerUnit, 0.001f);
    // In a very thin area the soft edge shrinks, so the inner row can't pass the middle. A height
    // of 1 at one pixel per unit gives 0.25 instead of 0.5.
    half = std::min(half, std::min(area.width, area.height) / 4);
    auto clear = [](Color color) { return Color32(color.WithAlpha(0)); };

    bool hasBorder = shape.border > 0 && shape.borderColor.a > 0;
    uint32_t inner = 0;
    if (hasBorder) {
        auto line = [&](Vector2) { return Color32(shape.borderColor); };
        uint32_t out = outline.AddRow(-half, {}, [&](Vector2) { return clear(shape.borderColor); });
        uint32_t from = outline.AddRow(half, {}, line);
        // For a border of 3 and a half pixel of 0.5, the rows lie at -0.5, 0.5, 2.5 and 3.5: fade
        // in, solid line, then a blend into the fill. The maximum keeps this row from lying
        // outside the previous one when the border is thinner than a pixel.
        uint32_t to = outline.AddRow(std::max(shape.border - half, half), {}, line);
        inner = outline.AddRow(shape.border + half, {}, [&](Vector2 point) { return Color32(fill(point)); });
        outline.Join(out, from);
        outline.Join(from, to);
        outline.Join(to, inner);
    } else {
        uint32_t out = outline.AddRow(-half, {}, [&](Vector2 point) { return clear(fill(point)); });
        inner = outline.AddRow(half, {}, [&](Vector2 point) { return Color32(fill(point)); });
        outline.Join(out, inner);
    }
    if (shape.top.a > 0 || shape.bottom.a > 0) outline.Fill(inner);
}

void AddArc(Mesh& mesh, Vector2 center, float radius, float thickness, float fromDegrees, float toDegrees, Color color,
            float pixelsPerUnit) {
    float half = 0.5f / std::max(pixelsPerUnit, 0.001f);
    // A thickness of at least the radius leaves no hole, so it fills the circle just as 0 does.
    bool isRing = thickness > 0 && thickness < radius;
    float hole = isRing ? radius - thickness : 0;
    // More than a full turn is cut to 360 degrees, and an end before the start draws nothing.
    float sweep = std::clamp(toDegrees - fromDegrees, 0.0f, 360.0f);
    if (sweep <= 0) return;
    auto steps =
        static_cast<uint32_t>(std::ceil(static_cast<float>(StepsFor(radius * pixelsPerUnit)) * sweep / 90)) + 1;
    Color32 full = color, clear = color.WithAlpha(0);
    struct Row {
        float radius;
        Color32 color;
    };
    // Rows go from the outside inwards. A ring with radius 20, thickness 5 and a half pixel of 0.5
    // has them at 20.5, 19.5, 15.5 and 14.5, with the first and last transparent. A filled slice
    // has three, the last at the center.
    std::vector<Row> rows = {{radius + half, clear}, {std::max(radius - half, 0.0f), full}};
    rows.push_back({isRing ? hole + half : 0, full});
    if (isRing) rows.push_back({std::max(hole - half, 0.0f), clear});
    auto first = static_cast<uint32_t>(mesh.vertices.size());
    auto width = static_cast<uint32_t>(rows.size());
    for (uint32_t step = 0; step <= steps; ++step) {
        float degrees = fromDegrees + sweep * static_cast<float>(step) / static_cast<float>(steps);
        // Sine comes first, so 0 degrees points up and 90 to the right.
        Vector2 direction = {std::sin(degrees * Pi / 180), std::cos(degrees * Pi / 180)};
        for (const Row& row : rows) mesh.vertices.push_back({center + direction * row.radius, row.color, {}, {}});
    }
    for (uint32_t step = 0; step < steps; ++step) {
        for (uint32_t row = 0; row + 1 < width; ++row) {
            // Vertices are stored step by step, so adding the width leads to the same row at the
            // next step. The extra step above supplies the end points, and a full circle needs no
            // wrapping.
            uint32_t a = first + step * width + row;
            mesh.AddTriangle(a, a + width, a + width + 1);
            mesh.AddTriangle(a + width + 1, a + 1, a);
        }
    }
}

}  // namespace platform
