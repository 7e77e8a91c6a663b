#include <cstdio>
#include <string_view>

#include "app/battle_command.h"

namespace {

constexpr const char* kHelp = R"(Usage: ./run [OPTION]...
       ./run battle [OPTION]...   matches without a screen, see ./run battle --help

  --help    show this text
)";

}  // namespace

int main(int argc, char** argv) {
    if (argc > 1 && std::string_view(argv[1]) == "battle") {
        return app::RunBattleCommand(platform::List<std::string>(argv + 2, argv + argc));
    }
    for (int i = 1; i < argc; ++i) {
        if (std::string_view(argv[i]) == "--help") {
            std::fputs(kHelp, stdout);
            return 0;
        }
    }
    std::fputs(kHelp, stderr);
    return 2;
}
