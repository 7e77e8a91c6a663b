// The start of every test program. What a test needs of its surroundings is set here and not by the runner, so that a
// program started by hand or in a debugger behaves the same.

#include <gmock/gmock.h>

#include <cstdlib>

// The leak check runs at exit. A graphics driver that was unloaded by then would show as leaks of an unknown module.
extern "C" int dlclose(void*) {
    return 0;
}

extern "C" const char* __asan_default_options() {
    return "external_symbolizer_path=" SYMBOLIZER;
}

extern "C" const char* __ubsan_default_options() {
    return "print_stacktrace=1:external_symbolizer_path=" SYMBOLIZER;
}

int main(int argc, char** argv) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    testing::InitGoogleMock(&argc, argv);
    return RUN_ALL_TESTS();
}
