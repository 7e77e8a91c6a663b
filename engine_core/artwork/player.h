#pragma once

#include "engine_core/artwork/canvas.h"

namespace engine_core::artwork {

// How a character looks: all of it follows from the number, so that every picture shows the same person.
struct Player {
    Color skin;
    Color hair;
    Color eyes;
    Color shirt;
    Color trim;
    uint32_t hairStyle = 0;
    uint32_t shirtPattern = 0;
    uint32_t mood = 0;
    uint32_t extra = 0;
    int64_t shirtNumber = 0;

    static constexpr uint32_t HairStyles = 8;
    explicit Player(int64_t number);
};

// Head and shoulders. The head's middle is the origin, its half width the unit; 1.7 units above it everything ends.
void DrawBust(Painter& painter, const Player& player);

}  // namespace engine_core::artwork
