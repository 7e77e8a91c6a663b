#include <cmath>

#include "engine_core/artwork/player.h"
#include "engine_core/artwork/recipes.h"

// The pictures at the end of a training scenario: one each, behind the text of the ending.
namespace engine_core::artwork {
namespace {

Outline Box(float x, float y, float width, float height, float radius = 0) {
    return Outline::Rectangle({x, y, width, height}, radius);
}

constexpr Sky Day = {Color::Hex(0x3E9FEA), Color::Hex(0xDDF4FF), Color::Hex(0xFFDB58)};

void DrawGlow(Painter& painter, Vector2 at, float radius, Color color) {
    painter.Fill(Outline::Circle(at, radius), Paint::Round(at, radius, color, color.WithAlpha(0)));
}

void DrawGulls(Painter& painter, std::initializer_list<Vector2> places, float size) {
    for (Vector2 place : places) {
        Painter::Space space(painter, place, size);
        DrawThing(painter, Thing::Seagull, colors::White);
    }
}

// The ferry lies at the pier. All stand at the rail, Tam's sister in the middle, and she has the ball.
void DrawSquareFinale(Painter& painter) {
    float h = painter.Height();
    DrawBay(painter, {0, 50, 100, h - 50}, Day, 26);
    DrawClouds(painter, Dice(3), Day, h * 0.78f);
    // The bridge with its windows, and the funnel in the club's colors.
    Draw(painter, Box(70, 120, 15, 42, 1), Paint::Down(Color::Hex(0xE8455C), Color::Hex(0xB92D48)), 0.8f);
    painter.Fill(Box(70.4f, 146, 14.2f, 7), colors::White);
    Draw(painter, Box(12, 100, 78, 42, 3), Paint::Down(colors::White, Color::Hex(0xD5E2F5)), 0.8f);
    for (float x = 17; x < 84; x += 12) {
        Draw(painter, Box(x, 130, 8.5f, 7, 1.5f), Paint::Down(Color::Hex(0x2F62D8), Color::Hex(0x9DD8FF)), 0.6f);
    }
    Draw(painter, Box(9, 141, 84, 2.6f, 1), Color::Hex(0x3D6BFF), 0.6f);
    struct Passenger {
        int64_t person;
        float x;
        Pose pose;
    };
    static constexpr Passenger Passengers[] = {{10013001, 8, Pose::Waving},    {10017001, 22, Pose::Cheering},
                                               {10020001, 78, Pose::Cheering}, {10015001, 92, Pose::Waving},
                                               {10011001, 35, Pose::Proud},    {10022001, 65, Pose::Waving}};
    for (auto [person, x, pose] : Passengers) {
        Player player(person);
        player.mood = Player::Mood::Laughing;
        Painter::Space space(painter, {x, 116}, 4.8f);
        DrawStandingFigure(painter, player, pose);
    }
    {
        Player sister(12);
        sister.mood = Player::Mood::Merry;
        sister.outfit = Player::Outfit::Tracksuit;
        sister.hairStyle = Player(10013001).hairStyle;
        Painter::Space space(painter, {50, 125}, 6.8f);
        DrawStandingFigure(painter, sister);
    }
    // The hull, with the rail above it.
    Outline hull;
    hull.Move({-4, 94}).Line({104, 94}).Line({104, 48}).Line({-4, 48});
    Draw(painter, hull, Paint::Down(Color::Hex(0x3568DE), Color::Hex(0x1B3B96)), 0.9f);
    painter.Fill(Box(-4, 86, 108, 3), colors::White);
    for (float x = 8; x < 100; x += 14) {
        Draw(painter, Outline::Circle({x, 76}, 3), Paint::Down(Color::Hex(0x9DD8FF), Color::Hex(0xE8F8FF)), 1);
    }
    for (float x = -2; x < 104; x += 8) Draw(painter, Box(x, 94, 1, 9), colors::White, 0.4f);
    for (float y : {97.5f, 102.0f}) Draw(painter, Box(-4, y, 108, 1.4f, 0.6f), colors::White, 0.4f);
    DrawBall(painter, {50, 108}, 5.4f, 20);
    for (float x : {44.8f, 55.2f}) Draw(painter, Outline::Circle({x, 107}, 1.7f), Player(12).skin, 0.5f);
    // The pier.
    Ground pier{100, 52, {50, 90}};
    painter.Fill(Box(0, 0, 100, 52), Paint::Down(Color::Hex(0xB98D64), Color::Hex(0x8A6442)));
    for (float x = -200; x < 300; x += 18) painter.Fill(pier.Strip(x, x + 0.8f), Ink.WithAlpha(0.45f));
    Draw(painter, Box(-2, 49.5f, 104, 4, 1), Color::Hex(0x7A573A), 0.7f);
    painter.Stroke(Outline::Polygon({{14, 58}, {-3, 84}}), 1.4f, Color::Hex(0xFFF1DC));
    Draw(painter, Box(11, 50, 6, 12, 2), Paint::Down(Color::Hex(0x8D6748), Color::Hex(0x5B3F2A)), 0.7f);
    DrawGulls(painter, {{14, 160}, {58, 166}}, 4);
}

// A young gull that can't fly yet, in its first down.
void DrawChick(Painter& painter) {
    constexpr Color Down = Color::Hex(0xEFE3CB), Spots = Color::Hex(0x9A8B78), Beak = Color::Hex(0x4A4458);
    for (float x : {-0.22f, 0.2f}) {
        painter.Fill(Box(x - 0.05f, -1, 0.1f, 0.45f), Color::Hex(0xD98A6A));
        painter.Fill(Outline::Ellipse({x + 0.08f, -0.98f}, {0.2f, 0.07f}), Color::Hex(0xD98A6A));
    }
    Draw(painter, Outline::Ellipse({-0.05f, -0.25f}, {0.72f, 0.52f}),
         Paint::Down(Lighter(Down, 0.4f), Darker(Down, 0.1f)), 0.06f);
    Draw(painter, Outline::Ellipse({-0.6f, -0.05f}, {0.34f, 0.17f}).Turned(-35, {-0.6f, -0.05f}), Down, 0.05f);
    Draw(painter, Outline::Polygon({{0.68f, 0.52f}, {1.02f, 0.4f}, {0.68f, 0.3f}}), Beak, 0.05f);
    Draw(painter, Outline::Circle({0.32f, 0.45f}, 0.43f), Paint::Down(Lighter(Down, 0.5f), Down), 0.06f);
    painter.Fill(Outline::Ellipse({0.2f, 0.1f}, {0.4f, 0.16f}), Down);
    for (Vector2 spot : {Vector2{0.08f, 0.68f},
                         {0.3f, 0.74f},
                         {0.05f, 0.45f},
                         {-0.3f, -0.02f},
                         {-0.5f, -0.35f},
                         {-0.15f, -0.3f},
                         {0.1f, -0.12f}}) {
        painter.Fill(Outline::Ellipse(spot, {0.07f, 0.05f}), Spots);
    }
    painter.Fill(Outline::Circle({0.46f, 0.5f}, 0.085f), Ink);
    painter.Fill(Outline::Circle({0.49f, 0.53f}, 0.03f), colors::White);
}

// The white spot in the middle of the new lawn, and who was born there.
void DrawPreseasonFinale(Painter& painter) {
    float h = painter.Height(), horizon = 120;
    DrawBay(painter, {0, horizon - 4, 100, h - horizon + 4}, Day, 14);
    DrawClouds(painter, Dice(5), Day, h * 0.88f);
    Ground lawn{100, horizon, {50, horizon + 26}};
    painter.Fill(Box(0, 0, 100, horizon), Paint::Down(Color::Hex(0x6FD67C), Color::Hex(0x2C9A57)));
    for (float x = -450; x < 550; x += 60) painter.Fill(lawn.Strip(x, x + 30), colors::White.WithAlpha(0.12f));
    constexpr Color Chalk = Color::Hex(0xF8FFF6);
    painter.Fill(Box(0, 83.2f, 100, 1.8f), Chalk.WithAlpha(0.9f));
    painter.Stroke(Outline::Ellipse({50, 80}, {62, 27}), 2, Chalk.WithAlpha(0.9f));
    // The chalk spot is not quite round.
    painter.Fill(
        Outline::Smooth({{32, 82}, {39, 89}, {52, 90.5f}, {65, 88}, {69, 81}, {61, 74.5f}, {47, 73}, {35, 76}}), Chalk);
    painter.Fill(Outline::Ellipse({49, 79.5f}, {13, 2.8f}), Color::Hex(0x2C6A57, 0.35f));
    {
        Painter::Space space(painter, {50, 95}, 15.5f);
        DrawChick(painter);
    }
    for (int i = 0; i < 70; ++i) {
        Dice blade(i * 19 + 5);
        Vector2 at = {blade.Between("x", 0, 100), blade.Between("y", 0, 66)};
        float size = 4.5f - at.y * 0.045f;
        painter.Fill(Outline::Polygon({at, at + Vector2{size * 0.25f, 0}, at + Vector2{size * 0.4f, size}}),
                     Color::Hex(0xB6F29A, 0.6f));
    }
    DrawGulls(painter, {{80, 160}, {68, 152}}, 3.6f);
}

// The light of the lighthouse crosses the sea, and a ship far out answers.
void DrawCupFinale(Painter& painter) {
    float h = painter.Height(), horizon = 92;
    Vector2 lamp = {76, 134}, ship = {17, horizon + 1.5f};
    painter.Fill(Box(0, horizon, 100, h - horizon), Paint::Down(Color::Hex(0x0B1440), Color::Hex(0xC9688B)));
    for (int i = 0; i < 70; ++i) {
        Dice star(i * 23 + 1);
        painter.Fill(
            Outline::Circle({star.Between("x", 0, 100), star.Between("y", 128, h)}, star.Between("r", 0.15f, 0.5f)),
            colors::White.WithAlpha(star.Between("light", 0.4f, 1)));
    }
    painter.Fill(Box(0, 0, 100, horizon), Paint::Down(Color::Hex(0x7B4B8C), Color::Hex(0x0C1A4C)));
    // Where the light meets the water.
    constexpr Color Light = Color::Hex(0xFFEFA6);
    painter.Fill(Outline::Ellipse({20, 78}, {44, 12}),
                 Paint::Round({20, 78}, 44, Light.WithAlpha(0.5f), Light.WithAlpha(0)));
    for (int i = 0; i < 90; ++i) {
        Dice wave(i * 13 + 5);
        float depth = wave.Between("y", 0, 1), y = horizon - 1 - depth * depth * 88, x = wave.Between("x", -5, 105);
        bool isStruck = std::abs(x - 20) < 42 && y > 66;
        painter.Fill(Outline::Ellipse({x, y}, {1.5f + depth * 8, 0.25f + depth * 0.5f}),
                     isStruck ? Light.WithAlpha(0.8f) : Color::Hex(0xC48BB5, 0.35f));
    }
    painter.Fill(Outline::Polygon({lamp, {-4, 104}, {-4, 74}}),
                 Paint::Linear(lamp, Light.WithAlpha(0.85f), {-4, 90}, Light.WithAlpha(0.25f)));
    painter.Fill(Outline::Polygon({lamp, {104, 152}, {104, 138}}),
                 Paint::Linear(lamp, Light.WithAlpha(0.7f), {104, 145}, Light.WithAlpha(0.1f)));
    // The ship's own lamp.
    Draw(painter, Outline::Polygon({{9, horizon + 2}, {25, horizon + 2}, {23, horizon - 2}, {11, horizon - 2}}), Ink,
         0.3f);
    Draw(painter, Box(12, horizon + 2, 8, 3.4f, 0.5f), Color::Hex(0x3B3768), 0.3f);
    painter.Fill(Box(17, horizon + 5, 0.7f, 5), Ink);
    for (float x : {13.2f, 15.6f, 18.0f}) painter.Fill(Box(x, horizon + 3, 1.2f, 1.2f), Light);
    Vector2 answer = ship + Vector2{0.4f, 9};
    DrawGlow(painter, answer, 11, Color::Hex(0xFFFFFF, 0.9f));
    painter.Fill(Outline::Star(answer, 4, 6.5f, 0.9f), colors::White);
    Outline rock;
    rock.Move({104, 0}).Line({34, 0}).Curve({36, 44}, {46, 64}).Curve({50, 86}, {62, 90}).Curve({84, 94}, {104, 88});
    Draw(painter, rock, Paint::Down(Color::Hex(0x5A5590), Color::Hex(0x15163F)), 0.8f);
    {
        Painter::Space space(painter, {76, 117}, 31);
        DrawLighthouse(painter, Color::Hex(0xE8455C), false);
    }
    DrawGlow(painter, lamp, 22, Light.WithAlpha(0.9f));
    painter.Fill(Outline::Circle(lamp, 3.2f), colors::White);
}

// The ferry's deck leans in the first sun, and the sea is smooth.
void DrawStormFinale(Painter& painter) {
    float h = painter.Height(), horizon = 96;
    constexpr Color Gold = Color::Hex(0xFFD27A);
    Vector2 sun = {38, horizon + 7};
    painter.Fill(Box(0, horizon, 100, h - horizon), Paint::Down(Color::Hex(0x5D86C9), Color::Hex(0xFFD9A3)));
    for (int i = 0; i < 9; ++i) {
        float angle = 0.16f + static_cast<float>(i) * 0.35f;
        auto end = [&](float by) { return sun + Vector2{std::cos(angle + by), std::sin(angle + by)} * 130; };
        painter.Fill(Outline::Polygon({sun, end(-0.07f), end(0.07f)}),
                     Paint::Round(sun, 110, Gold.WithAlpha(0.6f), Gold.WithAlpha(0)));
    }
    DrawGlow(painter, sun, 44, Color::Hex(0xFFF0B8, 0.9f));
    painter.Fill(Outline::Circle(sun, 10), Color::Hex(0xFFF9DC));
    // The last clouds of the storm.
    DrawClouds(painter, Dice(6), {Color::Hex(0x5D86C9), Color::Hex(0x8C7FB0), Gold}, h * 0.84f);
    painter.Fill(Box(0, 0, 100, horizon), Paint::Down(Color::Hex(0xF6B98A), Color::Hex(0x2B6FA8)));
    for (int i = 0; i < 40; ++i) {
        Dice wave(i * 13 + 5);
        float depth = wave.Between("y", 0, 1), wide = 8 + depth * 10;
        painter.Fill(Outline::Ellipse({sun.x + wave.Between("x", -wide, wide), horizon - 1 - depth * 30},
                                      {1.5f + depth * 6, 0.3f + depth * 0.4f}),
                     Color::Hex(0xFFF4C8, 0.75f));
    }
    // The deck's far edge, from the low side to the high one.
    auto edge = [](float x) { return 62 + x * 0.16f; };
    Vector2 vanishing = {34, 150};
    Outline deck = Outline::Polygon({{-2, -2}, {102, -2}, {102, edge(102)}, {-2, edge(-2)}});
    {
        Painter::Clip clip(painter, deck);
        painter.Fill(deck, Paint::Down(Color::Hex(0xE9B27C), Color::Hex(0x8C5B43)));
        for (float x = -120; x < 260; x += 13) {
            painter.Fill(Outline::Polygon({{x, -2}, {x + 0.9f, -2}, vanishing}), Ink.WithAlpha(0.4f));
        }
        // Half of the center circle, and puddles with the sky in them.
        painter.Stroke(Outline::Ellipse({52, 34}, {34, 13}).Turned(9, {52, 34}), 1.6f, colors::White.WithAlpha(0.85f));
        painter.Stroke(Outline::Polygon({{-4, 25}, {104, 42.3f}}), 1.6f, colors::White.WithAlpha(0.85f));
        for (auto [x, y, size] : {std::tuple(20.0f, 54.0f, 13.0f), {76.0f, 58.0f, 10.0f}, {86.0f, 22.0f, 14.0f}}) {
            Outline puddle = Outline::Ellipse({x, y}, {size, size * 0.2f}).Turned(9, {x, y});
            painter.Fill(puddle, Paint::Down(Color::Hex(0xFFF0C8, 0.9f), Color::Hex(0x9DC4EE, 0.8f)));
        }
    }
    auto rail = [&](float up, float thick, Color color) {
        Draw(painter,
             Outline::Polygon({{-3, edge(-3) + up},
                               {103, edge(103) + up},
                               {103, edge(103) + up + thick},
                               {-3, edge(-3) + up + thick}}),
             color, 0.5f);
    };
    for (float x = 4; x < 102; x += 13) {
        Draw(painter,
             Outline::Polygon({{x, edge(x)}, {x + 1.6f, edge(x)}, {x - 1, edge(x) + 17}, {x - 2.6f, edge(x) + 17}}),
             colors::White, 0.5f);
    }
    rail(-1, 2.6f, Color::Hex(0x3D6BFF));
    rail(8, 1.3f, colors::White);
    rail(16, 2.2f, colors::White);
    Vector2 buoy = {78, edge(78) + 8};
    painter.Stroke(Outline::Circle(buoy, 6), 4.6f, Ink);
    painter.Stroke(Outline::Circle(buoy, 6), 3.4f, Color::Hex(0xFF6B4A));
    for (Vector2 side : {Vector2{6, 0}, {-6, 0}, {0, 6}, {0, -6}})
        painter.Fill(Outline::Circle(buoy + side, 1.7f), colors::White);
    // The ball has rolled down to the low side of the deck.
    painter.Fill(Outline::Ellipse({13, 58}, {7, 1.6f}), Ink.WithAlpha(0.35f));
    DrawBall(painter, {12, 64}, 6, 30);
    DrawGulls(painter, {{74, 138}}, 5);
}

constexpr std::pair<std::string_view, void (*)(Painter&)> Finales[] = {
    {"bg_story_finale_square", DrawSquareFinale},
    {"bg_story_finale_preseason", DrawPreseasonFinale},
    {"bg_story_finale_cup", DrawCupFinale},
    {"bg_story_finale_storm", DrawStormFinale}};

}  // namespace

bool IsFinale(const Subject& subject) {
    return std::ranges::any_of(Finales, [&](const auto& each) { return each.first == subject.name; });
}

void DrawFinale(Painter& painter, const Subject& subject) {
    for (auto [name, draw] : Finales) {
        if (name == subject.name) draw(painter);
    }
}

}  // namespace engine_core::artwork
