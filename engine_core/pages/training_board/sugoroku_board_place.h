#pragma once

#include "platform/math/vector.h"
#include "platform/math/vector2_int.h"
#include "platform/record.h"

// Calculates places on the board, which is seen from above at an angle. The ground is drawn first. Everything that
// stands on it is sorted by depth: things further down are closer to the camera.
namespace engine_core::pages::board_place {

using namespace platform;

// The size of a space, in units of the world.
inline constexpr Vector2 PieceSize = {2.56f, 1.48f};

constexpr float DepthAt(float y) {
    return y * 2;
}
constexpr Vector3 Standing(Vector2 foot) {
    return {foot, DepthAt(foot.y)};
}
// The place that is this many columns and rows away.
constexpr Vector2 At(float columns, float rows) {
    return {(columns - rows) * PieceSize.x / 2, -(columns + rows) * PieceSize.y / 2};
}
// The middle of a space.
constexpr Vector3 OfPiece(Vector2Int distance) {
    return Standing(At(static_cast<float>(distance.x), static_cast<float>(distance.y)));
}

}  // namespace engine_core::pages::board_place
