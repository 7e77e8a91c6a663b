#pragma once

#include <algorithm>
#include <array>
#include <cstdint>

#include "platform/math/vector2_int.h"

// The ground of the harbor town: which pictures show ground, and which ground lies below all others.
namespace engine_core::town_ground {

inline constexpr int64_t Grass = 1, Sand = 2, Planks = 3, Water = 4, Tree = 5, Flowers = 6, Paving = 14;

// The ground below a picture on the board. The list has an entry for each picture: grass, sand, planks, water, tree,
// flowers, crates, lamp, boat, stall, house, clubhouse, lighthouse, paving, and then those that only stand around the
// board.
constexpr int64_t Under(int64_t mapTip) {
    constexpr std::array grounds = {Grass,  Sand,   Planks, Water, Grass,  Flowers, Planks, Paving, Water,
                                    Paving, Grass,  Paving, Grass, Paving, Grass,   Grass,  Grass,  Grass,
                                    Paving, Paving, Sand,   Sand,  Grass,  Grass,   Sand};
    return mapTip >= 1 && mapTip <= static_cast<int64_t>(grounds.size()) ? grounds[static_cast<size_t>(mapTip - 1)]
                                                                         : Grass;
}
// Whether the picture shows something that stands on the ground.
constexpr bool IsStanding(int64_t mapTip) {
    return mapTip >= 1 && Under(mapTip) != mapTip;
}
// Whether the picture is so tall that it would hide the road behind it.
constexpr bool IsTall(int64_t mapTip) {
    constexpr std::array<int64_t, 9> tall = {8, 9, 10, 11, 12, 13, 15, 16, 17};
    return std::ranges::find(tall, mapTip) != tall.end();
}

// Chooses one of several kinds of trees. The same place always has the same kind.
constexpr int64_t Varied(int64_t mapTip, Vector2Int place) {
    constexpr std::array<int64_t, 7> trees = {Tree, 24, Tree, 23, Tree, 24, 23};
    auto number = static_cast<uint32_t>(place.x * 5 + place.y * 3);
    return mapTip == Tree ? trees[number % trees.size()] : mapTip;
}

}  // namespace engine_core::town_ground
