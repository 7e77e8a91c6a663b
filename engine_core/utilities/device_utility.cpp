/*
 * Passes questions about memory and requests for vibration on to the platform's device.
 */
#include "engine_core/utilities/device_utility.h"

#include "platform/device/device.h"

namespace engine_core::utilities {

using platform::Device;

bool DeviceSpecChecker::IsLowSpecDevice() {
    // A device that reports exactly 4096 isn't low.
    constexpr int32_t lowSpecMemoryMb = 4096;
    return Device::Info().memoryMegabytes < lowSpecMemoryMb;
}

// Type and frequency are ignored here.
void VibrationManager::VibrateForDuration(int32_t, int64_t duration, int32_t power, int32_t) {
    Device::Vibrate(duration, power);
}

void VibrationManager::StopVibration() {
    Device::StopVibration();
}

}  // namespace engine_core::utilities
