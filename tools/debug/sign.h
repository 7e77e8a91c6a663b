#pragma once

#include "platform/core.h"
#include "platform/render/draw_list.h"

namespace tools {

using namespace platform;

// Draws a short text over everything. `place` is a fraction of the screen, from its lower left corner. The text stays
// within the screen.
void DrawSign(DrawList& list, std::string_view text, Vector2 place, Color color = colors::White);

}  // namespace tools
