#pragma once

#include <chrono>
#include <string>

namespace platform {

// Reserves a folder for this process, until it ends or the lock is destroyed. Two games that write the same saves would
// lose them.
class FolderLock {
public:
    // Makes the folder. Raises an error if another process goes on holding it for longer than `patience`: the system
    // needs a moment to clear away a game that was killed.
    explicit FolderLock(const std::string& folder, std::chrono::seconds patience = std::chrono::seconds(2));
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int file;
};

}  // namespace platform
