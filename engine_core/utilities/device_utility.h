#pragma once

#include <cstdint>

namespace engine_core::utilities {

struct DeviceSpecChecker {
    // Small memory: lighter settings and smaller pictures are the default.
    static bool IsLowSpecDevice();
};

struct VibrationManager {
    // Vibrates once, for so many milliseconds. Devices only use the power, which is limited to 1 to 255. Type and
    // frequency are for devices that can do more.
    static void VibrateForDuration(int32_t type, int64_t duration, int32_t power = 128, int32_t frequency = 128);
    static void StopVibration();
};

}  // namespace engine_core::utilities
