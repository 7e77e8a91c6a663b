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
// The middle of a piece so many columns and rows away.
constexpr Vector3 OfPiece(Vector2Int distance) {
    auto [x, y] = distance;
    return Standing({static_cast<float>(x - y) * PieceSize.x / 2, static_cast<float>(-x - y) * PieceSize.y / 2});
}

}  // namespace engine_core::pages::board_place
