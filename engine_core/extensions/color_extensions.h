#pragma once

#include "engine_core/engine_core.h"
#include "platform/math/color.h"

namespace platform {
class Graphic;
}

namespace engine_core::extensions {

// A graphic that has one color while it is in use, and another one while it isn't.
struct ColorObject {
    Link<Graphic> graphic;
    Color defaultColor;
    Color grayOutColor;
};

// The color as it looks under a layer of black with half opacity.
constexpr Color GrayOutColor(Color color) {
    float under = color.a * 0.5f;
    float alpha = under + 0.5f;
    return {color.r * under / alpha, color.g * under / alpha, color.b * under / alpha, alpha};
}

}  // namespace engine_core::extensions
