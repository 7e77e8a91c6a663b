#include <cstdio>
#include <cstdlib>

#include "app/battle_command.h"
#include "app/game.h"

namespace {

constexpr const char* Help = R"(Usage: ./run [OPTION]...
       ./run battle [OPTION]...   matches without a screen, see ./run battle --help

  --tour DIR   plays the game by itself without a display and saves numbered pictures
  --data DIR   keeps saves and downloads there, apart from the usual ones
  --help       shows this text

Where there is no display, ./run plays the tour into out/tour.
)";

int Fail(const std::string& message) {
    std::fprintf(stderr, "%s\n\n%s", message.c_str(), Help);
    return 2;
}

}  // namespace

int main(int argc, char** argv) {
    platform::List<std::string> arguments(argv + 1, argv + argc);
    if (!arguments.IsEmpty() && arguments[0] == "battle") {
        arguments.RemoveAt(0);
        return app::RunBattleCommand(arguments);
    }

    app::GameOptions options;
    std::string tourFolder;
    for (int32_t i = 0; i < arguments.Count(); ++i) {
        const std::string& name = arguments[i];
        std::string* value = name == "--tour" ? &tourFolder : name == "--data" ? &options.dataFolder : nullptr;
        if (name == "--help") {
            std::fputs(Help, stdout);
            return 0;
        }
        if (!value) return Fail("There is no option " + name);
        if (++i == arguments.Count()) return Fail(name + " needs a folder");
        *value = arguments[i];
    }

    const char* driver = std::getenv("SDL_VIDEODRIVER");
    bool hasDisplay = !driver || std::string_view(driver) != "offscreen";
    if (tourFolder.empty() && !hasDisplay) tourFolder = "out/tour";
    if (!tourFolder.empty()) {
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        return app::PlayTour(tourFolder) ? 0 : 1;
    }
    app::PlayGame(options);
    return 0;
}
