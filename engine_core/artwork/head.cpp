#include "engine_core/artwork/player.h"

namespace engine_core::artwork {
namespace {

Outline Face() {
    Outline face;
    face.Move({0, -1.08f});
    face.Curve({0.2f, -1.08f}, {0.45f, -0.9f}, {0.62f, -0.62f});
    face.Curve({0.8f, -0.35f}, {0.86f, 0}, {0.84f, 0.4f});
    face.Curve({0.8f, 1.15f}, {-0.8f, 1.15f}, {-0.84f, 0.4f});
    face.Curve({-0.86f, 0}, {-0.8f, -0.35f}, {-0.62f, -0.62f});
    face.Curve({-0.45f, -0.9f}, {-0.2f, -1.08f}, {0, -1.08f});
    return face;
}

struct HairShape {
    std::vector<Vector2> crown;  // from the left temple over the top to the right one
    std::vector<Vector2> fringe;  // back from right to left, over the forehead
    std::vector<Vector2> back = {};  // what hangs behind the neck, if anything
    // Round locks bend through their points, spiky ones are pulled to them.
    bool isRound = false;
    bool isShaved = false;  // at the sides
};

const HairShape& HairOf(uint32_t style) {
    // clang-format off
    static const HairShape shapes[Player::HairStyles] = {
        // Wild spikes.
        {.crown = {{-0.92f, -0.25f}, {-1.18f, 0.15f}, {-1.02f, 0.3f}, {-1.32f, 0.75f}, {-0.95f, 0.8f},
             {-1.02f, 1.4f}, {-0.55f, 1.15f}, {-0.28f, 1.68f}, {0.05f, 1.2f}, {0.5f, 1.6f}, {0.6f, 1.1f},
             {1.12f, 1.28f}, {0.98f, 0.78f}, {1.32f, 0.65f}, {1.02f, 0.28f}, {1.16f, 0.1f}, {0.92f, -0.25f}},
         .fringe = {{0.8f, 0.2f}, {0.62f, 0.52f}, {0.45f, 0.12f}, {0.2f, 0.55f}, {-0.02f, 0.05f}, {-0.25f, 0.55f},
             {-0.5f, 0.15f}, {-0.65f, 0.5f}, {-0.8f, 0.2f}}},
        // Short and neat, parted.
        {.crown = {{-0.9f, -0.2f}, {-0.98f, 0.4f}, {-0.88f, 0.9f}, {-0.4f, 1.26f}, {0.2f, 1.32f}, {0.75f, 1.1f},
             {1, 0.6f}, {0.94f, 0.1f}, {0.9f, -0.2f}},
         .fringe = {{0.8f, 0.3f}, {0.72f, 0.62f}, {0.3f, 0.72f}, {-0.2f, 0.42f}, {-0.42f, 0.72f}, {-0.7f, 0.55f},
             {-0.8f, 0.3f}},
         .isRound = true},
        // Long, to the shoulders.
        {.crown = {{-0.95f, -0.7f}, {-1.08f, 0.2f}, {-0.98f, 0.85f}, {-0.5f, 1.28f}, {0, 1.36f}, {0.5f, 1.28f},
             {0.98f, 0.85f}, {1.08f, 0.2f}, {0.95f, -0.7f}},
         .fringe = {{0.74f, -0.2f}, {0.7f, 0.45f}, {0.35f, 0.28f}, {0.1f, 0.7f}, {-0.2f, 0.25f}, {-0.68f, 0.45f},
             {-0.74f, -0.2f}},
         .back = {{-1.05f, 0.5f}, {-1.3f, -0.6f}, {-1.2f, -1.75f}, {-0.7f, -1.5f}, {0, -1.7f}, {0.7f, -1.5f},
             {1.2f, -1.75f}, {1.3f, -0.6f}, {1.05f, 0.5f}},
         .isRound = true},
        // A crest swept to one side.
        {.crown = {{-0.88f, -0.1f}, {-0.94f, 0.5f}, {-0.8f, 0.95f}, {-0.95f, 1.35f}, {-0.3f, 1.4f}, {0.2f, 1.78f},
             {0.6f, 1.5f}, {1.25f, 1.5f}, {1.05f, 0.95f}, {1.2f, 0.6f}, {0.95f, 0.4f}, {0.88f, -0.1f}},
         .fringe = {{0.8f, 0.3f}, {0.9f, 0.15f}, {0.55f, 0.55f}, {0.3f, 0.3f}, {0, 0.68f}, {-0.35f, 0.62f},
             {-0.7f, 0.75f}, {-0.8f, 0.3f}}},
        // Curls.
        {.crown = {{-0.95f, -0.15f}, {-1.2f, 0.1f}, {-1.12f, 0.4f}, {-1.3f, 0.72f}, {-1.05f, 0.95f}, {-1, 1.3f},
             {-0.6f, 1.32f}, {-0.35f, 1.6f}, {0, 1.48f}, {0.35f, 1.62f}, {0.6f, 1.34f}, {1, 1.3f}, {1.05f, 0.95f},
             {1.3f, 0.72f}, {1.12f, 0.4f}, {1.2f, 0.1f}, {0.95f, -0.15f}},
         .fringe = {{0.78f, 0.35f}, {0.6f, 0.55f}, {0.4f, 0.42f}, {0.2f, 0.6f}, {0, 0.45f}, {-0.2f, 0.6f},
             {-0.4f, 0.42f}, {-0.6f, 0.55f}, {-0.78f, 0.35f}},
         .isRound = true},
        // Shaved sides, a flat top.
        {.crown = {{-0.84f, 0.35f}, {-0.86f, 0.8f}, {-0.8f, 1.35f}, {-0.4f, 1.5f}, {0.4f, 1.5f}, {0.8f, 1.35f},
             {0.86f, 0.8f}, {0.84f, 0.35f}},
         .fringe = {{0.74f, 0.62f}, {0.4f, 0.72f}, {0, 0.76f}, {-0.4f, 0.72f}, {-0.74f, 0.62f}},
         .isRound = true,
         .isShaved = true},
        // One eye half hidden.
        {.crown = {{-0.95f, -0.45f}, {-1.1f, 0.2f}, {-1, 0.85f}, {-0.5f, 1.3f}, {0.1f, 1.42f}, {0.7f, 1.2f},
             {1.05f, 0.7f}, {1, 0.1f}, {0.92f, -0.35f}},
         .fringe = {{0.82f, 0.2f}, {0.7f, 0.6f}, {0.3f, 0.82f}, {0.05f, 0.35f}, {-0.2f, -0.1f}, {-0.5f, -0.42f},
             {-0.62f, 0.05f}, {-0.8f, -0.2f}},
         .back = {{-0.95f, 0.2f}, {-1.1f, -0.7f}, {-0.7f, -1.25f}, {0.7f, -1.25f}, {1.1f, -0.7f}, {0.95f, 0.2f}},
         .isRound = true},
        // A tail that shows behind the head.
        {.crown = {{-0.9f, -0.3f}, {-1, 0.4f}, {-0.85f, 0.95f}, {-0.35f, 1.28f}, {0.35f, 1.28f}, {0.85f, 0.95f},
             {1, 0.4f}, {0.9f, -0.3f}},
         .fringe = {{0.8f, 0.1f}, {0.7f, 0.5f}, {0.5f, 0.2f}, {0.25f, 0.58f}, {-0.05f, 0.25f}, {-0.4f, 0.6f},
             {-0.7f, 0.35f}, {-0.8f, 0.1f}},
         .back = {{0.5f, 1.1f}, {1.1f, 1.75f}, {1.75f, 1.3f}, {1.7f, 0.3f}, {1.85f, -0.6f}, {1.35f, -0.2f},
             {1.15f, 0.5f}},
         .isRound = true},
    };
    // clang-format on
    return shapes[style % Player::HairStyles];
}

Outline HairFront(uint32_t style) {
    const HairShape& shape = HairOf(style);
    Outline hair;
    hair.Move(shape.crown.front());
    auto follow = [&](const std::vector<Vector2>& points, bool isRound) {
        for (size_t i = 1; i < points.size(); ++i) {
            Vector2 from = points[i - 1], to = points[i];
            Vector2 before = i > 1 ? points[i - 2] : from, after = i + 1 < points.size() ? points[i + 1] : to;
            if (isRound) {
                hair.Curve(from + (to - before) / 6, to - (after - from) / 6, to);
            } else {
                Vector2 middle = (from + to) / 2;
                hair.Curve(middle + middle.Normalized() * 0.05f, to);
            }
        }
    };
    follow(shape.crown, shape.isRound);
    hair.Line(shape.fringe.front());
    follow(shape.fringe, false);
    hair.Line(shape.crown.front());
    return hair;
}

void DrawEye(Painter& painter, const Player& player, float side) {
    Vector2 middle = {0.37f * side, -0.16f};
    Outline white;
    white.Move(middle + Vector2{-0.2f, 0});
    white.Curve(middle + Vector2{-0.14f, 0.22f}, middle + Vector2{0.14f, 0.22f}, middle + Vector2{0.2f, 0.02f});
    white.Curve(middle + Vector2{0.14f, -0.2f}, middle + Vector2{-0.12f, -0.2f}, middle + Vector2{-0.2f, 0});
    painter.Fill(white, colors::White);
    {
        Painter::Clip clip(painter, white);
        Vector2 iris = middle + Vector2{-0.02f * side, 0.01f};
        painter.Fill(Outline::Ellipse(iris, {0.125f, 0.17f}),
                     Paint::Down(Darker(player.eyes, 0.6f), Lighter(player.eyes, 0.25f)));
        painter.Fill(Outline::Ellipse(iris, {0.055f, 0.085f}), Ink);
        painter.Fill(Outline::Ellipse(iris + Vector2{-0.05f, 0.07f}, {0.045f, 0.05f}), colors::White);
        painter.Fill(Outline::Rectangle({middle.x - 0.3f, middle.y + 0.1f, 0.6f, 0.2f}), Ink.WithAlpha(0.25f));
    }
    // The upper lid, thicker outside.
    Vector2 out = {0.23f * side, 0}, in = {-0.2f * side, 0};
    Outline lid;
    lid.Move(middle + in + Vector2{0, 0.03f})
        .Curve(middle + Vector2{0, 0.27f}, middle + out + Vector2{0.02f * side, 0.05f});
    lid.Line(middle + out + Vector2{0.03f * side, -0.02f})
        .Curve(middle + Vector2{0.02f * side, 0.17f}, middle + in + Vector2{0, 0.03f});
    painter.Fill(lid, Ink);
    // The brow tells the mood.
    float inner = player.mood == Player::Mood::Earnest ? 0.26f : player.mood == Player::Mood::Laughing ? 0.34f : 0.3f;
    float outer = player.mood == Player::Mood::Earnest ? 0.4f : player.mood == Player::Mood::Laughing ? 0.32f : 0.36f;
    Outline brow;
    brow.Move(middle + Vector2{-0.19f * side, inner})
        .Curve(middle + Vector2{0.08f * side, outer + 0.1f}, middle + Vector2{0.27f * side, outer - 0.06f});
    brow.Curve(middle + Vector2{0.08f * side, outer + 0.01f}, middle + Vector2{-0.2f * side, inner - 0.08f});
    painter.Fill(brow, Darker(player.hair, 0.45f));
}

void DrawMouth(Painter& painter, const Player& player) {
    Outline mouth;
    if (player.mood == Player::Mood::Laughing) {
        mouth.Move({-0.24f, -0.62f})
            .Curve({0, -0.67f}, {0.24f, -0.62f})
            .Curve({0.18f, -0.86f}, {0, -0.87f})
            .Curve({-0.18f, -0.86f}, {-0.24f, -0.62f});
        painter.Fill(mouth, Color::Hex(0x8C2A3C));
        Painter::Clip clip(painter, mouth);
        painter.Fill(Outline::Rectangle({-0.3f, -0.7f, 0.6f, 0.09f}), colors::White);
    } else if (player.mood == Player::Mood::Smiling) {
        mouth.Move({-0.14f, -0.7f}).Curve({0.06f, -0.76f}, {0.2f, -0.64f}).Curve({0.06f, -0.71f}, {-0.14f, -0.68f});
    } else {
        mouth.Move({-0.15f, -0.7f}).Curve({0, -0.67f}, {0.15f, -0.7f}).Curve({0, -0.71f}, {-0.15f, -0.72f});
    }
    painter.Stroke(mouth, 0.022f, Darker(player.skin, 0.75f));
}

}  // namespace

void DrawHairBehind(Painter& painter, const Player& player) {
    const HairShape& hair = HairOf(player.hairStyle);
    Color shade = Darker(player.hair, 0.3f);
    if (!hair.back.empty()) Draw(painter, Outline::Smooth(hair.back), Paint::Down(shade, Darker(shade)), 0.05f);
}

void DrawHead(Painter& painter, const Player& player) {
    Color hairShade = Darker(player.hair, 0.3f), skinShade = player.SkinShade();
    for (float side : {-1.0f, 1.0f})
        Draw(painter, Outline::Ellipse({0.86f * side, -0.18f}, {0.15f, 0.24f}), skinShade, 0.045f);
    Outline face = Face();
    painter.Fill(face, player.skin);
    {
        Painter::Clip clip(painter, face);
        painter.Fill(HairFront(player.hairStyle).Moved({0.03f, -0.14f}), skinShade.WithAlpha(0.75f));
        Outline cheek;
        cheek.Move({0.9f, 0.3f}).Curve({0.55f, -0.3f}, {0.6f, -0.75f}, {0.1f, -1.15f}).Line({1, -1.2f});
        painter.Fill(cheek, skinShade.WithAlpha(0.55f));
        for (float side : {-1.0f, 1.0f}) {
            painter.Fill(Outline::Ellipse({0.5f * side, -0.48f}, {0.17f, 0.1f}), Color::Hex(0xFF6B6B, 0.22f));
        }
        if (HairOf(player.hairStyle).isShaved) {
            painter.Fill(Outline::Rectangle({-1, 0.35f, 2, 1}), player.hair.WithAlpha(0.4f));
        }
    }
    painter.Stroke(face, 0.05f, Ink);
    for (float side : {-1.0f, 1.0f}) DrawEye(painter, player, side);
    Outline nose;
    nose.Move({0.02f, -0.36f}).Line({0.09f, -0.5f}).Line({-0.01f, -0.5f});
    painter.Fill(nose, Mix(player.skin, Ink, 0.4f));
    DrawMouth(painter, player);
    if (player.extra == Player::Extra::Plaster) {
        painter.Fill(Outline::Rectangle({-0.62f, -0.56f, 0.26f, 0.1f}, 0.04f).Turned(-18, {-0.5f, -0.5f}),
                     Color::Hex(0xFFF1DC));
    }

    Outline front = HairFront(player.hairStyle);
    painter.Fill(front, Paint::Down(Lighter(player.hair, 0.12f), hairShade));
    {
        Painter::Clip clip(painter, front);
        Outline shine;
        shine.Move({-0.85f, 0.72f}).Curve({-0.3f, 1.2f}, {0.5f, 1.02f}).Curve({-0.2f, 1.02f}, {-0.8f, 0.5f});
        painter.Fill(shine, Lighter(player.hair, 0.55f).WithAlpha(0.7f));
    }
    painter.Stroke(front, 0.055f, Ink);
    if (player.extra == Player::Extra::Headband) {
        Outline band;
        band.Move({-0.93f, 0.42f})
            .Curve({0, 0.82f}, {0.93f, 0.42f})
            .Line({0.93f, 0.64f})
            .Curve({0, 1.04f}, {-0.93f, 0.64f});
        Draw(painter, band, player.trim, 0.05f);
    }
}

}  // namespace engine_core::artwork
