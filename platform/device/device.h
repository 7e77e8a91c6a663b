#pragma once

#include <string>

#include "platform/math/rect.h"
#include "platform/streams/stream.h"
#include "platform/tasks/scoped_hold.h"

namespace platform {

struct DeviceInfo {
    std::string applicationVersion;
    std::string model;
    std::string name;
    std::string system;
    int32_t memoryMegabytes = 0;
    float battery = -1;  // 0 to 1; -1: unknown
    bool isNetworkReachable = true;
    Vector2 screenSize;  // in pixels, as the safe area is
    Rect safeArea;
    std::string startLink;  // the link that started the application; empty without one
};

// The device that the game runs on, and the system's messages. For the main thread.
class Device {
public:
    static const DeviceInfo& Info();
    // Replaces the real device by this data, for runs without a screen and for tests.
    static void Simulate(DeviceInfo info);
    // Called by the window. If there is no safe area, the whole screen is safe.
    static void SetScreen(Vector2 size, Rect safeArea = {});
    static void SetStartLink(std::string link);

    // The system's language, as a code like "ja" or "en-GB". The game's own is StringTables::SelectedLocale().
    static const Property<std::string>& Locale();

    // The system's messages. Code that simulates the system can send them.
    static const Subject<bool>& Paused();  // true when it pauses, false when it resumes
    static const Subject<>& LowMemory();
    static const Subject<>& BackKey();
    static const Subject<std::string>& LinkOpened();  // a link opened while the application runs

    // Keeps the screen from going dark while the hold exists.
    static ScopedHold KeepScreenOn();

    static std::string Clipboard();
    static void SetClipboard(const std::string& text);

    // One vibration, which replaces a running one. The strength is held between 1 and 255.
    static void Vibrate(int64_t milliseconds, int32_t strength);
    static void StopVibration();
    // The strength of the present vibration; 0 without one. It also works on devices that can't vibrate.
    static int32_t VibrationStrength();
};

}  // namespace platform
