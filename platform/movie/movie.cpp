#include "platform/movie/movie.h"

#include <fmt/format.h>

#include "platform/data/json.h"

namespace platform {
namespace {

constexpr int32_t Width = 36;
constexpr int32_t Height = 64;
constexpr double FadeLength = 0.3;
constexpr double LongestMovie = 3600;

Color ColorOf(const std::string& text, const std::string& source) {
    Optional<Color> color = Color::Parse(text);
    if (!color) throw FormatError(fmt::format("{}: not a colour: {}", source, text));
    return *color;
}

}  // namespace

Ref<Movie> Movie::Parse(std::string_view text, const std::string& source) {
    auto movie = New<Movie>();
    movie->text = ReadJson<MovieText>(text, source);
    double seconds = 0;
    for (const MovieScene& scene : movie->text.scenes) {
        ColorOf(scene.top, source);
        ColorOf(scene.bottom, source);
        if (!(scene.seconds > 0)) throw FormatError(source + ": a scene takes no time");
        seconds += scene.seconds;
    }
    double rate = movie->text.rate;
    if (!(rate >= 1 && rate <= 120) || !(seconds > 0 && seconds <= LongestMovie)) {
        throw FormatError(source + ": a movie has scenes, up to an hour of them, and 1 to 120 frames a second");
    }
    movie->frameCount = std::max(1, static_cast<int32_t>(std::lround(seconds * rate)));
    return movie;
}

Ref<Movie> Movie::Empty() {
    return New<Movie>();
}

Movie::Moment Movie::At(int32_t frame) const {
    double time = frame / text.rate;
    for (const MovieScene& scene : text.scenes) {
        if (time < scene.seconds || &scene == &text.scenes.Last()) return {&scene, time};
        time -= scene.seconds;
    }
    return {nullptr, 0};
}

const std::string& Movie::CaptionAt(int32_t frame) const {
    static const std::string none;
    const MovieScene* scene = At(frame).scene;
    return scene ? scene->caption : none;
}

Bitmap Movie::Paint(int32_t frame) const {
    auto [scene, time] = At(frame);
    if (!scene) return Bitmap(1, 1, colors::Clear);

    // Scenes rise out of the dark and sink back into it.
    double bright = std::clamp(std::min(time, scene->seconds - time) / FadeLength, 0.0, 1.0);
    Color top = *Color::Parse(scene->top), bottom = *Color::Parse(scene->bottom);
    struct Light {
        float x, y, size, strength;
    };
    std::vector<Light> lights;
    for (int32_t i = 0; i < std::clamp(scene->lights, 0, 32); ++i) {
        // Spread evenly, each with a pace of its own.
        double place = i * 0.618, pace = 0.05 + 0.03 * (i % 4);
        lights.push_back({static_cast<float>(Width * (0.5 + 0.5 * std::sin(6.3 * place + pace * 5 * time))),
                          static_cast<float>(Height * std::fmod(place + pace * time, 1.0)), 3.0f + i % 5,
                          0.25f + 0.08f * static_cast<float>(i % 3)});
    }

    Bitmap picture(Width, Height);
    for (int32_t y = 0; y < Height; ++y) {
        Color row = bottom + (top - bottom) * (static_cast<float>(y) / (Height - 1));
        for (int32_t x = 0; x < Width; ++x) {
            float glow = 0;
            for (const Light& light : lights) {
                float dx = static_cast<float>(x) - light.x, dy = static_cast<float>(y) - light.y;
                glow += light.strength * std::max(0.0f, 1 - (dx * dx + dy * dy) / (light.size * light.size));
            }
            Color color = row + (colors::White - row) * std::min(glow, 1.0f);
            picture.At(x, y) = (color * static_cast<float>(bright)).WithAlpha(1);
        }
    }
    return picture;
}

}  // namespace platform
