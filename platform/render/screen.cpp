/*
 * Owns the window and composes a frame from preparations, cameras and overlays. Hooks in the frame
 * loop copy the window's size to the device, draw and present while the window can be seen, and
 * close it at the end. The shared state is created on first use, so other files can register
 * functions during static initialization.
 */
#include "platform/render/screen.h"

#include "platform/device/device.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/camera.h"
#include "platform/render/draw_list.h"
#include "platform/text/glyph_cache.h"

namespace platform {
namespace {

struct OverlayEntry {
    int number;
    int order;
    Screen::Overlay draw;
};

struct State {
    std::unique_ptr<Window> window;
    std::vector<OverlayEntry> overlays;
    std::vector<std::function<void()>> preparations;
};

// The state is never deleted, so it stays valid while static objects are destroyed.
State& Current() {
    static auto* state = new State();
    return *state;
}

constexpr Vector2 UsualSize = {1080, 1920};

void TellDevice() {
    const Window* window = Current().window.get();
    if (window && Device::Info().screenSize != window->Size()) Device::SetScreen(window->Size());
}

const int DrawsEachFrame = FrameLoop::AddHook(FrameStep::Drawing, 0, [] {
    const Window* window = Current().window.get();
    if (!window || !window->CanBeSeen() || window->IsMinimized()) return;
    Screen::Draw();
    Current().window->Present();
});
const int FollowsTheWindow = FrameLoop::AddHook(FrameStep::Input, 1000, TellDevice);
const int ClosesAtTheEnd = FrameLoop::AddQuitHook(1000, [] { Screen::Close(); });

}  // namespace

void Screen::Open(const Window::Options& options) {
    // The old window is destroyed before the new one is built. Assigning alone would have both
    // exist for a moment.
    Close();
    Current().window = std::make_unique<Window>(options);
    TellDevice();
}

void Screen::Close() {
    Current().window.reset();
}

Window* Screen::GetWindow() {
    return Current().window.get();
}

Vector2 Screen::Size() {
    if (Current().window) return Current().window->Size();
    Vector2 simulated = Device::Info().screenSize;
    // A simulated size counts only if both sides are positive.
    return simulated.x > 0 && simulated.y > 0 ? simulated : UsualSize;
}

int Screen::AddPreparation(std::function<void()> prepare) {
    Current().preparations.push_back(std::move(prepare));
    return 0;
}

int Screen::AddOverlay(int order, Overlay overlay) {
    static int last = 0;
    std::vector<OverlayEntry>& overlays = Current().overlays;
    // Inserting before the first higher order keeps the list sorted, and equal orders in the
    // sequence of their calls. With orders 0 and 10 present, 5 goes between them and another 10 to
    // the end.
    auto after = std::find_if(overlays.begin(), overlays.end(), [&](const OverlayEntry& o) { return o.order > order; });
    overlays.insert(after, {++last, order, std::move(overlay)});
    return last;
}

void Screen::Draw() {
    RenderDevice& device = RenderDevice::Current();
    device.ResetDrawCounts();
    GlyphCache::Shared().Trim();
    // Preparations run before the target is set, so one that draws elsewhere doesn't redirect the
    // frame.
    for (const auto& prepare : Current().preparations) prepare();
    device.SetTarget(0);
    device.Clear(colors::Black);
    for (const Ref<Camera>& camera : Camera::All()) camera->Render();
    static DrawList list;
    list.BeginScreen(Size());
    for (const OverlayEntry& overlay : Current().overlays) overlay.draw(list);
    list.Flush();
}

void Screen::SavePicture(const std::string& path) {
    if (!Current().window) throw InvalidOperationError("Without a window there is no picture");
    // Draws a fresh frame, so the picture doesn't depend on the last one that the loop drew.
    Draw();
    Current().window->SavePicture(path);
}

}  // namespace platform
