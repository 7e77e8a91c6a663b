#pragma once

#include "app/tour/tour.h"
#include "sandbox/server.h"

namespace app {

struct GameOptions {
    // The folder for saves, settings and downloads. If it is empty, the player's usual folder is used.
    std::string dataFolder;
    // The address of the game's server, "https://host". If it is empty, the game starts a server on this machine.
    std::string server;
    // Options for the server that the game starts, apart from its folder. The first download takes two seconds.
    sandbox::ServerOptions ownServer = {.beginsWithAssets = true, .assetBytesPerSecond = 3'000'000};
    std::function<void(sandbox::Server&)> onServerStarted;
    bool hasSound = true;
    // Lets the game run even without a display.
    bool mayBeUnseen = false;
};

// Changes to the project's folder, where the game's content is, wherever the program was started.
void GoToTheProject();

// Turns to the saves for another server, or stays with those for this machine's if the address is empty. Each address
// has a folder of its own: a server could take an account that is saved for another one, and change what the game
// keeps.
void ChooseSaves(const std::string& server);

// Opens the window and plays until the player closes it.
void PlayGame(const GameOptions& options);

// Deletes what an earlier tour has left in a folder. False if anything else is there, and then nothing is deleted.
bool ClearForTour(const std::string& pictureFolder);

// Plays all chapters of the tour and saves their pictures. Each chapter runs in a process of its own, as after a real
// restart. False if one has failed, which it then reports itself.
bool PlayTour(const std::string& pictureFolder, const std::string& language);

}  // namespace app
