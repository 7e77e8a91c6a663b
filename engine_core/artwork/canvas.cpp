#include "engine_core/artwork/canvas.h"

#include <charconv>

namespace engine_core::artwork {

Subject::Subject(std::string_view address) {
    name = address.substr(address.rfind('/') + 1);
    name = name.substr(0, name.rfind('.'));
    for (size_t i = 0; i < name.size();) {
        int64_t number = 0;
        auto [end, error] = std::from_chars(name.data() + i, name.data() + name.size(), number);
        // Only whole parts between underscores: the 3 of "model3d" is no number.
        bool isWhole =
            error == std::errc() && (i == 0 || name[i - 1] == '_') && (end == name.data() + name.size() || *end == '_');
        if (isWhole) numbers.push_back(number);
        size_t next = name.find('_', i);
        i = next == std::string_view::npos ? name.size() : next + 1;
    }
}

uint32_t Dice::Roll(std::string_view name, uint32_t sides) const {
    uint64_t hash = 0xCBF29CE484222325 ^ (seed * 0x9E3779B97F4A7C15);
    for (char letter : name) hash = (hash ^ static_cast<uint8_t>(letter)) * 0x100000001B3;
    hash = (hash ^ hash >> 31) * 0xBF58476D1CE4E5B9;
    return static_cast<uint32_t>((hash ^ hash >> 29) >> 16) % sides;
}

float Dice::Between(std::string_view name, float low, float high) const {
    return low + (high - low) * static_cast<float>(Roll(name, 1001)) / 1000;
}

Color Mix(Color a, Color b, float share) {
    return a + (b - a) * share;
}

}  // namespace engine_core::artwork
