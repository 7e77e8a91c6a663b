#pragma once

#include "platform/data/json.h"
#include "platform/device/files.h"

namespace platform {

// Reads a record from a JSON file. Errors name its path.
template <class T>
T ReadJsonFile(const std::string& path) {
    return ReadJson<T>(Files::ReadText(path), path);
}

// Reads a small file that the program itself has written. If it is missing or damaged, the result is empty: it begins
// anew, and the log says so.
template <class T>
T ReadKeptFile(const std::string& path, T (*read)(const std::string&) = ReadJsonFile<T>) {
    try {
        if (Files::Exists(path)) return read(path);
    } catch (const Error& error) {
        Log::Warning("A file can't be read and begins anew: " + error.Text());
    }
    return T();
}

}  // namespace platform
