#pragma once

#include <cstdint>
#include <vector>

#include "platform/math/color.h"
#include "platform/math/rect.h"

namespace platform {

// A corner of a triangle. Everything that is drawn uses this type.
struct Vertex {
    Vector3 position;
    Color32 color;
    Vector2 uv;
    Vector2 uv1;
};

// The triangles of one picture, in the space of its owner. Each triangle has three indices.
struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    // Meshes with the same number have the same content. 0 means that this isn't known. When a mesh with a number
    // changes, it needs a new one.
    uint64_t number = 0;

    void SetNewNumber() {
        static uint64_t last = 0;
        number = ++last;
    }
    bool IsEmpty() const { return indices.empty(); }
    void Clear() {
        vertices.clear();
        indices.clear();
        number = 0;
    }
    void AddTriangle(uint32_t a, uint32_t b, uint32_t c) { indices.insert(indices.end(), {a, b, c}); }
    // Adds a quad. The corners begin at the lower left, and go clockwise.
    void AddQuad(const Vertex& lowerLeft, const Vertex& upperLeft, const Vertex& upperRight, const Vertex& lowerRight);
    void AddQuad(const Rect& area, const Rect& uv, Color32 color);
    // The smallest rectangle around all corners, seen from the front.
    Rect Area() const;
};

}  // namespace platform
