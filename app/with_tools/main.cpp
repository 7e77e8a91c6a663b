#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "app/game.h"
#include "platform/device/files.h"

namespace {

constexpr const char* Help = R"(Usage: ./run tools [OPTION]...

The game for whoever builds it: F1 opens a menu over any screen. He owns everything, on a server and with data of his
own, apart from the usual game's.

  --data DIR     keeps saves and downloads below there, instead of out/tools
  --help         shows this text
)";

int Fail(const std::string& message) {
    std::fprintf(stderr, "%s\n\n%s", message.c_str(), Help);
    return 2;
}

}  // namespace

int main(int argc, char** argv) try {
    platform::List<std::string> arguments(argv + 1, argv + argc);
    std::string dataFolder;
    for (int32_t i = 0; i < arguments.Count(); ++i) {
        if (arguments[i] == "--help") {
            std::fputs(Help, stdout);
            return 0;
        }
        if (arguments[i] != "--data") return Fail("There is no option " + arguments[i]);
        if (++i == arguments.Count()) return Fail("--data needs a value");
        dataFolder = std::filesystem::absolute(arguments[i]).string();
    }
    app::GoToTheProject();
    // Tools change saves: the plain game never reads these, whatever folder it is given.
    dataFolder = dataFolder.empty() ? std::filesystem::absolute("out/tools").string()
                                    : platform::Files::Join(dataFolder, "tools");
    app::PlayGame({.dataFolder = dataFolder, .ownServer = {.beginsWithAssets = true, .beginsWithVeterans = true}});
    return 0;
} catch (const std::exception& failure) {
    std::fprintf(stderr, "The game had to end: %s\n", failure.what());
    return 1;
}
