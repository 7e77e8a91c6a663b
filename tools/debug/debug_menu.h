#pragma once

#include "engine_core/engine_core.h"

namespace tools {
using namespace engine_core;
}

namespace tools::debug {

// A window of the menu that F1 opens. An object of the class is made when the window opens, and goes with its cross; F1
// hides it. What it is made of is in widgets.h:
//
//     class CoinWindow : public DebugWindow {
//         void Draw() override {
//             if (coins.Draw("coins", names) && Button("Toss")) Start([this](CancellationToken token) { ... });
//         }
//     };
//     DEBUG_WINDOW(CoinWindow, "Coins")
class DebugWindow : public Object {
public:
    // In each frame in which it shows: widgets. What it fails with is shown in the window, and so is what its work
    // does.
    virtual void Draw() = 0;

    void DrawGuarded();
    // Its work keeps the window until then.
    void End() { work.Cancel(); }

protected:
    // The newer work ends the older one, and all ends with the window.
    void Start(std::function<Task<>(CancellationToken)> work);
    bool IsWorking() const { return work.IsRunning(); }

private:
    Task<> Run(std::function<Task<>(CancellationToken)> doWork, CancellationToken token);

    RenewableSource work;
    std::string workFailure;
    std::string drawFailure;
};

// In the class's .cpp; puts it into the menu.
#define DEBUG_WINDOW(Class, title)                                               \
    [[maybe_unused]] const int isInMenu##Class = ::tools::debug::DebugMenu::Add( \
        title, [] { return ::platform::Ref<::tools::debug::DebugWindow>(::platform::New<Class>()); });

// Lies over the screen, also over a loading sign or a frozen page, and takes touches only where it lies.
class DebugMenu {
public:
    // As F1 does. What was open comes back as it was.
    static void SetOpen(bool isOpen);
    static bool IsOpen();
    // One of each kind; it comes to the front.
    static Ref<DebugWindow> Open(std::string_view title);
    static void Close(std::string_view title);
    static List<std::string> Titles();

    static int Add(std::string title, Ref<DebugWindow> (*make)());
};

// The menu is out of the way until it comes back, also after a failure.
struct HiddenMenu {
    HiddenMenu() { DebugMenu::SetOpen(false); }
    ~HiddenMenu() { DebugMenu::SetOpen(true); }
    HiddenMenu(const HiddenMenu&) = delete;
};

}  // namespace tools::debug
