#include "engine_core/artwork/canvas.h"

#include <cmath>
#include <numbers>

#include "platform/data/number.h"

namespace engine_core::artwork {

namespace {

// The numbers in a picture's name. Only whole parts between underscores or slashes count: the 3 of "model3d" is no
// number.
std::vector<int64_t> NumbersIn(std::string_view text) {
    constexpr std::string_view Ends = "_/";
    std::vector<int64_t> numbers;
    for (size_t start = 0; start < text.size();) {
        std::string_view part = text.substr(start, text.find_first_of(Ends, start) - start);
        if (Optional<int64_t> number = ParseInteger(part)) numbers.push_back(*number);
        start += part.size() + 1;
    }
    return numbers;
}

}  // namespace

Subject::Subject(std::string_view address) {
    size_t nameStart = address.rfind('/') + 1;
    name = address.substr(nameStart, address.rfind('.') - nameStart);
    numbers = NumbersIn(name);
    // Some pictures have their number only in the name of the folder. Others have none, and are told apart by words.
    if (numbers.empty()) numbers = NumbersIn(address.substr(0, nameStart));
    if (numbers.empty()) {
        int64_t sum = 0;
        for (char letter : name) sum = (sum * 31 + static_cast<uint8_t>(letter)) % 9973;
        numbers.push_back(sum);
    }
}

uint32_t Dice::Roll(std::string_view name, uint32_t sides) const {
    uint64_t hash = seed * 0x9E3779B97F4A7C15;
    for (char letter : name) hash = (hash ^ static_cast<uint8_t>(letter)) * 0x100000001B3;
    hash = (hash ^ hash >> 30) * 0xBF58476D1CE4E5B9;
    hash = (hash ^ hash >> 27) * 0x94D049BB133111EB;
    return static_cast<uint32_t>((hash ^ hash >> 31) >> 32) % sides;
}

float Dice::Between(std::string_view name, float low, float high) const {
    return low + (high - low) * static_cast<float>(Roll(name, 1001)) / 1000;
}

Color Mix(Color a, Color b, float share) {
    return a + (b - a) * share;
}

Metal Metal::Of(int64_t grade) {
    static constexpr Metal Metals[] = {
        {Color::Hex(0xA9F5CC), Color::Hex(0x0C9C58)}, {Color::Hex(0xFFC9A0), Color::Hex(0xB0603A)},
        {Color::Hex(0xF2F6FF), Color::Hex(0x7C8DB8)}, {Color::Hex(0xFFF0A0), Color::Hex(0xF09A12)},
        {Color::Hex(0xE9C4FF), Color::Hex(0x7A3BD1)}, {Color::Hex(0xFFD1E6), Color::Hex(0x2F7BFF)},
    };
    return Metals[std::clamp<int64_t>(grade, 0, std::size(Metals) - 1)];
}

void Draw(Painter& painter, const Outline& outline, const Paint& paint, float line) {
    painter.Fill(outline, paint);
    painter.Stroke(outline, line, Ink);
}

void DrawLettering(Painter& painter, std::string_view text, Vector2 center, float height, const Metal& metal,
                   float room) {
    height = std::min(height, room / Outline::Text(text, {}, 1).Bounds().width);
    Outline letters = Outline::Text(text, center, height);
    painter.Stroke(letters.Moved({0, -height * 0.07f}), height * 0.34f, Ink);
    painter.Stroke(letters, height * 0.34f, Ink);
    painter.Stroke(letters, height * 0.16f, colors::White);
    painter.Fill(letters, Paint::Down(metal.light, metal.deep));
}

void DrawBall(Painter& painter, Vector2 center, float radius, float degrees) {
    Outline ball = Outline::Circle(center, radius);
    painter.Fill(ball, Paint::Round(center + Vector2{-radius, radius} * 0.35f, radius * 1.7f, colors::White,
                                    Color::Hex(0xA9B8DE)));
    {
        Painter::Clip clip(painter, ball);
        auto pentagon = [&](Vector2 at, float size, float turn) {
            Draw(painter, Outline::Star(at, 5, size, size * 0.809f, turn), Color::Hex(0x2A2F66), radius * 0.05f);
        };
        pentagon(center, radius * 0.36f, degrees);
        for (int i = 0; i < 5; ++i) {
            float angle = (90 + degrees + 72 * static_cast<float>(i)) * std::numbers::pi_v<float> / 180;
            Vector2 way = {std::cos(angle), std::sin(angle)};
            painter.Stroke(Outline::Polygon({center + way * (radius * 0.36f), center + way * (radius * 0.7f)}),
                           radius * 0.05f, Ink);
            pentagon(center + way * (radius * 0.98f), radius * 0.36f, degrees + 72 * static_cast<float>(i) + 180);
        }
    }
    painter.Stroke(ball, radius * 0.1f, Ink);
}

void DrawStars(Painter& painter, int64_t count, Vector2 center, float size, int64_t gained) {
    const Paint gold = Paint::Down(Color::Hex(0xFFF6B8), Color::Hex(0xF5A012));
    const Paint pink = Paint::Down(Color::Hex(0xFFC4E6), Color::Hex(0xF0409F));
    float step = size * 0.9f;
    for (int64_t i = 0; i < count; ++i) {
        float x = center.x + (static_cast<float>(i) - static_cast<float>(count - 1) / 2) * step;
        Outline star = Outline::Star({x, center.y}, 5, size / 2, size / 4.2f);
        painter.Stroke(star, size * 0.22f, Ink);
        painter.Fill(star, i < count - gained ? gold : pink);
    }
}

void DrawPlate(Painter& painter, const Outline& outline, const Metal& metal, float line) {
    painter.Fill(outline, Paint::Down(metal.light, metal.deep));
    {
        Painter::Clip clip(painter, outline);
        painter.Stroke(outline, line * 3, Lighter(metal.light, 0.5f));
        Rect area = outline.Bounds();
        Outline shine;
        shine.Move({area.x, area.YMax()})
            .Line({area.x, area.Center().y})
            .Curve(area.Center() + Vector2{0, area.height * 0.2f},
                   {area.XMax(), area.Center().y + area.height * 0.25f});
        shine.Line({area.XMax(), area.YMax()});
        painter.Fill(shine, colors::White.WithAlpha(0.22f));
    }
    painter.Stroke(outline, line, Ink);
}

}  // namespace engine_core::artwork
