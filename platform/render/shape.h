#pragma once

#include "platform/render/mesh.h"

namespace platform {

// A rectangle as modern screens are made of: round corners, a fill that runs from top to bottom, a border and a soft
// shadow. It needs no picture file and stays sharp at every size.
struct Shape {
    float radius = 0;
    // Corners that stay square: the lower ones of a tab, the upper ones of a bottom sheet.
    bool squareTop = false;
    bool squareBottom = false;

    Color top = colors::White;
    Color bottom = colors::White;

    float border = 0;
    Color borderColor = colors::Clear;

    // How far the shadow reaches out, and where it falls.
    float shadow = 0;
    Vector2 shadowOffset = {};
    Color shadowColor = {0, 0, 0, 0.25f};

    static Shape Plain(Color color, float radius = 0) { return {.radius = radius, .top = color, .bottom = color}; }

    friend bool operator==(const Shape&, const Shape&) = default;
};

// Adds the shape's triangles, its edges smoothed for a screen that shows a unit in so many pixels.
void AddShape(Mesh& mesh, const Rect& area, const Shape& shape, float pixelsPerUnit = 1);

// A circle's slice or ring: progress, timers. Angles in degrees, clockwise from the top; thickness 0 fills it.
void AddArc(Mesh& mesh, Vector2 center, float radius, float thickness, float fromDegrees, float toDegrees, Color color,
            float pixelsPerUnit = 1);

}  // namespace platform
