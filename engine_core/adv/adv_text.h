#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::adv {

// A message as its writer typed it, for showing it letter by letter. The letters within `<spd=2>...</spd>` come twice
// as fast; all other tags are those of labels.
class AdvText {
public:
    AdvText() = default;
    explicit AdvText(std::string_view written);

    // The text without its tags for the speed.
    const std::string& Shown() const { return shown; }
    // The number of letters, without the readings above words.
    int32_t Length() const { return length; }
    // The number of letters for the time that reading takes. A Japanese, Chinese or Korean one says as much as two
    // others.
    int32_t ReadingLength() const { return length + wideLetters; }
    float SpeedAt(int32_t letter) const;

private:
    struct Stretch {
        int32_t from;
        int32_t to;
        float speed;
    };

    void ReadTag(std::string_view tag);

    std::string shown;
    int32_t length = 0;
    int32_t wideLetters = 0;
    std::vector<Stretch> stretches;
};

}  // namespace engine_core::adv
