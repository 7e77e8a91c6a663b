#pragma once

#include <functional>
#include <string>

namespace platform {

// Opens web pages and store pages outside of the game.
class UrlOpener {
public:
    // Only absolute http, https and store addresses; anything else is ignored with a warning.
    static void Open(const std::string& address);

    // Takes the place of the device's browser, for headless runs and tests. None gives the browser back.
    static void Use(std::function<void(const std::string&)> opener);
};

}  // namespace platform
