#pragma once

#include <cstdint>

namespace engine_core::utilities {

struct DeviceSpecChecker {
    // Small memory: lighter settings and smaller pictures are the default.
    static bool IsLowSpecDevice();
};

struct VibrationManager {
    // Once, for so many milliseconds. Devices tell only the power apart, which is held between 1 and 255; the type and
    // the frequency of a pattern are for those that can do more.
    static void VibrateForDuration(int32_t type, int64_t duration, int32_t power = 128, int32_t frequency = 128);
    static void StopVibration();
};

}  // namespace engine_core::utilities
