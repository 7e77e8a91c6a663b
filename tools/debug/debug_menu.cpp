/*
 * Draws a column of titles, and the windows opened from it, with ImGui in a hook of each frame's
 * drawing step. Windows register by title through Add, mostly before main runs, and an object
 * exists only from Open until its window is closed. Everything shares the one Menu behind TheMenu.
 * Hiding the menu leaves the windows and their work alone, while closing a window cancels its
 * work.
 */
#include "tools/debug/debug_menu.h"

#include <imgui/imgui.h>

#include "platform/loop/frame_loop.h"
#include "platform/ui/input.h"
#include "tools/debug/menu_screen.h"
#include "tools/debug/overlay.h"
#include "tools/debug/widgets.h"

namespace tools::debug {
namespace {

struct Entry {
    std::string title;
    Ref<DebugWindow> (*make)();
    Ref<DebugWindow> window = {};  // null while it is closed
    bool comesToFront = false;
};

struct Menu {
    std::vector<Entry> entries;
    SearchList list;
    bool isOpen = false;
};

Menu& TheMenu() {
    // Made on first use, because Add is called from initialisers in other .cpp files, whose order
    // isn't fixed. It is never deleted, so it also outlasts the destructors of other statics.
    static auto* menu = new Menu();
    return *menu;
}

Entry* FindEntry(std::string_view title) {
    auto& entries = TheMenu().entries;
    auto found = std::ranges::find(entries, title, &Entry::title);
    return found == entries.end() ? nullptr : &*found;
}

void CloseWindow(Entry& entry) {
    // The entry is emptied before End runs, so it already counts as closed then, and a second call
    // does nothing. The local Ref keeps the window alive until End returns.
    if (Ref<DebugWindow> window = std::exchange(entry.window, {})) window->End();
}

void DrawColumn() {
    Menu& menu = TheMenu();
    ImGui::SetNextWindowPos({0, 0}, ImGuiCond_FirstUseEver);
    Vector2 size = Letters(26, 0);
    ImGui::SetNextWindowSize({size.x, Letters(0, static_cast<float>(menu.entries.size()) + 9).y},
                             ImGuiCond_FirstUseEver);
    ImGui::Begin("F1");
    DrawInformation();
    auto titleOf = [&](int32_t i) { return menu.entries[static_cast<size_t>(i)].title; };
    menu.list.toneOf = [&](int32_t i) {
        return menu.entries[static_cast<size_t>(i)].window ? Tone::Good : Tone::Usual;
    };
    if (menu.list.Draw("windows", static_cast<int32_t>(menu.entries.size()), titleOf)) {
        DebugMenu::Open(titleOf(*menu.list.Chosen()));
    }
    ImGui::End();
}

void DrawWindow(Entry& entry) {
    // A new window lies over the right half of the menu's column, or beside it if there is room.
    ImVec2 screen = ImGui::GetIO().DisplaySize;
    // At a width of 1920 the left edge is at most 288, however large the letters are.
    float left = std::min(Letters(27, 0).x, screen.x * 0.15f);
    ImGui::SetNextWindowPos({left, ImGui::GetFrameHeight()}, ImGuiCond_FirstUseEver);
    ImGui::SetNextWindowSize({std::min(Letters(90, 0).x, screen.x - left), screen.y * 0.5f}, ImGuiCond_FirstUseEver);
    if (std::exchange(entry.comesToFront, false)) ImGui::SetNextWindowFocus();
    bool isOpen = true;
    // A second Ref, since Draw may close its own window through DebugMenu::Close, which empties
    // the entry while the function is still running.
    Ref<DebugWindow> window = entry.window;
    if (ImGui::Begin(entry.title.c_str(), &isOpen)) window->DrawGuarded();
    // ImGui wants an End for each Begin, even when Begin returns false for a collapsed window.
    ImGui::End();
    if (!isOpen) CloseWindow(entry);
}

void DrawMenu() {
    DrawColumn();
    for (Entry& entry : TheMenu().entries) {
        if (entry.window) DrawWindow(entry);
    }
}

[[maybe_unused]] const int draws = FrameLoop::AddHook(FrameStep::Drawing, -100, [] {
    if (!TheMenu().isOpen) return;
    MenuScreen::Run(DrawMenu);
    // One of the windows may have closed the menu.
    if (!TheMenu().isOpen) MenuScreen::Hide();
});
[[maybe_unused]] const int isOpenedByF1 = Input::AddInterceptor(-1, [](const WindowEvent& event) {
    if (event.key != "F1") return false;
    if (event.kind == WindowEvent::Kind::KeyDown) DebugMenu::SetOpen(!DebugMenu::IsOpen());
    // The release of F1 is held back as well, so the game doesn't see half a key press.
    return true;
});
[[maybe_unused]] const int ends = FrameLoop::AddQuitHook(-2000, [] {
    DebugMenu::SetOpen(false);
    for (Entry& entry : TheMenu().entries) entry.window = {};
});

}  // namespace

void DebugWindow::DrawGuarded() {
    for (const std::string& failure : {workFailure, drawFailure}) {
        if (!failure.empty()) Text(failure, Tone::Bad);
    }
    try {
        Draw();
        // Reached only if Draw didn't throw, so an error vanishes with the first frame that
        // succeeds. An error of the work stays until the next Start.
        drawFailure.clear();
    } catch (const std::exception& error) {
        drawFailure = error.what();
    }
}

void DebugWindow::Start(std::function<Task<>(CancellationToken)> doWork) {
    workFailure.clear();
    Detach(Run(std::move(doWork), work.Renew()));
}

// doWork is taken by value so that it lives in the coroutine's frame. A lambda's captures would
// otherwise be gone once Start returns.
Task<> DebugWindow::Run(std::function<Task<>(CancellationToken)> doWork, CancellationToken token) {
    try {
        co_await doWork(token);
    } catch (const CancelledError&) {
    } catch (const std::exception& error) {
        // Cancelled work may fail late. Its error is dropped, or it would appear under the newer
        // work, for which Start has just cleared the text.
        if (!token.IsCancelled()) workFailure = error.what();
    }
    work.End(token);
}

void DebugMenu::SetOpen(bool isOpen) {
    Menu& menu = TheMenu();
    if (menu.isOpen == isOpen) return;
    menu.isOpen = isOpen;
    if (isOpen) {
        // Open windows come back as they were. Without any, the list of windows gets the cursor.
        bool hasWindows = std::ranges::any_of(menu.entries, [](const Entry& entry) { return bool(entry.window); });
        if (!hasWindows) menu.list.TakeFocus();
    } else {
        MenuScreen::Hide();
    }
}

bool DebugMenu::IsOpen() {
    return TheMenu().isOpen;
}

Ref<DebugWindow> DebugMenu::Open(std::string_view title) {
    Entry* entry = FindEntry(title);
    if (!entry) throw KeyNotFoundError(std::string(title));
    if (!entry->window) entry->window = entry->make();
    entry->comesToFront = true;
    SetOpen(true);
    return entry->window;
}

void DebugMenu::Close(std::string_view title) {
    if (Entry* entry = FindEntry(title)) CloseWindow(*entry);
}

List<std::string> DebugMenu::Titles() {
    List<std::string> titles;
    for (const Entry& entry : TheMenu().entries) titles.Add(entry.title);
    return titles;
}

int DebugMenu::Add(std::string title, Ref<DebugWindow> (*make)()) {
    auto& entries = TheMenu().entries;
    // Keeps the entries sorted by title, with equal titles in the order they were added; FindEntry
    // then finds the first. Inserting may move entries, so no Entry pointer should be kept across
    // it.
    auto after = std::ranges::upper_bound(entries, title, {}, &Entry::title);
    entries.insert(after, {std::move(title), make});
    return 0;
}

}  // namespace tools::debug
