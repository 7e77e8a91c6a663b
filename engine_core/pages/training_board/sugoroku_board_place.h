#pragma once

#include "platform/math/vector.h"
#include "platform/math/vector2_int.h"
#include "platform/record.h"

// Where things stand on the board, which is seen at an angle from above. What lies on the ground is drawn first; all
// that stands on it has one sorting order, and its depth decides: whoever stands further down is nearer.
namespace engine_core::pages::board_place {

using namespace platform;

// Of a piece, in units of the world.
inline constexpr Vector2 PieceSize = {2.56f, 1.48f};

constexpr float DepthAt(float y) {
    return y * 2;
}
constexpr Vector3 Standing(Vector2 foot) {
    return {foot, DepthAt(foot.y)};
}
// So many columns and rows away.
constexpr Vector2 At(float columns, float rows) {
    return {(columns - rows) * PieceSize.x / 2, -(columns + rows) * PieceSize.y / 2};
}
// The middle of a piece.
constexpr Vector3 OfPiece(Vector2Int distance) {
    return Standing(At(static_cast<float>(distance.x), static_cast<float>(distance.y)));
}

}  // namespace engine_core::pages::board_place
