#include "engine_core/artwork/recipes.h"

namespace engine_core::artwork {
namespace {

enum class Shape { Rows, Columns, Cross };
enum class Mark { None, Disc, Star };

struct Flag {
    int32_t number;  // the country's number in the game's tables
    Shape shape;
    // The colors from the top or from the left. For a cross: the field, the cross's edge and its inner part.
    std::array<uint32_t, 3> colors;
    // Where the second color begins and ends, as parts of the flag's height or width.
    float from = 1 / 3.0f;
    float to = 2 / 3.0f;
    Mark mark = Mark::None;
    uint32_t markColor = 0;
};

constexpr uint32_t White = 0xFFFFFF, Black = 0x101010;
constexpr Flag Flags[] = {
    {1, Shape::Rows, {White, White, White}, 0, 0, Mark::Disc, 0xBC002D},  // Japan
    {2, Shape::Rows, {0xCE1126, 0xCE1126, White}, 0.25f, 0.5f},  // Indonesia
    {3, Shape::Rows, {0xDA251D, 0xDA251D, 0xDA251D}, 0, 0, Mark::Star, 0xFFDE00},  // Vietnam
    {4, Shape::Rows, {0x006A4E, 0x006A4E, 0x006A4E}, 0, 0, Mark::Disc, 0xF42A41},  // Bangladesh
    {11, Shape::Rows, {Black, 0xDD0000, 0xFFCE00}},  // Germany
    {12, Shape::Columns, {0x0055A4, White, 0xEF4135}},  // France
    {13, Shape::Columns, {0x009246, White, 0xCE2B37}},  // Italy
    {14, Shape::Rows, {0xAA151B, 0xF1BF00, 0xAA151B}, 0.25f, 0.75f},  // Spain
    {15, Shape::Rows, {0xAE1C28, White, 0x21468B}},  // the Netherlands
    {16, Shape::Columns, {Black, 0xFAE042, 0xED2939}},  // Belgium
    {17, Shape::Columns, {0x169B62, White, 0xFF883E}},  // Ireland
    {18, Shape::Rows, {0xED2939, White, 0xED2939}},  // Austria
    {19, Shape::Rows, {White, White, 0xDC143C}, 0.25f, 0.5f},  // Poland
    {20, Shape::Rows, {0x0057B7, 0x0057B7, 0xFFD700}, 0.25f, 0.5f},  // Ukraine
    {21, Shape::Cross, {0x006AA7, 0xFECC00, 0xFECC00}},  // Sweden
    {22, Shape::Cross, {0xBA0C2F, White, 0x00205B}},  // Norway
    {23, Shape::Cross, {White, 0x003580, 0x003580}},  // Finland
    {24, Shape::Cross, {0xC8102E, White, White}},  // Denmark
    {32, Shape::Columns, {0xD91023, White, 0xD91023}},  // Peru
    {33, Shape::Rows, {0xFCD116, 0x003893, 0xCE1126}, 0.5f, 0.75f},  // Colombia
    {41, Shape::Columns, {0x008751, White, 0x008751}},  // Nigeria
    {42, Shape::Columns, {0xF77F00, White, 0x009E60}},  // Côte d'Ivoire
    {43, Shape::Columns, {0x00853F, 0xFDEF42, 0xE31B23}, 1 / 3.0f, 2 / 3.0f, Mark::Star, 0x00853F},  // Senegal
    {44, Shape::Rows, {0xCE1126, 0xFCD116, 0x006B3F}, 1 / 3.0f, 2 / 3.0f, Mark::Star, Black},  // Ghana
};
constexpr int64_t UnitedKingdom = 10, UnitedStates = 31;

void DrawBands(Painter& painter, const Flag& flag, float h) {
    bool isRows = flag.shape == Shape::Rows;
    float starts[] = {0, flag.from, flag.to}, ends[] = {flag.from, flag.to, 1};
    for (int i = 0; i < 3; ++i) {
        float start = starts[i], size = ends[i] - starts[i];
        Rect band = isRows ? Rect{0, h * (1 - start - size), 100, h * size} : Rect{100 * start, 0, 100 * size, h};
        painter.Fill(Outline::Rectangle(band), Color::Hex(flag.colors[i]));
    }
    if (flag.mark == Mark::Disc) painter.Fill(Outline::Circle({50, h / 2}, h * 0.29f), Color::Hex(flag.markColor));
    if (flag.mark == Mark::Star)
        painter.Fill(Outline::Star({50, h / 2}, 5, h * 0.2f, h * 0.08f), Color::Hex(flag.markColor));
}

void DrawCross(Painter& painter, Vector2 middle, float width, float h, Color color) {
    painter.Fill(Outline::Rectangle({middle.x - width / 2, 0, width, h}), color);
    painter.Fill(Outline::Rectangle({0, middle.y - width / 2, 100, width}), color);
}

void DrawNordicFlag(Painter& painter, const Flag& flag, float h) {
    painter.Fill(Outline::Rectangle({0, 0, 100, h}), Color::Hex(flag.colors[0]));
    DrawCross(painter, {38, h / 2}, 15, h, Color::Hex(flag.colors[1]));
    DrawCross(painter, {38, h / 2}, 8, h, Color::Hex(flag.colors[2]));
}

void DrawUnionFlag(Painter& painter, float h) {
    constexpr Color Red = Color::Hex(0xC8102E);
    painter.Fill(Outline::Rectangle({0, 0, 100, h}), Color::Hex(0x012169));
    for (auto [width, color] : {std::pair{13.0f, colors::White}, std::pair{5.0f, Red}}) {
        painter.Stroke(Outline::Polygon({{0, 0}, {100, h}}), width, color);
        painter.Stroke(Outline::Polygon({{0, h}, {100, 0}}), width, color);
    }
    DrawCross(painter, {50, h / 2}, 21, h, colors::White);
    DrawCross(painter, {50, h / 2}, 13, h, Red);
}

void DrawStarsAndStripes(Painter& painter, float h) {
    constexpr int32_t Stripes = 13;
    painter.Fill(Outline::Rectangle({0, 0, 100, h}), colors::White);
    float stripe = h / Stripes;
    for (int32_t i = 0; i < Stripes; i += 2)
        painter.Fill(Outline::Rectangle({0, stripe * static_cast<float>(i), 100, stripe}), Color::Hex(0xB22234));
    painter.Fill(Outline::Rectangle({0, stripe * 6, 44, stripe * 7}), Color::Hex(0x3C3B6E));
    for (int32_t row = 0; row < 4; ++row) {
        for (int32_t column = 0; column < 5; ++column) {
            Vector2 at{8 + 8 * static_cast<float>(column), stripe * (7.2f + 1.6f * static_cast<float>(row))};
            painter.Fill(Outline::Star(at, 5, 2.8f, 1.2f), colors::White);
        }
    }
}

}  // namespace

void DrawFlag(Painter& painter, const Subject& subject) {
    float h = painter.Height();
    Outline edge = Outline::Rectangle({4, 4, 92, h - 8}, 6);
    const Flag* flag = std::ranges::find(Flags, subject.Number(), &Flag::number);
    {
        Painter::Clip clip(painter, edge);
        if (subject.Number() == UnitedKingdom) {
            DrawUnionFlag(painter, h);
        } else if (subject.Number() == UnitedStates) {
            DrawStarsAndStripes(painter, h);
        } else if (flag == std::end(Flags)) {  // the player keeps his country to himself
            painter.Fill(Outline::Rectangle({0, 0, 100, h}), Paint::Down(Color::Hex(0xD5DDF3), Color::Hex(0x8793BA)));
            painter.Fill(Outline::Text("?", {50, h / 2}, h * 0.45f), colors::White);
        } else if (flag->shape == Shape::Cross) {
            DrawNordicFlag(painter, *flag, h);
        } else {
            DrawBands(painter, *flag, h);
        }
    }
    painter.Stroke(edge, 4, Ink);
}

}  // namespace engine_core::artwork
