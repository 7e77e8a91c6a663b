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
    // Round locks have soft curves, all others have points.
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
        // Hair that half hides one eye.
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

void Follow(Outline& hair, const std::vector<Vector2>& points, bool isRound) {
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
}

Outline HairFront(uint32_t style) {
    const HairShape& shape = HairOf(style);
    Outline hair;
    hair.Move(shape.crown.front());
    Follow(hair, shape.crown, shape.isRound);
    hair.Line(shape.fringe.front());
    Follow(hair, shape.fringe, false);
    hair.Line(shape.crown.front());
    return hair;
}

// The hair as it is seen from behind, down to the neck.
Outline HairFromBehind(const HairShape& shape) {
    float low = shape.isShaved ? 0.1f : -0.95f;
    Outline hair;
    hair.Move(shape.crown.front());
    Follow(hair, shape.crown, shape.isRound);
    hair.Curve({0.8f, low}, {0.3f, low}).Line({0.12f, low - 0.12f}).Line({-0.05f, low}).Line({-0.2f, low - 0.1f});
    hair.Line({-0.3f, low}).Curve({-0.8f, low}, shape.crown.front());
    return hair.Mirrored(0);
}

void DrawShine(Painter& painter, const Player& player, const Outline& hair) {
    Painter::Clip clip(painter, hair);
    Outline shine;
    shine.Move({-0.85f, 0.72f}).Curve({-0.3f, 1.2f}, {0.5f, 1.02f}).Curve({-0.2f, 1.02f}, {-0.8f, 0.5f});
    painter.Fill(shine, Lighter(player.hair, 0.55f).WithAlpha(0.7f));
}

void DrawEars(Painter& painter, const Player& player) {
    for (float side : {-1.0f, 1.0f})
        Draw(painter, Outline::Ellipse({0.86f * side, -0.18f}, {0.15f, 0.24f}), player.SkinShade(), 0.045f);
}

void DrawHeadband(Painter& painter, const Player& player, bool isWrap) {
    if (player.extra != Player::Extra::Headband) return;
    Outline band;
    band.Move({-0.93f, 0.42f})
        .Curve({0, 0.82f}, {0.93f, 0.42f})
        .Line({0.93f, 0.64f})
        .Curve({0, 1.04f}, {-0.93f, 0.64f});
    Draw(painter, isWrap ? band.Scaled({1.5f, 1}) : band, player.trim, 0.05f);
}

enum class Eye { Open, Wide, Aside, Merry, Asleep };
enum class Mouth { Line, Smile, Laugh, Grin, Frown, Shout, Gasp, Wobble, Sob };

struct Expression {
    // The heights of the brows' inner and outer ends above the middle of the eyes.
    float inner;
    float outer;
    Eye eye;
    Mouth mouth;
    float blush;
};

const Expression& ExpressionOf(Player::Mood mood) {
    static constexpr Expression expressions[] = {
        {0.26f, 0.4f, Eye::Open, Mouth::Line, 0.22f},  // earnest
        {0.34f, 0.32f, Eye::Open, Mouth::Laugh, 0.22f},  // laughing
        {0.3f, 0.36f, Eye::Open, Mouth::Smile, 0.22f},  // smiling
        {0.15f, 0.48f, Eye::Open, Mouth::Shout, 0.3f},  // angry
        {0.43f, 0.25f, Eye::Open, Mouth::Frown, 0.15f},  // sad
        {0.43f, 0.46f, Eye::Wide, Mouth::Gasp, 0.15f},  // surprised
        {0.41f, 0.28f, Eye::Aside, Mouth::Wobble, 0.6f},  // shy
        {0.45f, 0.2f, Eye::Asleep, Mouth::Sob, 0.45f},  // crying
        {0.3f, 0.3f, Eye::Asleep, Mouth::Line, 0.22f},  // sleepy
        {0.34f, 0.36f, Eye::Merry, Mouth::Grin, 0.3f},  // merry
    };
    return expressions[static_cast<size_t>(mood)];
}

// A closed eye: an arch when merry, a bowl when asleep.
void DrawClosedEye(Painter& painter, Vector2 middle, float rise) {
    Outline lid;
    lid.Move(middle + Vector2{-0.22f, -rise / 2})
        .Curve(middle + Vector2{0, rise * 1.1f}, middle + Vector2{0.22f, -rise / 2})
        .Curve(middle + Vector2{0, rise * 0.75f}, middle + Vector2{-0.22f, -rise / 2});
    painter.Stroke(lid, 0.035f, Ink);
}

void DrawOpenEye(Painter& painter, const Player& player, Eye eye, Vector2 middle, float side) {
    bool isWide = eye == Eye::Wide;
    float height = isWide ? 1.25f : 1;
    Outline white;
    white.Move(middle + Vector2{-0.2f, 0});
    // The white of the eye reaches no higher than the lid's upper edge.
    white.Curve(middle + Vector2{-0.14f, 0.175f * height}, middle + Vector2{0.14f, 0.175f * height},
                middle + Vector2{0.2f, 0.02f});
    white.Curve(middle + Vector2{0.14f, -0.2f * height}, middle + Vector2{-0.12f, -0.2f * height},
                middle + Vector2{-0.2f, 0});
    painter.Fill(white, colors::White);
    {
        Painter::Clip clip(painter, white);
        Vector2 iris = middle + Vector2{eye == Eye::Aside ? 0.07f : -0.02f * side, eye == Eye::Aside ? -0.04f : 0.01f};
        float size = isWide ? 0.75f : 1;
        painter.Fill(Outline::Ellipse(iris, Vector2{0.125f, 0.17f} * size),
                     Paint::Down(Darker(player.eyes, 0.6f), Lighter(player.eyes, 0.25f)));
        painter.Fill(Outline::Ellipse(iris, Vector2{0.055f, 0.085f} * size), Ink);
        painter.Fill(Outline::Ellipse(iris + Vector2{-0.05f, 0.07f} * size, {0.045f, 0.05f}), colors::White);
        if (!isWide)
            painter.Fill(Outline::Rectangle({middle.x - 0.3f, middle.y + 0.1f, 0.6f, 0.2f}), Ink.WithAlpha(0.25f));
    }
    // The upper lid, thicker outside.
    Vector2 out = {0.23f * side, 0}, in = {-0.2f * side, 0};
    float rise = isWide ? 0.05f : 0;
    Outline lid;
    lid.Move(middle + in + Vector2{0, 0.03f})
        .Curve(middle + Vector2{0, 0.27f + rise}, middle + out + Vector2{0.02f * side, 0.05f});
    lid.Line(middle + out + Vector2{0.03f * side, -0.02f})
        .Curve(middle + Vector2{0.02f * side, 0.17f + rise}, middle + in + Vector2{0, 0.03f});
    painter.Fill(lid, Ink);
}

void DrawEye(Painter& painter, const Player& player, float side) {
    const Expression& expression = ExpressionOf(player.mood);
    Vector2 middle = {0.37f * side, -0.16f};
    if (expression.eye == Eye::Merry || expression.eye == Eye::Asleep || player.areEyesShut) {
        DrawClosedEye(painter, middle, expression.eye == Eye::Merry ? 0.16f : -0.12f);
    } else {
        DrawOpenEye(painter, player, expression.eye, middle, side);
    }
    // The brow tells the mood.
    Outline brow;
    brow.Move(middle + Vector2{-0.19f * side, expression.inner})
        .Curve(middle + Vector2{0.08f * side, expression.outer + 0.1f},
               middle + Vector2{0.27f * side, expression.outer - 0.06f});
    brow.Curve(middle + Vector2{0.08f * side, expression.outer + 0.01f},
               middle + Vector2{-0.2f * side, expression.inner - 0.08f});
    painter.Fill(brow, Darker(player.hair, 0.45f));
}

// The shape of a mouth in the moment in which it speaks.
Mouth OpenedMouth(Mouth mouth) {
    switch (mouth) {
        case Mouth::Smile: return Mouth::Laugh;
        case Mouth::Laugh: return Mouth::Smile;
        case Mouth::Grin: return Mouth::Smile;
        case Mouth::Shout: return Mouth::Frown;
        case Mouth::Sob: return Mouth::Wobble;
        default: return Mouth::Gasp;
    }
}

void DrawOpenMouth(Painter& painter, const Outline& mouth, const Rect& teeth) {
    painter.Fill(mouth, Color::Hex(0x8C2A3C));
    Painter::Clip clip(painter, mouth);
    painter.Fill(Outline::Rectangle(teeth), colors::White);
}

void DrawMouth(Painter& painter, const Player& player) {
    Outline mouth;
    switch (player.isMouthOpen ? OpenedMouth(ExpressionOf(player.mood).mouth) : ExpressionOf(player.mood).mouth) {
        case Mouth::Line:
            mouth.Move({-0.15f, -0.7f}).Curve({0, -0.67f}, {0.15f, -0.7f}).Curve({0, -0.71f}, {-0.15f, -0.72f});
            break;
        case Mouth::Smile:
            mouth.Move({-0.14f, -0.7f}).Curve({0.06f, -0.76f}, {0.2f, -0.64f}).Curve({0.06f, -0.71f}, {-0.14f, -0.68f});
            break;
        case Mouth::Laugh:
            mouth.Move({-0.24f, -0.62f})
                .Curve({0, -0.67f}, {0.24f, -0.62f})
                .Curve({0.18f, -0.86f}, {0, -0.87f})
                .Curve({-0.18f, -0.86f}, {-0.24f, -0.62f});
            DrawOpenMouth(painter, mouth, {-0.3f, -0.7f, 0.6f, 0.09f});
            break;
        case Mouth::Grin:
            mouth.Move({-0.26f, -0.6f})
                .Curve({0, -0.68f}, {0.26f, -0.6f})
                .Curve({0.22f, -0.92f}, {0, -0.93f})
                .Curve({-0.22f, -0.92f}, {-0.26f, -0.6f});
            DrawOpenMouth(painter, mouth, {-0.3f, -0.71f, 0.6f, 0.1f});
            break;
        case Mouth::Frown:
            mouth.Move({-0.14f, -0.76f}).Curve({0, -0.66f}, {0.14f, -0.76f}).Curve({0, -0.69f}, {-0.14f, -0.76f});
            break;
        case Mouth::Shout:
            mouth.Move({-0.16f, -0.63f})
                .Curve({0, -0.58f}, {0.16f, -0.63f})
                .Curve({0.26f, -0.8f}, {0.22f, -0.86f})
                .Curve({0, -0.78f}, {-0.22f, -0.86f})
                .Curve({-0.26f, -0.8f}, {-0.16f, -0.63f});
            DrawOpenMouth(painter, mouth, {-0.3f, -0.67f, 0.6f, 0.08f});
            break;
        case Mouth::Gasp:
            mouth = Outline::Ellipse({0, -0.74f}, {0.09f, 0.12f});
            painter.Fill(mouth, Color::Hex(0x8C2A3C));
            break;
        case Mouth::Wobble:
            mouth.Move({-0.15f, -0.7f})
                .Curve({-0.1f, -0.64f}, {-0.05f, -0.7f})
                .Curve({0, -0.76f}, {0.05f, -0.7f})
                .Curve({0.1f, -0.64f}, {0.15f, -0.7f});
            mouth.Curve({0.1f, -0.65f}, {0.05f, -0.71f})
                .Curve({0, -0.77f}, {-0.05f, -0.71f})
                .Curve({-0.1f, -0.65f}, {-0.15f, -0.7f});
            break;
        case Mouth::Sob:
            mouth.Move({-0.2f, -0.84f})
                .Curve({-0.16f, -0.6f}, {0, -0.61f})
                .Curve({0.16f, -0.6f}, {0.2f, -0.84f})
                .Curve({0.1f, -0.76f}, {0, -0.82f})
                .Curve({-0.1f, -0.88f}, {-0.2f, -0.84f});
            DrawOpenMouth(painter, mouth, {-0.3f, -0.68f, 0.6f, 0.08f});
            break;
    }
    painter.Stroke(mouth, 0.022f, Darker(player.skin, 0.75f));
}

void DrawTears(Painter& painter) {
    for (float side : {-1.0f, 1.0f}) {
        Outline stream;
        stream.Move({0.28f * side, -0.2f})
            .Curve({0.33f * side, -0.6f}, {0.42f * side, -0.86f})
            .Line({0.56f * side, -0.74f})
            .Curve({0.5f * side, -0.5f}, {0.5f * side, -0.2f});
        painter.Fill(stream, Paint::Down(Color::Hex(0x9BE4FF), Color::Hex(0xE2F8FF)));
    }
}

}  // namespace

void DrawHairBehind(Painter& painter, const Player& player) {
    const HairShape& hair = HairOf(player.hairStyle);
    Color shade = Darker(player.hair, 0.3f);
    if (!hair.back.empty()) Draw(painter, Outline::Smooth(hair.back), Paint::Down(shade, Darker(shade)), 0.05f);
}

void DrawHead(Painter& painter, const Player& player, bool isWrap) {
    Color hairShade = Darker(player.hair, 0.3f), skinShade = player.SkinShade();
    if (!isWrap) DrawEars(painter, player);
    Outline face = Face();
    painter.Fill(face, player.skin);
    {
        Painter::Clip clip(painter, face);
        painter.Fill(HairFront(player.hairStyle).Moved({0.03f, -0.14f}), skinShade.WithAlpha(0.75f));
        Outline cheek;
        cheek.Move({0.9f, 0.3f}).Curve({0.55f, -0.3f}, {0.6f, -0.75f}, {0.1f, -1.15f}).Line({1, -1.2f});
        painter.Fill(cheek, skinShade.WithAlpha(0.55f));
        for (float side : {-1.0f, 1.0f}) {
            painter.Fill(Outline::Ellipse({0.5f * side, -0.48f}, {0.17f, 0.1f}),
                         Color::Hex(0xFF6B6B, ExpressionOf(player.mood).blush));
        }
        for (float side : {-1.0f, 1.0f}) {
            if (!HairOf(player.hairStyle).isShaved) break;
            Vector2 temple = {0.98f * side, 0.55f};
            painter.Fill(Outline::Circle(temple, 0.5f),
                         Paint::Round(temple, 0.5f, player.hair.WithAlpha(0.75f), player.hair.WithAlpha(0)));
        }
    }
    if (!isWrap) painter.Stroke(face, 0.05f, Ink);
    for (float side : {-1.0f, 1.0f}) DrawEye(painter, player, side);
    Outline nose;
    nose.Move({0.02f, -0.36f}).Line({0.09f, -0.5f}).Line({-0.01f, -0.5f});
    painter.Fill(nose, Mix(player.skin, Ink, 0.4f));
    DrawMouth(painter, player);
    if (player.mood == Player::Mood::Crying) DrawTears(painter);
    if (player.extra == Player::Extra::Plaster) {
        painter.Fill(Outline::Rectangle({-0.62f, -0.56f, 0.26f, 0.1f}, 0.04f).Turned(-18, {-0.5f, -0.5f}),
                     Color::Hex(0xFFF1DC));
    }

    Outline front = HairFront(player.hairStyle);
    painter.Fill(front, Paint::Down(Lighter(player.hair, 0.12f), hairShade));
    DrawShine(painter, player, front);
    if (isWrap) {
        // On a 3D head only the fringe gets a line.
        Painter::Clip clip(painter, face.Scaled({0.87f, 0.94f}));
        painter.Stroke(front, 0.055f, Ink);
    } else {
        painter.Stroke(front, 0.055f, Ink);
    }
    DrawHeadband(painter, player, isWrap);
}

void DrawHeadFromBehind(Painter& painter, const Player& player, bool isWrap) {
    const HairShape& hair = HairOf(player.hairStyle);
    Color shade = Darker(player.hair, 0.3f);
    if (!isWrap) DrawEars(painter, player);
    Outline head = Face();
    painter.Fill(head, player.SkinShade());
    if (hair.isShaved) {
        Painter::Clip clip(painter, head);
        painter.Fill(Outline::Rectangle({-1, -0.7f, 2, 2}), player.hair.WithAlpha(0.4f));
    }
    if (!isWrap) painter.Stroke(head, 0.05f, Ink);
    auto drawLoose = [&] {
        Draw(painter, Outline::Smooth(hair.back).Scaled({-1, 0.9f}), Paint::Down(player.hair, shade), 0.05f);
    };
    // A tail begins at one side, over the other hair.
    bool isLoose = !hair.back.empty() && !isWrap, isTail = isLoose && hair.back.front().x > 0;
    if (isLoose && !isTail) drawLoose();
    Outline all = HairFromBehind(hair);
    painter.Fill(all, Paint::Down(Lighter(player.hair, 0.12f), shade));
    DrawShine(painter, player, all);
    if (!isWrap) painter.Stroke(all, 0.055f, Ink);
    if (isTail) drawLoose();
    DrawHeadband(painter, player, isWrap);
}

}  // namespace engine_core::artwork
