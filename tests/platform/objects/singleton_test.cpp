/*
 * Counts how often a singleton is made and released, to show that the first access makes it and
 * that after a release the next access makes a new one.
 */
#include "platform/objects/singleton.h"

#include <gmock/gmock.h>

using namespace platform;

namespace {

class Counter : public Singleton<Counter> {
public:
    static inline int32_t made = 0;
    static inline int32_t released = 0;
    bool initialized = false;

private:
    void Init() override {
        // Init runs before the instance counts as existing.
        EXPECT_FALSE(ExistsInstance());
        initialized = true;
        ++made;
    }
    void OnRelease() override { ++released; }
};

TEST(Singleton, IsMadeByTheFirstAccessAndAfreshAfterARelease) {
    Counter::ReleaseInstance();
    EXPECT_FALSE(Counter::ExistsInstance());
    EXPECT_TRUE(Counter::Instance().initialized);
    EXPECT_EQ(&Counter::Instance(), &Counter::Instance());
    Counter::ReleaseInstance();
    EXPECT_FALSE(Counter::ExistsInstance());
    Counter::Instance();
    EXPECT_EQ(Counter::made, 2);
    // The release at the start found no instance and so didn't count.
    EXPECT_EQ(Counter::released, 1);
    Counter::ReleaseInstance();
}

}  // namespace
