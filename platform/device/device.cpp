#include "platform/device/device.h"

#include <SDL.h>
#include <fmt/format.h>
#include <sys/utsname.h>

#include <fstream>

#include "platform/loop/frame_loop.h"

namespace platform {
namespace {

constexpr const char* ApplicationVersion = "1.0.0";
constexpr double BatteryInterval = 10;

std::string FirstLine(const char* path) {
    std::string line;
    std::getline(std::ifstream(path), line);
    return line;
}

std::string PreferredLocale() {
    std::string code = "ja";
    if (SDL_Locale* locales = SDL_GetPreferredLocales()) {
        const SDL_Locale& first = locales[0];
        if (first.language) code = first.country ? fmt::format("{}-{}", first.language, first.country) : first.language;
        SDL_free(locales);
    }
    return code;
}

float ReadBattery() {
    int percent = -1;
    SDL_GetPowerInfo(nullptr, &percent);
    return percent < 0 ? -1 : static_cast<float>(percent) / 100;
}

DeviceInfo ReadInfo() {
    DeviceInfo info;
    info.applicationVersion = ApplicationVersion;
    utsname system{};
    uname(&system);
    info.model = FirstLine("/sys/devices/virtual/dmi/id/product_name");
    if (info.model.empty()) info.model = system.machine;
    info.name = system.nodename;
    info.system = fmt::format("{} {} {}", system.sysname, system.release, system.machine);
    info.memoryMegabytes = SDL_GetSystemRAM();
    info.battery = ReadBattery();
    return info;
}

struct State {
    DeviceInfo info = ReadInfo();
    bool isSimulated = false;
    double batteryRead = 0;
    Property<std::string> locale{PreferredLocale()};
    Subject<bool> paused;
    Subject<> lowMemory;
    Subject<> backKey;
    Subject<std::string> linkOpened;

    bool isWatching = false;
    Holds screenOn{[](bool isOn) { isOn ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }};
    std::string clipboard;
    SDL_Haptic* vibrator = nullptr;
    int32_t vibrationStrength = 0;
    double vibrationEnd = 0;
};

// This is never destroyed, because objects that are destroyed at the end of the process may still use it.
State& TheState() {
    static State& state = *new State();
    return state;
}

void Tell(const SDL_Event& event) {
    State& state = TheState();
    switch (event.type) {
        case SDL_APP_WILLENTERBACKGROUND: return state.paused.Send(true);
        case SDL_APP_DIDENTERFOREGROUND: return state.paused.Send(false);
        case SDL_APP_LOWMEMORY: return state.lowMemory.Send();
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) state.paused.Send(true);
            if (event.window.event == SDL_WINDOWEVENT_RESTORED) state.paused.Send(false);
            return;
        case SDL_KEYDOWN:
            if (event.key.repeat) return;
            if (event.key.keysym.sym == SDLK_AC_BACK || event.key.keysym.sym == SDLK_ESCAPE) state.backKey.Send();
            return;
        case SDL_DROPFILE:  // phones pass links like this
        case SDL_DROPTEXT: {
            std::string text = event.drop.file ? event.drop.file : "";
            if (text.find("://") != text.npos) state.linkOpened.Send(text);
            return;
        }
        default: return;
    }
}

// Receives every event when it is added to the queue, no matter who takes it out later.
int Watch(void*, SDL_Event* event) {
    bool isOurs = event->type < SDL_DISPLAYEVENT || event->type == SDL_WINDOWEVENT || event->type == SDL_KEYDOWN ||
                  event->type == SDL_DROPFILE || event->type == SDL_DROPTEXT;
    if (!isOurs) return 0;
    if (FrameLoop::IsMainThread()) {
        // This can't wait for the next frame, because a phone stops the application as soon as it has been told to
        // pause.
        Tell(*event);
    } else if (event->type != SDL_DROPFILE && event->type != SDL_DROPTEXT) {
        FrameLoop::Post([event = *event] { Tell(event); });
    }
    return 0;
}

void Refresh() {
    State& state = TheState();
    if (!state.isWatching && SDL_WasInit(SDL_INIT_EVENTS)) {
        SDL_AddEventWatch(Watch, nullptr);
        state.isWatching = true;
    }
    if (!state.isSimulated && Clock::RealTime() - state.batteryRead > BatteryInterval) {
        state.info.battery = ReadBattery();
        state.batteryRead = Clock::RealTime();
    }
}

[[maybe_unused]] const int refreshed = FrameLoop::AddHook(FrameStep::Arrivals, 0, Refresh);

SDL_Haptic* Vibrator() {
    State& state = TheState();
    if (!state.vibrator && SDL_InitSubSystem(SDL_INIT_HAPTIC) == 0 && SDL_NumHaptics() > 0) {
        state.vibrator = SDL_HapticOpen(0);
        if (state.vibrator) SDL_HapticRumbleInit(state.vibrator);
    }
    return state.vibrator;
}

}  // namespace

const DeviceInfo& Device::Info() {
    return TheState().info;
}

void Device::Simulate(DeviceInfo info) {
    TheState().info = std::move(info);
    TheState().isSimulated = true;
}

void Device::SetScreen(Vector2 size, Rect safeArea) {
    DeviceInfo& info = TheState().info;
    info.screenSize = size;
    info.safeArea = safeArea.IsEmpty() ? Rect{0, 0, size.x, size.y} : safeArea;
}

void Device::SetStartLink(std::string link) {
    TheState().info.startLink = std::move(link);
}

const Property<std::string>& Device::Locale() {
    return TheState().locale;
}
const Subject<bool>& Device::Paused() {
    return TheState().paused;
}
const Subject<>& Device::LowMemory() {
    return TheState().lowMemory;
}
const Subject<>& Device::BackKey() {
    return TheState().backKey;
}
const Subject<std::string>& Device::LinkOpened() {
    return TheState().linkOpened;
}

ScopedHold Device::KeepScreenOn() {
    return TheState().screenOn.Take();
}

std::string Device::Clipboard() {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return TheState().clipboard;
    char* text = SDL_GetClipboardText();
    std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

void Device::SetClipboard(const std::string& text) {
    TheState().clipboard = text;
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_SetClipboardText(text.c_str());
}

void Device::Vibrate(int64_t milliseconds, int32_t strength) {
    StopVibration();
    if (milliseconds <= 0) return;
    State& state = TheState();
    state.vibrationStrength = std::clamp(strength, 1, 255);
    state.vibrationEnd = Clock::RealTime() + static_cast<double>(milliseconds) / 1000;
    if (SDL_Haptic* vibrator = Vibrator()) {
        auto duration = static_cast<uint32_t>(std::min<int64_t>(milliseconds, SDL_HAPTIC_INFINITY - 1));
        SDL_HapticRumblePlay(vibrator, static_cast<float>(state.vibrationStrength) / 255, duration);
    }
}

void Device::StopVibration() {
    State& state = TheState();
    state.vibrationStrength = 0;
    if (state.vibrator) SDL_HapticRumbleStop(state.vibrator);
}

int32_t Device::VibrationStrength() {
    State& state = TheState();
    return Clock::RealTime() < state.vibrationEnd ? state.vibrationStrength : 0;
}

}  // namespace platform
