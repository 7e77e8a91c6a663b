#pragma once

#include "engine_core/artwork/canvas.h"

namespace engine_core::artwork {

void DrawCharacterIcon(Painter& painter, const Subject& subject);
void DrawCharacterPortrait(Painter& painter, const Subject& subject);
void DrawStadium(Painter& painter, const Subject& subject);

}  // namespace engine_core::artwork
