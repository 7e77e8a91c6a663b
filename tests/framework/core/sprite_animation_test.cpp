/*
 * Plays a three-sprite animation frame by frame and writes the visible sprites as a string, one
 * letter per frame. From that string the tests read the timing, the end and the loop.
 */
#include "framework/core/sprite_animation.h"

#include <gmock/gmock.h>

#include "platform/loop/frame_loop.h"
#include "platform/ui/image.h"

using namespace framework;

namespace {

class SpriteAnimationTest : public testing::Test {
protected:
    ~SpriteAnimationTest() override { World::DestroyScene(); }

    Ref<SpriteAnimation> Make(bool isLoop) {
        Ref<SceneObject> object = SceneObject::CreateRectangle("Vfx");
        // Inactive during the setup, because a component without sprites switches itself off.
        object->SetActive(false);
        object->Add<Image>();
        Ref<SpriteAnimation> animation = object->Add<SpriteAnimation>();
        for (const char* name : {"a", "b", "c"}) {
            auto sprite = New<Sprite>(New<Texture>(Bitmap(1, 1)));
            sprite->name = name;
            animation->sprites.Add(sprite);
        }
        // Each sprite stays for two frames of 1/60 second.
        animation->spritePerFrame = 2;
        animation->isLoop = isLoop;
        object->SetActive(true);
        return animation;
    }
    // Runs this number of frames, and returns the sprite of each. "-" means none.
    static std::string Play(SpriteAnimation& animation, int32_t frames, double seconds = 1.0 / 60) {
        std::string shown;
        for (int32_t i = 0; i < frames; ++i) {
            FrameLoop::RunFrame(seconds);
            const Ref<Sprite>& sprite = animation.Get<Image>()->GetSprite();
            shown += sprite ? sprite->name : "-";
        }
        return shown;
    }
};

TEST_F(SpriteAnimationTest, PlaysOnceAndSwitchesItselfOff) {
    Ref<SpriteAnimation> animation = Make(false);
    int32_t runs = 0;
    animation->StartAnimation([&] { ++runs; });
    // The first frame shows no sprite yet, then each has its two frames, and the last one stays
    // after the end.
    EXPECT_EQ(Play(*animation, 8), "-aabbccc");
    EXPECT_EQ(runs, 1);
    EXPECT_FALSE(animation->IsEnabled());

    animation->StartAnimation();
    // The old c is still visible in the first frame, then the animation begins again at a.
    EXPECT_EQ(Play(*animation, 7), "caabbcc");
}

TEST_F(SpriteAnimationTest, LoopsAndSkipsNothingAfterALongFrame) {
    Ref<SpriteAnimation> animation = Make(true);
    int32_t runs = 0;
    animation->StartAnimation([&] { ++runs; });
    // A frame of 0.3 seconds is longer than a whole round, yet moves on by a single sprite. Seven
    // frames contain two full rounds, hence two callbacks.
    EXPECT_EQ(Play(*animation, 7, 0.3), "abcabca");
    EXPECT_EQ(runs, 2);
    EXPECT_TRUE(animation->IsEnabled());
}

TEST_F(SpriteAnimationTest, IsOffWithoutSprites) {
    EXPECT_FALSE(SceneObject::CreateRectangle("Vfx")->Add<SpriteAnimation>()->IsEnabled());
}

}  // namespace
