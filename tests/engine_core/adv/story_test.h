#pragma once

#include "engine_core/adv/tessaro_adv_manager.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::adv {

// The first scene with a stage for stories.
class StoryTest : public GameScreenTest {
protected:
    void SetUp() override {
        GameScreenTest::SetUp();
        story = Run(TessaroAdvManager::InSceneAsync({}));
    }
    void TearDown() override {
        story = nullptr;
        GameScreenTest::TearDown();
    }

    Ref<TessaroAdvManager> story;
};

}  // namespace engine_core::adv
