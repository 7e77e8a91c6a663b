#include "tests/platform/ui/menu_screen.h"

#include <gtest/gtest.h>

#include "platform/animation/tween.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/ui/input.h"
#include "platform/ui/pointers.h"

namespace platform {
namespace {

// Touches, scrolls and types on a whole screen like a player. The pictures are saved, so that people can look at them.
TEST(MenuScreen, IsShownAndReacts) {
    Screen::Open({.title = "Menu"});
    {
        MenuScreen menu;
        std::string heard;
        menu.start->OnClick().Subscribe([&](Unit) { heard += "start "; });
        menu.rowButtons[1]->OnClick().Subscribe([&](Unit) { heard += "row "; });
        menu.name->OnEndEdit().Subscribe([&](const std::string& text) { heard += text + " "; });
        menu.language->OnValueChanged().Skip(1).Subscribe([&](int32_t value) { heard += std::to_string(value) + " "; });
        menu.notices->OnValueChanged().Subscribe([&](bool isOn) { heard += isOn ? "on " : "off "; });
        auto frame = [](int32_t count = 1) {
            for (int32_t i = 0; i < count; ++i) FrameLoop::RunFrame(1.0 / 60);
        };
        auto run = [&](Task<> task) {
            while (!task.IsDone()) frame();
        };
        auto tap = [&](const Component& control) { run(TestPointer::Tap(TestPointer::MiddleOf(control.Owner()))); };

        Ref<CanvasGroup> group = menu.root->Add<CanvasGroup>();
        group->alpha = 0;
        run(tweens::Fade(*group, 1, 0.2f)->Wait());
        frame();
        Screen::SavePicture(testing::TempDir() + "menu_screen_1.png");

        tap(*menu.start);
        tap(*menu.rowButtons[1]);
        tap(*menu.notices);
        EXPECT_EQ(std::exchange(heard, ""), "start row off ");
        // A swipe that begins on a button scrolls the list, and doesn't press the button.
        Vector2 from = TestPointer::MiddleOf(menu.rowButtons[1]->Owner());
        run(TestPointer::Drag(from, from + Vector2(0, 300)));
        frame(60);
        EXPECT_EQ(menu.list->NormalizedPosition().y, 0);
        EXPECT_EQ(heard, "");
        tap(*menu.name);
        Input::Add({.kind = WindowEvent::Kind::Text, .text = "東京スター"});
        Input::Add({.kind = WindowEvent::Kind::Composition, .text = "ず"});
        frame(2);
        Screen::SavePicture(testing::TempDir() + "menu_screen_2.png");
        tap(*menu.language);
        Screen::SavePicture(testing::TempDir() + "menu_screen_3.png");
        // This is the second option, one row below the first.
        tap(*World::FindAll<DropdownList>().First()->item->Parent()->Children()[2]->Get<Button>());
        EXPECT_EQ(heard, "東京スターず 1 ");
        EXPECT_EQ(menu.name->Text(), "東京スターず");
    }
    World::DestroyScene(true);
    FrameLoop::RunFrame(1.0 / 60);
    Screen::Close();
}

}  // namespace
}  // namespace platform
