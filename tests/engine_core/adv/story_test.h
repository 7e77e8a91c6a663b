#pragma once

#include "engine_core/adv/tessaro_adv_manager.h"
#include "platform/assets/assets.h"
#include "platform/render/screen.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::adv {

// The first scene with a stage for stories.
class StoryTest : public GameScreenTest {
protected:
    void SetUp() override {
        if (std::getenv("STORY")) Screen::Open({.width = 540, .height = 960});
        GameScreenTest::SetUp();
        auto handle = Assets::Load<SceneObject>("TessaroAdvManager.prefab");
        Until([&] { return handle.IsDone(); });
        story = Copy(&*handle.Result())->Get<TessaroAdvManager>();
    }
    void TearDown() override {
        story = nullptr;
        GameScreenTest::TearDown();
    }

    Ref<TessaroAdvManager> story;
};

}  // namespace engine_core::adv
