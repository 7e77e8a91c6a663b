/*
 * Fills the device record from Device::Info(); the values go in by position: model, name, system.
 */
#include "engine_core/networking/records/device.h"

#include "platform/device/device.h"

namespace engine_core::networking {

DeviceDeviceInfo DeviceDeviceInfo::CreateFromSystemInfo() {
    const DeviceInfo& device = Device::Info();
    return {device.model, device.name, device.system};
}

}  // namespace engine_core::networking
