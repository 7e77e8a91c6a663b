#include "platform/render/mesh.h"

namespace platform {

void Mesh::AddQuad(const Vertex& lowerLeft, const Vertex& upperLeft, const Vertex& upperRight,
                   const Vertex& lowerRight) {
    auto first = static_cast<uint32_t>(vertices.size());
    vertices.insert(vertices.end(), {lowerLeft, upperLeft, upperRight, lowerRight});
    indices.insert(indices.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
}

void Mesh::AddQuad(const Rect& area, const Rect& uv, Color32 color) {
    AddQuad({{area.x, area.y}, color, {uv.x, uv.y}, {}}, {{area.x, area.YMax()}, color, {uv.x, uv.YMax()}, {}},
            {{area.XMax(), area.YMax()}, color, {uv.XMax(), uv.YMax()}, {}},
            {{area.XMax(), area.y}, color, {uv.XMax(), uv.y}, {}});
}

Rect Mesh::Area() const {
    if (vertices.empty()) return {};
    Bounds bounds = {vertices[0].position, vertices[0].position};
    for (const Vertex& vertex : vertices) bounds.Include(vertex.position);
    return Rect::FromEdges(bounds.min.x, bounds.min.y, bounds.max.x, bounds.max.y);
}

}  // namespace platform
