#include "engine_core/artwork/recipes.h"

namespace engine_core::artwork {
namespace {

constexpr std::pair<std::string_view, Metal> Floors[] = {
    {"start", {Color::Hex(0xFFF0A0), Color::Hex(0xF09A12)}},
    {"warp", {Color::Hex(0xE0B0FF), Color::Hex(0x7A3BD1)}},
    {"exercise", {Color::Hex(0xFFB08A), Color::Hex(0xD1433F)}},
    {"condition", {Color::Hex(0xA9F5CC), Color::Hex(0x0C9C58)}},
    {"guerrilla", {Color::Hex(0xFF9EC4), Color::Hex(0xB3206B)}},
    {"normal", {Color::Hex(0xBFE0FF), Color::Hex(0x3D6BFF)}},
};

// The last part of the name says what happens there.
const Metal& MetalOfFloor(const Subject& subject) {
    auto floor = std::ranges::find_if(Floors, [&](const auto& entry) { return subject.name.ends_with(entry.first); });
    return floor == std::end(Floors) ? std::end(Floors)[-1].second : floor->second;
}

}  // namespace

// A piece of the way over the board: a slab of the grid's size, its middle in the picture's.
void DrawFloor(Painter& painter, const Subject& subject) {
    const Metal& metal = MetalOfFloor(subject);
    Painter::Space world(painter, {50, painter.Height() / 2}, 100 / 2.56f);
    auto slab = [](float share, Vector2 at = {}) {
        return Outline::Polygon({{-1.28f * share, 0}, {0, 0.74f * share}, {1.28f * share, 0}, {0, -0.74f * share}})
            .Moved(at);
    };
    painter.Fill(slab(0.94f, {0, -0.12f}), Darker(metal.deep, 0.5f));
    painter.Fill(slab(0.94f), Paint::Down(metal.light, metal.deep));
    painter.Stroke(slab(0.8f), 0.05f, colors::White.WithAlpha(0.75f));
}

void DrawMiniFloor(Painter& painter, const Subject& subject) {
    const Metal& metal = MetalOfFloor(subject);
    DrawPlate(painter, Outline::Circle({50, 50}, 42), metal, 9);
}

// What waits on a piece of the way: a pin whose colour is its rarity.
void DrawBoardPin(Painter& painter, const Subject& subject) {
    int64_t kind = subject.Number(0), rarity = subject.numbers.empty() ? 1 : subject.numbers.back();
    Metal metal = Metal::Of(rarity);
    Outline pin;
    pin.Move({50, 4})
        .Curve({38, 24}, {12, 34}, {12, 60})
        .Curve({12, 108}, {88, 108}, {88, 60})
        .Curve({88, 34}, {62, 24}, {50, 4});
    DrawPlate(painter, pin, metal, 5);
    Draw(painter, Outline::Circle({50, 60}, 25), Paint::Down(colors::White, Color::Hex(0xDCE6FF)), 3);
    Painter::Space space(painter, {50, 60}, 17);
    DrawThing(painter, static_cast<Thing>(std::max<int64_t>(kind, 0) % 6), metal.deep);
}

// Where a roll leads.
void DrawBoardMarker(Painter& painter, const Subject&) {
    Painter::Space world(painter, {50, painter.Height() / 2}, 100 / 2.56f);
    painter.Stroke(Outline::Polygon({{-1.1f, 0}, {0, 0.64f}, {1.1f, 0}, {0, -0.64f}}), 0.12f, Color::Hex(0xFFE24A));
}

}  // namespace engine_core::artwork
