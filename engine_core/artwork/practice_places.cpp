#include "engine_core/artwork/player.h"
#include "engine_core/artwork/recipes.h"

// Draws the backgrounds behind the 3D figures of exercises. The horizon lies in the middle of each picture, at the
// height of the camera's eye, and straight ways lead to its center: so everybody stands on the painted ground.
namespace engine_core::artwork {
namespace {

// The ground at a distance of d meters from the camera is seen `Depth` / d below the horizon.
constexpr float Depth = 326;
constexpr float Near = 2.5f;
// The left edge of the picture. On phones the part from 0 to 100 is visible, and wide windows show more, up to this
// edge and the right one.
constexpr float Left = -83.4f;
constexpr float Right = 183.4f;

Outline Box(float x, float y, float width, float height, float radius = 0) {
    return Outline::Rectangle({x, y, width, height}, radius);
}

// A band over the picture's whole width.
Outline Band(float y, float height) {
    return Box(Left, y, Right - Left, height);
}

struct View {
    Painter& painter;
    const Sky& sky;
    float height = painter.Height();
    float horizon = height / 2;

    float At(float distance) const { return horizon - Depth / distance; }
    // The point on the ground that is `x` meters to the side of the camera, at the given distance.
    Vector2 At(float x, float distance) const { return {50 + x * Depth / 1.6f / distance, At(distance)}; }
    // A stripe on the ground that leads away from the camera.
    Outline Way(float from, float to, float near, float far) const {
        return Outline::Polygon({At(from, near), At(to, near), At(to, far), At(from, far)});
    }
    void DrawSky() const {
        painter.Fill(Band(horizon, horizon), Paint::Down(sky.top, Lighter(sky.horizon, 0.15f)));
        DrawClouds(5, horizon + 26);
    }
    void DrawClouds(int32_t seed, float bottom) const {
        artwork::DrawClouds(painter, Dice(seed), sky, bottom);
        Painter::Space space(painter, {Left, 0}, 1);
        artwork::DrawClouds(painter, Dice(seed + 1), sky, bottom);
    }
    // Draws a bay that begins at the height `bottom`, with a sea that is `sea` high.
    void DrawBay(float bottom, float sea) const {
        Rect middle = {0, bottom, 100, height - bottom};
        painter.Fill(Band(bottom, middle.height), Paint::Down(sky.top, sky.horizon));
        DrawSea(painter, {Left, bottom, Right - Left, sea}, sky);
        artwork::DrawBay(painter, middle, sky, sea);
        // The bay's cape goes on in the part that only wide windows show.
        float foot = bottom + sea - 1, top = bottom + sea + middle.height * 0.12f;
        Outline cape;
        cape.Move({99.8f, foot})
            .Line({99.8f, top})
            .Curve({135, top}, {150, foot + 8})
            .Curve({165, foot + 2}, {175, foot});
        Color rock = Mix(sky.top, Ink, 0.45f);
        painter.Fill(cape, Paint::Down(Lighter(rock, 0.12f), rock));
    }
    // A floor of boards that lead away from the camera. At its far end stands a building.
    void DrawBoards(Color wood, float left, float right, float end, float width) const {
        painter.Fill(Way(left, right, Near, end), Paint::Down(Lighter(wood, 0.2f), Darker(wood, 0.2f)));
        int32_t board = 0;
        for (float x = left; x < right - 0.01f; x += width, ++board) {
            if (board % 3)
                painter.Fill(Way(x, x + width, Near, end), (board % 3 == 1 ? Ink : colors::White).WithAlpha(0.06f));
            painter.Fill(Way(x, x + 0.035f, Near, end), Darker(wood, 0.5f).WithAlpha(0.7f));
        }
        for (float distance = Near; distance < end; distance *= 1.28f) {
            painter.Fill(Way(left, right, distance, distance * 1.008f), Darker(wood, 0.5f).WithAlpha(0.35f));
        }
    }
    // Draws a thing that stands on the ground at this distance. In the drawing, one unit is a meter.
    template <class Drawing>
    void Stand(float x, float distance, Drawing drawing) const {
        Painter::Space space(painter, At(x, distance), Depth / 1.6f / distance);
        drawing();
    }
};

void DrawBollard(Painter& painter) {
    painter.Fill(Outline::Ellipse({0.1f, 0}, {0.4f, 0.08f}), Ink.WithAlpha(0.3f));
    Draw(painter, Box(-0.2f, 0, 0.4f, 0.55f, 0.06f), Paint::Down(Color::Hex(0x5A678F), Color::Hex(0x2C3560)), 0.04f);
    Draw(painter, Outline::Ellipse({0, 0.55f}, {0.3f, 0.12f}), Color::Hex(0x7D8BB5), 0.04f);
}

void DrawFence(const View& view, float distance, Color color) {
    float side = std::ceil((Right - 50) * 1.6f * distance / Depth);
    for (float x = -side; x <= side; x += 1) {
        view.Stand(x, distance, [&] { Draw(view.painter, Box(-0.05f, 0, 0.1f, 1.05f), color, 0.03f); });
    }
    for (float y : {0.55f, 1.02f}) {
        view.Stand(0, distance, [&] { Draw(view.painter, Box(-side - 1, y, 2 * side + 2, 0.09f), color, 0.03f); });
    }
}

void DrawQuay(const View& view) {
    view.DrawBay(view.At(17) - 1, view.horizon - view.At(17) + 1);
    view.DrawClouds(3, view.horizon + 34);
    view.DrawBoards(Color::Hex(0xC2936A), -12, 12, 17, 0.6f);
    view.painter.Fill(Band(view.At(17) - 0.5f, 1.5f), Color::Hex(0x7A573A));
    for (float x : {-3.0f, -1.0f, 1.0f, 3.0f}) view.Stand(x, 16.4f, [&] { DrawBollard(view.painter); });
}

// A road between the beach and gardens, with the sea to its left.
void DrawBeachRoad(const View& view) {
    Painter& painter = view.painter;
    view.DrawSky();
    float sea = view.At(60);
    painter.Fill(Band(sea, view.horizon - sea), Color::Hex(0x2E9CC9));
    Color sand = Color::Hex(0xF6DFA8), grass = Color::Hex(0x58C46C), road = Color::Hex(0x76809F);
    painter.Fill(Band(0, sea), Paint::Down(Lighter(sand, 0.3f), sand));
    painter.Fill(Outline::Polygon({view.At(-60, 60), view.At(-9, 60), view.At(-5.5f, 12), view.At(-5.2f, Near)}),
                 Paint::Down(Color::Hex(0x2E9CC9), Color::Hex(0x6CD6E0)));
    painter.Fill(view.Way(2.6f, 60, Near, 90), Paint::Down(Lighter(grass, 0.25f), grass));
    painter.Fill(view.Way(-2.6f, 2.6f, Near, 90), Paint::Down(Lighter(road, 0.25f), road));
    for (float side : {-2.6f, 2.35f}) painter.Fill(view.Way(side, side + 0.25f, Near, 90), Color::Hex(0xFFF7E3));
    // The town, far away.
    for (int32_t i = 0; i < 19; ++i) {
        Dice house(i + 4);
        float x = 56 + static_cast<float>(i) * 7, width = house.Between("width", 6, 8), up = house.Between("up", 4, 7);
        constexpr Color Walls[] = {Color::Hex(0xFFF1DC), Color::Hex(0xFFD9B8), Color::Hex(0xDDEBFF)};
        Draw(painter, Box(x, sea - 0.5f, width, up), house.Pick("wall", Walls), 0.4f);
        Draw(painter,
             Outline::Polygon(
                 {{x - 0.6f, sea + up - 0.5f}, {x + width + 0.6f, sea + up - 0.5f}, {x + width / 2, sea + up + 3}}),
             Color::Hex(i % 2 ? 0xE8653F : 0x3D6BFF), 0.4f);
    }
}

void DrawRoof(const View& view) {
    Painter& painter = view.painter;
    view.DrawSky();
    painter.Fill(Band(view.At(30), view.horizon - view.At(30)),
                 Paint::Down(Color::Hex(0x8FD8EC), Color::Hex(0x2E9CC9)));
    // Roofs of the town, lower than this one.
    for (int32_t row = 0; row < 2; ++row) {
        for (int32_t i = -7; i < 15; ++i) {
            Dice house(i * 7 + row);
            float x = static_cast<float>(i) * 13 - 8 + static_cast<float>(row) * 5,
                  width = house.Between("width", 11, 15);
            float foot = view.At(14) - 4,
                  up = view.horizon - foot - 9 + house.Between("up", 0, 5) - static_cast<float>(row) * 6;
            constexpr Color Tiles[] = {Color::Hex(0xE8653F), Color::Hex(0xD9503F), Color::Hex(0xF08A4B)};
            Color tiles = Mix(house.Pick("tiles", Tiles), view.sky.horizon, row ? 0.05f : 0.35f);
            Draw(painter, Box(x, foot, width, up), Mix(Color::Hex(0xFFF1DC), view.sky.horizon, row ? 0 : 0.3f), 0.4f);
            Draw(painter,
                 Outline::Polygon({{x - 1, foot + up}, {x + width + 1, foot + up}, {x + width / 2, foot + up + 6}}),
                 Paint::Down(Lighter(tiles, 0.15f), tiles), 0.4f);
        }
    }
    view.DrawBoards(Color::Hex(0xD8A06C), -12, 12, 14, 0.7f);
    DrawFence(view, 14, colors::White);
}

void DrawPitch(const View& view) {
    Painter& painter = view.painter;
    view.DrawSky();
    for (int32_t i = -12; i < 26; ++i) {
        Dice tree(i * 31);
        float x = static_cast<float>(i) * 7.4f - 2, size = tree.Between("size", 5, 9);
        Color leaves = Mix(Color::Hex(0x2FA56A), view.sky.horizon, tree.Between("far", 0.05f, 0.35f));
        painter.Fill(Outline::Circle({x, view.horizon + size * 0.4f}, size),
                     Paint::Down(Lighter(leaves, 0.15f), Darker(leaves, 0.3f)));
    }
    Color grass = Color::Hex(0x45C46E);
    painter.Fill(Band(0, view.At(60)), Paint::Down(Lighter(grass, 0.2f), Darker(grass, 0.15f)));
    for (float distance = 3; distance < 60; distance += 6) {
        painter.Fill(view.Way(-40, 40, distance, distance + 3), colors::White.WithAlpha(0.1f));
    }
    painter.Fill(Band(view.At(60) - 0.3f, 4), Darker(grass, 0.35f));
    DrawFence(view, 34, colors::White);
}

void DrawPier(const View& view) {
    view.DrawBay(0, view.horizon);
    view.DrawClouds(6, view.horizon + 30);
    view.DrawBoards(Color::Hex(0xA77350), -2.9f, 2.9f, 15, 0.58f);
    for (float distance : {15.0f, 10.5f, 7.4f}) {
        for (float x : {-2.9f, 2.9f}) view.Stand(x, distance, [&] { DrawBollard(view.painter); });
    }
}

struct PracticePlace {
    std::string_view name;
    void (*draw)(const View& view);
    Sky::Time time = Sky::Noon;
};
constexpr PracticePlace Places[] = {{"_quay", DrawQuay, Sky::Morning},
                                    {"_beachroad", DrawBeachRoad},
                                    {"_roof", DrawRoof},
                                    {"_pitch", DrawPitch},
                                    {"_pier", DrawPier, Sky::Evening}};

}  // namespace

void DrawPracticePlace(Painter& painter, const Subject& subject) {
    // One unit is as large as on a phone, whatever the picture's width.
    float unit = painter.Width() / (Right - Left);
    Painter::Space space(painter, {-Left * unit, 0}, unit);
    for (const PracticePlace& place : Places) {
        if (subject.name.ends_with(place.name)) place.draw({painter, Sky::At(place.time)});
    }
}

// A stripe in the middle of a road.
void DrawRoadMark(Painter& painter, const Subject&) {
    painter.Fill(Box(0, 0, 100, painter.Height(), 20), Color::Hex(0xFFF7E3));
}

// A great stadium as one dreams of it. One picture shows the stadium, the other one its lights.
void DrawPracticeVision(Painter& painter, const Subject& subject) {
    Color gold = Color::Hex(0xFFE9A8);
    Vector2 middle = {50, 24};
    if (subject.Number() == 2) {
        for (float x : {14.0f, 32.0f, 68.0f, 86.0f}) {
            Vector2 lamp = {x, 34}, up = {x + (x - 50) * 0.5f, painter.Height()};
            painter.Fill(Outline::Polygon({lamp, up - Vector2{7, 0}, up + Vector2{7, 0}}),
                         Paint::Linear(lamp, gold.WithAlpha(0.75f), up, gold.WithAlpha(0)));
        }
        painter.Fill(Outline::Ellipse(middle, {50, 24}),
                     Paint::Round(middle, 50, gold.WithAlpha(0.5f), gold.WithAlpha(0)));
        return;
    }
    auto ring = [&](float size, float up, const Paint& paint) {
        Outline shape = Outline::Ellipse(middle + Vector2{0, up}, Vector2{46, 13} * size);
        painter.Fill(shape, paint);
        painter.Stroke(shape, 0.7f, gold);
    };
    Outline wall;
    wall.Move({4, 26}).Line({9, 12}).Curve({50, -2}, {91, 12}).Line({96, 26});
    painter.Fill(wall, Paint::Down(Color::Hex(0xFFC98A, 0.85f), Color::Hex(0xFF9A6B, 0)));
    for (int32_t i = 0; i < 15; ++i) {
        float x = 8 + static_cast<float>(i) * 6, side = (x - 50) / 46, top = 24 - 12 * std::sqrt(1 - side * side);
        painter.Stroke(Outline::Polygon({{x, top}, {50 + (x - 50) * 0.9f, top - 9}}), 0.6f, gold.WithAlpha(0.55f));
    }
    ring(1, 2, Color::Hex(0x8E4A8C, 0.85f));
    for (int32_t i = 0; i < 260; ++i) {
        Dice fan(i);
        float turn = fan.Between("turn", 0, 6.2832f), far = fan.Between("far", 0.66f, 0.96f);
        painter.Fill(Outline::Circle(middle + Vector2{std::cos(turn) * 46, std::sin(turn) * 13 + 2} * far, 0.5f),
                     (i % 3 ? gold : Color::Hex(0xFF8FB0)).WithAlpha(0.8f));
    }
    ring(0.6f, 1, Color::Hex(0x5FD08A, 0.9f));
    for (float x : {14.0f, 32.0f, 68.0f, 86.0f}) {
        painter.Fill(Box(x - 0.5f, 26, 1, 9), gold);
        painter.Fill(Box(x - 3, 34, 6, 3, 0.8f), colors::White);
    }
}

}  // namespace engine_core::artwork
