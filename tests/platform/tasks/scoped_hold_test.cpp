#include "platform/tasks/scoped_hold.h"

#include <gtest/gtest.h>

using namespace platform;

namespace {

TEST(ScopedHold, TellsOfTheFirstAndTheLast) {
    std::string told;
    ScopedHold left;
    {
        Holds holds([&](bool held) { told += held ? "held " : "free "; });
        ScopedHold first = holds.Take();
        {
            ScopedHold second = holds.Take();
            ScopedHold moved = std::move(second);
            second.Release();
            EXPECT_EQ(holds.Count(), 2);
        }
        EXPECT_TRUE(holds.AreAny());
        first.Release();
        first.Release();
        EXPECT_EQ(holds.Count(), 0);
        left = holds.Take();
    }
    // It outlasts what it held.
    left.Release();
    EXPECT_EQ(told, "held free held ");
}

}  // namespace
