#pragma once

#include "platform/data/json.h"
#include "platform/device/files.h"

namespace platform {

// The record in a JSON file, whose path errors name.
template <class T>
T ReadJsonFile(const std::string& path) {
    return ReadJson<T>(Files::ReadText(path), path);
}

}  // namespace platform
