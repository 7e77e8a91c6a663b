#pragma once

#include <string>
#include <string_view>

namespace platform {

// There is no room for what was to be written.
class DiskFullError : public Error {
    using Error::Error;
};

// For whoever keeps a cache or a database, beside `Files`.
class Disk {
public:
    // Adds to the end of the file, and waits for the disk. An error means that it is as before.
    static void Append(const std::string& path, std::string_view content);
    // For a path that is this program's own: replaces whatever stands there, a folder, too.
    static void Replace(const std::string& path, std::string_view content);
    // Waits until the disk has this file, or the names in this folder.
    static void Sync(const std::string& path);
};

}  // namespace platform
