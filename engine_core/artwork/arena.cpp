/*
 * Paints the pieces of a match scene, from the crowd and the lawn to goals, nets and the flashes
 * of a hit or a shot. Apart from small helpers, the functions take a painter whose space is 100
 * units wide, with x to the right and y upward, and fill it from back to front, so that later
 * shapes cover earlier ones. Many positions are shares of painter.Height(), so the proportions of
 * a recipe decide where things lie. Nothing is kept between calls, and only the crowd depends on
 * the subject's number.
 */
#include <cmath>
#include <numbers>

#include "engine_core/artwork/player.h"
#include "engine_core/artwork/recipes.h"

// The place where matches are played: stands, pitch and goals. Each is a picture of its own, so that they can move.
// They are seen from the side, with 40 pixels for a meter, and what is further away lies higher in the picture.
namespace engine_core::artwork {
namespace {

// Not quite opaque, so that the grass shines through the lines.
constexpr Color Chalk = Color::Hex(0xF2FFF6, 0.85f);
constexpr Color Cord = Color::Hex(0xFFFFFF, 0.5f);

// Two points enclose no area, so this outline is for Stroke and not for Fill.
Outline Line(Vector2 from, Vector2 to) {
    return Outline::Polygon({from, to});
}

// Works in the fan's own space, where one unit is HeadSize, so the caller must have opened that
// space first. It has to run before DrawBust, which then covers the shoulders.
void DrawRaisedArms(Painter& painter, const Player& fan, const Dice& dice) {
    for (float side : {-1.0f, 1.0f}) {
        auto draw = [&](const Outline& part, Color color) {
            // The parts are described for the right arm only. Turning comes before mirroring, so
            // that the arms lean in opposite directions; the other way round both would lean to
            // the same side.
            Outline raised = part.Turned(-14, {1.6f, -2.2f});
            Draw(painter, side < 0 ? raised.Mirrored(0) : raised, color, 0.09f);
        };
        draw(Outline::Rectangle({1.35f, -1.2f, 0.62f, 1.9f}, 0.3f), fan.skin);
        draw(Outline::Circle({1.66f, 0.85f}, 0.44f), fan.skin);
        // The sleeve comes last because it overlaps the arm: it reaches up to -0.9, while the arm
        // begins at -1.2.
        draw(Outline::Rectangle({1.15f, -3, 1, 2.1f}, 0.3f), fan.shirt);
    }
    // Only a roll of 0 goes on, so about one in three cheering fans holds up a scarf.
    if (dice.Roll("scarf", 3)) return;
    Outline scarf;
    scarf.Move({-2.5f, 0.9f}).Curve({0, 1.5f}, {2.5f, 0.9f}).Line({2.5f, 1.7f}).Curve({0, 2.3f}, {-2.5f, 1.7f});
    Draw(painter, scarf, Paint::Down(fan.shirt, Darker(fan.shirt, 0.2f)), 0.09f);
}

// Moves a point of the net outward, as if a ball pressed into the middle of the picture.
Vector2 Pressed(Vector2 at, float radius) {
    // The push is strongest in the middle and fades to nothing at the radius. With a radius of 46,
    // a point 23 away from the center has far = 0.5 and a factor of 1.45, so it moves to 33.35.
    // The distance keeps growing up to the radius, so cords never cross over each other and join
    // the unmoved net without a step.
    Vector2 center = {50, 50};
    float far = (at - center).Length() / radius;
    return far >= 1 ? at : center + (at - center) * (1.9f - 0.9f * far);
}

}  // namespace

// A row of supporters from the chest up. Its ends fit together.
void DrawCrowdRow(Painter& painter, const Subject& subject) {
    constexpr int People = 13;
    constexpr float HeadSize = 2.5f;
    // Two colors are listed twice, which gives each of them two of the six places, like the colors
    // of two teams.
    constexpr Color Shirts[] = {Color::Hex(0x2F5BFF), Color::Hex(0x2F5BFF), Color::Hex(0xE0366F),
                                Color::Hex(0xE0366F), Color::Hex(0xF4F6FF), Color::Hex(0xFFD84D)};
    for (int i = 0; i < People; ++i) {
        // Each place has its own seed. The factor of 100 keeps rows with different numbers apart
        // as long as there are no more than 100 places in a row.
        Dice dice(subject.Number() * 100 + i);
        if (dice.Roll("seat", 14) == 0) continue;
        Player fan(static_cast<int64_t>(dice.Roll("who", 100000)));
        fan.shirt = dice.Pick("shirt", Shirts);
        fan.pattern = Player::Pattern::Plain;
        fan.mood = dice.Pick(
            "mood", {Player::Mood::Laughing, Player::Mood::Smiling, Player::Mood::Merry, Player::Mood::Surprised});
        bool cheers = dice.Roll("cheers", 3) == 0;
        // A place is 100 / 13, about 7.7 units wide. Since the offset stays between 0.35 and 0.65,
        // neighbors are at least 0.7 places or 5.4 units apart.
        float x = (static_cast<float>(i) + dice.Between("x", 0.35f, 0.65f)) * 100 / People;
        float y = dice.Between("y", 8.6f, 10.4f);
        // Repeats a fan one picture width to the left and right, so that somebody cut off at one
        // edge continues at the other. A fan at x = 4 is drawn at 4 and at 104, while the copy at
        // -96 is skipped because it is more than 60 from the middle.
        for (float round : {-100.0f, 0.0f, 100.0f}) {
            if (std::abs(x + round - 50) > 60) continue;
            Painter::Space space(painter, {x + round, y}, HeadSize);
            if (cheers) DrawRaisedArms(painter, fan, dice);
            DrawBust(painter, fan);
        }
    }
}

void DrawAdverts(Painter& painter, const Subject&) {
    constexpr std::pair<std::string_view, Color> Boards[] = {{"STARLIT", Color::Hex(0x2348C8)},
                                                             {"RADIO 90", Color::Hex(0xF4F6FF)},
                                                             {"GO! GO!", Color::Hex(0xE0366F)},
                                                             {"NORTH FERRY", Color::Hex(0x0C9C58)}};
    // Four boards give a width of 25 each; another entry in the list makes all of them narrower.
    float h = painter.Height(), width = 100.0f / std::size(Boards), x = 0;
    for (const auto& [text, color] : Boards) {
        painter.Fill(Outline::Rectangle({x, 0, width, h}), Paint::Down(Lighter(color, 0.15f), Darker(color, 0.2f)));
        // Green alone decides here: the near-white board has about 0.96 and gets dark letters,
        // while the greenest of the others has about 0.61.
        bool isLight = color.g > 0.9f;
        painter.Fill(Outline::Text(text, {x + width / 2, h / 2}, h * 0.42f),
                     isLight ? Color::Hex(0x17224D) : colors::White);
        // Only the left edge gets a line, so boards of two pictures side by side are also parted
        // by one line and not by two.
        painter.Fill(Outline::Rectangle({x, 0, 0.25f, h}), Ink);
        x += width;
    }
    painter.Fill(Outline::Rectangle({0, h - 0.5f, 100, 0.5f}), Ink.WithAlpha(0.6f));
    painter.Fill(Outline::Rectangle({0, 0, 100, 0.6f}), Ink.WithAlpha(0.6f));
}

// Two stripes of the lawn, as the mower leaves them.
void DrawGrass(Painter& painter, const Subject&) {
    constexpr Color Far = Color::Hex(0x17803F), Near = Color::Hex(0x2FAE58);
    float h = painter.Height();
    for (float x : {0.0f, 50.0f}) {
        // The right stripe is the lighter one, so the stripes go on alternating when the picture
        // is repeated sideways.
        float light = x > 0 ? 0.09f : 0;
        painter.Fill(Outline::Rectangle({x, 0, 50, h}), Paint::Down(Lighter(Far, light), Lighter(Near, light)));
    }
    for (int i = 0; i < 260; ++i) {
        // The seed is only the index, so the lawn looks the same for each number. The range of x
        // keeps the blades away from the side edges, where a cut blade would show the seam.
        Dice blade(i);
        Vector2 at = {blade.Between("x", 2, 98), blade.Between("y", 0, h * 0.9f)};
        // Blades shrink with distance, from 1.5 at the lower edge to 0.6 at the highest place.
        float size = 1.5f - at.y / h;
        painter.Fill(Outline::Polygon({at, at + Vector2{size * 0.5f, 0}, at + Vector2{size * 0.2f, size * 1.6f}}),
                     (i % 2 ? colors::White : Ink).WithAlpha(0.08f));
    }
}

void DrawPitchMiddle(Painter& painter, const Subject&) {
    constexpr float Width = 0.9f;
    float h = painter.Height();
    painter.Stroke(Line({50, 0}, {50, h}), Width, Chalk);
    // At 800 pixels a unit is 8 pixels, so 45 units are 360 pixels or 9 meters. The height is much
    // smaller because the circle is seen at a flat angle.
    painter.Stroke(Outline::Ellipse({50, h / 2}, {45, h * 0.27f}), Width, Chalk);
    painter.Fill(Outline::Ellipse({50, h / 2}, {1.6f, 0.8f}), Chalk);
}

// The right end of the pitch, up to the goal line.
void DrawPitchEnd(Painter& painter, const Subject&) {
    constexpr float Width = 0.8f;
    // Half a line's width inside the edge, so that the goal line keeps its full width.
    float h = painter.Height(), right = 100 - Width / 2;
    painter.Stroke(Line({right, 0}, {right, h}), Width, Chalk);
    painter.Stroke(Outline::Rectangle({right - 72, h * 0.2f, 72, h * 0.6f}), Width, Chalk);
    painter.Stroke(Outline::Rectangle({right - 25, h * 0.36f, 25, h * 0.28f}), Width, Chalk);
    painter.Fill(Outline::Ellipse({right - 48, h / 2}, {1.4f, 0.7f}), Chalk);
    // Leaves only the arc outside the large box, from x = 11.6 to 27.6. The clip holds until the
    // function ends, so the spot, which lies inside the box, must be drawn before it.
    Painter::Clip clip(painter, Outline::Rectangle({0, 0, right - 72, h}));
    painter.Stroke(Outline::Ellipse({right - 48, h / 2}, {40, h * 0.24f}), Width, Chalk);
}

// The area in front of the goal, as a shooter sees it. The upper edge is the goal line.
void DrawGoalArea(Painter& painter, const Subject&) {
    constexpr float Width = 0.7f;
    float h = painter.Height();
    Ground ground{100, h, {50, h * 1.9f}};
    // Every other eighth of the height is lighter, beginning at the goal line. With a height of 30
    // the first band reaches from 26.25 to 30, and the lowest eighth stays plain.
    for (int i = 0; i < 8; i += 2) {
        float far = h - static_cast<float>(i) * h / 8, near = far - h / 8;
        painter.Fill(Outline::Rectangle({0, near, 100, h / 8}), colors::White.WithAlpha(0.07f));
    }
    painter.Stroke(Line({0, h - Width / 2}, {100, h - Width / 2}), Width, Chalk);
    painter.Stroke(ground.Quad(-14, 114, h * 0.62f, h - Width / 2), Width, Chalk);
    painter.Fill(Outline::Ellipse({50, h * 0.3f}, {1.5f, 0.6f}), Chalk);
}

// Draws the goal seen from the side: it stands on the goal line at the left edge, and the net hangs back to the right.
void DrawGoalFromSide(Painter& painter, const Subject&) {
    constexpr float Post = 4.4f;
    float h = painter.Height();
    // The feet of both posts, then the way up a post and the way back along the net. At a height
    // of 160 the far post ends at 156, which leaves room for half the crossbar and its border.
    Vector2 near = {Post / 2, 0}, far = {34, 40}, up = {0, h - 44}, back = {50, 0};
    // Covers the parallelogram between a and b with cords. Both ends are included, so 6 and 13
    // give 7 cords along b and 14 along a.
    auto mesh = [&](Vector2 corner, Vector2 a, Vector2 b, int across, int down) {
        for (int i = 0; i <= across; ++i) {
            Vector2 from = corner + a * (static_cast<float>(i) / static_cast<float>(across));
            painter.Stroke(Line(from, from + b), 0.7f, Cord);
        }
        for (int i = 0; i <= down; ++i) {
            Vector2 from = corner + b * (static_cast<float>(i) / static_cast<float>(down));
            painter.Stroke(Line(from, from + a), 0.7f, Cord);
        }
    };
    // From back to front: far side, back, roof, near side. The posts and the crossbar follow, so
    // that they hide the ends of the cords.
    mesh(far, back, up, 6, 13);
    mesh(near + back, far - near, up, 6, 13);
    mesh(near + up, far - near, back, 6, 6);
    mesh(near, back, up, 6, 13);
    for (Vector2 foot : {far, near}) {
        Outline post = Outline::Rectangle({foot.x - Post / 2, foot.y, Post, up.y});
        Draw(painter, post, Paint::Down(colors::White, Color::Hex(0xC9D4F2)), 0.8f);
    }
    // The wider dark stroke below leaves a border of 0.7 on both sides of the white bar.
    painter.Stroke(Line(near + up, far + up), Post + 1.4f, Ink);
    painter.Stroke(Line(near + up, far + up), Post, colors::White);
}

void DrawGoalFrame(Painter& painter, const Subject&) {
    constexpr float Post = 2.4f;
    float w = painter.Width(), h = painter.Height();
    Outline frame;
    // One path around the outer edge and back along the inner one, open at the bottom, since there
    // is no bar on the ground.
    frame.Move({0, 0}).Line({0, h}).Line({w, h}).Line({w, 0}).Line({w - Post, 0}).Line({w - Post, h - Post});
    frame.Line({Post, h - Post}).Line({Post, 0}).Line({0, 0});
    painter.Fill(frame, Paint::Down(colors::White, Color::Hex(0xC9D4F2)));
    painter.Stroke(frame, 0.35f, Ink.WithAlpha(0.5f));
}

// The net hangs from the crossbar and reaches back at the ground.
void DrawGoalNet(Painter& painter, const Subject&) {
    // Post and the size of the picture match those of DrawGoalFrame, so that the net ends at the
    // frame when one lies over the other. Change them together.
    constexpr float Post = 2.4f, Back = 9, Mesh = 3.2f;
    float w = painter.Width(), h = painter.Height();
    for (float x = Post; x < w; x += Mesh) {
        // Maps the width of the crossbar to the narrower back: 0 becomes 9, 50 stays 50 and 100
        // becomes 91.
        float inner = Back + (w - 2 * Back) * x / w;
        painter.Stroke(Line({x, h - Post}, {inner, h * 0.16f}), 0.28f, Cord);
    }
    for (float y = h * 0.16f; y < h - Post; y += Mesh) {
        // The inset shrinks from 9 at the lowest cord to 0 at the crossbar, so the cords follow
        // the slope of the net.
        float inset = Back * (h - Post - y) / (h * 0.84f - Post);
        painter.Stroke(Line({inset, y}, {w - inset, y}), 0.28f, Cord);
    }
}

// The part of the net that a ball has just hit.
void DrawNetBulge(Painter& painter, const Subject&) {
    constexpr float Radius = 46, Mesh = 9, Step = 3;
    painter.Fill(Outline::Circle({50, 50}, Radius),
                 Paint::Round({50, 50}, Radius, colors::White.WithAlpha(0.4f), colors::White.WithAlpha(0)));
    for (float line = 50 - Mesh * 5; line <= 50 + Mesh * 5; line += Mesh) {
        // Cords are cut into pieces of 3 units, because only their ends are moved by Pressed; a
        // whole cord would stay straight.
        for (float along = 4; along < 96; along += Step) {
            for (bool isUpright : {false, true}) {
                auto at = [&](float way) { return isUpright ? Vector2{line, way} : Vector2{way, line}; };
                // Tests only the start of a piece, so the last one can reach a little beyond the
                // circle, where Pressed leaves points as they are.
                if ((at(along) - Vector2{50, 50}).Length() > Radius) continue;
                painter.Stroke(Line(Pressed(at(along), Radius), Pressed(at(along + Step), Radius)), 1.1f, Chalk);
            }
        }
    }
}

// The flash that shows when two players collide or a foot hits the ball.
void DrawImpact(Painter& painter, const Subject&) {
    Vector2 center = {50, 50};
    painter.Fill(Outline::Circle(center, 50),
                 Paint::Round(center, 50, Color::Hex(0xFFE27A, 0.8f), Color::Hex(0xFFE27A, 0)));
    // Each star is smaller than the one before and leaves a rim of it visible.
    painter.Fill(Outline::Star(center, 12, 48, 17, 8), Color::Hex(0xFFB020));
    painter.Fill(Outline::Star(center, 12, 38, 14, 8), Color::Hex(0xFFF3B0));
    painter.Fill(Outline::Star(center, 9, 24, 10, 20), colors::White);
}

// The trail behind a hard shot; the ball is at the right end.
void DrawTrail(Painter& painter, const Subject&) {
    float h = painter.Height(), middle = h / 2;
    // A tail starts as a transparent point and is widest and strongest at the right edge, where
    // the ball is.
    auto tail = [&](float length, float width, Color color) {
        Outline shape;
        shape.Move({100 - length, middle}).Curve({85, middle + width}, {100, middle + width});
        shape.Line({100, middle - width}).Curve({85, middle - width}, {100 - length, middle});
        painter.Fill(shape, Paint::Linear({100 - length, middle}, color.WithAlpha(0), {100, middle}, color));
    };
    // From the widest to the narrowest, so that the white core stays on top. The first fills the
    // whole height at the right edge.
    tail(100, middle, Color::Hex(0xFFB020, 0.7f));
    tail(80, middle * 0.6f, Color::Hex(0xFFF3B0, 0.9f));
    tail(55, middle * 0.25f, colors::White);
}

}  // namespace engine_core::artwork
