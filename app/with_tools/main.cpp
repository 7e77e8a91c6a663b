#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "app/game.h"
#include "app/with_tools/server_window.h"
#include "app/with_tools/tutorial_step.h"
#include "app/with_tools/voice_list.h"
#include "platform/data/number.h"
#include "platform/device/files.h"
#include "tools/qa_agent/agent.h"
#include "tools/qa_agent/driver.h"

namespace {

constexpr const char* Help = R"(Usage: ./run tools [OPTION]...
       ./run tools drive [OPTION]... COMMAND...
       ./run tools voices > voices.csv

The game for whoever builds it: F1 opens a menu over any screen. He owns everything, on a server and with data of his
own, apart from the usual game's.

  --agent        lets "drive" play this game, for this run; then it needs no display
  --data DIR     keeps saves and downloads below there, instead of out/tools
  --port N       on which "drive" waits for the game, 8818 unless given; the game looks there first
  --step N       players begin as newcomers, at this step of the tutorial (0, 100, 200 ... 9998): delete the account in the
                 title's menu, or take another folder, to begin anew
  --help         shows this text

"drive" plays the game that was started with --agent, each command as soon as the game is ready for it. "home" answers
what a new game asks first, in English, and gives up an interrupted match. Names are those that "list" prints, or parts
of them such as HomePage/Gifts: of several with one name the last, or Item#0, Item#1 and so on.

"voices" prints a table of all lines that characters speak, for those who record them.

  ./run tools drive home "text HomePage/Club/Name" list "picture home.png"

)";

std::string AllHelp() {
    std::string text = Help;
    for (const std::string& command : tools::qa_agent::Driver::Commands()) text += "  " + command + "\n";
    return text;
}

int Fail(const std::string& message) {
    std::fprintf(stderr, "%s\n\n%s", message.c_str(), AllHelp().c_str());
    return 2;
}

}  // namespace

int main(int argc, char** argv) try {
    using namespace tools::qa_agent;
    platform::List<std::string> arguments(argv + 1, argv + argc);
    auto commands = platform::List<std::string>::Empty();
    std::string dataFolder;
    int32_t port = 0;
    bool hasAgent = false;
    platform::Optional<int64_t> step;
    bool isDriver = !arguments.IsEmpty() && arguments[0] == "drive";
    bool isVoiceList = arguments.Count() == 1 && arguments[0] == "voices";
    for (int32_t i = isDriver || isVoiceList ? 1 : 0; i < arguments.Count(); ++i) {
        const std::string& name = arguments[i];
        if (name == "--help") {
            std::fputs(AllHelp().c_str(), stdout);
            return 0;
        }
        if (name == "--agent" && !isDriver) {
            hasAgent = true;
        } else if (name == "--data" || name == "--port" || (name == "--step" && !isDriver)) {
            if (++i == arguments.Count()) return Fail(name + " needs a value");
            if (name == "--data") {
                dataFolder = std::filesystem::absolute(arguments[i]).string();
                continue;
            }
            auto number = platform::ParseInteger(arguments[i]);
            if (name == "--step") {
                if (!number || *number < 0) return Fail("--step needs a number");
                step = *number;
                continue;
            }
            if (!number || *number < 1 || *number > 65535) return Fail("--port needs a number up to 65535");
            port = static_cast<int32_t>(*number);
        } else if (isDriver && !name.starts_with("--")) {
            commands.Add(name);
        } else {
            return Fail("There is no option " + name);
        }
    }
    std::string files = std::filesystem::current_path().string();
    app::GoToTheProject();
    if (isVoiceList) {
        std::fputs(app::with_tools::VoiceList().c_str(), stdout);
        return 0;
    }
    // The tools have a data folder of their own: they change saves, and the plain game must never read those.
    dataFolder = dataFolder.empty() ? std::filesystem::absolute("out/tools").string()
                                    : platform::Files::Join(dataFolder, "tools");
    if (isDriver) {
        if (commands.IsEmpty()) return Fail("Nothing to do");
        return RunDriveCommand(commands, dataFolder, files, port == 0 ? Const::NetworkPort : port);
    }

    if (step) app::with_tools::BeginAtStep(*step);
    // The agent is made only when no other game uses the folder.
    std::optional<Agent> agent;
    app::PlayGame({.dataFolder = dataFolder,
                   .ownServer = {.beginsWithAssets = true,
                                 .beginner = step ? sandbox::Beginner::Newcomer : sandbox::Beginner::Veteran},
                   .onServerStarted =
                       [&](sandbox::Server& server) {
                           app::with_tools::ShowServer(server);
                           if (hasAgent) agent.emplace(dataFolder, port);
                       },
                   .mayBeUnseen = hasAgent});
    return 0;
} catch (const std::exception& failure) {
    std::fprintf(stderr, "The game had to end: %s\n", failure.what());
    return 1;
}
