/*
 * Describes the device as three texts; CreateFromSystemInfo fills them by position, so reordering
 * the fields would mix them up.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct DeviceDeviceInfo {
    std::string deviceModel;
    std::string deviceName;
    std::string deviceOs;

    static DeviceDeviceInfo CreateFromSystemInfo();
};
RECORD(DeviceDeviceInfo, deviceModel, deviceName, deviceOs)

}  // namespace engine_core::networking
