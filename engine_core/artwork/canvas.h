#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/painter.h"

namespace engine_core::artwork {

// The meaning of a picture's address: "img_boardcard_3_2.png" begins with "img_boardcard_" and has the numbers 3 and 2.
struct Subject {
    std::string_view name;  // the file's name without its ending
    std::vector<int64_t> numbers;  // at least one

    explicit Subject(std::string_view address);
    int64_t Number(size_t index = 0) const { return index < numbers.size() ? numbers[index] : 0; }
};

// Chance that follows from a seed and a picture's name. The answer to a question is always the same, whatever was asked
// before.
class Dice {
public:
    explicit Dice(int64_t seed) : seed(static_cast<uint64_t>(seed)) {}

    uint32_t Roll(std::string_view name, uint32_t sides) const;
    float Between(std::string_view name, float low, float high) const;
    template <class T, size_t N>
    T Pick(std::string_view name, const T (&choices)[N]) const {
        return choices[Roll(name, N)];
    }

private:
    uint64_t seed;
};

Color Mix(Color a, Color b, float share);
inline Color Darker(Color color, float by = 0.25f) {
    return Mix(color, Color::Hex(0x14103A), by).WithAlpha(color.a);
}
inline Color Lighter(Color color, float by = 0.3f) {
    return Mix(color, colors::White, by).WithAlpha(color.a);
}

// The line around everything: the game's night blue, never black.
inline constexpr Color Ink = Color::Hex(0x1A1C44);

// The colors of a grade: grass, bronze, silver, gold, violet, and the colors of the rainbow for all above.
struct Metal {
    Color light;
    Color deep;

    static Metal Of(int64_t grade);
};

// Fills the outline, then draws a line of ink around it.
void Draw(Painter& painter, const Outline& outline, const Paint& paint, float line);
// Draws letters as on a shirt, with a white edge and ink around it. They get smaller if they would be wider than
// `room`.
void DrawLettering(Painter& painter, std::string_view text, Vector2 center, float height, const Metal& metal,
                   float room = 84);
// Draws broad rays of light that come from `center` and cross the whole picture.
void DrawLightRays(Painter& painter, Vector2 center, Color light);
void DrawBall(Painter& painter, Vector2 center, float radius, float degrees = 0);
// Golden stars in a row. The last `gained` ones are pink.
void DrawStars(Painter& painter, int64_t count, Vector2 center, float size, int64_t gained = 0);
// A panel whose light comes from above, with a bright edge inside of the dark one.
void DrawPlate(Painter& painter, const Outline& outline, const Metal& metal, float line);

}  // namespace engine_core::artwork
