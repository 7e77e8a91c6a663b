#include <gmock/gmock.h>

#include <cstdlib>

#include "platform/data/number.h"
#include "platform/tasks/thread_pool.h"
#include "tests/support/own_folders.h"

// What chance brings in a test, it brings again: with `--gtest_random_seed=N` in another way.
class SameChances final : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        platform::Random::Seed(static_cast<uint32_t>(GTEST_FLAG_GET(random_seed)));
    }
};

// The start of every test program. None of them opens a window or makes a sound, whoever starts it, nor knows of a game
// that was played on this machine.
int main(int argc, char** argv) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    testing::InitGoogleMock(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new SameChances());
    OwnFolders folders;
    int result = RUN_ALL_TESTS();
    // Before the end of what its work may use.
    platform::ThreadPool::Stop();
    return result;
}
