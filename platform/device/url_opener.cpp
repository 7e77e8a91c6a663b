#include "platform/device/url_opener.h"

#include <SDL.h>

#include "platform/net/url.h"

namespace platform {
namespace {

bool IsWebOrStore(const std::string& address) {
    static const std::set<std::string> schemes = {"http", "https", "market", "itms-apps", "itms-appss"};
    Optional<Url> url = Url::Parse(address);
    return url && schemes.contains(url->scheme);
}

// SDL passes the address as a single argument, without a shell.
void OpenInBrowser(const std::string& address) {
    const char* driver = SDL_GetCurrentVideoDriver();
    if (!driver || std::strcmp(driver, "offscreen") == 0 || std::strcmp(driver, "dummy") == 0) {
        Log::Message("Without a display no browser is opened");
    } else if (SDL_OpenURL(address.c_str()) != 0) {
        Log::Warning(std::string("No browser could be opened: ") + SDL_GetError());
    }
}

std::function<void(const std::string&)>& TheOpener() {
    static std::function<void(const std::string&)> opener = OpenInBrowser;
    return opener;
}

}  // namespace

void UrlOpener::Open(const std::string& address) {
    std::string sendable = Url::Sendable(address);
    if (IsWebOrStore(sendable)) {
        TheOpener()(sendable);
    } else {
        // The log doesn't get the query, because it may contain a token.
        Log::Warning("Ignored an address that leads neither to the web nor to a store: " +
                     address.substr(0, address.find('?')));
    }
}

void UrlOpener::Use(std::function<void(const std::string&)> opener) {
    TheOpener() = opener ? std::move(opener) : OpenInBrowser;
}

}  // namespace platform
