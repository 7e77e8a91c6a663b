/*
 * Paints backgrounds as layers from far to near: sky, clouds, stands or trees, lawn, and then what
 * stands on it. Later layers hide the lower ends of earlier ones, so the order of the steps
 * matters. The y axis points upward, and many sizes are shares of the painter's width and height,
 * which lets one function serve several formats. Chance comes from dice that are seeded with the
 * subject's number, so a picture comes out the same each time.
 */
#include <cmath>
#include <numbers>

#include "engine_core/artwork/recipes.h"

namespace engine_core::artwork {
namespace {

// Indexed by Sky::Time, so the rows must keep the order of that enum. DrawTrainingGround also
// relies on the first two being noon and evening.
constexpr Sky Skies[Sky::Times] = {
    {Color::Hex(0x1B3FA8), Color::Hex(0x8FD0FF), Color::Hex(0xFFFFFF)},  // noon
    {Color::Hex(0x2A1B63), Color::Hex(0xFF9A6B), Color::Hex(0xFFE3A8), true},  // evening
    {Color::Hex(0x070B2C), Color::Hex(0x2C57C4), Color::Hex(0xBFE0FF), true},  // floodlights
    {Color::Hex(0x0F6E8C), Color::Hex(0xB8F0D8), Color::Hex(0xFFFFFF)},  // morning
};

// Colors of shirts, confetti and boards. DrawStadium takes an index modulo 5, so there must be at
// least five of them.
constexpr Color Festive[] = {Color::Hex(0xFFD84D), Color::Hex(0xFF6B6B), Color::Hex(0x9DB6FF), colors::White,
                             Color::Hex(0x7DF0B2)};

// Fills everything below the horizon and so hides whatever was painted there before.
void DrawLawn(Painter& painter, const Ground& ground, Color grass) {
    float w = ground.width;
    painter.Fill(Outline::Rectangle({0, 0, w, ground.horizon}),
                 Paint::Down(Lighter(grass, 0.18f), Darker(grass, 0.32f)));
    // Light strips alternate with gaps of the same width. At a width of 100, the strip for i = 0
    // starts from 50 to 72 and the next one from 94 to 116. The outer ones begin far outside the
    // picture.
    for (int i = -8; i < 9; i += 2) {
        float from = w / 2 + static_cast<float>(i) * w * 0.22f;
        painter.Fill(ground.Strip(from, from + w * 0.22f),
                     Paint::Down(Lighter(grass, 0.4f).WithAlpha(0.22f), Lighter(grass, 0.2f).WithAlpha(0.2f)));
    }
}

// A band of people, or of empty seats, between two curves, in rows that get smaller toward the top.
void DrawStand(Painter& painter, const Dice& dice, Color color, float low, float high, float bend, bool isEmpty) {
    float w = painter.Width();
    Outline stand;
    // The lower edge rises by `bend` toward the sides and the upper one by 2.2 times as much, so
    // the stand looks taller where it comes closer.
    stand.Move({0, low + bend}).Curve({w / 2, low - bend * 0.4f}, {w, low + bend}).Line({w, high + bend * 2.2f});
    stand.Curve({w / 2, high - bend * 0.6f}, {0, high + bend * 2.2f});
    painter.Fill(stand, Paint::Down(Darker(color, 0.15f), Darker(color, 0.5f)));
    {
        // The block ends the clip before the outline is stroked, because the outer half of that
        // stroke lies outside the stand and would be cut off.
        Painter::Clip clip(painter, stand);
        constexpr int Rows = 9;
        for (int row = 0; row < Rows; ++row) {
            // Share runs from 0 in the lowest row to 8/9 in the highest. At a width of 100 the
            // size falls from 0.85 to about 0.59.
            float share = static_cast<float>(row) / Rows, size = w * 0.0085f * (1 - share * 0.35f);
            // Odd rows start one size further right, so that their people sit between those of the
            // row below.
            for (float x = size * static_cast<float>(row % 2); x < w; x += size * 2.3f) {
                // Side runs from -1 to 1 across the picture, and its square bends the row: no rise
                // in the middle, the full one at both edges. Higher rows bend more, which keeps
                // them in line with the upper edge of the stand.
                float side = (x / w - 0.5f) * 2, rise = bend * (1 + share * 1.2f) * side * side;
                // The seed comes from place and row, and the roll of the caller's dice gives each
                // stand a crowd of its own. Within a row the x values are far enough apart to give
                // different seeds.
                Dice one(static_cast<int64_t>(x * 97) + row * 7919 + dice.Roll("crowd", 9999));
                // About one place in nine stays free, also among empty seats, since this test
                // comes first.
                if (one.Roll("seat", 9) == 0) continue;
                float y = low + (high - low) * share + rise + size;
                if (isEmpty) {
                    painter.Fill(Outline::Rectangle({x - size * 0.8f, y - size, size * 1.6f, size * 1.5f}, size * 0.4f),
                                 Lighter(color, 0.3f - share * 0.2f));
                    continue;
                }
                // The stand's share of the color grows from 0.45 to about 0.67 toward the top, so
                // that distant people blend into it.
                painter.Fill(Outline::Circle({x, y}, size),
                             Mix(one.Pick("shirt", Festive), color, 0.45f + share * 0.25f));
            }
        }
    }
    painter.Stroke(stand, w * 0.006f, Darker(color, 0.6f));
}

// The shape of a cloud, 5 units wide.
const Outline& CloudShape() {
    // Built once, at the first call. The language makes other threads wait until it is finished,
    // which matters because pictures can be drawn on any thread. Callers scale and move copies of
    // it.
    static const Outline shape = Outline::Smooth({{-2.5f, -0.35f},
                                                  {-2.2f, 0.15f},
                                                  {-1.5f, 0.4f},
                                                  {-0.9f, 0.4f},
                                                  {-0.4f, 0.95f},
                                                  {0.5f, 0.95f},
                                                  {1, 0.45f},
                                                  {1.7f, 0.5f},
                                                  {2.4f, 0.05f},
                                                  {2.5f, -0.35f},
                                                  {0, -0.42f}});
    return shape;
}

}  // namespace

// The time isn't checked, so it must be below Sky::Times.
const Sky& Sky::At(Time time) {
    return Skies[time];
}

// The sky must be painted first, since the clouds are translucent. `bottom` is the lowest height
// for the middle of a cloud, not for its lower edge.
void DrawClouds(Painter& painter, const Dice& dice, const Sky& sky, float bottom) {
    float w = painter.Width(), h = painter.Height();
    for (int i = 0; i < 4; ++i) {
        // The roll is multiplied by 10 to leave room for the index: a roll of 42 gives the seeds
        // 420 to 423, one for each cloud.
        Dice cloud(dice.Roll("clouds", 100) * 10 + i);
        Vector2 at = {cloud.Between("x", 0, w), cloud.Between("y", bottom, h * 0.95f)};
        float size = cloud.Between("size", 4, 9);
        Color light = Lighter(sky.horizon, 0.7f);
        // Scaling comes before moving; otherwise the position would be scaled too. The shape is 5
        // units wide, so a size of 4 to 9 gives widths from 26 to 58.5.
        painter.Fill(CloudShape().Scaled({size * 1.3f, size}).Moved(at),
                     Paint::Down(light.WithAlpha(0.45f), light.WithAlpha(0.08f)));
    }
}

// A cloud that drifts over the field: a few small ones that have grown together.
void DrawCloud(Painter& painter, const Subject& subject) {
    Dice dice(subject.Number());
    // The three parts share this base line, which makes them look like one cloud with a flat
    // bottom.
    const float floor = painter.Height() * 0.3f;
    for (const char* part : {"back", "side", "front"}) {
        Dice one(dice.Roll(part, 1000));
        float size = one.Between("size", 9, 13);
        // Keeps the parts inside the picture: the largest reaches 32.5 to each side, so the cloud
        // lies between about 3.5 and 96.5 and isn't cut off.
        Vector2 at = {one.Between("x", 36, 64), floor + one.Between("y", 0, 4)};
        painter.Fill(CloudShape().Scaled({size, size}).Moved(at), Paint::Down(colors::White, Color::Hex(0xC9DAF7)));
    }
}

// A stadium as the striker sees it. "bg_1_empty" has no spectators.
void DrawStadium(Painter& painter, const Subject& subject) {
    Dice dice(subject.Number());
    const Sky sky = dice.Pick("sky", Skies);
    float w = painter.Width(), h = painter.Height(), horizon = h * 0.42f;
    painter.Fill(Outline::Rectangle({0, horizon, w, h - horizon}), Paint::Down(sky.top, sky.horizon));
    DrawClouds(painter, dice, sky, h * 0.68f);

    bool isEmpty = subject.name.ends_with("_empty");
    Color stand = Mix(sky.top, sky.horizon, 0.3f);
    // A dark wall behind both stands, which shows in the gap between them.
    painter.Fill(Outline::Rectangle({0, horizon, w, h * 0.12f}), Darker(stand, 0.5f));
    DrawStand(painter, dice, stand, horizon + h * 0.1f, horizon + h * 0.17f, h * 0.025f, isEmpty);
    // The lower stand has dice with another seed, because the same dice would give the same crowd
    // roll as in the upper one.
    DrawStand(painter, Dice(subject.Number() + 1), stand, horizon + h * 0.015f, horizon + h * 0.09f, h * 0.012f,
              isEmpty);
    for (float side : {0.1f, 0.9f}) {
        Vector2 lamp = {w * side, horizon + h * 0.34f};
        painter.Fill(Outline::Polygon({{lamp.x - w * 0.012f, horizon + h * 0.2f},
                                       {lamp.x + w * 0.012f, horizon + h * 0.2f},
                                       {lamp.x + w * 0.006f, lamp.y},
                                       {lamp.x - w * 0.006f, lamp.y}}),
                     Darker(stand, 0.55f));
        // The glow comes before the panel and the bulbs, so that it doesn't wash them out. It
        // fades to nothing at its rim.
        painter.Fill(Outline::Circle(lamp, w * 0.34f),
                     Paint::Round(lamp, w * 0.34f, sky.light.WithAlpha(0.5f), sky.light.WithAlpha(0)));
        Outline panel = Outline::Rectangle({lamp.x - w * 0.075f, lamp.y - w * 0.035f, w * 0.15f, w * 0.07f}, w * 0.01f);
        painter.Fill(panel, Darker(stand, 0.55f));
        // Two rows of four bulbs, the first four above. For i = 5 the column is 1, so the bulb
        // lies 0.017 of the width left of the lamp's middle, in the lower row.
        for (int i = 0; i < 8; ++i) {
            Vector2 bulb = {lamp.x + (static_cast<float>(i % 4) - 1.5f) * w * 0.034f,
                            lamp.y + (i < 4 ? 1.0f : -1.0f) * w * 0.016f};
            painter.Fill(Outline::Circle(bulb, w * 0.013f), Lighter(sky.light, 0.6f));
        }
    }

    Ground ground{w, horizon, {w / 2, horizon + h * 0.1f}};
    Color grass = Mix(Color::Hex(0x3CC46A), sky.top, 0.18f);
    DrawLawn(painter, ground, grass);
    // Boards around the pitch, then the goal.
    for (int i = 0; i < 8; ++i) {
        // The boards start a little below the horizon and hide the edge where lawn and stand meet.
        // One roll shifts the colors of all boards together, so neighbors differ: a shift of 3
        // gives 3, 4, 0, 1 and so on.
        float x = static_cast<float>(i) * w / 8;
        painter.Fill(Outline::Rectangle({x, horizon - h * 0.004f, w / 8, h * 0.02f}),
                     Mix(Festive[(static_cast<size_t>(i) + dice.Roll("boards", 5)) % 5], sky.top, 0.35f));
    }
    Color chalk = colors::White.WithAlpha(0.8f);
    float line = w * 0.008f;
    painter.Stroke(ground.Quad(w * -0.15f, w * 1.15f, h * 0.24f, horizon - h * 0.02f), line, chalk);
    painter.Stroke(ground.Quad(w * 0.15f, w * 0.85f, h * 0.34f, horizon - h * 0.02f), line * 0.7f, chalk);
    painter.Fill(Outline::Ellipse({w / 2, h * 0.285f}, {w * 0.012f, h * 0.003f}), chalk);
    // The center lies below the picture, so only the upper part of the ellipse shows as an arc at
    // the lower edge.
    painter.Stroke(Outline::Ellipse({w / 2, -h * 0.02f}, {w * 0.5f, h * 0.12f}), line * 1.3f, chalk);
    // The goal is drawn after the boards and stands in front of them. Its foot is just above the
    // far line of the two boxes.
    Rect goal = {w * 0.35f, horizon - h * 0.018f, w * 0.3f, h * 0.062f};
    painter.Fill(Outline::Rectangle(goal), colors::White.WithAlpha(0.14f));
    for (float x = goal.x; x < goal.XMax(); x += w * 0.015f)
        painter.Fill(Outline::Rectangle({x, goal.y, w * 0.0016f, goal.height}), chalk.WithAlpha(0.45f));
    for (float y = goal.y; y < goal.YMax(); y += w * 0.015f)
        painter.Fill(Outline::Rectangle({goal.x, y, goal.width, w * 0.0016f}), chalk.WithAlpha(0.45f));
    // Both posts lie mostly outside the net and overlap it by 0.4 of a line, which hides the ends
    // of the cords.
    painter.Fill(Outline::Rectangle({goal.x - line, goal.y, line * 1.4f, goal.height}), colors::White);
    painter.Fill(Outline::Rectangle({goal.XMax() - line * 0.4f, goal.y, line * 1.4f, goal.height}), colors::White);
    painter.Fill(Outline::Rectangle({goal.x - line, goal.YMax() - line, goal.width + line * 2, line * 1.4f}),
                 colors::White);
    // The lower part is darker, so that texts and buttons on it are readable.
    painter.Fill(Outline::Rectangle({0, 0, w, h * 0.3f}), Paint::Down(Ink.WithAlpha(0), Ink.WithAlpha(0.45f)));
}

// The club's own ground beside the trees, with what today's exercise needs.
void DrawTrainingGround(Painter& painter, const Subject& subject) {
    // Compared with the end of the name. No ending is the end of another one, so at most one fits;
    // a name without a fit gets the ground with nothing on it.
    static constexpr std::pair<std::string_view, Thing> Exercises[] = {{"bodytraining", Thing::Dumbbell},
                                                                       {"dash", Thing::Cone},
                                                                       {"lifting", Thing::Ball},
                                                                       {"powershoot", Thing::Ball},
                                                                       {"imagetraining", Thing::Whistle}};
    Dice dice(subject.Number());
    const Sky& sky = Skies[subject.name.ends_with("imagetraining") ? 1 : 0];
    float w = painter.Width(), h = painter.Height(), horizon = h * 0.46f;
    painter.Fill(Outline::Rectangle({0, horizon, w, h - horizon}), Paint::Down(sky.top, Lighter(sky.horizon, 0.2f)));
    DrawClouds(painter, dice, sky, h * 0.65f);
    for (int i = 0; i < 16; ++i) {
        Dice tree(i * 31 + subject.Number());
        // Sixteen trees at steps of a fifteenth put the first at the left edge and the last at the
        // right edge, so the row has no gap at the sides.
        float x = static_cast<float>(i) * w / 15, size = tree.Between("size", 7, 12);
        Color leaves = Mix(Color::Hex(0x2FA56A), sky.horizon, tree.Between("far", 0.05f, 0.35f));
        // The lower part of each crown reaches below the horizon and is covered by the lawn, so
        // the trees must come before DrawLawn.
        painter.Fill(Outline::Circle({x, horizon + size * 0.7f}, size),
                     Paint::Down(Lighter(leaves, 0.15f), Darker(leaves, 0.3f)));
    }
    for (float x = 0; x < w; x += w / 14)
        painter.Fill(Outline::Rectangle({x, horizon, w * 0.006f, h * 0.03f}), colors::White.WithAlpha(0.8f));
    painter.Fill(Outline::Rectangle({0, horizon + h * 0.026f, w, w * 0.008f}), colors::White.WithAlpha(0.8f));
    Ground ground{w, horizon, {w / 2, horizon + h * 0.1f}};
    DrawLawn(painter, ground, Color::Hex(0x45C46E));
    for (const auto& [end, thing] : Exercises) {
        if (!subject.name.ends_with(end)) continue;
        for (int i = 0; i < 6; ++i) {
            // Even indices stand on the left and odd ones on the right, in three rows that come
            // closer and get larger. For i = 5 the row is 5 / 2 = 2, which gives the right side, a
            // height of 0.2 and a size of 0.081 of the width.
            Vector2 at = ground.At(w * (i % 2 ? 0.95f : 0.05f), h * (0.34f - 0.07f * static_cast<float>(i / 2)));
            float size = w * (0.045f + 0.018f * static_cast<float>(i / 2));
            // The shadow is in the picture's units and is painted before the thing's own space
            // begins. That space ends with each turn of the loop, so the next thing isn't placed
            // inside it.
            painter.Fill(Outline::Ellipse(at + Vector2{0, -size * 0.9f}, {size, size * 0.2f}), Ink.WithAlpha(0.25f));
            Painter::Space space(painter, at, size);
            DrawThing(painter, thing, Color::Hex(0xFF8A2B));
        }
    }
    painter.Fill(Outline::Rectangle({0, 0, w, h * 0.3f}), Paint::Down(Ink.WithAlpha(0), Ink.WithAlpha(0.4f)));
}

// Twelve rays, 30 degrees apart. Each is 0.24 radians or about 14 degrees wide, which leaves gaps
// of about 16. They are as long as the picture is high, but fade out at 0.6 of that. They are
// translucent and belong on top of a finished ground.
void DrawLightRays(Painter& painter, Vector2 center, Color light) {
    float h = painter.Height();
    for (int i = 0; i < 12; ++i) {
        float angle = (static_cast<float>(i) * 30 + 8) * std::numbers::pi_v<float> / 180, half = 0.12f;
        auto end = [&](float turn) { return center + Vector2{std::cos(angle + turn), std::sin(angle + turn)} * h; };
        painter.Fill(Outline::Polygon({center, end(-half), end(half)}),
                     Paint::Round(center, h * 0.6f, light.WithAlpha(0.42f), light.WithAlpha(0)));
    }
}

// Rays of light and confetti, behind presents and victories.
void DrawCelebration(Painter& painter, const Subject& subject) {
    static constexpr Sky Grounds[] = {{Color::Hex(0x2348C8), Color::Hex(0x7FD4FF), colors::White},
                                      {Color::Hex(0xB3206B), Color::Hex(0xFFB08A), Color::Hex(0xFFF0A0)},
                                      {Color::Hex(0x5B2AB0), Color::Hex(0xE9A8FF), colors::White},
                                      {Color::Hex(0xC4541A), Color::Hex(0xFFE27A), colors::White}};
    Dice dice(subject.Number());
    const Sky sky = dice.Pick("ground", Grounds);
    float w = painter.Width(), h = painter.Height();
    Vector2 center = {w / 2, h * 0.56f};
    painter.Fill(Outline::Rectangle({0, 0, w, h}), Paint::Round(center, h * 0.62f, sky.horizon, sky.top));
    DrawLightRays(painter, center, sky.light);
    for (int i = 0; i < 130; ++i) {
        // Room for 1000 seeds per number, so the 130 papers of one picture share no seed with
        // those of the next.
        Dice paper(subject.Number() * 1000 + i);
        Vector2 at = {paper.Between("x", 0, w), paper.Between("y", 0, h)};
        float size = paper.Between("size", 0.8f, 2.4f);
        // A roll of 0 gives round corners, so about a third of the papers are round and the others
        // are plain rectangles.
        Outline piece =
            Outline::Rectangle({at.x - size, at.y - size / 2, size * 2, size}, paper.Roll("round", 3) ? 0 : size);
        painter.Fill(piece.Turned(paper.Between("turn", 0, 180), at), paper.Pick("colour", Festive).WithAlpha(0.85f));
    }
}

// Lines of speed, for the moment before a great shot.
void DrawSpeed(Painter& painter, const Subject& subject) {
    static constexpr Color Powers[] = {Color::Hex(0x3D6BFF), Color::Hex(0xE8455C), Color::Hex(0x8A4FD0),
                                       Color::Hex(0xF5A012), Color::Hex(0x0FA3C7)};
    Dice dice(subject.Number());
    Color power = dice.Pick("power", Powers);
    float w = painter.Width(), h = painter.Height();
    Vector2 center = {w * 0.5f, h * 0.55f};
    painter.Fill(Outline::Rectangle({0, 0, w, h}),
                 Paint::Round(center, h * 0.6f, Lighter(power, 0.5f), Darker(power, 0.75f)));
    for (int i = 0; i < 110; ++i) {
        Dice one(subject.Number() * 1000 + i);
        float angle = one.Between("angle", 0, 2 * std::numbers::pi_v<float>),
              half = one.Between("width", 0.003f, 0.018f);
        auto at = [&](float turn, float far) {
            return center + Vector2{std::cos(angle + turn), std::sin(angle + turn)} * far;
        };
        // Every third line is dark, beginning with the first; the others are light.
        Color line = i % 3 ? Lighter(power, 0.85f).WithAlpha(0.65f) : Darker(power, 0.85f).WithAlpha(0.7f);
        // A needle that begins 0.14 to 0.3 of the height away from the center and widens outward.
        // This leaves the middle free, and the broad end lies outside the picture in a tall
        // format.
        painter.Fill(Outline::Polygon({at(0, h * one.Between("start", 0.14f, 0.3f)), at(-half, h), at(half, h)}), line);
    }
}

// The pitch from above, goals at the left and at the right.
void DrawPitchPlan(Painter& painter, const Subject&) {
    constexpr int Stripes = 12;
    constexpr float Line = 0.35f;
    float w = painter.Width(), h = painter.Height(), margin = 1.6f;
    const Color grass = Color::Hex(0x1F8F4E);
    for (int i = 0; i < Stripes; ++i) {
        float x = w * static_cast<float>(i) / Stripes;
        // Each stripe is 0.1 wider than its share, so that no thin gap shows between two of them.
        // The next stripe covers the surplus.
        painter.Fill(Outline::Rectangle({x, 0, w / Stripes + 0.1f, h}), i % 2 ? grass : Darker(grass, 0.12f));
    }
    Color chalk = colors::White.WithAlpha(0.75f);
    // Draws the same box at both ends, centered in height. For a depth of 14 at a width of 100,
    // the left one covers 1.6 to 15.6 and the right one 84.4 to 98.4.
    auto box = [&](float depth, float height) {
        float y = (h - height) / 2;
        painter.Stroke(Outline::Rectangle({margin, y, depth, height}), Line, chalk);
        painter.Stroke(Outline::Rectangle({w - margin - depth, y, depth, height}), Line, chalk);
    };
    painter.Stroke(Outline::Rectangle({margin, margin, w - 2 * margin, h - 2 * margin}), Line, chalk);
    painter.Stroke(Outline::Polygon({{w / 2, margin}, {w / 2, h - margin}}), Line, chalk);
    painter.Stroke(Outline::Ellipse({w / 2, h / 2}, {8, 5.5f}), Line, chalk);
    box(14, h * 0.62f);
    box(5, h * 0.3f);
    // The nets behind the lines.
    for (float x : {0.0f, w - margin}) {
        // The nets fill the margin outside the goal lines, so their depth changes with it.
        painter.Fill(Outline::Rectangle({x, h * 0.42f, margin, h * 0.16f}), colors::White.WithAlpha(0.9f));
    }
}

}  // namespace engine_core::artwork
