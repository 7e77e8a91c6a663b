#include <gmock/gmock.h>

#include <cstdlib>

// The start of every test program. None of them opens a window or makes a sound, whoever starts it.
int main(int argc, char** argv) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    testing::InitGoogleMock(&argc, argv);
    return RUN_ALL_TESTS();
}
