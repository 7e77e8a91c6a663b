#pragma once

#include "platform/data/ordered_map.h"
#include "platform/render/shape.h"
#include "platform/text/text_style.h"

namespace platform {

// The look of all screens: colors, shapes and text styles with their names. It is read from content/theme.json.
class Theme {
public:
    struct Type {
        TextStyle style;
        TextLook look;
    };

    static const Theme& Current();
    // Reads the theme. Errors contain the source and the position. Visible objects get the new look when they are next
    // built.
    static void Read(std::string_view text, std::string_view source);

    // A text style or a shape. An unknown name is logged once, and gets a plain look.
    const Type& TypeOf(const std::string& name) const;
    const Shape& ShapeOf(const std::string& name) const;
    // A color by its name in the palette, or by a text like "#RRGGBB".
    Color ColorOf(const std::string& name) const;

    // The distance between the edge of the screen and its content, and between things that belong together.
    float margin = 40;
    float spacing = 24;

private:
    OrderedMap<std::string, Color> colors;
    OrderedMap<std::string, Type> types;
    OrderedMap<std::string, Shape> shapes;
};

}  // namespace platform
