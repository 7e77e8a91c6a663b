#pragma once

#include <functional>
#include <string>

namespace platform {

// Opens web pages and store pages outside of the game.
class UrlOpener {
public:
    // Opens absolute http, https and store addresses. Any other address is ignored with a warning.
    static void Open(const std::string& address);

    // Replaces the device's browser, for runs without a screen and for tests. An empty function restores the browser.
    static void Use(std::function<void(const std::string&)> opener);
};

}  // namespace platform
