#pragma once

#include "engine_core/engine_core.h"

namespace tools {
using namespace engine_core;
}

namespace tools::debug {

// A window of the menu that F1 opens and hides. An object of the class is made when the window opens, and destroyed
// when its cross is touched. The controls for windows are in widgets.h:
//
//     class CoinWindow : public DebugWindow {
//         void Draw() override {
//             if (coins.Draw("coins", names) && Button("Toss")) Start([this](CancellationToken token) { ... });
//         }
//     };
//     DEBUG_WINDOW(CoinWindow, "Coins")
class DebugWindow : public Object {
public:
    // Draws the window's controls, in each frame in which it is visible. The window shows the errors of this function
    // and of its work.
    virtual void Draw() = 0;

    void DrawGuarded();
    // Ends the work, which would otherwise keep the window alive.
    void End() { work.Cancel(); }

protected:
    // Starts the window's work. New work ends the old one, and closing the window ends both.
    void Start(std::function<Task<>(CancellationToken)> work);
    bool IsWorking() const { return work.IsRunning(); }

private:
    Task<> Run(std::function<Task<>(CancellationToken)> doWork, CancellationToken token);

    RenewableSource work;
    std::string workFailure;
    std::string drawFailure;
};

// Adds a window to the menu. Belongs into the class's .cpp.
#define DEBUG_WINDOW(Class, title)                                               \
    [[maybe_unused]] const int isInMenu##Class = ::tools::debug::DebugMenu::Add( \
        title, [] { return ::platform::Ref<::tools::debug::DebugWindow>(::platform::New<Class>()); });

// The menu. It lies over everything, even a loading sign or a frozen page, and takes only touches on its windows.
class DebugMenu {
public:
    // Opens or hides the menu, like F1. Open windows come back as they were.
    static void SetOpen(bool isOpen);
    static bool IsOpen();
    // Opens a window, or brings it to the front if it is open already.
    static Ref<DebugWindow> Open(std::string_view title);
    static void Close(std::string_view title);
    static List<std::string> Titles();

    static int Add(std::string title, Ref<DebugWindow> (*make)());
};

// Hides the menu as long as the object lives.
struct HiddenMenu {
    HiddenMenu() { DebugMenu::SetOpen(false); }
    ~HiddenMenu() { DebugMenu::SetOpen(true); }
    HiddenMenu(const HiddenMenu&) = delete;
};

}  // namespace tools::debug
