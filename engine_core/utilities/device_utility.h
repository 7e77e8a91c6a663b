#pragma once

#include <cstdint>

namespace engine_core::utilities {

struct DeviceSpecChecker {
    // Whether the device has little memory. Simpler settings and smaller pictures are then the default.
    static bool IsLowSpecDevice();
};

struct VibrationManager {
    // Vibrates once for this many milliseconds. Most devices only use the power, which is limited to 1 to 255. Type and
    // frequency are for devices that support them.
    static void VibrateForDuration(int32_t type, int64_t duration, int32_t power = 128, int32_t frequency = 128);
    static void StopVibration();
};

}  // namespace engine_core::utilities
