#include "tests/platform/ui/menu_screen.h"

#include <gtest/gtest.h>

#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/ui/input.h"
#include "platform/ui/pointers.h"

namespace platform {
namespace {

TEST(MenuScreen, IsShownAndReacts) {
    Screen::Open({.title = "Menu"});
    {
        MenuScreen menu;
        auto frame = [](int32_t count = 1) {
            for (int32_t i = 0; i < count; ++i) FrameLoop::RunFrame(1.0 / 60);
        };
        frame(3);
        Screen::SavePicture(testing::TempDir() + "screen1.png");
        TestPointer finger;
        auto tap = [&](const SceneObject& object) {
            finger.Press(TestPointer::MiddleOf(object));
            frame(2);
            finger.Release();
            frame(2);
        };
        tap(menu.name->Owner());
        EXPECT_TRUE(menu.name->IsFocused());
        Input::Add({.kind = WindowEvent::Kind::Text, .text = "東京スター"});
        Input::Add({.kind = WindowEvent::Kind::Composition, .text = "ず"});
        frame();
        tap(menu.language->Owner());
        frame(2);
        Screen::SavePicture(testing::TempDir() + "screen2.png");
    }
    World::DestroyScene(true);
    FrameLoop::RunFrame(1.0 / 60);
    Screen::Close();
}

}  // namespace
}  // namespace platform
