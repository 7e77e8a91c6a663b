#pragma once

#include "platform/render/mesh.h"

namespace platform {

// A rectangle in a modern style, with round corners, a gradient, a border and a soft shadow. It needs no picture file,
// and is sharp at every size.
struct Shape {
    float radius = 0;
    // These corners aren't round: the lower ones for a tab, the upper ones for a bottom sheet.
    bool squareTop = false;
    bool squareBottom = false;

    Color top = colors::White;
    Color bottom = colors::White;

    float border = 0;
    Color borderColor = colors::Clear;

    // The width of the shadow, and its offset.
    float shadow = 0;
    Vector2 shadowOffset = {};
    Color shadowColor = {0, 0, 0, 0.25f};

    static Shape Plain(Color color, float radius = 0) { return {.radius = radius, .top = color, .bottom = color}; }

    friend bool operator==(const Shape&, const Shape&) = default;
};

// Adds the shape's triangles, with smooth edges for a screen with this many pixels in a unit.
void AddShape(Mesh& mesh, const Rect& area, const Shape& shape, float pixelsPerUnit = 1);

// Adds a slice of a circle or a ring, for progress and timers. Angles are in degrees, clockwise from the top. A
// thickness of 0 fills the circle.
void AddArc(Mesh& mesh, Vector2 center, float radius, float thickness, float fromDegrees, float toDegrees, Color color,
            float pixelsPerUnit = 1);

}  // namespace platform
