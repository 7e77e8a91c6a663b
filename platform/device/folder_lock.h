#pragma once

#include <chrono>
#include <string>

namespace platform {

// Reserves a folder for this process, until the process ends or the lock is destroyed. If two games wrote the same
// saves, one would overwrite the other's.
class FolderLock {
public:
    // Creates the folder if necessary. Raises an error if another process still has it after `patience`: when a game
    // has been killed, the system needs a moment to release the folder.
    explicit FolderLock(const std::string& folder, std::chrono::seconds patience = std::chrono::seconds(2));
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int file;
};

}  // namespace platform
