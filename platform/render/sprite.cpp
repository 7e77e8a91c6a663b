/*
 * Cuts textures into sprites and adds the triangles that show them to a mesh. The functions work
 * with pairs of rectangles, one for the place in the mesh and one for the place in the texture.
 * Where only a part is shown, both are mostly cut by the same fractions, so the picture isn't
 * distorted. Existing vertices in the mesh are kept, so several sprites can go into one mesh.
 */
#include "platform/render/sprite.h"

#include <numbers>

namespace platform {
namespace {

// A part of a rectangle. Its corners are given as fractions of the whole.
Rect Part(const Rect& whole, Vector2 from, Vector2 to) {
    return Rect::FromEdges(whole.x + whole.width * from.x, whole.y + whole.height * from.y,
                           whole.x + whole.width * to.x, whole.y + whole.height * to.y);
}

Vertex Corner(const Rect& area, const Rect& uv, Vector2 share, Color32 color) {
    return {area.Min() + area.Size() * share, color, uv.Min() + uv.Size() * share, {}};
}

// The point where a ray from the center leaves the unit square. The angle is in degrees, clockwise from the top.
Vector2 EdgeAt(float degrees) {
    // Sine for x and cosine for y make 0 degrees point up and 90 degrees point right.
    float angle = degrees * std::numbers::pi_v<float> / 180;
    Vector2 direction = {std::sin(angle), std::cos(angle)};
    float longest = std::max(std::abs(direction.x), std::abs(direction.y));
    // The longer component is brought to 0.5, which is the distance from the center to a side. For
    // 45 degrees, both become 0.5 and the point is the corner (1, 1).
    return Vector2(0.5f, 0.5f) + direction * (0.5f / longest);
}

void AddRadial(Mesh& mesh, const Rect& area, const Rect& uv, Color32 color, float amount, bool fromEnd) {
    float sweep = 360 * amount;
    std::vector<float> stops = {0};
    // The fan needs a stop at each corner of the rectangle that it passes, or a triangle would cut
    // that corner off. An amount of 0.25 gives the stops 0, 45 and 90 and so two triangles. A
    // corner exactly at the end is left to the last stop.
    for (float corner : {45.0f, 135.0f, 225.0f, 315.0f}) {
        if (corner < sweep) stops.push_back(corner);
    }
    stops.push_back(sweep);
    // The mesh may already have vertices, so the indices of the fan are counted from here.
    auto first = static_cast<uint32_t>(mesh.vertices.size());
    mesh.vertices.push_back(Corner(area, uv, {0.5f, 0.5f}, color));
    for (float stop : stops) mesh.vertices.push_back(Corner(area, uv, EdgeAt(fromEnd ? -stop : stop), color));
    for (uint32_t i = 1; i < stops.size(); ++i) mesh.AddTriangle(first, first + i, first + i + 1);
}

}  // namespace

Sprite::Sprite(const Ref<Texture>& source, const SpriteCut& cut) : Sprite(source) {
    pivot = cut.pivot;
    pixelsPerUnit = cut.pixelsPerUnit;
    if (cut.columns < 2) return;
    // With an even number, the center is the part to the right of the middle: four columns become
    // "left_2", "left_1", "center" and "right_1".
    int32_t middle = cut.columns / 2;
    float width = area.width / static_cast<float>(cut.columns);
    for (int32_t i = 0; i < cut.columns; ++i) {
        // Each part includes half a pixel of its neighbors, because there would be visible seams otherwise.
        Rect column = {width * static_cast<float>(i) - 0.5f, 0, width + 1, area.height};
        auto part = New<Sprite>(source, column, SpriteBorder(), Vector2(0.5f, pivot.y), pixelsPerUnit);
        int32_t side = i - middle;
        part->name = side == 0 ? "center" : (side < 0 ? "left_" : "right_") + std::to_string(std::abs(side));
        parts.Add(part);
    }
}

// The size is read from the member, because the parameter has been moved from by then. This
// requires `texture` to be declared before `area`, and the source must not be null.
Sprite::Sprite(Ref<Texture> source)
    : texture(std::move(source)),
      area{0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())} {}

Sprite::Sprite(Ref<Texture> texture, Rect area, SpriteBorder border, Vector2 pivot, float pixelsPerUnit)
    : texture(std::move(texture)), area(area), border(border), pivot(pivot), pixelsPerUnit(pixelsPerUnit) {}

Rect Sprite::Uv() const {
    auto width = static_cast<float>(texture->Width()), height = static_cast<float>(texture->Height());
    return {area.x / width, area.y / height, area.width / width, area.height / height};
}

void AddSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color) {
    mesh.AddQuad(area, sprite.Uv(), color);
}

void AddCutSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color) {
    Rect part = PartThatFills(area.Size(), sprite.Size());
    mesh.AddQuad(area, Part(sprite.Uv(), part.Min(), part.Max()), color);
}

void AddSlicedSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color, float scale) {
    const SpriteBorder& border = sprite.Border();
    // If opposite borders don't both fit, they are reduced by the same factor.
    float across = (border.left + border.right) * scale, along = (border.bottom + border.top) * scale;
    // One factor for both directions keeps the corners in proportion. Borders of 30 and 30 on a
    // width of 40 are multiplied by 40 / 60, so each gets 20. Without borders in a direction,
    // nothing is divided by zero.
    float fit = scale * std::min({1.0f, across > 0 ? area.width / across : 1, along > 0 ? area.height / along : 1});
    Rect uv = sprite.Uv();
    Vector2 texel = {uv.width / sprite.Size().x, uv.height / sprite.Size().y};
    std::array<float, 4> x = {area.x, area.x + border.left * fit, area.XMax() - border.right * fit, area.XMax()};
    std::array<float, 4> y = {area.y, area.y + border.bottom * fit, area.YMax() - border.top * fit, area.YMax()};
    // The borders aren't reduced here, so reduced corners still show their whole picture, only
    // smaller.
    std::array<float, 4> u = {uv.x, uv.x + border.left * texel.x, uv.XMax() - border.right * texel.x, uv.XMax()};
    std::array<float, 4> v = {uv.y, uv.y + border.bottom * texel.y, uv.YMax() - border.top * texel.y, uv.YMax()};
    for (size_t row = 0; row < 3; ++row) {
        for (size_t column = 0; column < 3; ++column) {
            Rect part = Rect::FromEdges(x[column], y[row], x[column + 1], y[row + 1]);
            // A missing border leaves an empty row or column. Without any borders, only the middle
            // remains.
            if (part.IsEmpty()) continue;
            mesh.AddQuad(part, Rect::FromEdges(u[column], v[row], u[column + 1], v[row + 1]), color);
        }
    }
}

void AddTiledSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color, float scale) {
    Vector2 tile = sprite.Size() * scale;
    // A tile without a size would never let the loops below advance.
    if (area.IsEmpty() || tile.x <= 0 || tile.y <= 0) return;
    // A tiny tile on a large area would need too many triangles. In this case, the tile is enlarged.
    constexpr float MostTiles = 10'000;
    float count = area.width / tile.x * (area.height / tile.y);
    // The tile grows in both directions, hence the root: a count of 40,000 doubles each side and
    // leaves 10,000.
    if (count > MostTiles) tile *= std::sqrt(count / MostTiles);
    Rect uv = sprite.Uv();
    for (float y = area.y; y < area.YMax(); y += tile.y) {
        for (float x = area.x; x < area.XMax(); x += tile.x) {
            // The last tile is cut off and not squeezed. If 8 units remain for a tile of 32, a
            // quarter of it is shown.
            Vector2 share = {std::min(1.0f, (area.XMax() - x) / tile.x), std::min(1.0f, (area.YMax() - y) / tile.y)};
            mesh.AddQuad({x, y, tile.x * share.x, tile.y * share.y}, Part(uv, {}, share), color);
        }
    }
}

void AddFilledSprite(Mesh& mesh, const Rect& area, const Sprite& sprite, Color32 color, FillDirection direction,
                     float amount, bool fromEnd) {
    // This also keeps the sweep of a radial filling within one full turn.
    amount = std::clamp(amount, 0.0f, 1.0f);
    if (amount <= 0) return;
    Rect uv = sprite.Uv();
    if (direction == FillDirection::Radial) {
        AddRadial(mesh, area, uv, color, amount, fromEnd);
        return;
    }
    // An amount of 0.3 covers 0 to 0.3, or 0.7 to 1 from the end.
    float from = fromEnd ? 1 - amount : 0, to = fromEnd ? 1 : amount;
    bool across = direction == FillDirection::Horizontal;
    Vector2 low = {across ? from : 0, across ? 0 : from}, high = {across ? to : 1, across ? 1 : to};
    mesh.AddQuad(Part(area, low, high), Part(uv, low, high), color);
}

}  // namespace platform
