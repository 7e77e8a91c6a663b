#pragma once

#include "platform/data/json.h"
#include "platform/device/files.h"

namespace platform {

// Reads a record from a JSON file. Errors name its path.
template <class T>
T ReadJsonFile(const std::string& path) {
    return ReadJson<T>(Files::ReadText(path), path);
}

}  // namespace platform
