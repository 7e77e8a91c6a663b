#pragma once

#include <string>

namespace platform {

// Keeps a folder for this process, until it ends or the lock goes. Two games that write the same saves would lose them.
class FolderLock {
public:
    // Makes the folder. Raises an error if another process goes on holding it.
    explicit FolderLock(const std::string& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int file;
};

}  // namespace platform
