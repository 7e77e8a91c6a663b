#pragma once

#include "platform/core.h"
#include "platform/render/draw_list.h"

namespace tools {

using namespace platform;

// A small word over everything, `place` in shares of the screen from its lower left corner. It keeps to the screen.
void DrawSign(DrawList& list, std::string_view text, Vector2 place, Color color = colors::White);

}  // namespace tools
