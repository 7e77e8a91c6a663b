#include "engine_core/artwork/recipes.h"

namespace engine_core::artwork {
namespace {

struct Sky {
    Color top;
    Color horizon;
    Color light;
};

constexpr Sky Skies[] = {
    {Color::Hex(0x1B3FA8), Color::Hex(0x8FD0FF), Color::Hex(0xFFFFFF)},  // noon
    {Color::Hex(0x2A1B63), Color::Hex(0xFF9A6B), Color::Hex(0xFFE3A8)},  // evening
    {Color::Hex(0x070B2C), Color::Hex(0x2C57C4), Color::Hex(0xBFE0FF)},  // floodlights
    {Color::Hex(0x0F6E8C), Color::Hex(0xB8F0D8), Color::Hex(0xFFFFFF)},  // morning
};

}  // namespace

// A stadium seen from the pitch.
void DrawStadium(Painter& painter, const Subject& subject) {
    Dice dice(subject.Number());
    const Sky& sky = dice.Pick("sky", Skies);
    float w = painter.Width(), h = painter.Height(), horizon = h * 0.46f;
    painter.Fill(Outline::Rectangle({0, horizon, w, h - horizon}), Paint::Down(sky.top, sky.horizon));

    // The stands rise to both sides, with people as specks of colour.
    Color stand = Darker(Mix(sky.top, sky.horizon, 0.35f), 0.35f);
    Outline stands;
    stands.Move({0, horizon}).Line({w, horizon}).Line({w, horizon + h * 0.2f});
    stands.Curve({w * 0.5f, horizon + h * 0.08f}, {0, horizon + h * 0.2f});
    painter.Fill(stands, Paint::Down(stand, Darker(stand)));
    {
        Painter::Clip clip(painter, stands);
        constexpr Color Crowd[] = {Color::Hex(0xFFD84D), Color::Hex(0xFF6B6B), Color::Hex(0x9DB6FF), colors::White};
        for (uint32_t i = 0; i < 700; ++i) {
            Dice one(static_cast<int64_t>(i) + subject.Number() * 1000);
            Vector2 place = {one.Between("x", 0, w), horizon + one.Between("y", 0, h * 0.2f)};
            painter.Fill(Outline::Circle(place, w * 0.004f), one.Pick("colour", Crowd).WithAlpha(0.45f));
        }
    }
    for (float side : {0.12f, 0.88f}) {
        Vector2 lamp = {w * side, horizon + h * 0.3f};
        painter.Fill(Outline::Rectangle({lamp.x - w * 0.006f, horizon + h * 0.1f, w * 0.012f, h * 0.2f}),
                     Darker(stand));
        painter.Fill(Outline::Circle(lamp, w * 0.3f),
                     Paint::Round(lamp, w * 0.3f, sky.light.WithAlpha(0.55f), sky.light.WithAlpha(0)));
        painter.Fill(Outline::Rectangle({lamp.x - w * 0.06f, lamp.y - w * 0.02f, w * 0.12f, w * 0.04f}, w * 0.01f),
                     sky.light);
    }

    // The pitch: mown stripes that run to one point behind the goal.
    Color grass = Mix(Color::Hex(0x3CC46A), sky.top, 0.18f);
    painter.Fill(Outline::Rectangle({0, 0, w, horizon}), Paint::Down(Lighter(grass, 0.15f), Darker(grass, 0.3f)));
    Vector2 vanishing = {w / 2, horizon + h * 0.12f};
    auto onGround = [&](float x, float y) {
        float share = (vanishing.y - y) / vanishing.y;
        return Vector2{vanishing.x + (x - vanishing.x) * share, y};
    };
    for (int i = -8; i < 9; i += 2) {
        float from = w / 2 + static_cast<float>(i) * w * 0.22f, to = from + w * 0.22f;
        painter.Fill(
            Outline::Polygon({onGround(from, 0), onGround(to, 0), onGround(to, horizon), onGround(from, horizon)}),
            Paint::Down(Lighter(grass, 0.25f).WithAlpha(0.25f), grass.WithAlpha(0.35f)));
    }
    painter.Stroke(Outline::Ellipse({w / 2, h * 0.16f}, {w * 0.42f, h * 0.075f}), w * 0.008f,
                   colors::White.WithAlpha(0.7f));
    painter.Fill(Outline::Rectangle({0, h * 0.157f, w, w * 0.008f}), colors::White.WithAlpha(0.7f));
}

}  // namespace engine_core::artwork
