/*
 * Paints story backgrounds and scenario posters into a picture 100 units wide and painter.Height()
 * high, with y growing upward. SettingOf reads a place, a time of day and rain out of a subject's
 * name, SkyOfStories turns the last two into a Sky, and DrawPlace hands that sky to the function
 * listed for the place. Those functions paint from back to front, so the order of their calls
 * decides what covers what. Tints for rain, evening and night go over the finished scene.
 * DrawScenarioJacket takes its setting from its own table instead of a name and adds lightning,
 * people and a shade.
 */
#include "engine_core/artwork/player.h"
#include "engine_core/artwork/recipes.h"

// Draws the places of the players' stories: around the club, by day, in the evening and at night.
namespace engine_core::artwork {
namespace {

// The height at which the floor begins. People stand in front of the part below.
constexpr float Floor = 58;

// The point is the lower left corner, so a box at y 63 with height 15 ends at 78.
Outline Box(float x, float y, float width, float height, float radius = 0) {
    return Outline::Rectangle({x, y, width, height}, radius);
}

// The strips run from -150 to 250, far past both sides of the picture. A step of 16 gives 25
// boards.
void DrawBoards(Painter& painter, Color wood, float step) {
    Ground ground{100, Floor, {50, Floor + 34}};
    // The solid floor has to come first, because the tints of the boards are almost transparent.
    painter.Fill(Box(0, 0, 100, Floor), Paint::Down(Darker(wood, 0.3f), Lighter(wood, 0.08f)));
    int i = 0;
    for (float x = -150; x < 250; x += step, ++i) {
        // The tint repeats every three boards: white at 0.07, ink at 0.05, ink at 0.07. This keeps
        // neighbouring boards apart without a second wood colour.
        painter.Fill(ground.Strip(x, x + step), (i % 3 ? Ink : colors::White).WithAlpha(i % 3 == 1 ? 0.05f : 0.07f));
        painter.Fill(ground.Strip(x, x + step * 0.03f), Darker(wood, 0.55f).WithAlpha(0.6f));
    }
}

// The upper colour fills the wall to the top of the picture and the panelling is laid over it up
// to rail. The rail must be higher than Floor, or the panels would get a negative height.
void DrawWall(Painter& painter, Color above, Color below, float rail) {
    float h = painter.Height();
    painter.Fill(Box(0, Floor, 100, h - Floor), Paint::Down(Darker(above, 0.22f), above));
    painter.Fill(Box(0, Floor, 100, rail - Floor), Paint::Down(below, Darker(below, 0.25f)));
    // A seam every 12.5 units makes nine, with the last exactly at 100. Floats hold these steps
    // exactly, so the comparison does not miss it.
    for (float x = 0; x <= 100; x += 12.5f) {
        painter.Fill(Box(x - 0.25f, Floor, 0.5f, rail - Floor), Darker(below, 0.4f).WithAlpha(0.7f));
    }
    // With a rail of 88 the moulding spans 87.4 to 89.8, and its shadow fills the 0.8 units right
    // below it.
    painter.Fill(Box(0, rail - 0.6f, 100, 2.4f), Lighter(below, 0.35f));
    painter.Fill(Box(0, rail - 1.4f, 100, 0.8f), Ink.WithAlpha(0.35f));
    // The skirting is painted after the seams so that it covers their lower ends.
    painter.Fill(Box(0, Floor, 100, 3), Darker(below, 0.45f));
}

// The sun, or what stands in its place at night. Clouds hide it when it rains.
void DrawSun(Painter& painter, Vector2 at, float size, const Sky& sky) {
    if (sky.isRainy) return;
    // The glow reaches four times as far as the disc and fades to nothing at its rim, so no edge
    // shows against the sky.
    painter.Fill(Outline::Circle(at, size * 4),
                 Paint::Round(at, size * 4, sky.light.WithAlpha(0.6f), sky.light.WithAlpha(0)));
    painter.Fill(Outline::Circle(at, size), Lighter(sky.light, sky.isDark ? 0.5f : 0.15f));
}

}  // namespace

void DrawSea(Painter& painter, const Rect& area, const Sky& sky) {
    Color water = Mix(sky.top, Color::Hex(0x1E86B8), 0.4f);
    painter.Fill(Outline::Rectangle(area), Paint::Down(Mix(water, sky.horizon, 0.5f), Darker(water, 0.25f)));
    for (int i = 0; i < 40; ++i) {
        // The seed depends on the index alone, so neither the place nor the time of day moves the
        // waves.
        Dice wave(i * 13 + 5);
        // y is the share of the way up to the horizon. Waves shrink with it, from a width of 10.5
        // at the bottom to 1.5 at the top, which gives the water its depth.
        float y = wave.Between("y", 0, 1), width = 1.5f + 9 * (1 - y);
        painter.Fill(Outline::Ellipse({area.x + area.width * wave.Between("x", 0, 1), area.y + area.height * y},
                                      {width, 0.3f + 0.4f * (1 - y)}),
                     Lighter(sky.horizon, 0.4f).WithAlpha(0.35f));
    }
}

// The parameter sea is the height of the water in picture units, counted from the bottom of the
// area, while sun, cape and tower scale with the area. Nothing is clipped here, and the waves have
// fixed widths that can reach past a narrow area, so DrawWindow sets a clip first.
void DrawBay(Painter& painter, const Rect& area, const Sky& sky, float sea) {
    painter.Fill(Outline::Rectangle(area), Paint::Down(sky.top, sky.horizon));
    DrawSun(painter, {area.x + area.width * 0.3f, area.y + sea + area.height * 0.16f}, area.width * 0.09f, sky);
    DrawSea(painter, {area.x, area.y, area.width, sea}, sky);
    // The cape with the lighthouse that the club wears on its shirt.
    Color rock = Mix(sky.top, Ink, 0.45f);
    float right = area.XMax();
    Outline cape;
    // The cape starts one unit below the horizon, so it overlaps the water and no sky shows
    // between them. It must therefore follow DrawSea.
    cape.Move({right, area.y + sea - 1}).Line({right - area.width * 0.46f, area.y + sea - 1});
    cape.Curve({right - area.width * 0.36f, area.y + sea + area.height * 0.05f},
               {right - area.width * 0.2f, area.y + sea + area.height * 0.055f});
    cape.Curve({right - area.width * 0.08f, area.y + sea + area.height * 0.07f},
               {right, area.y + sea + area.height * 0.12f});
    painter.Fill(cape, Paint::Down(Lighter(rock, 0.12f), rock));
    float tower = area.width * 0.12f;
    // The space moves the origin to the tower and makes its size the unit. In the harbor, with an
    // area 100 wide, the tower is 12 units in size and stands at x 76.
    Painter::Space space(painter, {right - area.width * 0.24f, area.y + sea + area.height * 0.05f + tower * 0.82f},
                         tower);
    DrawLighthouse(painter, Color::Hex(0xE8455C), sky.isDark);
}

namespace {

// Scatters 110 drops that are broad at the bottom and run to a point at the upper right. A drop
// near the upper edge reaches out of the area, so the caller has to clip.
void DrawRain(Painter& painter, const Rect& area, float length) {
    for (int i = 0; i < 110; ++i) {
        Dice drop(i * 31 + 7);
        Vector2 at = {area.x + drop.Between("x", 0, 1) * area.width, area.y + drop.Between("y", 0, 1) * area.height};
        float size = length * drop.Between("size", 0.6f, 1.3f), thick = size * 0.045f;
        painter.Fill(Outline::Polygon({at, at + Vector2{thick, 0}, at + Vector2{size * 0.25f, size}}),
                     colors::White.WithAlpha(drop.Between("light", 0.3f, 0.6f)));
    }
}

// Puddles that mirror the sky, with the rings of raindrops.
void DrawPuddles(Painter& painter, const Sky& sky) {
    for (int i = 0; i < 12; ++i) {
        Dice puddle(i * 17 + 3);
        // The rows climb from y 2.9 to 50.75, so all puddles stay on the floor. near falls from
        // 1.25 to 0.425 along the way and makes the distant ones smaller.
        float y = Floor * (0.05f + 0.075f * static_cast<float>(i)), near = 1.3f - y / Floor;
        Vector2 at = {puddle.Between("x", 0, 100), y}, size = Vector2{puddle.Between("size", 7, 15), 1.9f} * near;
        painter.Fill(Outline::Ellipse(at, size), Lighter(sky.horizon, 0.2f).WithAlpha(0.45f));
        painter.Stroke(Outline::Ellipse(at, size * 0.4f), 0.35f * near, colors::White.WithAlpha(0.6f));
    }
}

void DrawWindow(Painter& painter, const Rect& area, const Sky& sky) {
    Outline glass = Outline::Rectangle(area, 2);
    {
        // The clip holds only inside these braces. The frame is stroked after it ends, as its
        // outer half lies beyond the glass.
        Painter::Clip clip(painter, glass);
        DrawBay(painter, area, sky, area.height * 0.3f);
        if (sky.isRainy) DrawRain(painter, area, 5);
    }
    // The white stroke is 1.4 units narrower than the ink below it, which leaves an ink line of
    // 0.7 on either side of the frame.
    painter.Stroke(glass, 4.2f, Ink);
    painter.Stroke(glass, 2.8f, colors::White);
    for (float x : {0.33f, 0.67f}) {
        painter.Fill(Box(area.x + area.width * x - 0.7f, area.y, 1.4f, area.height), colors::White);
    }
    painter.Fill(Box(area.x, area.Center().y - 0.7f, area.width, 1.4f), colors::White);
    Draw(painter, Box(area.x - 3, area.y - 3.6f, area.width + 6, 2.8f, 0.6f), colors::White, 0.6f);
}

// The point at is the middle of the shade's lower rim. The cord runs from there to the top of the
// picture, whatever its height.
void DrawLamp(Painter& painter, Vector2 at, float size, Color shade, bool isLit) {
    painter.Fill(Box(at.x - 0.2f, at.y, 0.4f, painter.Height() - at.y), Ink);
    if (isLit) {
        painter.Fill(Outline::Circle(at, size * 6),
                     Paint::Round(at, size * 6, Color::Hex(0xFFE9B0, 0.55f), Color::Hex(0xFFE9B0, 0)));
    }
    Outline cone;
    cone.Move(at + Vector2{-size, 0}).Curve(at + Vector2{-size * 0.8f, size}, at + Vector2{0, size * 1.05f});
    cone.Curve(at + Vector2{size * 0.8f, size}, at + Vector2{size, 0});
    // The bulb is centred on the rim and painted before the shade, which covers its upper half.
    painter.Fill(Outline::Ellipse(at, {size * 0.5f, size * 0.32f}),
                 isLit ? Color::Hex(0xFFF6D8) : Color::Hex(0xD5DDF3));
    Draw(painter, cone, Paint::Down(Lighter(shade, 0.2f), shade), 0.5f);
}

// y is the top of the board, on which the things stand. Each thing gets an equal share of the
// width: three things on 26 units from x 8 stand at about 12.3, 21 and 29.7. With no things the
// loop does nothing and the bare board remains.
void DrawShelf(Painter& painter, float x, float y, float width, const std::vector<Thing>& things, float size) {
    float step = width / static_cast<float>(things.size());
    for (size_t i = 0; i < things.size(); ++i) {
        Painter::Space space(painter, {x + step * (static_cast<float>(i) + 0.5f), y + size * 0.95f}, size);
        DrawThing(painter, things[i], Color::Hex(i % 2 ? 0x3D6BFF : 0xE8455C));
    }
    Draw(painter, Box(x - 1, y - 2, width + 2, 2, 0.4f), Color::Hex(0xC98B50), 0.5f);
}

void DrawPhoto(Painter& painter, const Rect& area, int64_t person) {
    {
        // Clip and space both end with this block, so the frame below is drawn in picture units
        // and at its full width.
        Painter::Clip clip(painter, Outline::Rectangle(area));
        Player player(person);
        painter.Fill(Outline::Rectangle(area), Paint::Down(Lighter(player.shirt, 0.6f), Lighter(player.shirt, 0.3f)));
        Painter::Space space(painter, area.Center() + Vector2{0, area.height * 0.04f}, area.width * 0.24f);
        DrawBust(painter, player);
    }
    painter.Stroke(Outline::Rectangle(area), 2.2f, Ink);
    painter.Stroke(Outline::Rectangle(area), 1.4f, Color::Hex(0xFFD84D));
}

void DrawPennants(Painter& painter, float y, float sag) {
    constexpr Color Flags[] = {Color::Hex(0x3D6BFF), colors::White, Color::Hex(0xFFD84D), Color::Hex(0xE8455C)};
    for (int i = 0; i < 15; ++i) {
        // share runs from -1 at the left edge to 1 at the right, and the parabola hangs lowest in
        // the middle. With y 164 and sag 7 the line is at 164 on the sides and 157 at the centre.
        float x = static_cast<float>(i) * 7.2f, share = (x - 50) / 50, top = y - sag * (1 - share * share);
        Draw(painter, Outline::Polygon({{x - 2.6f, top}, {x + 2.6f, top}, {x, top - 6.5f}}), Flags[i % 4], 0.4f);
    }
}

// The sky reaches this room in two ways: through the window, and as the switch for the lamp. The
// sofa comes last because it stands in front of everything else.
void DrawClubhouse(Painter& painter, const Sky& sky) {
    DrawWall(painter, Color::Hex(0xF3E4CC), Color::Hex(0x2F56B8), 88);
    DrawBoards(painter, Color::Hex(0xC08A58), 16);
    DrawWindow(painter, {23, 104, 54, 40}, sky);
    DrawShelf(painter, 3, 118, 15, {Thing::Trophy}, 5.5f);
    DrawPhoto(painter, {4, 97, 12, 14}, 10011001);
    DrawPhoto(painter, {84, 118, 12, 14}, 10018001);
    DrawPhoto(painter, {84, 99, 12, 14}, 10020001);
    DrawPennants(painter, 164, 7);
    DrawLamp(painter, {50, 153}, 5, Color::Hex(0xE8455C), sky.isDark);
    // A sofa, long since in the shape of its players.
    for (float x : {18.0f, 50.0f})
        Draw(painter, Box(x, 63, 32, 15, 4), Paint::Down(Color::Hex(0x2BA58A), Color::Hex(0x17725F)), 0.7f);
    Draw(painter, Box(14, 55, 72, 12, 4), Paint::Down(Color::Hex(0x35BD9F), Color::Hex(0x1B8570)), 0.7f);
    for (float x : {9.0f, 82.0f})
        Draw(painter, Box(x, 54, 9, 17, 4), Paint::Down(Color::Hex(0x2BA58A), Color::Hex(0x17725F)), 0.7f);
}

void DrawLockerRoom(Painter& painter, const Sky& sky) {
    DrawWall(painter, Color::Hex(0xDCE6F7), Color::Hex(0x8FA4CF), 70);
    DrawBoards(painter, Color::Hex(0x8E9BB8), 20);
    for (int i = 0; i < 6; ++i) {
        float x = 2 + static_cast<float>(i) * 16;
        Color door = i % 2 ? Color::Hex(0x2F62D8) : Color::Hex(0x2450BC);
        Draw(painter, Box(x, 76, 15.4f, 66, 0.8f), Paint::Down(Lighter(door, 0.15f), Darker(door, 0.15f)), 0.7f);
        // The second and fifth lockers skip the slats, lock and number of a closed door, so the
        // numbers to be seen are 7, 13, 16 and 22.
        if (i == 1 || i == 4) {  // open, with the shirt of its player
            Draw(painter, Box(x + 1.2f, 77.5f, 13, 63, 0.5f), Paint::Down(Color::Hex(0x142A66), Color::Hex(0x0D1B45)),
                 0.5f);
            painter.Fill(Box(x + 2, 133, 11.4f, 0.7f), Color::Hex(0xC3CEEC));
            Painter::Space space(painter, {x + 7.7f, 125}, 6.4f);
            DrawShirt(painter, Player(i == 1 ? 10018001 : 10020001));
            continue;
        }
        for (float y : {130.0f, 132.6f, 135.2f}) painter.Fill(Box(x + 4, y, 7.4f, 1, 0.5f), Ink.WithAlpha(0.45f));
        painter.Fill(Outline::Circle({x + 12.6f, 108}, 0.8f), Color::Hex(0xFFD84D));
        Outline number = Outline::Text(std::to_string(7 + i * 3), {x + 7.7f, 121}, 5);
        painter.Fill(number, colors::White.WithAlpha(0.85f));
    }
    Draw(painter, Box(-1, 141.5f, 102, 3, 0.5f), Color::Hex(0xC3CEEC), 0.6f);
    // The boards of both shelves span 144 to 146 and so rest on the top of the lockers, which ends
    // at 144.5.
    DrawShelf(painter, 8, 146, 26, {Thing::Ball, Thing::Gloves, Thing::Boot}, 3.8f);
    DrawShelf(painter, 64, 146, 28, {Thing::Bottle, Thing::Cone, Thing::Ball}, 3.8f);
    DrawLamp(painter, {50, 160}, 5, Color::Hex(0x3D6BFF), sky.isDark);
    // The bench is drawn after the lockers, and its legs before its seat, which hides their upper
    // ends.
    for (float x : {12.0f, 84.0f}) Draw(painter, Box(x, 50, 4, 13), Color::Hex(0x6B7AA3), 0.6f);
    Draw(painter, Box(4, 62, 92, 5, 1), Paint::Down(Color::Hex(0xE8B57A), Color::Hex(0xB97F48)), 0.7f);
}

void DrawCanteen(Painter& painter, const Sky& sky) {
    DrawWall(painter, Color::Hex(0xFFEFC9), Color::Hex(0xE07A4A), 80);
    DrawBoards(painter, Color::Hex(0xB9744A), 14);
    DrawWindow(painter, {5, 108, 34, 34}, sky);
    DrawShelf(painter, 50, 128, 44, {Thing::Bottle, Thing::Trophy, Thing::Bottle, Thing::Bottle}, 4.8f);
    // Pots on their hooks.
    painter.Fill(Box(48, 120, 48, 1), Ink);
    for (int i = 0; i < 4; ++i) {
        // Sizes alternate between 3.4 and 4.4. Each pot hangs from y 114 downward and is 1.8 times
        // its size deep.
        float x = 54 + static_cast<float>(i) * 12, size = 3.4f + static_cast<float>(i % 2);
        painter.Fill(Box(x - 0.3f, 114, 0.6f, 6.5f), Ink);
        Outline pot;
        pot.Move({x - size, 114})
            .Line({x + size, 114})
            .Curve({x + size, 114 - size * 1.8f}, {x, 114 - size * 1.8f})
            .Curve({x - size, 114 - size * 1.8f}, {x - size, 114});
        Draw(painter, pot, Paint::Down(Color::Hex(0xC9D3EC), Color::Hex(0x7C8DB8)), 0.6f);
    }
    for (float x : {24.0f, 74.0f}) DrawLamp(painter, {x, 152}, 6, Color::Hex(0x17725F), sky.isDark);
    // The counter spans the whole width and hides the line where wall and floor meet. It has to
    // follow both.
    Draw(painter, Box(-2, 56, 104, 22), Paint::Down(Color::Hex(0xFFD9A0), Color::Hex(0xE0A45E)), 0.7f);
    for (float x = 4; x < 100; x += 16)
        Draw(painter, Box(x, 58, 13, 16, 1), Paint::Down(Color::Hex(0xF2BC78), Color::Hex(0xD9964E)), 0.5f);
    Draw(painter, Box(-2, 77, 104, 4.5f, 1), Paint::Down(colors::White, Color::Hex(0xD5DDF3)), 0.7f);
    // The cups start at 81.5, exactly where the counter top ends. Move both together.
    for (float x : {8.0f, 20.0f}) {  // cups
        Draw(painter, Box(x, 81.5f, 6, 6.5f, 1.5f), Paint::Down(Color::Hex(0x9DB6FF), Color::Hex(0x3D6BFF)), 0.6f);
    }
}

void DrawHarbor(Painter& painter, const Sky& sky) {
    float h = painter.Height();
    // The bay begins two units below Floor, so the boards painted later overlap it without a gap.
    // Its water is 32 high, which puts the horizon at 88.
    DrawBay(painter, {0, Floor - 2, 100, h - Floor + 2}, sky, 32);
    DrawClouds(painter, Dice(3), sky, h * 0.72f);
    for (auto [x, y, size] : {std::tuple(18.0f, 138.0f, 4.0f), {34.0f, 146.0f, 3.0f}}) {
        Painter::Space space(painter, {x, y}, size);
        DrawThing(painter, Thing::Seagull, colors::White);
    }
    DrawBoards(painter, Color::Hex(0x9A7350), 18);
    // The beam covers the edge where the boards end and the water begins.
    Draw(painter, Box(-2, Floor - 2.5f, 104, 4, 1), Color::Hex(0x7A573A), 0.7f);
    for (float x : {12.0f, 88.0f}) {
        Draw(painter, Box(x - 3, Floor - 2, 6, 14, 2), Paint::Down(Color::Hex(0x8D6748), Color::Hex(0x5B3F2A)), 0.7f);
        Draw(painter, Outline::Ellipse({x, Floor + 12}, {3, 1.2f}), Color::Hex(0xC9A27C), 0.6f);
        painter.Stroke(Box(x - 3.2f, Floor + 4, 6.4f, 1.2f, 0.6f), 0.8f, Color::Hex(0xFFF1DC));
    }
    // Pennants hang here only on dry nights or whenever else the sky counts as dark.
    if (sky.isDark && !sky.isRainy) DrawPennants(painter, h - 6, 9);
}

// The rock above the town. After dark its lamp reaches far over the sea.
void DrawCape(Painter& painter, const Sky& sky) {
    // The lighthouse grows with the space above the floor but stops at 30, which it reaches at a
    // picture height of about 141.
    float h = painter.Height(), sea = Floor + 14, size = std::min(30.0f, (h - Floor) * 0.36f);
    painter.Fill(Box(0, sea, 100, h - sea), Paint::Down(sky.top, sky.horizon));
    // The beams start 1.5 sizes above the foot, while the lighthouse below is centred at 0.9
    // sizes. Change one and the light leaves the lamp.
    Vector2 foot = {80, Floor + 10}, lamp = foot + Vector2{0, size * 1.5f};
    DrawSun(painter, {20, sea + 12}, 6, sky);
    DrawClouds(painter, Dice(8), sky, sea + (h - sea) * 0.4f);
    DrawSea(painter, {0, Floor - 14, 100, 28}, sky);
    if (sky.isDark) {
        // Each beam is a triangle that opens to 28 units and fades out at its end. The left one
        // ends at x -30, outside the picture. Both are painted before the hill and the tower,
        // which cover them.
        for (Vector2 end : {Vector2{-110, 4}, Vector2{60, 12}}) {
            painter.Fill(Outline::Polygon({lamp, lamp + end + Vector2{0, 14}, lamp + end - Vector2{0, 14}}),
                         Paint::Linear(lamp, Color::Hex(0xFFF0A0, 0.7f), lamp + end, Color::Hex(0xFFF0A0, 0)));
        }
    }
    Color grass = Mix(Color::Hex(0x4FBF6B), sky.top, sky.isDark ? 0.4f : 0.08f),
          rock = Mix(Color::Hex(0x8B93B5), Ink, 0.2f);
    // Returns the outline of the hill, lowered by down. One shape thus serves for the far hill
    // and, 24 units lower and darker, for the slope in front.
    auto headland = [](float down) {
        Outline land;
        land.Move({-2, -2}).Line({-2, Floor - 16 - down}).Curve({22, Floor - 8 - down}, {42, Floor + 4 - down});
        return land.Curve({62, Floor + 15 - down}, {102, Floor + 10 - down}).Line({102, -2});
    };
    Draw(painter, headland(0), Paint::Down(Lighter(grass, 0.2f), grass), 0.8f);
    painter.Fill(headland(24), Paint::Down(Darker(grass, 0.08f), Darker(grass, 0.3f)));
    // The steps up to the lighthouse.
    for (int i = 0; i < 13; ++i) {
        float share = static_cast<float>(i) / 12, width = std::lerp(26.0f, 6.0f, share);
        // The square and the root bend the path: it climbs steeply at first, then swings right
        // toward the tower. Halfway, at share 0.5, a step is 16 wide and lies at x 41.75 and y
        // 45.8. The rises shrink toward the top, as distance would make them.
        float x = std::lerp(30.0f, foot.x - 3, share * share), y = std::lerp(2.0f, foot.y - 4, std::sqrt(share));
        Draw(painter, Box(x - width / 2, y, width, std::lerp(4.0f, 1.4f, share), 0.6f), Lighter(rock, 0.55f), 0.4f);
    }
    Painter::Space space(painter, foot + Vector2{0, size * 0.9f}, size);
    DrawLighthouse(painter, Color::Hex(0xE8455C), sky.isDark);
}

// The town square, with a fountain in its middle.
void DrawSquare(Painter& painter, const Sky& sky) {
    float h = painter.Height();
    painter.Fill(Box(0, Floor, 100, h - Floor), Paint::Down(sky.top, sky.horizon));
    DrawClouds(painter, Dice(4), sky, Floor + (h - Floor) * 0.5f);
    Ground ground{100, Floor, {50, Floor + 20}};
    Color stone = Mix(Color::Hex(0xE9DCC3), sky.top, sky.isDark ? 0.35f : 0.05f);
    painter.Fill(Box(0, 0, 100, Floor), Paint::Down(Darker(stone, 0.12f), stone));
    for (float x = -200; x < 300; x += 20) painter.Fill(ground.Strip(x, x + 1.2f), Darker(stone, 0.3f).WithAlpha(0.5f));
    // The gaps shrink by a fifth each time, giving lines at 4, 17, 27.4 and so on, eight in all.
    // The gaps add up to at most 65, enough to pass Floor. With a factor of 0.75 they would stop
    // short at 56 and the loop would never end.
    for (float y = 4, step = 13; y < Floor; y += step, step *= 0.8f)
        painter.Fill(Box(0, y, 100, 0.6f), Darker(stone, 0.3f).WithAlpha(0.5f));
    // Draws another picture of this program, 100 units wide in its own space, with its lower left
    // corner at corner. It is given no sky, so only the tints of DrawPlace adapt it to the hour.
    auto build = [&](Draws* draw, std::string_view what, Vector2 corner, float width) {
        Painter::Space space(painter, corner, width / 100);
        draw(painter, Subject(what));
    };
    build(DrawHouse, "img_maptip_000015", {-12, Floor - 12}, 44);
    build(DrawHouse, "img_maptip_000016", {70, Floor - 12}, 44);
    // The clubhouse follows the houses because it overlaps both, and the fountain follows the
    // clubhouse because it stands in front of it.
    build(DrawTownClubhouse, "img_maptip_000012", {16, Floor - 15}, 68);
    build(DrawFountain, "img_maptip_000020", {33, Floor - 32}, 34);
    if (!sky.isRainy) DrawPennants(painter, h - 4, 8);
}

// A row of the table below: the middle part of a subject's name and the function that paints the
// scene.
struct Place {
    std::string_view name;
    void (*draw)(Painter& painter, const Sky& sky);
    // True for rooms. It gives them a weaker rain tint and a warm glow at night, and keeps puddles
    // off their floor.
    bool hasLamps = true;
};
constexpr Place Places[] = {{"clubhouse", DrawClubhouse}, {"lockerroom", DrawLockerRoom},
                            {"canteen", DrawCanteen},     {"harbor", DrawHarbor, false},
                            {"cape", DrawCape, false},    {"square", DrawSquare, false}};
// SettingOf tries every ending with every place, so a new row here adds that time of day to all
// six places.
constexpr std::pair<std::string_view, Sky::Time> TimesOfDay[] = {
    {"", Sky::Noon}, {"_morning", Sky::Morning}, {"_evening", Sky::Evening}, {"_night", Sky::Night}};

// The sky above a place in a story. By day it is lighter than above a stadium, where white letters stand before it.
Sky SkyOfStories(Sky::Time time, bool isRainy) {
    Sky sky = Sky::At(time);
    // This replaces the whole sky, and fields not listed fall back to their defaults. Rain must
    // therefore be set afterwards. Evening and night keep the sky from Sky::At.
    if (time == Sky::Noon) sky = {Color::Hex(0x3E9FEA), Color::Hex(0xDDF4FF), Color::Hex(0xFFDB58)};
    if (time == Sky::Morning) sky = {Color::Hex(0x7DB8EA), Color::Hex(0xFFE3C4), Color::Hex(0xFFC457)};
    if (isRainy) {
        sky.isRainy = true;
        // The sky's light needs no change, since DrawSun returns before reading it when it rains.
        sky.top = Mix(sky.top, Color::Hex(0x56647C), 0.8f);
        sky.horizon = Mix(sky.horizon, Color::Hex(0x9BA9BC), 0.85f);
    }
    return sky;
}

// What SettingOf reads from a name. A null place means that the name belongs to no place.
// Otherwise the pointer leads into Places, which lasts as long as the program.
struct Setting {
    const Place* place = nullptr;
    Sky::Time time = Sky::Noon;
    bool isRainy = false;
};

// "bg_story_canteen_night", "bg_story_harbor_evening_rain"
Setting SettingOf(const Subject& subject) {
    constexpr std::string_view Rain = "_rain";
    std::string_view name = subject.name;
    bool isRainy = name.ends_with(Rain);
    // Rain has to be the last part of the name and is cut off first, so the table needs no rainy
    // endings. "bg_story_harbor_evening_rain" becomes "bg_story_harbor_evening", which matches
    // harbor and "_evening".
    if (isRainy) name.remove_suffix(Rain.size());
    for (const Place& place : Places) {
        for (auto [ending, time] : TimesOfDay) {
            // The whole name must match, so one with anything more or less than these parts is not
            // a place.
            if (name == "bg_story_" + std::string(place.name) + std::string(ending)) return {&place, time, isRainy};
        }
    }
    return {};
}

// setting.place must not be null. The scene is painted first and the tints after it, since they
// have to cover everything.
void DrawPlace(Painter& painter, const Setting& setting) {
    const auto& [place, time, isRainy] = setting;
    Sky sky = SkyOfStories(time, isRainy);
    place->draw(painter, sky);
    float h = painter.Height();
    Outline everything = Outline::Rectangle({0, 0, 100, h});
    if (isRainy) painter.Fill(everything, Color::Hex(0x46566E, place->hasLamps ? 0.16f : 0.3f));
    // A rainy evening gets only the grey of the rain, without the sunset. A rainy night gets both
    // the grey and the dark.
    if (time == Sky::Evening && !isRainy) {
        painter.Fill(everything, Paint::Down(Color::Hex(0xFF8A4B, 0.14f), Color::Hex(0x5B2AB0, 0.2f)));
    } else if (time == Sky::Night) {
        Color dark = Color::Hex(0x0A1038);
        Vector2 lamp = {50, 150};
        if (place->hasLamps) {
            // Darkness grows from 0.12 at the lamp to 0.7 at 150 units away, and the warm light
            // then goes over it. One fixed centre serves all rooms, whose lamps hang between y 152
            // and 160.
            painter.Fill(everything, Paint::Round(lamp, 150, dark.WithAlpha(0.12f), dark.WithAlpha(0.7f)));
            painter.Fill(everything, Paint::Round(lamp, 70, Color::Hex(0xFFC766, 0.35f), Color::Hex(0xFFC766, 0)));
        } else {
            painter.Fill(everything, dark.WithAlpha(0.35f));
        }
    }
    // Puddles come after the tints, so their reflections stay bright.
    if (isRainy && !place->hasLamps) DrawPuddles(painter, sky);
}

void DrawStorm(Painter& painter) {
    float h = painter.Height();
    // The bolt hangs from the upper edge, and all its heights are counted from h. Its tip is 42
    // units below.
    painter.Fill(
        Outline::Polygon({{48, h}, {39, h - 20}, {46, h - 20}, {38, h - 42}, {57, h - 15}, {49, h - 15}, {58, h}}),
        Paint::Down(colors::White, Color::Hex(0xFFE27A)));
    for (int i = 0; i < 90; ++i) {
        Dice drop(i * 31 + 7);
        // Drops may start 5 units left of the picture because they lean 3 units to the right,
        // which keeps the left edge from looking empty.
        Vector2 at = {drop.Between("x", -5, 105), drop.Between("y", 0, h)};
        painter.Fill(Outline::Polygon({at, at + Vector2{0.5f, 0}, at + Vector2{3, 9}}), colors::White.WithAlpha(0.4f));
    }
}

}  // namespace

// A falling raindrop, as long as the picture is high.
void DrawRaindrop(Painter& painter, const Subject&) {
    // Leans about 24 units over a height of 98, nearly the same slant as the drops in DrawRain.
    painter.Fill(Outline::Polygon({{37, 1}, {41, 1}, {63, 99}}), colors::White);
}

bool IsPlace(const Subject& subject) {
    // The pointer turns into false when the name matches no place.
    return SettingOf(subject).place;
}

// Ask IsPlace first: for any other name the setting has no place, and the drawing would follow a
// null pointer.
void DrawPlace(Painter& painter, const Subject& subject) {
    DrawPlace(painter, SettingOf(subject));
}

// A scenario as its poster shows it: where it happens, and who can't wait for it to begin.
void DrawScenarioJacket(Painter& painter, const Subject& subject) {
    // One poster. The place must be a name from Places, because the lookup below does not check
    // whether it found one.
    struct Scenario {
        int64_t id;
        std::string_view place;
        Sky::Time time;
        // The order matches Stands below, index by index. A person of 0 leaves the spot empty.
        std::array<std::pair<int64_t, Pose>, 3> people;  // left, right, in front
        bool isStormy = false;
    };
    static constexpr Scenario Scenarios[] = {
        {1, "harbor", Sky::Noon, {{{10012001, Pose::Calm}, {10018001, Pose::Crossed}, {10011001, Pose::Proud}}}},
        {2, "cape", Sky::Evening, {{{10015001, Pose::Crossed}, {10019001, Pose::Calm}, {10020001, Pose::Pointing}}}},
        {3, "square", Sky::Noon, {{{10013001, Pose::Calm}, {10017001, Pose::Proud}, {10018001, Pose::Cheering}}}},
        {4, "cape", Sky::Night, {{{10022001, Pose::Calm}, {10014001, Pose::Proud}, {10016001, Pose::Crossed}}}, true},
        {6, "cape", Sky::Evening, {{{10015001, Pose::Crossed}, {10019001, Pose::Calm}, {10020001, Pose::Pointing}}}}};
    // An id without a row, such as 5, gets the harbor at noon with three empty spots.
    auto known = std::ranges::find(Scenarios, subject.Number(), &Scenario::id);
    // Without a line, nobody has come to the harbor yet.
    const Scenario scenario = known != std::end(Scenarios) ? *known : Scenario{0, "harbor", Sky::Noon, {}};
    // Rain is left out and so stays false, even for the stormy poster. DrawStorm adds its own
    // drops over the tinted night.
    DrawPlace(painter, {std::ranges::find(Places, scenario.place, &Place::name), scenario.time});
    if (scenario.isStormy) DrawStorm(painter);
    // Position and scale of each person. The third stands lower, is larger and is drawn last, so
    // it overlaps the two behind.
    static constexpr std::pair<Vector2, float> Stands[] = {{{21, 62}, 8.5f}, {{80, 60}, 8.5f}, {{50, 52}, 11}};
    for (size_t i = 0; i < scenario.people.size(); ++i) {
        auto [person, pose] = scenario.people[i];
        if (person == 0) continue;
        Painter::Space space(painter, Stands[i].first, Stands[i].second);
        DrawStandingFigure(painter, Player(person), pose);
    }
    // The shade darkens the lowest 30 units, from clear at its top to 0.6 at the bottom, and also
    // covers the people there.
    painter.Fill(Box(0, 0, 100, 30), Paint::Down(Ink.WithAlpha(0), Ink.WithAlpha(0.6f)));
}

}  // namespace engine_core::artwork
