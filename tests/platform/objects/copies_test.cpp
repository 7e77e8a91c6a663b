#include <gmock/gmock.h>

#include "platform/loop/frame_loop.h"
#include "platform/objects/copy_many.h"

namespace platform {
namespace {

class Badge : public Component {};

class CopiesTest : public testing::Test {
protected:
    CopiesTest() { original->Add<Badge>(); }
    ~CopiesTest() override { World::DestroyScene(true); }

    Ref<SceneObject> original = SceneObject::CreateTemplate("Badge");
    Ref<SceneObject> root = SceneObject::Create("Root");
};

TEST_F(CopiesTest, LeaveOutWhatHasBeenDestroyed) {
    Ref<Badge> last = original->Add<Badge>();
    Destroy(original->Get<Badge>());
    Ref<Badge> copy = Copy(last, root.get());
    EXPECT_EQ(copy, copy->Owner().Get<Badge>());
}

TEST_F(CopiesTest, ACancelledBatchLeavesNothingBehind) {
    constexpr int32_t Many = 20000;
    CancellationSource source;
    Task<List<Ref<SceneObject>>> copies = CopyMany(original, Many, root, source.Token());
    ASSERT_FALSE(copies.IsDone());
    source.Cancel();
    FrameLoop::RunFrame(1.0 / 60);
    EXPECT_THROW(copies.Result(), CancelledError);
    EXPECT_EQ(root->Children().Count(), 0);

    Task<List<Ref<SceneObject>>> few = CopyMany(original, 3, root);
    while (!few.IsDone()) FrameLoop::RunFrame(1.0 / 60);
    EXPECT_THAT(few.Result(), testing::ElementsAreArray(root->Children()));
}

}  // namespace
}  // namespace platform
