#include <cmath>
#include <numbers>

#include "engine_core/artwork/player.h"
#include "engine_core/artwork/recipes.h"

namespace engine_core::artwork {
namespace {

constexpr float Line = 0.065f;
constexpr float BodyScale = 0.8f;

// Shapes that are joined into one body part, with a single line around all of them.
class Limb {
public:
    // A tapered piece from joint to joint.
    Limb& Bone(Vector2 from, Vector2 to, float fromRadius, float toRadius, const Paint& paint) {
        Vector2 way = (to - from).Normalized(), side = {-way.y, way.x};
        Add(Outline::Polygon(
                {from + side * fromRadius, to + side * toRadius, to - side * toRadius, from - side * fromRadius}),
            paint);
        Add(Outline::Circle(from, fromRadius), paint);
        return Add(Outline::Circle(to, toRadius), paint);
    }
    Limb& Add(Outline outline, const Paint& paint) {
        parts.push_back({std::move(outline), paint});
        return *this;
    }
    void Draw(Painter& painter) const {
        for (const Part& part : parts) painter.Stroke(part.outline, Line * 2, Ink);
        for (const Part& part : parts) painter.Fill(part.outline, part.paint);
    }

private:
    struct Part {
        Outline outline;
        Paint paint;
    };
    std::vector<Part> parts;
};

enum class Hand { Loose, Fist, Open, Pointing };
// The layer in which an arm is drawn: behind everything, behind the shirt, in front of the shirt, or in front of the
// face.
enum class Layer { Back, Side, Front, Face };

struct Arm {
    Vector2 elbow;
    Vector2 hand;
    Hand shape = Hand::Loose;
    Layer layer = Layer::Side;
};

struct Arms {
    Arm left;  // as the viewer sees it
    Arm right;
};

const Arms& ArmsOf(Pose pose) {
    static const Arm hanging = {{1.95f, -4.25f}, {1.98f, -6.05f}};
    static const Arm onHip = {{2.75f, -4.1f}, {1.42f, -5.15f}, Hand::Fist, Layer::Side};
    static const Arms arms[] = {
        {hanging, hanging},
        {onHip, onHip},
        // Crossed.
        {{{1.95f, -4.1f}, {-0.95f, -3.75f}, Hand::Loose, Layer::Front},
         {{1.95f, -4.2f}, {-0.85f, -4.15f}, Hand::Loose, Layer::Front}},
        // Waving.
        {hanging, {{2.75f, -3.5f}, {2.75f, -1.45f}, Hand::Open}},
        // Pointing at something beside him.
        {onHip, {{2.6f, -3.1f}, {4.1f, -2.35f}, Hand::Pointing}},
        // Thinking.
        {{{2.0f, -4.3f}, {-1.05f, -4.45f}, Hand::Loose, Layer::Front},
         {{1.75f, -4.25f}, {0.42f, -1.55f}, Hand::Fist, Layer::Face}},
        // Cheering.
        {{{2.6f, -1.75f}, {2.3f, 0.45f}, Hand::Fist}, {{2.6f, -1.75f}, {2.3f, 0.45f}, Hand::Fist}},
        // A hand behind the head.
        {hanging, {{2.75f, -1.35f}, {1.05f, -0.25f}, Hand::Loose, Layer::Back}},
    };
    return arms[static_cast<size_t>(pose)];
}

// Adds a hand at the end of an arm. `toward` points from the elbow to the hand.
void AddHand(Limb& limb, Hand hand, Vector2 at, Vector2 toward, const Paint& skin) {
    Vector2 side = {-toward.y, toward.x};
    auto finger = [&](float offset, float length, float spread) {
        Vector2 root = at + side * offset + toward * 0.1f;
        limb.Bone(root, root + (toward + side * spread).Normalized() * length, 0.1f, 0.085f, skin);
    };
    switch (hand) {
        case Hand::Loose:
            limb.Bone(at, at + toward * 0.42f, 0.27f, 0.19f, skin);
            finger(0.2f, 0.3f, 0.5f);
            break;
        case Hand::Fist: limb.Bone(at, at + toward * 0.14f, 0.33f, 0.32f, skin); break;
        case Hand::Open:
            limb.Bone(at, at + toward * 0.14f, 0.28f, 0.3f, skin);
            for (int i = 0; i < 4; ++i) {
                float offset = (static_cast<float>(i) - 1.5f) * 0.16f;
                finger(offset, 0.66f - std::abs(offset) * 0.4f, offset * 1.1f);
            }
            finger(0.22f, 0.42f, 1.5f);
            break;
        case Hand::Pointing:
            limb.Bone(at, at + toward * 0.12f, 0.3f, 0.29f, skin);
            finger(0.1f, 0.78f, 0);
            break;
    }
}

void DrawArm(Painter& painter, const Player& player, const Arm& arm, float side) {
    auto place = [&](Vector2 point) { return Vector2{point.x * side, point.y}; };
    Vector2 shoulder = place({1.28f, -2.42f}), elbow = place(arm.elbow), hand = place(arm.hand);
    Vector2 down = (elbow - shoulder).Normalized(), toward = (hand - elbow).Normalized();
    bool hasLongSleeves = player.outfit == Player::Outfit::Tracksuit;
    Color skin = Mix(player.skin, player.SkinShade(), side > 0 ? 0.4f : 0);
    Color cloth = Darker(player.shirt, side > 0 ? 0.2f : 0.06f);
    // The upper end of the arm lies in the shade of the sleeve.
    Paint upper = Paint::Linear(shoulder + down * 0.9f, Mix(skin, Ink, 0.3f), shoulder + down * 1.5f, skin);

    Limb limb;
    AddHand(limb, arm.shape, hand, toward, skin);
    limb.Bone(shoulder, elbow, 0.4f, 0.31f, hasLongSleeves ? Paint(cloth) : upper);
    limb.Bone(elbow, hand - toward * 0.1f, 0.31f, 0.22f, hasLongSleeves ? cloth : skin);
    limb.Draw(painter);
    if (hasLongSleeves) {
        Limb().Bone(hand - toward * 0.36f, hand - toward * 0.24f, 0.25f, 0.25f, player.trim).Draw(painter);
        return;
    }
    Vector2 across = {-down.y, down.x};
    auto piece = [&](float from, float to) {
        return Outline::Polygon({shoulder + down * from + across * 0.5f, shoulder + down * to + across * 0.56f,
                                 shoulder + down * to - across * 0.56f, shoulder + down * from - across * 0.5f});
    };
    Limb sleeve;
    sleeve.Add(Outline::Circle(shoulder, 0.5f), cloth).Add(piece(0, 1.3f), cloth).Add(piece(1.12f, 1.36f), player.trim);
    sleeve.Draw(painter);
}

void DrawBoot(Painter& painter, const Player& player, Vector2 ankle, float side) {
    auto at = [&](float x, float y) { return Vector2{ankle.x + x * side, y}; };
    Outline boot;
    boot.Move(at(-0.32f, -10.95f))
        .Line(at(0.3f, -10.95f))
        .Curve(at(0.36f, -11.25f), at(0.78f, -11.35f), at(0.8f, -11.7f));
    boot.Line(at(-0.36f, -11.7f)).Curve(at(-0.42f, -11.3f), at(-0.32f, -10.95f));
    Outline sole = Outline::Rectangle({std::min(at(-0.38f, 0).x, at(0.84f, 0).x), -11.9f, 1.22f, 0.24f}, 0.1f);
    Draw(painter, sole, colors::White, Line);
    Draw(painter, boot, Paint::Down(Lighter(player.hair, 0.1f), Darker(player.hair, 0.25f)), Line);
    for (float y : {-11.18f, -11.34f}) {
        painter.Stroke(Outline::Polygon({at(0.08f, y), at(0.4f, y - 0.05f)}), 0.06f, colors::White);
    }
}

void DrawSock(Painter& painter, const Player& player, Vector2 knee, Vector2 ankle, float side) {
    // The calf under the sock, whose top is turned down.
    Outline sock;
    sock.Move({knee.x - 0.44f, -9.15f}).Line({knee.x + 0.44f, -9.15f});
    sock.Curve({knee.x + 0.52f, -9.9f}, {ankle.x + 0.31f, -10.4f}, {ankle.x + 0.29f, -11.2f});
    sock.Line({ankle.x - 0.29f, -11.2f});
    sock.Curve({ankle.x - 0.31f, -10.4f}, {knee.x - 0.52f, -9.9f}, {knee.x - 0.44f, -9.15f});
    Draw(painter, sock, Darker(player.trim, side > 0 ? 0.15f : 0), Line);
    Draw(painter, Outline::Rectangle({knee.x - 0.49f, -9.45f, 0.98f, 0.38f}, 0.1f), player.shirt, Line);
}

void DrawLegs(Painter& painter, const Player& player) {
    bool isPlaying = player.outfit == Player::Outfit::Kit;
    for (float side : {-1.0f, 1.0f}) {
        Vector2 hip = {0.62f * side, -6.3f}, knee = {0.76f * side, -8.6f}, ankle = {0.88f * side, -11.05f};
        Color skin = Mix(player.skin, player.SkinShade(), side > 0 ? 0.4f : 0);
        Color cloth = Darker(player.shirt, side > 0 ? 0.42f : 0.32f);
        Limb leg;
        leg.Bone(knee, ankle, 0.43f, 0.28f, isPlaying ? skin : cloth);
        leg.Bone(hip, knee, 0.62f, 0.43f,
                 isPlaying ? Paint::Linear({0, -7.5f}, Mix(skin, Ink, 0.3f), {0, -8.1f}, skin) : Paint(cloth));
        leg.Draw(painter);
        if (isPlaying) DrawSock(painter, player, knee, ankle, side);
        DrawBoot(painter, player, ankle, side);
    }
}

Outline Torso() {
    Outline torso;
    torso.Move({0.45f, -1.5f})
        .Curve({0.8f, -1.78f}, {1.45f, -1.8f}, {1.62f, -2.25f})
        .Curve({1.7f, -2.7f}, {1.42f, -3.1f}, {1.26f, -3.5f})
        .Curve({1.12f, -4.2f}, {1.1f, -4.7f}, {1.26f, -5.95f});
    torso.Curve({0.5f, -6.15f}, {-0.5f, -6.15f}, {-1.26f, -5.95f})
        .Curve({-1.1f, -4.7f}, {-1.12f, -4.2f}, {-1.26f, -3.5f})
        .Curve({-1.42f, -3.1f}, {-1.7f, -2.7f}, {-1.62f, -2.25f})
        .Curve({-1.45f, -1.8f}, {-0.8f, -1.78f}, {-0.45f, -1.5f});
    return torso;
}

void DrawShorts(Painter& painter, const Player& player) {
    Outline shorts;
    shorts.Move({-1.2f, -5.5f}).Line({1.2f, -5.5f}).Curve({1.42f, -6.4f}, {1.5f, -7.55f});
    shorts.Curve({0.8f, -7.72f}, {0.12f, -7.6f}).Line({0, -6.75f}).Line({-0.12f, -7.6f});
    shorts.Curve({-0.8f, -7.72f}, {-1.5f, -7.55f}).Curve({-1.42f, -6.4f}, {-1.2f, -5.5f});
    painter.Fill(shorts, Paint::Down(player.trim, Darker(player.trim, 0.18f)));
    {
        Painter::Clip clip(painter, shorts);
        painter.Fill(Outline::Polygon({{0.75f, -5}, {0.95f, -8}, {2, -8}, {2, -5}}), Ink.WithAlpha(0.15f));
        for (float side : {-1.0f, 1.0f}) {
            painter.Fill(Outline::Polygon({{1.1f * side, -5}, {1.35f * side, -8}, {2 * side, -8}, {2 * side, -5}}),
                         player.shirt);
        }
    }
    painter.Stroke(shorts, Line, Ink);
}

// The coach's jacket, with his whistle.
void DrawZip(Painter& painter, const Player& player) {
    painter.Stroke(Outline::Polygon({{0, -2.1f}, {0, -6.02f}}), 0.1f, Ink);
    painter.Stroke(Outline::Polygon({{0, -2.1f}, {0, -6.02f}}), 0.04f, player.trim);
    painter.Stroke(Outline::Polygon({{-0.5f, -1.75f}, {0.32f, -3.7f}}), 0.06f, player.trim);
    painter.Stroke(Outline::Polygon({{0.62f, -1.75f}, {0.32f, -3.7f}}), 0.06f, player.trim);
    Painter::Space space(painter, {0.34f, -3.95f}, 0.36f);
    DrawThing(painter, Thing::Whistle, Color::Hex(0xFFD84D));
}

void DrawApron(Painter& painter) {
    Outline apron;
    apron.Move({-0.72f, -2.75f}).Line({0.72f, -2.75f}).Curve({0.78f, -3.7f}, {1.22f, -4.1f});
    apron.Line({1.34f, -7.7f}).Curve({0, -7.95f}, {-1.34f, -7.7f}).Line({-1.22f, -4.1f});
    apron.Curve({-0.78f, -3.7f}, {-0.72f, -2.75f});
    for (float side : {-1.0f, 1.0f}) {
        painter.Stroke(Outline::Polygon({{0.62f * side, -2.75f}, {0.5f * side, -1.75f}}), 0.16f, Ink);
        painter.Stroke(Outline::Polygon({{0.62f * side, -2.75f}, {0.5f * side, -1.75f}}), 0.08f, colors::White);
    }
    Draw(painter, apron, Paint::Down(colors::White, Color::Hex(0xDDE5F7)), Line);
    Draw(painter, Outline::Rectangle({-0.62f, -6.2f, 1.24f, 0.95f}, 0.14f), Color::Hex(0xF0F4FF), Line);
    Painter::Space space(painter, {0, -3.75f}, 0.42f);
    DrawThing(painter, Thing::Lighthouse, Color::Hex(0xE8455C));
}

void DrawTorso(Painter& painter, const Player& player, bool showsNumber) {
    Outline torso = Torso();
    painter.Fill(torso, Paint::Down(player.shirt, Darker(player.shirt, 0.2f)));
    if (player.outfit == Player::Outfit::Kit) DrawShirtPattern(painter, player, torso, -1.5f, 1.5f);
    {
        Painter::Clip clip(painter, torso);
        Outline shade;
        shade.Move({0.85f, -1.5f})
            .Curve({0.5f, -3.6f}, {0.75f, -4.6f}, {0.7f, -6.3f})
            .Line({2, -6.3f})
            .Line({2, -1.5f});
        painter.Fill(shade, Ink.WithAlpha(0.18f));
        for (float side : {-1.0f, 1.0f}) {
            Outline fold;
            fold.Move({1.3f * side, -3.35f})
                .Curve({0.9f * side, -3.6f}, {0.55f * side, -3.5f})
                .Curve({0.9f * side, -3.75f}, {1.25f * side, -3.7f});
            painter.Fill(fold, Ink.WithAlpha(0.22f));
        }
    }
    painter.Stroke(torso, Line, Ink);

    if (player.outfit == Player::Outfit::Tracksuit) DrawZip(painter, player);
    if (player.outfit == Player::Outfit::Apron) DrawApron(painter);
    if (player.outfit != Player::Outfit::Kit || !showsNumber) return;
    Outline number = Outline::Text(std::to_string(player.shirtNumber), {0, -4.35f}, 0.95f);
    painter.Stroke(number, 0.22f, Ink);
    painter.Fill(number, colors::White);
}

void DrawNeck(Painter& painter, const Player& player) {
    Outline collar, neck;
    collar.Move({-0.6f, -1.45f}).Curve({-0.3f, -2.05f}, {0, -2.25f}).Curve({0.3f, -2.05f}, {0.6f, -1.45f});
    collar.Line({0.4f, -1.25f}).Line({-0.4f, -1.25f});
    Draw(painter, collar, player.pattern == Player::Pattern::Plain ? player.trim : Darker(player.shirt, 0.35f), Line);
    neck.Move({-0.34f, -0.7f}).Line({-0.38f, -1.4f}).Curve({-0.2f, -1.85f}, {0, -1.98f});
    neck.Curve({0.2f, -1.85f}, {0.38f, -1.4f}).Line({0.34f, -0.7f});
    Draw(painter, neck, Paint::Down(Mix(player.SkinShade(), Ink, 0.12f), player.skin), Line);
}

}  // namespace

void DrawStandingFigure(Painter& painter, const Player& player, Pose pose) {
    const Arms& arms = ArmsOf(pose);
    auto drawArms = [&](Layer layer) {
        // The body has a larger scale than the head.
        Painter::Space space(painter, {0, -0.24f}, BodyScale);
        if (arms.right.layer == layer) DrawArm(painter, player, arms.right, 1);
        if (arms.left.layer == layer) DrawArm(painter, player, arms.left, -1);
    };
    DrawHairBehind(painter, player);
    drawArms(Layer::Back);
    {
        Painter::Space space(painter, {0, -0.24f}, BodyScale);
        painter.Fill(Outline::Ellipse({0, -11.85f}, {2.2f, 0.28f}), Ink.WithAlpha(0.3f));
        DrawLegs(painter, player);
        if (player.outfit == Player::Outfit::Kit) DrawShorts(painter, player);
    }
    drawArms(Layer::Side);
    {
        Painter::Space space(painter, {0, -0.24f}, BodyScale);
        DrawTorso(painter, player, arms.left.layer != Layer::Front);
        DrawNeck(painter, player);
    }
    drawArms(Layer::Front);
    DrawHead(painter, player);
    drawArms(Layer::Face);
}

}  // namespace engine_core::artwork
