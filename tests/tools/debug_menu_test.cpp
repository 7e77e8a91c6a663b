#include "tools/debug/debug_menu.h"

#include "platform/device/files.h"
#include "platform/render/screen.h"
#include "platform/ui/input.h"
#include "tests/app/played_game.h"
#include "tools/debug/overlay.h"
#include "tools/debug/widgets.h"

namespace tools::debug {
namespace {

using Kind = WindowEvent::Kind;

struct FailingWindow : DebugWindow {
    void Draw() override {
        ++draws;
        Text("漢字と ü");
        if (Button("Fail")) throw InvalidOperationError("out of order");
        NameScope unfinished(1);
        rows.Draw("rows", 3, [this](int32_t row) -> std::string {
            if (isBroken && row == 1) throw InvalidOperationError("broken in its middle");
            return "row";
        });
    }
    SearchList rows;
    bool isBroken = false;
    static inline int32_t draws = 0;
};
DEBUG_WINDOW(FailingWindow, "Zz failing")

class Menu : public app::PlayedGame {
protected:
    ~Menu() override {
        DebugMenu::SetOpen(false);
        Screen::Close();
    }
    void Press(const std::string& key) {
        Input::Add({.kind = Kind::KeyDown, .key = key});
        Input::Add({.kind = Kind::KeyUp, .key = key});
        for (int i = 0; i < 5; ++i) Frame();
    }
    static void Picture(const std::string& name) {
        if (const char* folder = std::getenv("PICTURES")) Screen::SavePicture(Files::Join(folder, name + ".png"));
    }
};

TEST_F(Menu, FindsAWindowByThreeLettersAndOutlivesItsFailures) {
    Screen::Open({.width = 540, .height = 960});
    StartGame();
    See("LanguageSelectModal/en");
    EXPECT_FALSE(DebugMenu::IsOpen());
    Press("F1");
    Input::Add({.kind = Kind::Text, .text = "zz"});
    Press("Return");
    EXPECT_GT(FailingWindow::draws, 0) << "Return opens the first window that is found";
    auto window = As<FailingWindow>(DebugMenu::Open("Zz failing"));
    Frame();
    Picture("menu");
    window->isBroken = true;
    for (int i = 0; i < 3; ++i) Frame();
    Picture("menu_broken");
    window->isBroken = false;
    Frame();
    Press("F1");
    EXPECT_FALSE(DebugMenu::IsOpen());
}

TEST(Overlay, ColoursMemory) {
    EXPECT_EQ(ToneOfMemory(499), Tone::Good);
    EXPECT_EQ(ToneOfMemory(500), Tone::Warning);
    EXPECT_EQ(ToneOfMemory(1000), Tone::Bad);
}

}  // namespace
}  // namespace tools::debug
