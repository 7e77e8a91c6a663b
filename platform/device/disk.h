#pragma once

#include <string>
#include <string_view>

namespace platform {

// Raised when the disk is full.
class DiskFullError : public Error {
    using Error::Error;
};

// Further functions for files, for caches and databases.
class Disk {
public:
    // Adds to the end of the file, and waits for the disk. An error means that it is as before.
    static void Append(const std::string& path, std::string_view content);
    // Replaces whatever is at the path, even a folder. Only for paths that belong to this program.
    static void Replace(const std::string& path, std::string_view content);
    // Waits until the disk has this file, or the names in this folder.
    static void Sync(const std::string& path);
};

}  // namespace platform
