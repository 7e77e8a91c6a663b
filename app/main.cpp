#include <cstdio>
#include <string_view>

namespace {

constexpr const char* kHelp = R"(Usage: ./run [OPTION]...

  --help    show this text
)";

}  // namespace

int main(int argc, char** argv) {
    for (int i = 1; i < argc; ++i) {
        if (std::string_view(argv[i]) == "--help") {
            std::fputs(kHelp, stdout);
            return 0;
        }
    }
    std::fputs(kHelp, stderr);
    return 2;
}
