#pragma once

#include "platform/record.h"
#include "platform/render/bitmap.h"

namespace platform {

// A part of a movie: a fill from top to bottom, soft lights that drift through it, and a line of text.
struct MovieScene {
    double seconds = 1;
    std::string top = "#102a5e";
    std::string bottom = "#2f7fd6";
    int32_t lights = 6;
    std::string caption;
};
RECORD(MovieScene, seconds, top, bottom, lights, caption)

struct MovieText {
    double rate = 30;  // frames a second
    List<MovieScene> scenes;
};
RECORD(MovieText, rate, scenes)

// A short film that is painted from its description, a JSON text with the members above. It never changes.
class Movie final : public Object {
public:
    // Raises a format error for a text that describes no movie.
    static Ref<Movie> Parse(std::string_view text, const std::string& source);
    // One transparent frame: what stands in for a movie that is missing.
    static Ref<Movie> Empty();

    float FrameRate() const { return static_cast<float>(text.rate); }
    int32_t FrameCount() const { return frameCount; }
    // Small and soft: it is meant to be stretched over its place.
    Bitmap Paint(int32_t frame) const;
    const std::string& CaptionAt(int32_t frame) const;

private:
    struct Moment {
        const MovieScene* scene;
        double time;  // since its start
    };
    Moment At(int32_t frame) const;

    MovieText text;
    int32_t frameCount = 1;
};

}  // namespace platform
