/*
 * Paints pictures from plain shapes, one function for each thing, and a subject's number picks the
 * variant where a thing has several. Most functions first open a Standing, which turns picture
 * units into units of the place, and then use a Slanted to turn column, row and height into points
 * of the picture. There is no depth test: what is painted later covers what came before, so the
 * order of calls runs from shadow and far parts to near parts and details. Scattered details come
 * from Dice with fixed seeds, so that a picture looks the same each time it is drawn. The painter
 * is the only state the functions share.
 */
#include "engine_core/artwork/slanted.h"

// Draws the buildings and things of the harbor town on the training's board, each as a picture of its own.
namespace engine_core::artwork {
namespace {

constexpr Color Lawn = Color::Hex(0x7FD46E), Blossom = Color::Hex(0xFF7FA8), Stone = Color::Hex(0xE9DCC6);
constexpr Color Wood = Color::Hex(0xC98E58), Water = Color::Hex(0x35A9E6), Sand = Color::Hex(0xF7DFA0);
constexpr Color Wall = Color::Hex(0xFFF3DC), Iron = Color::Hex(0x39427A), Glass = Color::Hex(0x9BE2FF);
constexpr Color Coral = Color::Hex(0xF2634C), Blue = Color::Hex(0x3D6BFF), Gold = Color::Hex(0xFFC93C);

// The space in which a thing is drawn: the picture is `width` units wide, and the middle of the place is a unit above
// its lower edge.
struct Standing : Painter::Space {
    // The picture's own space is 100 units wide, so x = 0 lands at 50, its middle, and one unit of
    // the place becomes 100 / width picture units. A larger width therefore shows more of the
    // surroundings at a smaller size. The drawing functions hold it as a named local to their end,
    // because everything they paint is measured in this space.
    Standing(Painter& painter, float width) : Space(painter, {50, FootHeight * 100 / width}, 100 / width) {}
};

// Scatters flat spots over a place. Each spot has Dice of its own, seeded with seed * 64 + i, so
// neighboring seeds share no spots as long as count stays at 64 or less. The limit of 0.42 applies
// to the middles of the spots; a place reaches from -0.5 to 0.5, so a wide spot can still touch
// the edge.
void Speckle(Painter& painter, const Slanted& place, int64_t seed, int count, Color color, Vector2 size) {
    for (int i = 0; i < count; ++i) {
        Dice spot(seed * 64 + i);
        Vector2 at = place.At(spot.Between("c", -0.42f, 0.42f), spot.Between("r", -0.42f, 0.42f));
        painter.Fill(Outline::Ellipse(at, size * spot.Between("s", 0.6f, 1.2f)), color);
    }
}

// The seed alone decides where spots and tufts lie, so two lawns with the same seed look the same.
void DrawLawn(Painter& painter, const Slanted& place, int64_t seed) {
    // Half a place is 0.5, and the extra 0.003 lets neighboring grounds overlap by a hair, so that
    // no seam shows between them. The other grounds use the same measure.
    painter.Fill(place.Square(0.503f), Lawn);
    Speckle(painter, place, seed, 5, Darker(Lawn, 0.12f).WithAlpha(0.5f), {0.16f, 0.05f});
    for (int i = 0; i < 4; ++i) {
        Dice tuft(seed * 32 + i);
        Vector2 at = place.At(tuft.Between("c", -0.36f, 0.36f), tuft.Between("r", -0.36f, 0.36f));
        // Three thin triangles share one foot and differ only in where their tips lean, which
        // makes a tuft. They are partly transparent, so they look darker where they overlap at the
        // foot.
        for (float lean : {-0.05f, 0.0f, 0.05f}) {
            painter.Fill(
                Outline::Polygon({at + Vector2{-0.015f, 0}, at + Vector2{lean, 0.09f}, at + Vector2{0.015f, 0}}),
                Darker(Lawn, 0.28f).WithAlpha(0.8f));
        }
    }
}

void DrawPaving(Painter& painter, const Slanted& place) {
    painter.Fill(place.Square(0.503f), Stone);
    // Four slabs of 0.47 by 0.47 around the middle. They end 0.015 short of the middle lines and
    // of the place's edge, so the joint is 0.03 wide inside a place and also where two paved
    // places meet.
    for (float c : {-0.25f, 0.25f}) {
        for (float r : {-0.25f, 0.25f}) {
            // The product is positive where column and row have the same sign, so the two slabs on
            // one diagonal are dark and the other two are light.
            bool isDark = c * r > 0;
            painter.Fill(place.Area(c - 0.235f, r - 0.235f, c + 0.235f, r + 0.235f),
                         isDark ? Darker(Stone, 0.05f) : Lighter(Stone, 0.25f));
        }
    }
}

// Paints a dark ground first and lays the planks on it, so that the gaps between them are simply
// the ground left uncovered.
void DrawPlanks(Painter& painter, const Slanted& place) {
    constexpr int count = 5;
    painter.Fill(place.Square(0.503f), Darker(Wood, 0.4f));
    for (int i = 0; i < count; ++i) {
        // Each plank takes a fifth of the place, but fills only 0.93 of it: the first runs from
        // -0.5 to -0.314 and the next starts at -0.3. The last ends at 0.486, so the same gap of
        // 0.014 remains before the neighboring place.
        float from = -0.5f + static_cast<float>(i) / count, to = from + 0.93f / count;
        painter.Fill(place.Area(from, -0.503f, to, 0.503f), i % 2 ? Wood : Lighter(Wood, 0.14f));
        // The nail sits near one end on even planks and near the other end on odd ones.
        painter.Fill(Outline::Ellipse(place.At((from + to) / 2, i % 2 ? 0.4f : -0.4f), {0.025f, 0.018f}),
                     Ink.WithAlpha(0.5f));
    }
}

// Works around the origin of the current space and not around a place passed in, so a caller can
// shift the whole group of waves with a Painter::Space, as DrawOpenSea does.
void DrawCrests(Painter& painter, int64_t seed) {
    for (int i = 0; i < 3; ++i) {
        Dice wave(seed * 16 + i);
        Vector2 at = Slanted().At(wave.Between("column", -0.28f, 0.28f), wave.Between("row", -0.28f, 0.28f));
        float width = wave.Between("width", 0.12f, 0.26f);
        Outline crest;
        // Two curves between the same end points make a crescent. A curve with one control point
        // rises to half of that point's height, so the edges reach 0.045 and 0.0225 in the middle,
        // and the shape thins to nothing at both ends.
        crest.Move(at + Vector2{-width, 0}).Curve(at + Vector2{0, 0.09f}, at + Vector2{width, 0});
        crest.Curve(at + Vector2{0, 0.045f}, at + Vector2{-width, 0});
        painter.Fill(crest, colors::White.WithAlpha(0.5f));
    }
}

void DrawShadow(Painter& painter, Vector2 at, Vector2 radii) {
    painter.Fill(Outline::Ellipse(at, radii), Ink.WithAlpha(0.22f));
}

// A crown of overlapping circles that reads as one shape, used for trees and bushes. Offsets and
// radii are multiples of size, so only the outline keeps its width when the crown grows.
void DrawCrown(Painter& painter, Vector2 at, float size, Color leaf) {
    constexpr Vector2 parts[] = {{-0.5f, -0.1f}, {0.5f, -0.12f}, {0, 0.42f}, {-0.3f, 0.3f}, {0.32f, 0.28f}, {0, -0.2f}};
    // All circles are outlined before any is filled. The fills then cover every line inside the
    // crown, and ink stays only around the whole. The inner half of the stroke is covered as well,
    // so a stroke of Line * 2 shows as Line. Outlining and filling circle by circle would leave
    // rings among the leaves.
    for (Vector2 part : parts) painter.Stroke(Outline::Circle(at + part * size, size * 0.62f), Line * 2, Ink);
    for (Vector2 part : parts) painter.Fill(Outline::Circle(at + part * size, size * 0.62f), Darker(leaf, 0.2f));
    // Three smaller circles carry the light. Their gradient is centered up and to the left of
    // each, and the darker crown stays visible around them as shade.
    for (Vector2 part : {Vector2{-0.48f, 0.0f}, {0.42f, -0.02f}, {-0.04f, 0.46f}}) {
        Vector2 middle = at + part * size;
        painter.Fill(Outline::Circle(middle, size * 0.52f),
                     Paint::Round(middle + Vector2{-0.2f, 0.25f} * size, size * 0.8f, Lighter(leaf, 0.35f), leaf));
    }
}

// Draws only the branches; DrawTree has already painted the trunk, whose upper part the lowest
// tier covers.
void DrawFir(Painter& painter) {
    constexpr Color leaf = Color::Hex(0x2F9E73);
    struct Tier {
        float low, high, width;
    };
    // The tiers go from the bottom up and overlap: the second begins at 0.62 while the first ends
    // at 0.95. Each tier thus covers the tip of the one below, and reversing the order would show
    // the tips on top.
    for (const Tier& tier : {Tier{0.3f, 0.95f, 0.5f}, Tier{0.62f, 1.25f, 0.41f}, Tier{0.95f, 1.6f, 0.3f}}) {
        Outline branches;
        branches.Move({0, tier.high})
            .Curve({tier.width * 0.4f, tier.low + 0.22f}, {tier.width, tier.low})
            .Curve({0, tier.low - 0.16f}, {-tier.width, tier.low})
            .Curve({-tier.width * 0.4f, tier.low + 0.22f}, {0, tier.high});
        Draw(painter, branches, Paint::Down(Lighter(leaf, 0.3f), Darker(leaf, 0.15f)), Line);
    }
}

// Brings its own leaning trunk, so DrawTree calls it before painting the straight one.
void DrawPalm(Painter& painter) {
    constexpr Color leaf = Color::Hex(0x3DB56B);
    Outline trunk;
    trunk.Move({-0.1f, 0})
        .Curve({0.02f, 0.6f}, {0.16f, 1.2f})
        .Line({0.27f, 1.17f})
        .Curve({0.14f, 0.6f}, {0.1f, -0.02f});
    trunk.Line({-0.1f, 0});
    Draw(painter, trunk, Paint::Down(Lighter(Wood, 0.2f), Darker(Wood, 0.1f)), Line);
    for (float share : {0.2f, 0.4f, 0.6f, 0.8f}) {
        // The marks follow the bend of the trunk: x grows with the square of the share. At 0.2 the
        // mark is at about (0.023, 0.24), at 0.8 at about (0.149, 0.96). If the trunk's curves
        // change, this formula has to follow them.
        Vector2 at = {share * share * 0.12f + share * 0.09f, share * 1.2f};
        painter.Stroke(Outline::Polygon({at + Vector2{-0.05f, 0.01f}, at + Vector2{0.06f, -0.01f}}), 0.025f,
                       Darker(Wood, 0.4f));
    }
    // The crown's middle lies at the upper end of the trunk, so the roots of the fronds hide the
    // trunk's cut edge.
    constexpr Vector2 top = {0.21f, 1.2f};
    for (Vector2 tip :
         {Vector2{-0.62f, 0.08f}, {0.62f, 0.06f}, {-0.5f, -0.34f}, {0.5f, -0.36f}, {-0.2f, 0.34f}, {0.28f, 0.34f}}) {
        Vector2 lift = {tip.x * 0.45f, tip.y * 0.5f + 0.3f};
        Outline frond;
        // Both edges of a frond run between the same two points, and the control point of the
        // lower edge is 0.24 lower. This makes the leaf about 0.12 thick in the middle and pointed
        // at both ends.
        frond.Move(top).Curve(top + lift, top + tip).Curve(top + lift - Vector2{0, 0.24f}, top);
        Draw(painter, frond, Paint::Down(Lighter(leaf, 0.3f), leaf), Line);
    }
    for (Vector2 at : {Vector2{-0.06f, -0.06f}, {0.07f, -0.07f}})
        Draw(painter, Outline::Circle(top + at, 0.065f), Darker(Wood, 0.35f), Line * 0.7f);
}

// `along` and `width` are shares of the wall, where 0 and 1 are its two ends, while `height` and
// `tall` are units of height above the wall's base. `along` is the middle of the window and
// `height` the lower edge of the glass. The white frame reaches 0.15 of the width past the glass
// on each side, so windows and doors need that much room between them.
void DrawWindowOn(Painter& painter, const Slanted::Wall& wall, float along, float height, float width, float tall) {
    painter.Fill(wall.Area(along - width * 0.65f, height - tall * 0.12f, along + width * 0.65f, height + tall * 1.1f),
                 colors::White);
    painter.Stroke(wall.Area(along - width * 0.65f, height - tall * 0.12f, along + width * 0.65f, height + tall * 1.1f),
                   Line * 0.7f, Ink);
    Outline glass = wall.Area(along - width / 2, height, along + width / 2, height + tall);
    painter.Fill(glass, Paint::Down(Lighter(Glass, 0.4f), Color::Hex(0x4BA6E8)));
    painter.Stroke(wall.Line({along, height}, {along, height + tall}), Line * 0.6f, colors::White);
}

// A cottage with a gable to the right and a door in its front.
void DrawCottage(Painter& painter, const Slanted& place, float size, float height, Color paint, Color tiles) {
    // The ridge runs from left to right over row 0. For the house's size of 0.44 and height of
    // 1.05 it lies at 1.05 + 0.44 * 1.15 = 1.556, which gives the roof a pitch of 1.15.
    float low = -size, high = size, middle = 0, ridge = height + size * 1.15f;
    place.Box(painter, {low, low, high, high}, 0, height, paint);
    Slanted::Wall front = place.Front(low, high, high), side = place.Side(high, high, low);
    Outline gable =
        Outline::Polygon({place.At(high, high, height), place.At(high, low, height), place.At(high, middle, ridge)});
    // The windows and the door have to come after the box, which would paint over them, and before
    // the roof, whose front eaves hang over the wall.
    DrawWindowOn(painter, side, 0.5f, height * 0.32f, 0.42f, 0.36f);
    DrawWindowOn(painter, front, 0.74f, height * 0.36f, 0.3f, 0.36f);
    Draw(painter, front.Area(0.22f, 0, 0.48f, height * 0.72f), Paint::Down(Lighter(tiles, 0.15f), Darker(tiles, 0.3f)),
         Line);
    painter.Fill(Outline::Circle(front.At(0.44f, height * 0.34f), 0.03f), Gold);

    constexpr float eaves = 0.13f;
    // The far slope of the roof comes before the gable and the near slope, which cover most of it
    // and leave only what shows behind them.
    Outline behind = Outline::Polygon({place.At(low - eaves, middle, ridge), place.At(high + eaves, middle, ridge),
                                       place.At(high + eaves, low - eaves, height - 0.1f),
                                       place.At(low - eaves, low - eaves, height - 0.1f)});
    Draw(painter, behind, Darker(tiles, 0.25f), Line);
    painter.Fill(gable, Darker(paint, 0.16f));
    painter.Stroke(gable, Line, Ink);
    // This window starts at 0.95 of the wall's height and so reaches up into the gable. It can be
    // painted only after the gable is filled. Wall coordinates go on above the wall's top, so the
    // same side wall serves for it.
    DrawWindowOn(painter, side, 0.5f, height * 0.95f, 0.3f, 0.3f);
    // Gives the part of the near slope between two shares, where 0 is the eaves and 1 the ridge.
    // The same helper yields the whole slope, its outline and, with equal shares, a single line
    // across it.
    auto slope = [&](float from, float to) {
        // Shares of the way from the eaves to the ridge.
        float edge = high + eaves, drop = height - eaves * 1.15f;
        auto at = [&](float column, float share) {
            return place.At(column, std::lerp(edge, middle, share), std::lerp(drop, ridge + 0.02f, share));
        };
        return Outline::Polygon(
            {at(low - eaves, from), at(high + eaves, from), at(high + eaves, to), at(low - eaves, to)});
    };
    painter.Fill(slope(0, 1), Paint::Down(Lighter(tiles, 0.18f), tiles));
    // With both shares equal the polygon collapses into a line, which gives the rows of tiles at
    // 0.2, 0.4, 0.6 and 0.8. They come before the outline, so the ink covers their ends.
    for (float row = 0.2f; row < 1; row += 0.2f) painter.Stroke(slope(row, row), Line * 0.45f, Darker(tiles, 0.3f));
    painter.Stroke(slope(0, 1), Line, Ink);
}

// `foot` is the lower end of the pole, and the cloth flies to the right from its top. The pole
// comes first, so the cloth lies over it.
void DrawFlag(Painter& painter, Vector2 foot, float height, Color cloth) {
    painter.Stroke(Outline::Polygon({foot, foot + Vector2{0, height}}), Line * 1.6f, Ink);
    Vector2 top = foot + Vector2{0, height};
    Outline flag;
    flag.Move(top).Curve(top + Vector2{0.25f, 0.12f}, top + Vector2{0.5f, -0.04f}).Line(top + Vector2{0.5f, -0.34f});
    flag.Curve(top + Vector2{0.25f, -0.18f}, top + Vector2{0, -0.3f}).Line(top);
    Draw(painter, flag, Paint::Down(Lighter(cloth, 0.2f), cloth), Line);
}

}  // namespace

// Grass, sand, planks, water and paving fill their place to its edges, so that neighbors become one ground.
void DrawGround(Painter& painter, const Subject& subject) {
    Standing standing(painter, Slanted::Width);
    Slanted place;
    // The subject's number is read as a MapTip. Sand and water use fixed seeds, so all their
    // places look alike.
    switch (static_cast<MapTip>(subject.Number())) {
        case MapTip::Sand:
            painter.Fill(place.Square(0.503f), Sand);
            Speckle(painter, place, 7, 12, Darker(Sand, 0.14f).WithAlpha(0.5f), {0.05f, 0.025f});
            break;
        case MapTip::Planks: DrawPlanks(painter, place); break;
        case MapTip::Water:
            painter.Fill(place.Square(0.503f), Water);
            DrawCrests(painter, 3);
            break;
        case MapTip::Paving: DrawPaving(painter, place); break;
        // Any number without a case of its own becomes a lawn, and the number serves as the seed,
        // so different numbers have different tufts.
        default: DrawLawn(painter, place, subject.Number()); break;
    }
}

void DrawTree(Painter& painter, const Subject& subject) {
    Standing standing(painter, Slanted::Width);
    DrawShadow(painter, {0.08f, -0.04f}, {0.52f, 0.2f});
    auto kind = static_cast<MapTip>(subject.Number());
    // The palm leaves here with only the shadow painted; the other trees share the trunk below.
    if (kind == MapTip::Palm) return DrawPalm(painter);
    Outline trunk;
    trunk.Move({-0.12f, 0})
        .Curve({-0.06f, 0.25f}, {-0.09f, 0.55f})
        .Line({0.09f, 0.55f})
        .Curve({0.06f, 0.25f}, {0.13f, 0});
    trunk.Curve({0, -0.07f}, {-0.13f, 0});
    Draw(painter, trunk, Paint::Down(Darker(Wood, 0.45f), Darker(Wood, 0.1f)), Line);
    if (kind == MapTip::Fir) return DrawFir(painter);
    bool isBlossoming = kind == MapTip::BlossomingTree;
    // The crown comes after the trunk and has to reach below its top: the lowest circle has its
    // middle at 0.88 - 0.1 = 0.78 and a radius of 0.31, so it ends at 0.47, and the trunk ends at
    // 0.55. A kind that is not palm, fir or blossoming gets the plain green crown.
    DrawCrown(painter, {0, 0.88f}, 0.5f, isBlossoming ? Color::Hex(0xFF9EC4) : Color::Hex(0x43B864));
    if (!isBlossoming) return;
    for (Vector2 at : {Vector2{-0.3f, 0.95f}, {0.02f, 1.2f}, {0.3f, 0.85f}, {-0.06f, 0.8f}, {0.18f, 1.02f}})
        painter.Fill(Outline::Star(at, 5, 0.07f, 0.04f), colors::White);
    // Petals have fallen all around.
    for (Vector2 at : {Vector2{-0.45f, 0.02f}, {-0.3f, -0.14f}, {0.32f, -0.16f}, {0.55f, 0.0f}, {0.06f, -0.2f}})
        painter.Fill(Outline::Ellipse(at, {0.045f, 0.028f}), Color::Hex(0xFFC2DA));
}

void DrawFlowers(Painter& painter, const Subject&) {
    Standing standing(painter, Slanted::Width);
    DrawLawn(painter, {}, 6);
    constexpr Color petals[] = {Blossom, colors::White, Gold, Color::Hex(0xB58CFF)};
    std::vector<std::pair<Vector2, int>> places;
    for (int i = 0; i < 12; ++i) {
        Dice flower(i + 3);
        // Twelve flowers start from a grid of four columns and three rows. The shift added below
        // is at most 0.09 and 0.1, less than the steps of 0.22 and 0.27, so flowers look scattered
        // but never trade places in the grid.
        float column = static_cast<float>(i % 4) * 0.22f - 0.36f, row = static_cast<float>(i / 4) * 0.27f - 0.3f;
        // The kind i * 7 % 4 runs 0, 3, 2, 1 and then repeats, so it stays within the four petal
        // colors. It is stored with the place because the sorting below changes the order.
        places.emplace_back(
            Slanted().At(column + flower.Between("column", 0, 0.09f), row + flower.Between("row", 0, 0.1f)), i * 7 % 4);
    }
    // Flowers higher in the picture stand farther back and are painted first, so that nearer ones
    // cover their stems.
    std::ranges::sort(places, [](const auto& a, const auto& b) { return a.first.y > b.first.y; });
    for (const auto& [foot, kind] : places) {
        Vector2 head = foot + Vector2{0, 0.2f};
        painter.Stroke(Outline::Polygon({foot, head}), 0.035f, Darker(Lawn, 0.45f));
        Outline bloom = Outline::Star(head, 5, 0.13f, 0.075f);
        painter.Stroke(bloom, 0.05f, Ink);
        painter.Fill(bloom, petals[kind]);
        // Kind 2 has gold petals, on which a gold middle would not show, so it gets a coral one.
        painter.Fill(Outline::Circle(head, 0.04f), kind == 2 ? Coral : Gold);
    }
}

void DrawCrates(Painter& painter, const Subject&) {
    Standing standing(painter, Slanted::Width);
    Slanted place;
    DrawShadow(painter, {0.05f, -0.08f}, {0.75f, 0.33f});
    // Draws one crate whose half width is `size`, with a frame and a diagonal board on the two
    // walls in view. Heights on a wall count from its base, so the same numbers fit a crate that
    // stands on others.
    auto crate = [&](float column, float row, float base, float size, Color wood) {
        Slanted::Footprint area = {column - size, row - size, column + size, row + size};
        place.Box(painter, area, base, base + size * 2.3f, wood);
        for (const Slanted::Wall& wall : {place.Front(area.left, area.right, area.front, base),
                                          place.Side(area.right, area.front, area.back, base)}) {
            painter.Stroke(wall.Area(0.14f, size * 0.35f, 0.86f, size * 1.95f), Line * 0.7f, Darker(wood, 0.45f));
            painter.Stroke(wall.Line({0.14f, size * 0.35f}, {0.86f, size * 1.95f}), Line * 0.7f, Darker(wood, 0.45f));
        }
    };
    // The crates go from back to front, and the stacked one comes last. A lower crate is 0.17 *
    // 2.3 = 0.391 high, so a base of 0.39 sets the fourth on top of the three; both numbers have
    // to change together.
    crate(-0.2f, -0.2f, 0, 0.17f, Lighter(Wood, 0.1f));
    crate(0.2f, -0.16f, 0, 0.17f, Wood);
    crate(-0.16f, 0.2f, 0, 0.17f, Wood);
    crate(-0.02f, -0.02f, 0.39f, 0.16f, Lighter(Wood, 0.2f));
    DrawBall(painter, place.At(0.22f, 0.22f, 0.17f), 0.18f, 20);
}

void DrawLampPost(Painter& painter, const Subject&) {
    Standing standing(painter, Slanted::Width);
    DrawShadow(painter, {0.06f, -0.03f}, {0.28f, 0.12f});
    Draw(painter, Outline::Ellipse({0, 0.02f}, {0.17f, 0.09f}), Iron, Line);
    Draw(painter, Outline::Rectangle({-0.045f, 0.02f, 0.09f, 1.95f}), Iron, Line);
    // The glow lies over the post but under the lantern, which stays clear. Its color fades to
    // full transparency at the circle's own radius, so no rim shows.
    painter.Fill(Outline::Circle({0, 2.15f}, 0.62f),
                 Paint::Round({0, 2.15f}, 0.62f, Color::Hex(0xFFE9A8, 0.75f), Color::Hex(0xFFE9A8, 0)));
    Draw(painter, Outline::Polygon({{-0.13f, 1.95f}, {0.13f, 1.95f}, {0.19f, 2.32f}, {-0.19f, 2.32f}}),
         Paint::Down(colors::White, Color::Hex(0xFFD872)), Line);
    Draw(painter, Outline::Polygon({{-0.25f, 2.3f}, {0.25f, 2.3f}, {0, 2.55f}}), Iron, Line);
    // A basket of flowers halfway up.
    Draw(painter, Outline::Ellipse({0.2f, 1.25f}, {0.17f, 0.12f}), Color::Hex(0x43B864), Line);
    for (Vector2 at : {Vector2{0.1f, 1.3f}, {0.22f, 1.34f}, {0.3f, 1.26f}})
        painter.Fill(Outline::Circle(at, 0.05f), Blossom);
}

void DrawBoat(Painter& painter, const Subject&) {
    Standing standing(painter, Slanted::Width);
    painter.Fill(Outline::Ellipse({0, -0.06f}, {0.86f, 0.3f}), colors::White.WithAlpha(0.45f));
    Outline hull;
    hull.Move({-0.85f, 0.32f}).Curve({-0.72f, -0.14f}, {-0.42f, -0.16f}).Line({0.42f, -0.16f});
    hull.Curve({0.78f, -0.1f}, {0.92f, 0.42f}).Curve({0, 0.18f}, {-0.85f, 0.32f});
    Draw(painter, hull, Paint::Down(Coral, Darker(Coral, 0.35f)), Line);
    painter.Stroke(Outline::Polygon({{-0.78f, 0.16f}, {0.86f, 0.22f}}), 0.05f, colors::White);
    // The mast stands between the sails: with its width of 0.075 it spans 0.0125 to 0.0875, while
    // the jib ends at -0.02 and the sail begins at 0.11.
    painter.Stroke(Outline::Polygon({{0.05f, 0.2f}, {0.05f, 1.95f}}), 0.075f, Ink);
    Outline sail;
    sail.Move({0.11f, 1.88f}).Curve({0.8f, 1.2f}, {0.78f, 0.46f}).Line({0.11f, 0.46f}).Line({0.11f, 1.88f});
    Draw(painter, sail, Paint::Down(colors::White, Color::Hex(0xD7E4FF)), Line);
    Outline jib;
    jib.Move({-0.02f, 1.7f}).Curve({-0.5f, 1.0f}, {-0.66f, 0.46f}).Line({-0.02f, 0.46f}).Line({-0.02f, 1.7f});
    Draw(painter, jib, Paint::Down(Lighter(Blue, 0.35f), Blue), Line);
    DrawBall(painter, {0.4f, 0.86f}, 0.16f);
}

void DrawStall(Painter& painter, const Subject&) {
    Standing standing(painter, Slanted::Width);
    Slanted place;
    DrawShadow(painter, {0.05f, -0.06f}, {0.86f, 0.42f});
    place.Box(painter, {-0.32f, -0.32f, 0.32f, 0.32f}, 0, 0.62f, Lighter(Wood, 0.1f));
    constexpr Color fruit[] = {Coral, Gold, Color::Hex(0x7BD45A), Color::Hex(0xFF9B3D)};
    // The fruit lies in three rows of four, painted from the back row to the front. i % 4 is both
    // the column and the color, so each column holds one kind of fruit.
    for (int i = 0; i < 12; ++i) {
        Vector2 at =
            place.At(-0.24f + 0.16f * static_cast<float>(i % 4), -0.05f + 0.15f * static_cast<float>(i / 4), 0.68f);
        Draw(painter, Outline::Circle(at, 0.09f), fruit[i % 4], Line * 0.6f);
    }
    // Only three posts are drawn; the one at the far left corner is left out. They come before the
    // awning, so the cloth covers their upper ends.
    for (Vector2 post : {place.At(-0.38f, 0.38f), place.At(0.38f, 0.38f), place.At(0.38f, -0.38f)}) {
        painter.Stroke(Outline::Polygon({post, post + Vector2{0, 1.32f}}), 0.07f, Ink);
        painter.Stroke(Outline::Polygon({post, post + Vector2{0, 1.32f}}), 0.03f, Lighter(Wood, 0.3f));
    }
    constexpr int stripes = 6;
    constexpr float low = 1.22f, high = 1.68f, reach = 0.46f;
    Vector2 tip = place.At(0, 0, high + 0.22f);
    // Paints one slope of the awning. `at` turns a share from 0 to 1 into a point on the hem, and
    // every stripe is a triangle from a piece of the hem to the common tip.
    auto side = [&](auto at, float shade) {
        for (int i = 0; i < stripes; ++i) {
            float from = static_cast<float>(i) / stripes, to = static_cast<float>(i + 1) / stripes;
            Color cloth = Darker(i % 2 ? colors::White : Coral, shade);
            painter.Fill(Outline::Polygon({at(from), at(to), tip}), cloth);
            Vector2 hem = (at(from) + at(to)) / 2;
            // Rounds off the lower end of a stripe. The ellipse has the stripe's color, so its
            // upper half vanishes in the stripe and only the lower half hangs down as a scallop.
            painter.Fill(Outline::Ellipse(hem, {(at(to) - at(from)).Length() * 0.5f, 0.09f}), cloth);
        }
        painter.Stroke(Outline::Polygon({at(0), at(1), tip}), Line, Ink);
    };
    // The front hem ends at the corner where the side hem begins, so the two slopes meet there.
    // With an even number of stripes the front ends in white and the side starts in coral, and the
    // pattern goes on around the corner.
    side([&](float share) { return place.At(std::lerp(-reach, reach, share), reach, low); }, 0);
    side([&](float share) { return place.At(reach, std::lerp(reach, -reach, share), low); }, 0.12f);
    painter.Fill(Outline::Circle(tip, 0.07f), Gold);
}

void DrawHouse(Painter& painter, const Subject& subject) {
    Standing standing(painter, 3 * Slanted::Width / 2);
    Slanted place;
    static constexpr Color roofs[] = {Coral, Blue, Color::Hex(0x1FB6A0), Color::Hex(0xF59A2E)};
    static constexpr Color walls[] = {Wall, Color::Hex(0xFFE0E6), Color::Hex(0xE2F3FF), Color::Hex(0xFFF0B8)};
    // Four pictures show houses, and the first of them has the number 14.
    auto form = static_cast<size_t>(std::clamp<int64_t>(subject.Number() - 14, 0, 3));
    DrawShadow(painter, {0.1f, -0.1f}, {1.2f, 0.56f});
    DrawCottage(painter, place, 0.44f, 1.05f, walls[form], roofs[form]);
}

// The clubhouse with two floors, a balcony for speeches, and a ball above the door.
void DrawTownClubhouse(Painter& painter, const Subject&) {
    Standing standing(painter, 5 * Slanted::Width / 2);
    Slanted place;
    // The house covers two by two places, and the origin is the middle of the one nearest the
    // viewer. From there it reaches back and left to -1.4, just inside the far edge at -1.5, and
    // ahead to 0.44, just inside the near edge at 0.5.
    constexpr Slanted::Footprint area = {-1.4f, -1.4f, 0.44f, 0.44f};
    constexpr float height = 1.7f;
    place.Box(painter, area, 0, height, Wall);
    Slanted::Wall front = place.Front(area.left, area.right, area.front),
                  side = place.Side(area.right, area.front, area.back);
    for (const Slanted::Wall& wall : {front, side}) {
        painter.Fill(wall.Area(0, 0, 1, 0.3f), Blue.WithAlpha(wall.shade ? 0.85f : 1));
        painter.Stroke(wall.Area(0, 0, 1, 0.3f), Line * 0.6f, Ink);
        for (float along : {0.14f, 0.38f, 0.62f, 0.86f}) DrawWindowOn(painter, wall, along, 1.05f, 0.12f, 0.36f);
    }
    // The front has lower windows only near its ends, because the door takes the shares from 0.36
    // to 0.64.
    for (float along : {0.14f, 0.86f}) DrawWindowOn(painter, front, along, 0.42f, 0.13f, 0.36f);
    for (float along : {0.2f, 0.5f, 0.8f}) DrawWindowOn(painter, side, along, 0.42f, 0.14f, 0.36f);
    Draw(painter, front.Area(0.36f, 0, 0.64f, 0.82f), Paint::Down(Lighter(Blue, 0.2f), Darker(Blue, 0.3f)), Line);
    painter.Stroke(front.Line({0.5f, 0}, {0.5f, 0.82f}), Line * 0.8f, Ink);

    // A roof with four sides.
    constexpr float eaves = 0.14f;
    constexpr float top = height + 1.05f, in = 0.62f;
    auto corner = [&](float column, float row) { return place.At(column, row, height - 0.05f); };
    float left = area.left - eaves, right = area.right + eaves, back = area.back - eaves, ahead = area.front + eaves;
    // The ridge is shorter than the house by 0.62 at each end, which leaves it from -0.78 to
    // -0.18. That makes the side slope a triangle and the front slope a trapezoid.
    Vector2 ridgeLeft = place.At(area.left + in, (area.back + area.front) / 2, top),
            ridgeRight = place.At(area.right - in, (area.back + area.front) / 2, top);
    Outline frontSlope = Outline::Polygon({corner(left, ahead), corner(right, ahead), ridgeRight, ridgeLeft});
    Outline sideSlope = Outline::Polygon({corner(right, ahead), corner(right, back), ridgeRight});
    // The back slope comes first, so that the two near ones cover it. The slope on the left is not
    // drawn at all.
    Draw(painter, Outline::Polygon({corner(left, back), corner(right, back), ridgeRight, ridgeLeft}),
         Darker(Blue, 0.35f), Line);
    painter.Fill(sideSlope, Darker(Blue, 0.22f));
    painter.Fill(frontSlope, Paint::Down(Lighter(Blue, 0.3f), Blue));
    {
        // The clip keeps the rows of tiles inside the slope. Its block closes before the outlines,
        // because the clip would cut off the outer half of their strokes.
        Painter::Clip clip(painter, frontSlope);
        for (int i = 1; i < 7; ++i) {
            float share = static_cast<float>(i) / 7;
            // Both ends move up their own edge by the same share, so each row stays parallel to
            // the eaves and gets shorter toward the ridge.
            painter.Stroke(Outline::Polygon({Mix(corner(left, ahead), ridgeLeft, share),
                                             Mix(corner(right, ahead), ridgeRight, share)}),
                           Line * 0.5f, Darker(Blue, 0.3f));
        }
    }
    painter.Stroke(sideSlope, Line, Ink);
    painter.Stroke(frontSlope, Line, Ink);
    Vector2 crest = front.At(0.5f, height + 0.28f);
    // The crest reaches from the wall up over the eaves, so it has to follow the roof.
    Draw(painter, Outline::Circle(crest, 0.42f), Paint::Down(Color::Hex(0xFFF0A0), Gold), Line);
    DrawBall(painter, crest, 0.3f, 12);
    DrawFlag(painter, ridgeRight, 0.95f, Coral);
    DrawFlag(painter, ridgeLeft, 0.95f, Gold);
}

void DrawTower(Painter& painter, const Subject&) {
    Standing standing(painter, 3 * Slanted::Width / 2);
    DrawShadow(painter, {0.12f, -0.1f}, {1.0f, 0.5f});
    Draw(painter, Outline::Ellipse({0, 0.02f}, {0.86f, 0.48f}), Paint::Down(Color::Hex(0xD5DDF3), Color::Hex(0x8B97BE)),
         Line);
    constexpr float foot = 0.62f, head = 0.4f, height = 4.1f;
    // Gives the piece of the tower between two heights. The radius shrinks evenly from 0.62 at the
    // foot to 0.4 at 4.1, so pieces fit the tower's sides at any height: at 1.64 it is 0.532. The
    // lower and upper edges sag, which makes the tower look round.
    auto ring = [&](float low, float high) {
        auto radius = [&](float at) { return std::lerp(foot, head, at / height); };
        float a = radius(low), b = radius(high), base = 0.15f;
        Outline part;
        part.Move({-a, base + low}).Curve({0, base + low - a * 0.62f}, {a, base + low}).Line({b, base + high});
        part.Curve({0, base + high - b * 0.62f}, {-b, base + high}).Line({-a, base + low});
        return part;
    };
    Outline tower = ring(0, height);
    painter.Fill(tower, colors::White);
    {
        Painter::Clip clip(painter, tower);
        // A fifth of the height is 0.82, so three coral bands that start at 0, 1.64 and 3.28 leave
        // two white ones between them, and the last ends exactly at the top.
        for (float low : {0.0f, 1.64f, 3.28f}) painter.Fill(ring(low, low + 0.82f), Coral);
        // Shade and light are plain rectangles, taller than the tower; the clip trims them to its
        // shape.
        painter.Fill(Outline::Rectangle({0.12f, -1, 1, 7}), Ink.WithAlpha(0.14f));
        painter.Fill(Outline::Rectangle({-0.5f, -1, 0.16f, 7}), colors::White.WithAlpha(0.45f));
    }
    painter.Stroke(tower, Line, Ink);
    for (float at : {1.25f, 2.85f})
        Draw(painter, Outline::Rectangle({-0.1f, at, 0.2f, 0.32f}, 0.09f), Glass, Line * 0.8f);
    Draw(painter, Outline::Rectangle({-0.17f, 0.0f, 0.34f, 0.56f}, 0.12f),
         Paint::Down(Lighter(Blue, 0.2f), Darker(Blue, 0.2f)), Line);
    // The top of the tower: ring lifts everything by 0.15, and this sum has to match that. The
    // lantern, the glow and the dome are all placed from here.
    float gallery = 0.15f + height;
    Draw(painter, Outline::Ellipse({0, gallery - 0.05f}, {0.62f, 0.24f}), Iron, Line);
    painter.Fill(Outline::Circle({0, gallery + 0.42f}, 1.1f),
                 Paint::Round({0, gallery + 0.42f}, 1.1f, Color::Hex(0xFFF3B0, 0.8f), Color::Hex(0xFFF3B0, 0)));
    Draw(painter, Outline::Rectangle({-0.3f, gallery, 0.6f, 0.68f}, 0.05f),
         Paint::Down(colors::White, Color::Hex(0xFFDF7A)), Line);
    painter.Stroke(Outline::Polygon({{0, gallery}, {0, gallery + 0.68f}}), Line * 0.8f, Ink);
    // The dome starts at 0.66, a little below the lantern's top at 0.68, so it covers that edge.
    Outline dome;
    dome.Move({-0.42f, gallery + 0.66f})
        .Curve({-0.36f, gallery + 1.14f}, {0, gallery + 1.18f})
        .Curve({0.36f, gallery + 1.14f}, {0.42f, gallery + 0.66f});
    dome.Line({-0.42f, gallery + 0.66f});
    Draw(painter, dome, Paint::Down(Lighter(Coral, 0.2f), Darker(Coral, 0.2f)), Line);
    painter.Fill(Outline::Circle({0, gallery + 1.24f}, 0.07f), Gold);
}

void DrawBush(Painter& painter, const Subject&) {
    Standing standing(painter, Slanted::Width);
    DrawShadow(painter, {0.05f, -0.05f}, {0.66f, 0.28f});
    DrawCrown(painter, {-0.28f, 0.24f}, 0.36f, Color::Hex(0x4CC06A));
    DrawCrown(painter, {0.24f, 0.2f}, 0.42f, Color::Hex(0x3BAF63));
    for (Vector2 at : {Vector2{-0.35f, 0.34f}, {-0.1f, 0.12f}, {0.2f, 0.4f}, {0.45f, 0.2f}, {0.12f, 0.08f}}) {
        // The stroke reaches a radius of 0.065 and the fill 0.055, so a thin rim of ink of 0.01
        // remains around each blossom.
        painter.Stroke(Outline::Circle(at, 0.05f), 0.03f, Ink);
        painter.Fill(Outline::Circle(at, 0.055f), Blossom);
    }
}

void DrawBench(Painter& painter, const Subject&) {
    Standing standing(painter, Slanted::Width);
    Slanted place;
    DrawShadow(painter, {0.04f, -0.04f}, {0.62f, 0.26f});
    // The bench runs along the rows with its back to the left. Legs come first, then the back
    // boards, and the seat last, as it lies nearer. The legs end at 0.26, where the seat begins.
    for (float row : {-0.26f, 0.26f}) place.Box(painter, {-0.1f, row - 0.04f, 0.12f, row + 0.04f}, 0, 0.26f, Iron);
    for (float low : {0.42f, 0.58f}) place.Box(painter, {-0.13f, -0.34f, -0.09f, 0.34f}, low, low + 0.1f, Wood);
    for (float column : {-0.07f, 0.06f})
        place.Box(painter, {column, -0.34f, column + 0.1f, 0.34f}, 0.26f, 0.32f, Lighter(Wood, 0.1f));
}

void DrawFountain(Painter& painter, const Subject&) {
    Standing standing(painter, Slanted::Width);
    DrawShadow(painter, {0.05f, -0.08f}, {1.0f, 0.54f});
    Draw(painter, Outline::Ellipse({0, -0.02f}, {0.95f, 0.54f}), Paint::Down(colors::White, Color::Hex(0xA9B4D2)),
         Line);
    // The rim has the same radii as the ellipse below it and lies 0.14 higher, so the strip left
    // uncovered at the bottom looks like the basin's wall.
    Draw(painter, Outline::Ellipse({0, 0.12f}, {0.95f, 0.54f}), Color::Hex(0xEEF2FF), Line);
    Draw(painter, Outline::Ellipse({0, 0.1f}, {0.78f, 0.42f}), Paint::Down(Lighter(Water, 0.35f), Water), Line * 0.8f);
    Draw(painter, Outline::Rectangle({-0.13f, 0.08f, 0.26f, 0.62f}, 0.05f),
         Paint::Down(colors::White, Color::Hex(0xB9C4DE)), Line);
    Draw(painter, Outline::Ellipse({0, 0.74f}, {0.44f, 0.2f}), Color::Hex(0xEEF2FF), Line);
    painter.Fill(Outline::Ellipse({0, 0.76f}, {0.34f, 0.13f}), Lighter(Water, 0.3f));
    // The sign of side mirrors a jet and its size sets the reach: 1 lands at 0.52 and 0.5 at 0.26.
    for (float side : {-1.0f, -0.5f, 0.5f, 1.0f}) {
        Outline jet;
        jet.Move({side * 0.02f, 1.0f}).Curve({side * 0.34f, 1.36f}, {side * 0.52f, 0.26f});
        jet.Curve({side * 0.3f, 1.22f}, {side * 0.02f, 1.0f});
        painter.Stroke(jet, 0.05f, colors::White.WithAlpha(0.85f));
    }
    // The ball comes last and hides the point near 1.0 where the jets begin.
    DrawBall(painter, {0, 1.02f}, 0.22f, 15);
}

void DrawParasol(Painter& painter, const Subject&) {
    Standing standing(painter, Slanted::Width);
    Slanted place;
    DrawShadow(painter, {0.08f, -0.04f}, {0.72f, 0.32f});
    Draw(painter, place.Area(-0.1f, -0.02f, 0.16f, 0.4f), Paint::Down(Lighter(Blue, 0.5f), Blue), Line * 0.8f);
    painter.Stroke(Outline::Polygon({{-0.05f, 0}, {0.05f, 1.2f}}), 0.07f, Ink);
    constexpr int panels = 6;
    Vector2 tip = {0.06f, 1.46f};
    // Gives the corners of the hem for i from 0 to panels. The hem is a parabola: 0.92 high at
    // both ends and 0.7 in the middle, like the near side of a round cloth.
    auto hem = [](int i) {
        float share = static_cast<float>(i) / panels, x = std::lerp(-0.78f, 0.86f, share);
        return Vector2{x, 0.92f - 0.22f * (1 - (2 * share - 1) * (2 * share - 1))};
    };
    for (int i = 0; i < panels; ++i) {
        Outline panel;
        panel.Move(hem(i)).Curve((hem(i) + hem(i + 1)) / 2 + Vector2{0, 0.06f}, hem(i + 1));
        // Neighboring panels use the same corner and the same control point for their common edge,
        // so their edges coincide and no gap opens between them.
        panel.Curve(Mix(hem(i + 1), tip, 0.6f) + Vector2{0, 0.1f}, tip)
            .Curve(Mix(hem(i), tip, 0.6f) + Vector2{0, 0.1f}, hem(i));
        Draw(painter, panel, i % 2 ? colors::White : Coral, Line * 0.8f);
    }
    painter.Fill(Outline::Circle(tip + Vector2{0, 0.03f}, 0.06f), Gold);
}

void DrawRock(Painter& painter, const Subject&) {
    Standing standing(painter, Slanted::Width);
    DrawShadow(painter, {0.05f, -0.06f}, {0.78f, 0.34f});
    constexpr Color stone = Color::Hex(0x9BA7C8);
    // The corners are multiples of size around `at`, so one shape serves for both rocks. The light
    // polygon on top is the face turned to the sky.
    auto rock = [&](Vector2 at, float size) {
        Outline whole = Outline::Polygon({at + Vector2{-1, -0.1f} * size, at + Vector2{-0.7f, 0.6f} * size,
                                          at + Vector2{-0.1f, 0.95f} * size, at + Vector2{0.6f, 0.7f} * size,
                                          at + Vector2{1, 0} * size, at + Vector2{0.4f, -0.35f} * size,
                                          at + Vector2{-0.5f, -0.38f} * size});
        Draw(painter, whole, Paint::Down(Lighter(stone, 0.3f), Darker(stone, 0.15f)), Line);
        painter.Fill(Outline::Polygon({at + Vector2{-0.1f, 0.9f} * size, at + Vector2{0.56f, 0.66f} * size,
                                       at + Vector2{0.1f, 0.3f} * size, at + Vector2{-0.55f, 0.5f} * size}),
                     Lighter(stone, 0.5f));
    };
    // The rock farther back comes first, and the larger, nearer one overlaps it.
    rock({-0.34f, 0.2f}, 0.36f);
    rock({0.3f, 0.08f}, 0.48f);
}

// Draws the edge of land where water follows: a quay, a beach, the posts of a pier. Neighboring places cover the rest.
void DrawGroundEdge(Painter& painter, const Subject& subject) {
    // The origin is the middle of the picture here and not near its lower edge, because an edge
    // spreads to all sides of the place.
    Painter::Space standing(painter, {50, painter.Height() / 2}, 100 / EdgeWidth);
    Slanted place;
    auto ground = static_cast<MapTip>(subject.Number());
    // A beach is three squares, each smaller than the last, so that bands of shallow water, foam
    // and wet sand remain. The smallest still reaches 0.565, past the 0.503 that a ground covers.
    if (ground == MapTip::Sand) {
        painter.Fill(place.Square(0.68f), Lighter(Water, 0.3f));
        painter.Fill(place.Square(0.6f), colors::White.WithAlpha(0.85f));
        painter.Fill(place.Square(0.565f), Darker(Sand, 0.08f));
        return;
    }
    bool isPier = ground == MapTip::Planks;
    // Just past the 0.503 of a ground, so a narrow rim of quay or pier stays in view around it.
    constexpr float reach = 0.53f;
    float depth = isPier ? 0.16f : 0.36f;
    Color stone = isPier ? Darker(Wood, 0.25f) : Color::Hex(0xC9BFB2);
    painter.Stroke(Outline::Polygon({place.At(-reach, reach, -depth), place.At(reach, reach, -depth),
                                     place.At(reach, -reach, -depth)}),
                   0.14f, colors::White.WithAlpha(0.5f));
    if (isPier) {
        // The posts come before the walls, so the deck's edge covers their upper ends.
        for (Vector2 foot :
             {place.At(-0.4f, reach), place.At(0.4f, reach), place.At(reach, 0), place.At(reach, -0.4f)}) {
            Draw(painter, Outline::Rectangle({foot.x - 0.05f, foot.y - 0.42f, 0.1f, 0.4f}, 0.03f), Darker(Wood, 0.4f),
                 Line * 0.7f);
        }
    }
    // The walls start at -depth, so height 0 on them is the water line and `depth` is the level of
    // the ground.
    Slanted::Wall front = place.Front(-reach, reach, reach, -depth), side = place.Side(reach, reach, -reach, -depth);
    Draw(painter, front.Area(0, 0, 1, depth), stone, Line);
    Draw(painter, side.Area(0, 0, 1, depth), Darker(stone, 0.18f), Line);
    if (!isPier) {
        for (const Slanted::Wall& wall : {front, side}) {
            // One line halfway up makes two courses of stone. The lower is split at 0.25 and 0.75
            // and the upper at 0.5, so the joints are staggered.
            painter.Stroke(wall.Line({0, depth / 2}, {1, depth / 2}), Line * 0.4f, Darker(stone, 0.4f));
            for (float along : {0.25f, 0.75f})
                painter.Stroke(wall.Line({along, 0}, {along, depth / 2}), Line * 0.4f, Darker(stone, 0.4f));
            painter.Stroke(wall.Line({0.5f, depth / 2}, {0.5f, depth}), Line * 0.4f, Darker(stone, 0.4f));
        }
    }
    Draw(painter, place.Square(reach), isPier ? Darker(Wood, 0.1f) : Lighter(stone, 0.5f), Line);
}

// The rod points to the left, with its line in the water.
void DrawFishingRod(Painter& painter, const Subject&) {
    // Uses the picture's own units, 100 across, without a Standing, as the ball and the gull below
    // do.
    Outline rod = Outline::Polygon({{94, 36}, {14, 82}});
    // One path is stroked twice, and the narrower stroke leaves 1 unit of ink on each side.
    painter.Stroke(rod, 3.6f, Ink);
    painter.Stroke(rod, 1.6f, Color::Hex(0xE8A35C));
    painter.Stroke(Outline::Polygon({{14, 82}, {10, 12}}), 0.9f, colors::White);
    Draw(painter, Outline::Circle({10, 11}, 3.4f), Coral, 1.4f);
}

void DrawPlayedBall(Painter& painter, const Subject&) {
    DrawBall(painter, {50, 50}, 44, 10);
}

void DrawGull(Painter& painter, const Subject&) {
    // Everything is measured from x = 50, so the sign of side mirrors the wing: the tips lie at 4
    // and 96. The lambda returns the outline by value, so nothing refers to its local after it
    // ends.
    auto wing = [](float side) {
        Outline wing;
        wing.Move({50, 28})
            .Curve({50 + side * 22, 60}, {50 + side * 46, 44})
            .Curve({50 + side * 26, 46}, {50 + side * 4, 16});
        return wing.Line({50, 28});
    };
    for (float side : {-1.0f, 1.0f}) Draw(painter, wing(side), Paint::Down(colors::White, Color::Hex(0xC9D6F5)), 3);
    // The body comes after the wings and covers the place where they join.
    Draw(painter, Outline::Ellipse({50, 24}, {13, 9}), colors::White, 3);
    Draw(painter, Outline::Polygon({{62, 27}, {72, 23}, {62, 20}}), Gold, 2);
    painter.Fill(Outline::Circle({57, 27}, 1.8f), Ink);
}

// The open sea. The picture can be repeated in all directions.
void DrawOpenSea(Painter& painter, const Subject&) {
    painter.Fill(Outline::Rectangle({0, 0, 100, painter.Height()}), Water);
    Painter::Space space(painter, {50, painter.Height() / 2}, 100 / (2 * Slanted::Width));
    for (Vector2 middle : {Vector2{-1.28f, 0.74f}, {1.28f, -0.74f}, {0, 0}, {1.3f, 0.7f}, {-1.2f, -0.7f}}) {
        Painter::Space wave(painter, middle, 1);
        // The seed comes from the middle, cut toward zero: -10, 10, 0, 15 and -14. They all
        // differ, so no group of waves repeats another within the picture.
        DrawCrests(painter, static_cast<int64_t>(middle.x * 10 + middle.y * 3));
    }
}

}  // namespace engine_core::artwork
