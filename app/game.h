#pragma once

#include "app/tour/tour.h"

namespace app {

struct GameOptions {
    // Saves, settings and downloads of this run; empty for the player's own.
    std::string dataFolder;
    // The game's server, as "https://host"; empty: one of its own, on this machine.
    std::string server;
    bool hasSound = true;
};

// Opens the window and plays until the player closes it.
void PlayGame(const GameOptions& options);

// Plays all chapters of the tour, each in a process of its own as after a real restart, and saves their pictures.
// False if one of them failed, which it has then said.
bool PlayTour(const std::string& pictureFolder, const std::string& language);

}  // namespace app
