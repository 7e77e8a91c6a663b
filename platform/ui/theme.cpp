#include "platform/ui/theme.h"

#include <fmt/format.h>

#include "platform/data/json.h"
#include "platform/data/json_mistakes.h"
#include "platform/device/files.h"

namespace platform {
namespace {

constexpr const char* File = "content/theme.json";

// The entries of the file. Colors are names from the palette or "#RRGGBB".
struct TypeEntry {
    float size = 34;
    bool bold = false;
    std::string color = "text";
    std::string gradient;  // the color at the bottom; the text then has a gradient
    float outline = 0;
    std::string outlineColor = "black";
    float shadow = 0;  // the distance of the shadow below the text
    std::string shadowColor = "#00000060";
    float lineSpacing = 0;
};
RECORD(TypeEntry, size, bold, color, gradient, outline, outlineColor, shadow, shadowColor, lineSpacing)

struct ShapeEntry {
    float radius = 0;
    bool squareTop = false;
    bool squareBottom = false;
    std::string color = "white";
    std::string gradient;
    float border = 0;
    std::string borderColor = "white";
    float shadow = 0;
    float shadowDrop = 0;
    std::string shadowColor = "#00000040";
};
RECORD(ShapeEntry, radius, squareTop, squareBottom, color, gradient, border, borderColor, shadow, shadowDrop,
       shadowColor)

struct ThemeFile {
    float margin = 40;
    float spacing = 24;
    OrderedMap<std::string, std::string> colors;
    OrderedMap<std::string, TypeEntry> types;
    OrderedMap<std::string, ShapeEntry> shapes;
};
RECORD(ThemeFile, margin, spacing, colors, types, shapes)

std::unique_ptr<Theme>& Stored() {
    static auto* theme = new std::unique_ptr<Theme>();
    return *theme;
}

void WarnOnce(const char* kind, const std::string& name) {
    static auto* known = new std::set<std::string>();
    if (known->insert(name).second) Log::Warning(fmt::format("The theme has no {} \"{}\"", kind, name));
}

}  // namespace

const Theme& Theme::Current() {
    if (!Stored()) {
        // If the theme can't be read, screens are still shown, but without their style.
        Stored() = std::make_unique<Theme>();
        try {
            Read(Files::ReadText(File), File);
        } catch (const Error& error) {
            Log::Error(error.what());
        }
    }
    return *Stored();
}

void Theme::Read(std::string_view text, std::string_view source) {
    JsonMistakes mistakes([&](const JsonMistakes::Mistake& mistake) {
        Log::Warning(fmt::format("{}:{}: {}: {}. Correct this. Until then, it is left out.", source, mistake.line,
                                 mistake.path, mistake.problem));
    });
    auto file = ReadJson<ThemeFile>(text, source);
    Theme theme;
    theme.margin = file.margin;
    theme.spacing = file.spacing;
    std::string place;  // of the colors that are read now, "/shapes/card"
    auto parse = [&](const std::string& name, std::string_view member) {
        if (const Color* known = theme.colors.Find(name)) return *known;
        if (Optional<Color> color = Color::Parse(name)) return *color;
        int32_t line = LineInJson(text, fmt::format("{}/{}", place, member));
        if (line == 0) line = LineInJson(text, place);
        Log::Warning(
            fmt::format("{}:{}: \"{}\" is no color. Write one of \"colors\", or \"#RRGGBB\". Until then, it is white.",
                        source, line, name));
        return platform::colors::White;
    };
    place = "/colors";
    for (const auto& [name, color] : file.colors) theme.colors.GetOrAdd(name) = parse(color, name);
    for (const auto& [name, entry] : file.types) {
        place = "/types/" + name;
        Type& type = theme.types.GetOrAdd(name);
        type.style.font = entry.bold ? Font::Bold() : Font::Regular();
        type.style.size = entry.size;
        type.style.lineSpacing = entry.lineSpacing;
        type.look.color = parse(entry.color, "color");
        if (!entry.gradient.empty()) {
            // The gradient is multiplied with the color, so the color has to be white.
            type.look.gradient = TextGradient::Vertical(type.look.color, parse(entry.gradient, "gradient"));
            type.look.color = platform::colors::White;
        }
        type.look.outline = entry.outline;
        type.look.outlineColor = parse(entry.outlineColor, "outlineColor");
        if (entry.shadow > 0) {
            type.look.shadowOffset = {0, -entry.shadow};
            type.look.shadowColor = parse(entry.shadowColor, "shadowColor");
        }
    }
    for (const auto& [name, entry] : file.shapes) {
        place = "/shapes/" + name;
        Shape& shape = theme.shapes.GetOrAdd(name);
        shape.radius = entry.radius;
        shape.squareTop = entry.squareTop;
        shape.squareBottom = entry.squareBottom;
        shape.top = parse(entry.color, "color");
        shape.bottom = entry.gradient.empty() ? shape.top : parse(entry.gradient, "gradient");
        shape.border = entry.border;
        shape.borderColor = parse(entry.borderColor, "borderColor");
        shape.shadow = entry.shadow;
        shape.shadowOffset = {0, -entry.shadowDrop};
        shape.shadowColor = parse(entry.shadowColor, "shadowColor");
    }
    Stored() = std::make_unique<Theme>(std::move(theme));
}

const Theme::Type& Theme::TypeOf(const std::string& name) const {
    static auto* plain = new Type();
    const Type* found = types.Find(name);
    if (!found) WarnOnce("type", name);
    return found ? *found : *plain;
}

const Shape& Theme::ShapeOf(const std::string& name) const {
    static const Shape plain;
    const Shape* found = shapes.Find(name);
    if (!found) WarnOnce("shape", name);
    return found ? *found : plain;
}

Color Theme::ColorOf(const std::string& name) const {
    if (const Color* found = colors.Find(name)) return *found;
    Optional<Color> color = Color::Parse(name);
    if (!color) WarnOnce("colour", name);
    return color ? *color : platform::colors::White;
}

}  // namespace platform
