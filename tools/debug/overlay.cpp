#include "tools/debug/overlay.h"

#include <fmt/format.h>
#include <malloc.h>

#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "framework/ui/page_manager.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "tools/debug/debug_menu.h"
#include "tools/debug/debug_save_data.h"
#include "tools/debug/sign.h"

namespace tools::debug {
namespace {

struct Memory {
    int64_t inUse = 0;
    int64_t reserved = 0;
};

// The memory in use. It is read ten times a second, but not while the game's time stands still.
const Memory& MemoryNow() {
    static Memory memory;
    static double readAt = -1;
    if (Clock::Time() - readAt < 0.1 && readAt >= 0) return memory;
    readAt = Clock::Time();
    struct mallinfo2 info = mallinfo2();
    // The system counts large blocks separately.
    auto megabytes = [&](size_t bytes) { return static_cast<int64_t>((bytes + info.hblkhd) / 1024 / 1024); };
    memory = {megabytes(info.uordblks), megabytes(info.arena)};
    return memory;
}

[[maybe_unused]] const int showsItsKey = Screen::AddOverlay(900, [](DrawList& list) {
    if (!DebugMenu::IsOpen()) DrawSign(list, "F1", {0, 1}, {1, 1, 1, 0.7f});
});

// A sign on the screen while touches are blocked.
[[maybe_unused]] const int showsTouchGuard = Screen::AddOverlay(890, [](DrawList& list) {
    Ref<apps::UIManager> ui = apps::UIManager::ExistsInstance() ? apps::UIManager::Instance() : nullptr;
    if (!ui || !ui->IsActiveTouchGuard() || !DebugSave().UISaveData.EnabledVisualizedTouchGuard) return;
    constexpr float Width = 4;
    Vector2 screen = Screen::Size();
    Mesh edge;
    for (const Rect& side : {Rect{0, 0, screen.x, Width},
                             {0, screen.y - Width, screen.x, Width},
                             {0, 0, Width, screen.y},
                             {screen.x - Width, 0, Width, screen.y}}) {
        edge.AddQuad(side, {}, Color(1, 0.2f, 0.2f, 0.8f));
    }
    list.Draw(edge, Matrix());
});

}  // namespace

std::string CurrentPage() {
    Ref<apps::AppManager> game = apps::AppManager::Instance();
    Ref<pages::IRootPageManager> root = game ? game->CurrentIRootPageManager() : Ref<pages::IRootPageManager>();
    Ref<Page> page = root ? root->CurrentPageObject() : Ref<Page>();
    while (auto manager = As<PageManager<>>(page)) {
        if (!manager->CurrentPageObject()) break;
        page = manager->CurrentPageObject();
    }
    return page ? page->Name() : "No page";
}

bool IsAtHome() {
    return CurrentPage() == "HomePage";
}

Tone ToneOfMemory(int64_t megabytes) {
    return megabytes >= 1000 ? Tone::Bad : megabytes >= 500 ? Tone::Warning : Tone::Good;
}

void DrawInformation() {
    if (!DebugSave().UISaveData.EnabledTopDebugInfo) return;
    static double frame = 0;
    frame += (Clock::UnscaledDeltaTime() - frame) / 20;
    Text(fmt::format("{}, {:.1f} ms", CurrentPage(), frame * 1000));
    const Memory& memory = MemoryNow();
    Text(fmt::format("{}MB", memory.inUse), ToneOfMemory(memory.inUse));
    Beside();
    Text(fmt::format("of {}MB", memory.reserved), Tone::Quiet);
}

}  // namespace tools::debug
