#include "platform/ui/input.h"

#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/ui/pointers.h"

namespace platform {
namespace {

const Subject<WindowEvent>& Keys() {
    static auto* keys = new Subject<WindowEvent>();
    return *keys;
}

std::multimap<int, std::function<bool(const WindowEvent&)>>& Interceptors() {
    static auto* interceptors = new std::multimap<int, std::function<bool(const WindowEvent&)>>();
    return *interceptors;
}

const int ReadsWindow = FrameLoop::AddHook(FrameStep::Input, -200, [] {
    if (Window* window = Screen::GetWindow()) window->ReadEvents(Input::Add);
});

}  // namespace

void Input::Add(const WindowEvent& event) {
    using Kind = WindowEvent::Kind;
    for (const auto& [order, takes] : Interceptors()) {
        if (takes(event)) return;
    }
    switch (event.kind) {
        case Kind::PointerDown:
        case Kind::PointerMove:
        case Kind::PointerUp:
        case Kind::Scroll: Pointers::Add(event); break;
        case Kind::KeyDown:
        case Kind::KeyUp:
        case Kind::Composition:
        case Kind::Text: Keys().Send(event); break;
        case Kind::Paused: Pointers::ReleaseAll(); break;
        case Kind::Quit: FrameLoop::Quit(); break;
    }
}

Stream<WindowEvent> Input::Keyboard() {
    return Keys();
}

int Input::AddInterceptor(int order, std::function<bool(const WindowEvent&)> takes) {
    Interceptors().emplace(order, std::move(takes));
    return 0;
}

}  // namespace platform
