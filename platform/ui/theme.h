#pragma once

#include "platform/data/ordered_map.h"
#include "platform/render/shape.h"
#include "platform/text/text_style.h"

namespace platform {

// The look that all screens share: colors, shapes and type by name. Read from content/theme.json.
class Theme {
public:
    struct Type {
        TextStyle style;
        TextLook look;
    };

    static const Theme& Current();
    // Reads the theme. Errors name the source and the place. Visible objects change their look when they are next
    // built.
    static void Read(std::string_view text, std::string_view source);

    // An unknown name is logged once and gets the plain look.
    const Type& TypeOf(const std::string& name) const;
    const Shape& ShapeOf(const std::string& name) const;
    // A color by its name in the palette, or written as a text.
    Color ColorOf(const std::string& name) const;

    // The distances between the edge of the screen and its content, and between things that belong together.
    float margin = 40;
    float spacing = 24;

private:
    OrderedMap<std::string, Color> colors;
    OrderedMap<std::string, Type> types;
    OrderedMap<std::string, Shape> shapes;
};

}  // namespace platform
