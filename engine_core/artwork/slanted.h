#pragma once

#include "engine_core/artwork/recipes.h"

// The town of the training's board is seen from above at an angle. Units are those of the board's world.
namespace engine_core::artwork {

// The numbers by which boards place their scenery.
enum class MapTip : int64_t {
    Grass = 1,
    Sand,
    Planks,
    Water,
    Tree,
    Flowers,
    Crates,
    Lamp,
    Boat,
    Stall,
    House,
    Clubhouse,
    Lighthouse,
    Paving,
    BlossomingTree = 23,
    Fir,
    Palm,
};

// The width of the lines around things.
inline constexpr float Line = 0.045f;
// The distance from a picture's lower edge to the middle of the place on which its thing stands.
inline constexpr float FootHeight = 0.96f;

// The width of the pictures of the ground's edges.
inline constexpr float EdgeWidth = 3.6f;

// A place of the board: columns lead down to the right, rows down to the left. Its sides are half a column and half a
// row away from its middle.
struct Slanted {
    static constexpr float Width = 2.56f, Height = 1.48f;

    Vector2 At(float column, float row, float height = 0) const {
        return {(column - row) * Width / 2, -(column + row) * Height / 2 + height};
    }
    Outline Area(float left, float back, float right, float front, float height = 0) const {
        return Outline::Polygon(
            {At(left, back, height), At(right, back, height), At(right, front, height), At(left, front, height)});
    }
    Outline Square(float half) const { return Area(-half, -half, half, half); }

    // An upright wall, seen from outside: `along` goes from 0 at its left to 1 at its right.
    struct Wall {
        Vector2 left;
        Vector2 right;
        bool shade;

        Vector2 At(float along, float height) const { return Mix(left, right, along) + Vector2{0, height}; }
        Outline Area(float from, float low, float to, float high) const {
            return Outline::Polygon({At(from, low), At(to, low), At(to, high), At(from, high)});
        }
        Outline Line(Vector2 from, Vector2 to) const { return Outline::Polygon({At(from.x, from.y), At(to.x, to.y)}); }
    };
    Wall Front(float left, float right, float row, float height = 0) const {
        return {At(left, row, height), At(right, row, height), false};
    }
    Wall Side(float column, float front, float back, float height = 0) const {
        return {At(column, front, height), At(column, back, height), true};
    }

    struct Footprint {
        float left, back, right, front;
    };
    // Draws a box on this area. The light comes from the left.
    void Box(Painter& painter, const Footprint& area, float low, float high, Color color) const {
        Outline front = Front(area.left, area.right, area.front).Area(0, low, 1, high);
        Outline side = Side(area.right, area.front, area.back).Area(0, low, 1, high);
        Outline top = Area(area.left, area.back, area.right, area.front, high);
        Draw(painter, side, Darker(color, 0.2f), Line);
        Draw(painter, front, Paint::Down(color, Darker(color, 0.07f)), Line);
        Draw(painter, top, Lighter(color, 0.25f), Line);
    }
};

}  // namespace engine_core::artwork
