/*
 * Counts holds and reports only the step from none to one and back. An object can be shown by the
 * same means, for as long as someone holds it.
 */
#include "platform/tasks/scoped_hold.h"

#include <gtest/gtest.h>

#include "platform/objects/shown_while_held.h"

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
            // Moving passes the hold on, so the empty one releases nothing and the count stays at
            // 2.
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
    // The hold exists longer than the object that counts it.
    left.Release();
    // The last "free" is missing because the counter was gone before the release.
    EXPECT_EQ(told, "held free held ");
}

struct Banner : Component {
    ShownWhileHeld showings{*this};
};

TEST(ShownWhileHeld, ShowsAnObjectAndOutlastsIt) {
    Ref<SceneObject> object = SceneObject::Create("Banner");
    Ref<Banner> banner = object->Add<Banner>();
    object->SetActive(false);
    ScopedHold shown = banner->showings.Take();
    EXPECT_TRUE(object->IsActiveSelf());
    shown.Release();
    EXPECT_FALSE(object->IsActiveSelf());
    shown = banner->showings.Take();
    // The component is still referenced, so the later release reaches a counter whose object no
    // longer exists.
    DestroyNow(object.get());
    shown.Release();
    EXPECT_FALSE(banner->showings.AreAny());
}

}  // namespace
