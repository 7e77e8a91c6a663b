#pragma once

#include "app/tour/tour.h"
#include "sandbox/server.h"

namespace app {

struct GameOptions {
    // Saves, settings and downloads of this run; empty for the player's own.
    std::string dataFolder;
    // The game's server, as "https://host"; empty: one of its own, on this machine.
    std::string server;
    // Its own one's, all but the folder. The first download takes two seconds.
    sandbox::ServerOptions ownServer = {.beginsWithAssets = true, .assetBytesPerSecond = 3'000'000};
    std::function<void(sandbox::Server&)> onServerStarted;
    bool hasSound = true;
    // Plays on also where there is no display.
    bool mayBeUnseen = false;
};

// The game finds its content from the project's folder, wherever it is called from.
void GoToTheProject();

// Opens the window and plays until the player closes it.
void PlayGame(const GameOptions& options);

// Plays all chapters of the tour, each in a process of its own as after a real restart, and saves their pictures.
// False if one of them failed, which it has then said.
bool PlayTour(const std::string& pictureFolder, const std::string& language);

}  // namespace app
