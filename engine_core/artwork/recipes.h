#pragma once

#include "engine_core/artwork/canvas.h"

namespace engine_core::artwork {

void DrawStadium(Painter& painter, const Subject& subject);

}  // namespace engine_core::artwork
