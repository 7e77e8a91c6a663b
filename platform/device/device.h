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

// What the game runs on, and what the system tells it. For the main thread.
class Device {
public:
    static const DeviceInfo& Info();
    // From now on the device is as given and no longer follows the system: headless runs and tests set all of it.
    static void Simulate(DeviceInfo info);
    // Told by the window. Without a safe area the whole screen is safe.
    static void SetScreen(Vector2 size, Rect safeArea = {});
    static void SetStartLink(std::string link);

    // The system's language, as a code like "ja" or "en-GB". The game's own is StringTables::SelectedLocale().
    static const Property<std::string>& Locale();

    // Subscribe to hear of them. Whoever stands in for the system sends them.
    static const Subject<bool>& Paused();  // true when it pauses, false when it resumes
    static const Subject<>& LowMemory();
    static const Subject<>& BackKey();
    static const Subject<std::string>& LinkOpened();  // while the application runs

    // While it is held, the screen doesn't go dark by itself.
    static ScopedHold KeepScreenOn();

    static std::string Clipboard();
    static void SetClipboard(const std::string& text);

    // One vibration, which replaces a running one. The strength is held between 1 and 255.
    static void Vibrate(int64_t milliseconds, int32_t strength);
    static void StopVibration();
    // Of the vibration that runs now; 0 without one. Known also where nothing can vibrate.
    static int32_t VibrationStrength();
};

}  // namespace platform
