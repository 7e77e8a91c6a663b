#include "engine_core/artwork/recipes.h"

// The items that lie on the training board, each 2 units wide around the origin. Their pictures have no ground.
namespace engine_core::artwork {
namespace {

constexpr Color Red = Color::Hex(0xE8455C), Yellow = Color::Hex(0xFFD84D);
constexpr float Edge = 0.08f;

// A line that doesn't close, from one point over the others.
Outline Thread(std::vector<Vector2> points) {
    points.insert(points.end(), points.rbegin() + 1, points.rend() - 1);
    return Outline::Polygon(points);
}

// A flask with the face of a frog.
void DrawFrogFlask(Painter& painter) {
    constexpr Metal Green = {Color::Hex(0x8DE86A), Color::Hex(0x1E9C5A)};
    Draw(painter, Outline::Rectangle({-0.2f, 0.62f, 0.4f, 0.34f}, 0.08f), Yellow, Edge);
    Outline body = Outline::Rectangle({-0.62f, -0.96f, 1.24f, 1.54f}, 0.34f);
    for (float x : {-0.36f, 0.36f}) Draw(painter, Outline::Circle({x, 0.48f}, 0.28f), Green.light, Edge);
    Draw(painter, body, Paint::Down(Green.light, Green.deep), Edge);
    {
        Painter::Clip clip(painter, body);
        painter.Fill(Outline::Ellipse({0, -0.8f}, {0.44f, 0.42f}), Color::Hex(0xE4FBC4));
    }
    painter.Stroke(body, Edge, Ink);
    for (float x : {-0.36f, 0.36f}) {
        painter.Fill(Outline::Circle({x, 0.48f}, 0.24f), Green.light);
        painter.Fill(Outline::Circle({x, 0.48f}, 0.18f), colors::White);
        painter.Fill(Outline::Circle({x * 0.9f, 0.46f}, 0.1f), Ink);
        painter.Fill(Outline::Ellipse({x * 1.15f, -0.05f}, {0.11f, 0.07f}), Color::Hex(0xFF8FA0));
    }
    painter.Stroke(Thread({{-0.3f, 0.08f}, {-0.17f, -0.03f}, {0, -0.07f}, {0.17f, -0.03f}, {0.3f, 0.08f}}), 0.08f, Ink);
}

// A soft bag with a cap, and a snowflake on it.
void DrawIceBag(Painter& painter) {
    Outline bag = Outline::Smooth({{-0.3f, 0.44f},
                                   {-0.68f, 0.08f},
                                   {-0.92f, -0.4f},
                                   {-0.6f, -0.88f},
                                   {0, -0.94f},
                                   {0.6f, -0.88f},
                                   {0.92f, -0.4f},
                                   {0.68f, 0.08f},
                                   {0.3f, 0.44f}});
    Draw(painter, bag, Paint::Down(Color::Hex(0xDDF5FF), Color::Hex(0x4F9DF0)), Edge);
    for (float x : {-0.24f, 0.0f, 0.24f}) {  // the folds below the cap
        painter.Stroke(Thread({{x, 0.38f}, {x * 1.7f, 0.14f}}), 0.05f, Color::Hex(0x2F6FD0));
    }
    for (float degrees : {0.0f, 60.0f, 120.0f}) {
        Outline ray = Thread({{0, 0.4f}, {0, -0.4f}});
        for (float end : {-1.0f, 1.0f}) {
            ray.Add(Thread({{-0.13f, 0.38f * end}, {0, 0.24f * end}, {0.13f, 0.38f * end}}));
        }
        painter.Stroke(ray.Turned(degrees, {}).Moved({0, -0.42f}), 0.09f, colors::White);
    }
    Draw(painter, Outline::Rectangle({-0.42f, 0.38f, 0.84f, 0.26f}, 0.1f), Paint::Down(Color::Hex(0xFF8F8F), Red),
         Edge);
    Draw(painter, Outline::Rectangle({-0.24f, 0.62f, 0.48f, 0.3f}, 0.08f), Paint::Down(Color::Hex(0xFF8F8F), Red),
         Edge);
}

// A page from the coach's notebook: handwriting, and a plan with an arrow.
void DrawNote(Painter& painter) {
    constexpr Color Pencil = Color::Hex(0x3D5BC8);
    auto turned = [](const Outline& outline) { return outline.Turned(-8, {}); };
    Outline page = Outline::Polygon({{-0.7f, 0.86f}, {0.7f, 0.86f}, {0.7f, -0.56f}, {0.36f, -0.92f}, {-0.7f, -0.92f}});
    Draw(painter, turned(page), Paint::Down(Color::Hex(0xFFFBE4), Color::Hex(0xFFE694)), Edge);
    Draw(painter, turned(Outline::Polygon({{0.7f, -0.56f}, {0.36f, -0.56f}, {0.36f, -0.92f}})), Color::Hex(0xF2B84B),
         Edge * 0.8f);
    for (float y : {0.46f, 0.2f}) {
        painter.Stroke(turned(Thread({{-0.48f, y},
                                      {-0.3f, y + 0.08f},
                                      {-0.16f, y - 0.04f},
                                      {0.04f, y + 0.08f},
                                      {0.2f, y - 0.03f},
                                      {0.46f, y + 0.04f}})),
                       0.07f, Pencil);
    }
    painter.Stroke(turned(Outline::Circle({-0.38f, -0.6f}, 0.12f)), 0.07f, Red);
    painter.Stroke(turned(Thread({{-0.2f, -0.5f}, {0.06f, -0.2f}, {0.4f, -0.22f}})), 0.07f, Red);
    painter.Stroke(turned(Thread({{0.26f, -0.1f}, {0.42f, -0.22f}, {0.28f, -0.36f}})), 0.07f, Red);
    Draw(painter, Outline::Circle({0.04f, 0.82f}, 0.15f), Paint::Down(Color::Hex(0xFF8F8F), Red), Edge);
}

void DrawSocks(Painter& painter) {
    for (Vector2 place : {Vector2{0.22f, 0.1f}, Vector2{-0.42f, -0.06f}}) {
        Outline sock;
        sock.Move({-0.28f, 0.84f}).Line({0.28f, 0.84f}).Line({0.28f, -0.06f});
        sock.Curve({0.34f, -0.3f}, {0.72f, -0.3f}, {0.72f, -0.58f}).Curve({0.72f, -0.86f}, {0.3f, -0.84f});
        sock.Line({0.02f, -0.84f}).Curve({-0.42f, -0.84f}, {-0.3f, -0.3f}, {-0.28f, 0.84f});
        sock = sock.Moved(place);
        Draw(painter, sock, Paint::Down(Color::Hex(0xFFE98A), Color::Hex(0xF5A012)), Edge);
        {
            Painter::Clip clip(painter, sock);
            for (float y : {0.42f, 0.14f})
                painter.Fill(Outline::Rectangle({-0.5f + place.x, y + place.y, 1, 0.15f}), Red);
            painter.Fill(Outline::Circle(place + Vector2{0.78f, -0.72f}, 0.34f), Red);
            painter.Fill(Outline::Circle(place + Vector2{-0.34f, -0.7f}, 0.3f), Red);
        }
        painter.Stroke(sock, Edge, Ink);
        Draw(painter, Outline::Rectangle({place.x - 0.33f, place.y + 0.66f, 0.66f, 0.24f}, 0.08f), colors::White, Edge);
    }
}

// A bottle of glass with a slice of lemon on its label.
void DrawLemonade(Painter& painter) {
    Outline bottle;
    bottle.Move({-0.17f, 0.76f}).Line({0.17f, 0.76f}).Curve({0.17f, 0.3f}, {0.52f, 0.3f}, {0.52f, -0.06f});
    bottle.Line({0.52f, -0.8f}).Curve({0.52f, -0.97f}, {0.36f, -0.97f}).Line({-0.36f, -0.97f});
    bottle.Curve({-0.52f, -0.97f}, {-0.52f, -0.8f}).Line({-0.52f, -0.06f});
    bottle.Curve({-0.52f, 0.3f}, {-0.17f, 0.3f}, {-0.17f, 0.76f});
    DrawPlate(painter, bottle, {Color::Hex(0xFFF6A8), Color::Hex(0xFFC21F)}, Edge);
    Draw(painter, Outline::Rectangle({-0.23f, 0.72f, 0.46f, 0.2f}, 0.06f), Red, Edge);
    Vector2 lemon = {0, -0.36f};
    Draw(painter, Outline::Circle(lemon, 0.39f), Color::Hex(0xFFD41F), Edge * 0.8f);
    painter.Fill(Outline::Circle(lemon, 0.31f), colors::White);
    for (float degrees = 0; degrees < 360; degrees += 60) {
        Outline piece =
            Outline::Polygon({{0.05f, 0.03f}, {0.26f, 0.12f}, {0.29f, 0}, {0.26f, -0.12f}, {0.05f, -0.03f}});
        painter.Fill(piece.Turned(degrees + 30, {}).Moved(lemon), Color::Hex(0xFFDF3D));
    }
    painter.Fill(Outline::Rectangle({-0.4f, -0.1f, 0.09f, 0.3f}, 0.04f), colors::White.WithAlpha(0.8f));
}

void DrawStones(Painter& painter) {
    struct Stone {
        Vector2 place;
        Vector2 size;
        float degrees;
        Metal color;
    };
    static constexpr Stone Stones[] = {
        {{0.02f, 0.3f}, {0.44f, 0.34f}, 8, {Color::Hex(0xF2F6FF), Color::Hex(0x8D9CC6)}},
        {{0.44f, -0.4f}, {0.48f, 0.36f}, -10, {Color::Hex(0xE8D9C8), Color::Hex(0x9C7F6B)}},
        {{-0.42f, -0.42f}, {0.52f, 0.4f}, 12, {Color::Hex(0xC6D2EE), Color::Hex(0x66769F)}}};
    for (const Stone& stone : Stones) {
        auto place = [&](std::vector<Vector2> points) {
            return Outline::Smooth(points).Scaled(stone.size).Turned(stone.degrees, {}).Moved(stone.place);
        };
        Draw(painter, place({{-1, -0.1f}, {-0.55f, 0.8f}, {0.3f, 0.95f}, {1, 0.25f}, {0.8f, -0.75f}, {-0.6f, -0.85f}}),
             Paint::Down(stone.color.light, stone.color.deep), Edge);
        painter.Fill(place({{-0.6f, 0.2f}, {-0.3f, 0.62f}, {0.2f, 0.66f}, {-0.2f, 0.4f}}),
                     colors::White.WithAlpha(0.75f));
    }
}

void DrawGlasses(Painter& painter) {
    for (float side : {-1.0f, 1.0f}) {
        Outline temple = Thread({{0.82f * side, 0.1f}, {0.96f * side, 0.42f}});
        painter.Stroke(temple, 0.2f, Ink);
        painter.Stroke(temple, 0.08f, Red);
    }
    painter.Stroke(Thread({{-0.2f, 0.04f}, {0, 0.14f}, {0.2f, 0.04f}}), 0.24f, Ink);
    painter.Stroke(Thread({{-0.2f, 0.04f}, {0, 0.14f}, {0.2f, 0.04f}}), 0.1f, Red);
    for (float x : {-0.48f, 0.48f}) {
        Outline lens = Outline::Circle({x, -0.08f}, 0.38f);
        painter.Stroke(lens, 0.28f, Ink);
        painter.Fill(lens, Paint::Down(Color::Hex(0xF2FCFF), Color::Hex(0x7CC8FF)));
        {
            Painter::Clip clip(painter, lens);
            for (float shine : {-0.16f, 0.08f}) {
                painter.Stroke(Thread({{x + shine - 0.2f, -0.5f}, {x + shine + 0.24f, 0.34f}}), 0.1f, colors::White);
            }
        }
        painter.Stroke(lens, 0.12f, Red);
    }
}

// A boot whose laces are tied in a large bow.
void DrawLaces(Painter& painter) {
    {
        Painter::Space space(painter, {0, -0.16f}, 1);
        DrawThing(painter, Thing::Boot, Color::Hex(0x3D6BFF));
    }
    Vector2 knot = {0.1f, 0.42f};
    for (float side : {-1.0f, 1.0f}) {
        Outline end = Thread({knot, knot + Vector2{0.16f * side, -0.2f}, knot + Vector2{0.34f * side, -0.34f}});
        painter.Stroke(end, 0.22f, Ink);
        painter.Stroke(end, 0.1f, Yellow);
        Outline loop = Outline::Ellipse(knot + Vector2{0.3f * side, 0.14f}, {0.24f, 0.15f})
                           .Turned(28 * side, knot + Vector2{0.3f * side, 0.14f});
        painter.Stroke(loop, 0.22f, Ink);
        painter.Stroke(loop, 0.1f, Yellow);
    }
    Draw(painter, Outline::Circle(knot, 0.13f), Yellow, Edge);
}

// A whistle that is being blown.
void DrawLoudWhistle(Painter& painter) {
    for (float degrees : {62.0f, 92.0f, 122.0f}) {
        Outline ray =
            Outline::Rectangle({0.72f, -0.05f, 0.28f, 0.1f}, 0.05f).Turned(degrees, {}).Moved({-0.22f, -0.2f});
        painter.Stroke(ray, 0.14f, Ink);
        painter.Fill(ray, Yellow);
    }
    Painter::Space space(painter, {0, -0.26f}, 0.92f);
    DrawThing(painter, Thing::Whistle, Color::Hex(0xF5A012));
}

// A seagull with the key of a clockwork in its back.
void DrawClockworkSeagull(Painter& painter) {
    constexpr Metal Brass = {Color::Hex(0xFFE98A), Color::Hex(0xD98300)};
    auto turned = [](const Outline& outline) { return outline.Turned(-48, {}).Moved({0, -0.14f}); };
    Draw(painter, turned(Outline::Rectangle({-0.07f, -0.66f, 0.14f, 0.5f})), Brass.deep, Edge);
    for (float x : {-0.2f, 0.2f}) {
        Outline ring = turned(Outline::Ellipse({x, -0.72f}, {0.18f, 0.16f}));
        painter.Stroke(ring, 0.25f, Ink);
        painter.Stroke(ring, 0.11f, Brass.light);
    }
    DrawThing(painter, Thing::Seagull, colors::White);
}

void DrawDrum(Painter& painter) {
    Outline barrel;
    barrel.Move({-0.72f, 0.24f}).Curve({-0.92f, -0.3f}, {-0.68f, -0.76f}).Curve({0, -1.06f}, {0.68f, -0.76f});
    barrel.Curve({0.92f, -0.3f}, {0.72f, 0.24f}).Line({-0.72f, 0.24f});
    Draw(painter, barrel, Paint::Down(Color::Hex(0xFF6B6B), Color::Hex(0xA81E3A)), Edge);
    {
        Painter::Clip clip(painter, barrel);
        painter.Stroke(
            Thread(
                {{-0.9f, 0}, {-0.6f, -0.74f}, {-0.3f, -0.1f}, {0, -0.84f}, {0.3f, -0.1f}, {0.6f, -0.74f}, {0.9f, 0}}),
            0.08f, Yellow);
    }
    painter.Stroke(barrel, Edge, Ink);
    Draw(painter, Outline::Ellipse({0, 0.24f}, {0.8f, 0.3f}), Yellow, Edge);
    Draw(painter, Outline::Ellipse({0, 0.27f}, {0.64f, 0.21f}), Paint::Down(colors::White, Color::Hex(0xF2E2C4)),
         0.05f);
    for (float side : {-1.0f, 1.0f}) {
        Outline stick = Thread({{0.24f * side, 0.36f}, {0.82f * side, 0.84f}});
        painter.Stroke(stick, 0.24f, Ink);
        painter.Stroke(stick, 0.11f, Color::Hex(0xE0A56B));
        Draw(painter, Outline::Circle({0.24f * side, 0.36f}, 0.13f), Color::Hex(0xE0A56B), Edge);
    }
}

}  // namespace

// An item by the number of its picture.
void DrawBoardItem(Painter& painter, const Subject& subject) {
    static constexpr void (*Items[])(Painter&) = {DrawFrogFlask,
                                                  DrawIceBag,
                                                  DrawNote,
                                                  [](Painter& painter) { DrawBall(painter, {}, 0.9f, 12); },
                                                  DrawSocks,
                                                  DrawLemonade,
                                                  DrawStones,
                                                  DrawGlasses,
                                                  DrawLaces,
                                                  DrawLoudWhistle,
                                                  DrawClockworkSeagull,
                                                  DrawDrum};
    Painter::Space space(painter, {50, 50}, 46);
    Items[static_cast<size_t>(subject.Number() - 1) % std::size(Items)](painter);
}

// A parcel in the color of its rarity: nobody knows yet which item is in it.
void DrawBoardParcel(Painter& painter, const Subject& subject) {
    Metal metal = Metal::Of(subject.Number());
    constexpr Metal Ribbon = {Color::Hex(0xFF8F8F), Color::Hex(0xD12C49)};
    Painter::Space space(painter, {50, 48}, 46);
    Draw(painter, Outline::Rectangle({-0.74f, -0.92f, 1.48f, 1.2f}, 0.08f), Paint::Down(metal.light, metal.deep), Edge);
    painter.Fill(Outline::Rectangle({-0.16f, -0.88f, 0.32f, 1.1f}), Ribbon.deep);
    Draw(painter, Outline::Rectangle({-0.88f, 0.12f, 1.76f, 0.38f}, 0.1f),
         Paint::Down(Lighter(metal.light), Mix(metal.light, metal.deep, 0.6f)), Edge);
    painter.Fill(Outline::Rectangle({-0.16f, 0.16f, 0.32f, 0.3f}), Ribbon.light);
    for (float side : {-1.0f, 1.0f}) {
        Vector2 loop = {0.32f * side, 0.7f};
        Draw(painter, Outline::Ellipse(loop, {0.32f, 0.19f}).Turned(24 * side, loop),
             Paint::Down(Ribbon.light, Ribbon.deep), Edge);
    }
    Draw(painter, Outline::Circle({0, 0.58f}, 0.14f), Ribbon.light, Edge);
}

}  // namespace engine_core::artwork
