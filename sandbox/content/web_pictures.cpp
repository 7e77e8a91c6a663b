#include "sandbox/content/web_pictures.h"

#include "engine_core/artwork/player.h"

namespace sandbox {

using namespace platform;
using namespace engine_core::artwork;

namespace {

struct Banner {
    std::string_view path;
    std::string_view title;
    Color from;
    Color to;
    std::vector<int64_t> characters;
};

const Banner Banners[] = {
    {"news/banner_welcome.png", "WELCOME", Color::Hex(0x1C6FE8), Color::Hex(0x5CE0E6), {10011001, 10020001, 10017001}},
    {"news/banner_cup.png", "CUP", Color::Hex(0x5A1FB8), Color::Hex(0xFF7A59), {10031001, 10020001}},
    {"news/banner_missions.png", "TODAY", Color::Hex(0x0E8F6B), Color::Hex(0xC6EE5B), {10018001}},
};

// For pictures that nobody has thought of: the same path always gives the same one.
Banner BannerFor(const std::string& path) {
    constexpr Color Colors[] = {Color::Hex(0x1C6FE8), Color::Hex(0x5A1FB8), Color::Hex(0x0E8F6B), Color::Hex(0xD8345F)};
    Subject subject(path);
    Dice dice(subject.Number());
    Color color = dice.Pick(subject.name, Colors);
    return {path, "", color, Lighter(color, 0.5f), {10011001 + int64_t{dice.Roll(subject.name, 22)} * 1000}};
}

void Draw(Painter& painter, const Banner& banner) {
    constexpr float w = 300, h = 100;
    painter.Fill(Outline::Rectangle({0, 0, w, h}), Paint::Linear({0, 0}, banner.from, {w, h}, banner.to));
    for (float x : {-10.0f, 25.0f, 150.0f, 215.0f}) {
        Outline stripe = Outline::Polygon({{x, 0}, {x + 18, 0}, {x + 68, h}, {x + 50, h}});
        painter.Fill(stripe, colors::White.WithAlpha(0.12f));
    }
    float x = w - 48;
    for (int64_t character : banner.characters) {
        Painter::Space space(painter, {x, 46}, 27);
        DrawBust(painter, engine_core::artwork::Player(character));
        x -= 46;
    }
    if (banner.title.empty()) return;
    Outline title = Outline::Text(banner.title, {}, 34);
    float room = x + 10, width = title.Bounds().width;
    if (width > room) title = title.Scaled({room / width, room / width});
    title = title.Moved({16 - title.Bounds().x, 50});
    painter.Stroke(title, 6, Ink);
    painter.Fill(title, Paint::Down(colors::White, Lighter(banner.to, 0.6f)));
}

}  // namespace

std::string DrawWebPicture(const std::string& path) {
    if (!path.ends_with(".png")) return {};
    Painter painter(960, 320, 300);
    for (const Banner& banner : Banners) {
        if (banner.path != path) continue;
        Draw(painter, banner);
        return painter.Take().ToPng();
    }
    Draw(painter, BannerFor(path));
    return painter.Take().ToPng();
}

}  // namespace sandbox
