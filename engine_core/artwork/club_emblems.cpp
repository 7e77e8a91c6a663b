#include "engine_core/artwork/recipes.h"

// The emblems of clubs. Some can be chosen, and have a color and a sign of the harbor. Others are won in the league.
namespace engine_core::artwork {
namespace {

constexpr Color ClubColors[] = {Color::Hex(0x2444D0), Color::Hex(0xD12C49), Color::Hex(0x0C9C58), Color::Hex(0xF5A012),
                                Color::Hex(0x17224D), Color::Hex(0x7A3BD1), Color::Hex(0x0FA3C7), Color::Hex(0xF4F6FF)};

// A field of two colors in a golden edge.
void DrawField(Painter& painter, const Outline& shield, uint32_t kind, Color first, Color second) {
    painter.Fill(shield, Paint::Down(Lighter(first, 0.15f), Darker(first)));
    {
        Painter::Clip clip(painter, shield);
        switch (kind) {
            case 0: painter.Fill(Outline::Rectangle({50, 0, 50, 100}), second); break;
            case 1: painter.Fill(Outline::Polygon({{0, 30}, {0, 70}, {100, 100}, {100, 60}}), second); break;
            case 2:
                for (float x : {18.0f, 46.0f, 74.0f}) painter.Fill(Outline::Rectangle({x, 0, 12, 100}), second);
                break;
            case 3: painter.Fill(Outline::Rectangle({0, 60, 100, 40}), second); break;
            default: painter.Fill(Outline::Polygon({{0, 100}, {50, 50}, {100, 100}}), second);
        }
        painter.Stroke(shield, 15, Paint::Down(Color::Hex(0xFFF0A0), Color::Hex(0xF09A12)));
        painter.Fill(Outline::Rectangle({50, 0, 50, 100}), Ink.WithAlpha(0.1f));
    }
    painter.Stroke(shield, 5, Ink);
}

enum HarborSign : int64_t { LighthouseSign, SeagullSign, AnchorSign, WaveSign, StarSign, SailSign, HarborSigns };

// Draws a sign in one color, 2 units wide around the origin.
void DrawHarborSign(Painter& painter, int64_t sign, Color stripes, Color color) {
    constexpr float Edge = 0.28f;
    Paint paint = Paint::Down(color, Mix(color, Color::Hex(0x5C7BE0), 0.25f));
    Outline shape;
    switch (sign) {
        case LighthouseSign: return DrawThing(painter, Thing::Lighthouse, stripes);
        case SeagullSign: return DrawThing(painter, Thing::Seagull, colors::White);
        case AnchorSign: {
            Outline arms, ring = Outline::Circle({0, 0.7f}, 0.19f);
            arms.Move({-0.95f, -0.08f}).Line({-0.5f, -0.12f}).Line({-0.62f, -0.28f});
            arms.Curve({-0.45f, -0.6f}, {-0.2f, -0.66f}, {0, -0.66f});
            arms.Curve({0.2f, -0.66f}, {0.45f, -0.6f}, {0.62f, -0.28f}).Line({0.5f, -0.12f}).Line({0.95f, -0.08f});
            arms.Line({0.92f, -0.52f}).Line({0.78f, -0.4f}).Curve({0.55f, -0.8f}, {0.25f, -0.95f}, {0, -0.95f});
            arms.Curve({-0.25f, -0.95f}, {-0.55f, -0.8f}, {-0.78f, -0.4f}).Line({-0.92f, -0.52f});
            Outline rod = Outline::Rectangle({-0.11f, -0.8f, 0.22f, 1.36f});
            Outline bar = Outline::Rectangle({-0.46f, 0.2f, 0.92f, 0.2f}, 0.08f);
            painter.Stroke(ring, 0.16f + Edge, Ink);
            for (const Outline& part : {arms, rod, bar}) painter.Stroke(part, Edge, Ink);
            painter.Stroke(ring, 0.16f, color);
            for (const Outline& part : {arms, rod, bar}) painter.Fill(part, color);
            return;
        }
        case WaveSign:
            shape.Move({-1, -0.7f}).Curve({-0.95f, 0.25f}, {-0.45f, 0.85f}, {0.25f, 0.8f});
            shape.Curve({0.75f, 0.75f}, {0.95f, 0.35f}, {0.72f, 0}).Curve({0.66f, 0.28f}, {0.4f, 0.36f}, {0.2f, 0.2f});
            shape.Curve({-0.05f, 0}, {0.05f, -0.4f}, {1, -0.45f}).Line({1, -0.7f}).Line({-1, -0.7f});
            break;
        case StarSign: shape = Outline::Star({}, 5, 1, 0.42f); break;
        default:
            shape.Move({-0.95f, -0.52f}).Line({0.95f, -0.52f}).Curve({0.8f, -0.9f}, {0.5f, -0.9f});
            shape.Line({-0.5f, -0.9f}).Curve({-0.8f, -0.9f}, {-0.95f, -0.52f});
            shape.Add(Outline::Polygon({{0.06f, 0.95f}, {0.06f, -0.32f}, {0.85f, -0.32f}}));
            shape.Add(Outline::Polygon({{-0.14f, 0.7f}, {-0.14f, -0.32f}, {-0.75f, -0.32f}}));
    }
    painter.Stroke(shape, Edge, Ink);
    painter.Fill(shape, paint);
}

void DrawChosenEmblem(Painter& painter, int64_t color, int64_t sign) {
    constexpr Color Blue = Color::Hex(0x2444D0), White = Color::Hex(0xF4F6FF);
    constexpr Color Fields[] = {Color::Hex(0xD12C49), Blue, Color::Hex(0x0C9C58), Color::Hex(0xF5A012), White};
    constexpr uint32_t Kinds[HarborSigns] = {4, 3, 0, 1, 2, 3};
    Color field = Fields[color];
    bool isWhite = field == White;
    Outline shield = sign == SeagullSign || sign == WaveSign || sign == SailSign ? Outline::Circle({50, 50}, 44)
                                                                                 : Shield({50, 50}, 84, 94);
    DrawField(painter, shield, Kinds[sign], field, isWhite ? Color::Hex(0xC3D2FF) : Darker(field, 0.25f));
    Painter::Space space(painter, {50, 50}, sign == LighthouseSign || sign == SeagullSign ? 29 : 24);
    DrawHarborSign(painter, sign, isWhite ? Blue : field, isWhite ? Color::Hex(0x4F74FF) : colors::White);
}

// Two branches around a ball.
void DrawLaurel(Painter& painter) {
    constexpr Metal Leaves = {Color::Hex(0xC6F58E), Color::Hex(0x1F9C5A)};
    for (float side : {-1.0f, 1.0f}) {
        for (float degrees : {-62.0f, -28.0f, 6.0f, 40.0f, 72.0f}) {
            Outline leaf = Outline::Ellipse({0.93f, 0}, {0.14f, 0.3f}).Turned(-14, {0.93f, 0}).Turned(degrees, {});
            Draw(painter, side < 0 ? leaf.Mirrored(0) : leaf, Paint::Down(Leaves.light, Leaves.deep), 0.09f);
        }
    }
    DrawBall(painter, {}, 0.55f, 12);
}

void DrawHarborAtNight(Painter& painter) {
    painter.Fill(Outline::Circle({-0.72f, 0.72f}, 0.3f), Color::Hex(0xFFF3C4));
    for (Vector2 star : {Vector2{-0.2f, 1.02f}, Vector2{0.95f, 0.1f}, Vector2{-0.95f, 0.1f}, Vector2{0.7f, 0.98f}}) {
        painter.Fill(Outline::Star(star, 4, 0.16f, 0.05f), colors::White);
    }
    painter.Fill(Outline::Rectangle({-2, -2, 4, 1.3f}), Paint::Down(Color::Hex(0x4F8DFF), Color::Hex(0x16307F)));
    for (Vector2 wave : {Vector2{-0.8f, -0.92f}, Vector2{0.75f, -0.98f}, Vector2{0, -1.2f}}) {
        painter.Fill(Outline::Ellipse(wave, {0.3f, 0.05f}), colors::White.WithAlpha(0.7f));
    }
    DrawThing(painter, Thing::Lighthouse, Color::Hex(0xE8455C));
}

// There are the same four prizes in each grade of the league. Its metal and its stars tell the grade.
void DrawWonEmblem(Painter& painter, int64_t grade, int64_t prize) {
    enum : int64_t { Cup, Laurel, Whistle };
    Outline field = Shield({50, 51}, 68, 76);
    Metal metal = Metal::Of(grade);
    Draw(painter, Shield({50, 50}, 92, 99), Paint::Down(metal.light, metal.deep), 5);
    painter.Stroke(Shield({50, 50}, 83, 90), 1.8f, colors::White.WithAlpha(0.7f));
    painter.Fill(field, Paint::Down(Color::Hex(0x14226B), Color::Hex(0x3D6BFF)));
    {
        Painter::Clip clip(painter, field);
        Painter::Space space(painter, {50, 55}, 24);
        if (prize <= Whistle) painter.Fill(Outline::Star({}, 12, 2.4f, 0.5f), colors::White.WithAlpha(0.16f));
        if (prize == Cup) DrawThing(painter, Thing::Trophy, {});
        if (prize == Laurel) DrawLaurel(painter);
        if (prize == Whistle) DrawThing(painter, Thing::Whistle, Color::Hex(0xB9C6EE));
        if (prize > Whistle) DrawHarborAtNight(painter);
    }
    painter.Stroke(field, 3.5f, Ink);
    DrawStars(painter, grade, {50, 14}, 21);
}

}  // namespace

void DrawEmblem(Painter& painter, const Subject& subject) {
    constexpr int64_t FirstChosen = 1, Chosen = 5 * HarborSigns, FirstWon = 101, Prizes = 4, Won = 3 * Prizes;
    if (int64_t index = subject.Number() - FirstChosen; index >= 0 && index < Chosen) {
        return DrawChosenEmblem(painter, index / HarborSigns, index % HarborSigns);
    }
    if (int64_t index = subject.Number() - FirstWon; index >= 0 && index < Won) {
        return DrawWonEmblem(painter, index / Prizes + 1, index % Prizes);
    }
    Dice dice(subject.Number());
    Color first = dice.Pick("first", ClubColors), second = dice.Pick("second", ClubColors);
    if (first == second) second = first == colors::White ? Ink : colors::White;
    Outline shield = dice.Roll("shape", 3) == 0 ? Outline::Circle({50, 50}, 44) : Shield({50, 50}, 84, 94);
    DrawField(painter, shield, dice.Roll("field", 5), first, second);
    Painter::Space space(painter, {50, 50}, 22);
    DrawSymbol(painter, dice.Roll("symbol", 8), Paint::Down(colors::White, Color::Hex(0xCBD8FF)));
}

}  // namespace engine_core::artwork
