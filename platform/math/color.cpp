#include "platform/math/color.h"

#include <fmt/format.h>

#include <charconv>

namespace platform {
namespace {

struct NamedColor {
    std::string_view name;
    uint32_t rgb;
};

constexpr NamedColor Names[] = {
    {"black", 0x000000}, {"blue", 0x0000FF},    {"green", 0x008000},  {"orange", 0xFF8000}, {"purple", 0xA020F0},
    {"red", 0xFF0000},   {"white", 0xFFFFFF},   {"yellow", 0xFFEB04}, {"grey", 0x808080},   {"gray", 0x808080},
    {"cyan", 0x00FFFF},  {"magenta", 0xFF00FF}, {"lime", 0x00FF00},   {"navy", 0x000080},   {"silver", 0xC0C0C0},
    {"teal", 0x008080},  {"brown", 0xA52A2A},   {"maroon", 0x800000}, {"olive", 0x808000},
};

}  // namespace

Optional<Color> Color::Parse(std::string_view text) {
    if (text.empty() || text[0] != '#') {
        for (const NamedColor& named : Names) {
            if (named.name == text) return Hex(named.rgb);
        }
        return {};
    }
    text.remove_prefix(1);
    uint32_t value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, 16);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    auto digit = [value](int place) { return static_cast<float>(value >> place * 4 & 15) / 15; };
    switch (text.size()) {
        case 3: return Color{digit(2), digit(1), digit(0), 1};
        case 4: return Color{digit(3), digit(2), digit(1), digit(0)};
        case 6: return Hex(value);
        case 8: return Hex(value >> 8, static_cast<float>(value & 255) / 255);
        default: return {};
    }
}

std::string Color::ToHex() const {
    Color32 bytes = *this;
    return fmt::format("{:02X}{:02X}{:02X}{:02X}", bytes.r, bytes.g, bytes.b, bytes.a);
}

}  // namespace platform
