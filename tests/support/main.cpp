#include <gmock/gmock.h>

#include <cstdlib>

#include "platform/data/number.h"
#include "platform/tasks/thread_pool.h"
#include "tests/support/own_folders.h"

// Lets each test begin with the same random numbers. `--gtest_random_seed=N` changes them.
class SameChances final : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        platform::Random::Seed(static_cast<uint32_t>(GTEST_FLAG_GET(random_seed)));
    }
};

// The main function of all test programs. No test opens a window or makes a sound, and none uses the data of a game
// that was played on this machine.
int main(int argc, char** argv) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    testing::InitGoogleMock(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new SameChances());
    OwnFolders folders;
    int result = RUN_ALL_TESTS();
    // The threads have to stop before anything that they use is destroyed.
    platform::ThreadPool::Stop();
    return result;
}
