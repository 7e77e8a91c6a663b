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

// Ground beside the way: grass, sand, water or stone with something on it.
void DrawMapTip(Painter& painter, const Subject& subject) {
    static constexpr Color Grounds[] = {Color::Hex(0x5FCB74), Color::Hex(0x49B868), Color::Hex(0xF0D58A),
                                        Color::Hex(0x6FC4F2), Color::Hex(0xB9C4DE)};
    Dice dice(subject.Number());
    Color ground = dice.Pick("ground", Grounds);
    painter.Fill(Outline::Rectangle({0, 0, 100, 100}), ground);
    for (int i = 0; i < 9; ++i) {
        Dice tuft(subject.Number() * 16 + i);
        Vector2 at = {tuft.Between("x", 8, 92), tuft.Between("y", 8, 92)};
        painter.Fill(Outline::Ellipse(at, {tuft.Between("w", 4, 11), 3}),
                     (i % 2 ? Lighter(ground) : Darker(ground, 0.15f)).WithAlpha(0.6f));
    }
    if (dice.Roll("tree", 3) == 0) {
        painter.Fill(Outline::Ellipse({50, 24}, {22, 7}), Ink.WithAlpha(0.2f));
        Draw(painter, Outline::Rectangle({45, 22, 10, 20}), Color::Hex(0x8A5A3C), 2.5f);
        Draw(painter, Outline::Circle({50, 56}, 24), Paint::Down(Color::Hex(0x8BE08C), Color::Hex(0x1E8C55)), 2.5f);
    }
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
