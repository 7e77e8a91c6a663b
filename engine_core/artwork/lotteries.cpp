#include "engine_core/artwork/player.h"
#include "engine_core/artwork/recipes.h"

// Banners of lotteries. Their number tells who can come, three digits for each: 311182 is 10031001 and, in his second
// version, 10018002. Numbers below 100 are lotteries of things.
namespace engine_core::artwork {
namespace {

constexpr int64_t Tickets = 999;

// The first one stands in the middle.
List<int64_t> FeaturedOf(int64_t number) {
    auto featured = List<int64_t>::Empty();
    if (number < 100 || number == Tickets) return featured;
    for (; number > 0; number /= 1000) {
        int64_t code = number % 1000;
        featured.Insert(0, 10000000 + code / 10 * 1000 + code % 10);
    }
    return featured;
}

// The color that stands for a player: the stronger of his shirt's two colors, so neither white nor gray.
Color ColorOf(const Player& player) {
    auto strength = [](Color color) {
        return std::max({color.r, color.g, color.b}) - std::min({color.r, color.g, color.b});
    };
    return strength(player.shirt) < strength(player.trim) ? player.trim : player.shirt;
}

// Draws one of three examples of what a lottery for things contains. It fills a square of 100 units.
void DrawPrize(Painter& painter, int64_t number, int32_t example) {
    constexpr int64_t Crate = 1;
    static constexpr std::string_view Equipment[] = {
        "img_assistequipment_icon_30001003", "img_assistequipment_icon_30002002", "img_assistequipment_icon_30005002"};
    static constexpr std::pair<Thing, Color> Treasures[] = {{Thing::Trophy, Color::Hex(0xFFC83D)},
                                                            {Thing::Boot, Color::Hex(0xE8455C)},
                                                            {Thing::Gloves, Color::Hex(0x3D6BFF)}};
    if (number == Tickets) {
        Subject ticket("img_gacha_ticket_1");
        ticket.numbers[0] += example;
        return DrawTicket(painter, ticket);
    }
    if (number == Crate) {
        Painter::Space space(painter, {50, 50}, 44);
        return DrawThing(painter, Treasures[example].first, Treasures[example].second);
    }
    Painter::Clip clip(painter, Outline::Rectangle({0, 0, 100, 100}, 14));
    DrawEquipment(painter, Subject(Equipment[example]));
}

void DrawPrizes(Painter& painter, int64_t number, Vector2 middle, float size) {
    for (int32_t example : {1, 2, 0}) {
        float side = example == 0 ? 0 : example == 1 ? -0.62f : 0.62f, share = example == 0 ? 1 : 0.72f;
        Painter::Space space(painter, middle + Vector2{side - share / 2, -share / 2} * size, size * share / 100);
        DrawPrize(painter, number, example);
    }
}

}  // namespace

// Draws the characters who can be drawn in a lottery, in light of their own colors. The page draws what is behind
// them.
void DrawLottery(Painter& painter, const Subject& subject) {
    List<int64_t> featured = FeaturedOf(subject.Number());
    float h = painter.Height();
    auto shine = [&](Vector2 center, float radius, Color light) {
        painter.Fill(Outline::Rectangle({0, 0, 100, h}),
                     Paint::Round(center, radius, light.WithAlpha(0.85f), light.WithAlpha(0)));
        painter.Fill(Outline::Star(center, 16, radius * 0.95f, radius * 0.3f),
                     Paint::Round(center, radius * 0.95f, colors::White.WithAlpha(0.35f), colors::White.WithAlpha(0)));
    };
    if (featured.IsEmpty()) {
        shine({50, h * 0.6f}, 50, Color::Hex(0xFFD84D));
        return DrawPrizes(painter, subject.Number(), {50, h * 0.6f}, 46);
    }
    struct Stand {
        Vector2 head;
        float size;
        Pose pose;
    };
    static constexpr Stand Stands[] = {
        {{50, 0.72f}, 11.5f, Pose::Proud}, {{24, 0.78f}, 8.6f, Pose::Crossed}, {{77, 0.78f}, 8.6f, Pose::Pointing}};
    int32_t count = std::min<int32_t>(featured.Count(), std::size(Stands));
    for (int32_t i = count - 1; i >= 0; --i) {
        Vector2 head = {Stands[i].head.x, Stands[i].head.y * h};
        shine(head, i == 0 ? 50 : 34, Lighter(ColorOf(Player(featured[i])), 0.35f));
    }
    for (int32_t i = count - 1; i >= 0; --i) {
        Painter::Space space(painter, {Stands[i].head.x, Stands[i].head.y * h}, Stands[i].size);
        DrawStandingFigure(painter, Player(featured[i]), Stands[i].pose);
    }
}

// The small picture of a lottery in the carousel.
void DrawSmallLottery(Painter& painter, const Subject& subject) {
    List<int64_t> featured = FeaturedOf(subject.Number());
    float h = painter.Height();
    Color color = featured.IsEmpty() ? Color::Hex(0xF5A012) : ColorOf(Player(featured[0]));
    Vector2 light = {50, h * 0.6f};
    painter.Fill(Outline::Rectangle({0, 0, 100, h}),
                 Paint::Round(light, 80, Lighter(color, 0.45f), Darker(color, 0.55f)));
    DrawLightRays(painter, light, Lighter(color, 0.7f));
    if (featured.IsEmpty()) return DrawPrizes(painter, subject.Number(), {50, h * 0.62f}, h * 0.66f);
    int32_t count = std::min(featured.Count(), 3);
    for (int32_t i = count - 1; i >= 0; --i) {
        float x = i == 0 ? 50 : i == 1 ? 24 : 76;
        Painter::Space space(painter, {x, h * (i == 0 ? 0.54f : 0.56f)}, h * (i == 0 ? 0.27f : 0.23f));
        DrawBust(painter, Player(featured[i]));
    }
}

// The flames of a chance time: the higher its number, the hotter they look.
void DrawFlames(Painter& painter, const Subject& subject) {
    static constexpr Metal Heats[] = {{Color::Hex(0xFFE27A), Color::Hex(0xE8431F)},
                                      {Color::Hex(0xD8F4FF), Color::Hex(0x2A6BFF)},
                                      {Color::Hex(0xFFE6FF), Color::Hex(0xB52AE0)}};
    const Metal& heat = Heats[std::clamp<int64_t>(subject.Number() - 1, 0, 2)];
    float h = painter.Height();
    for (int layer = 0; layer < 3; ++layer) {
        float share = 1 - static_cast<float>(layer) * 0.24f;
        Color hot = Mix(heat.deep, heat.light, static_cast<float>(layer) * 0.5f);
        for (int i = 0; i < 9; ++i) {
            Dice tongue(i * 7 + layer * 100);
            float x = 6 + static_cast<float>(i) * 11, half = 8 * share;
            float top = h * share * tongue.Between("height", 0.5f, 1) * (1 - std::abs(x - 50) / 110);
            float lean = tongue.Between("lean", -5, 5);
            Outline flame;
            flame.Move({x - half, 0})
                .Curve({x - half * 1.3f, top * 0.4f}, {x + lean - 1, top * 0.6f}, {x + lean, top})
                .Curve({x + lean + 2, top * 0.6f}, {x + half * 1.3f, top * 0.4f}, {x + half, 0});
            painter.Fill(flame, Paint::Linear({x, 0}, hot.WithAlpha(0.9f), {x, top}, hot.WithAlpha(0.15f)));
        }
    }
}

}  // namespace engine_core::artwork
