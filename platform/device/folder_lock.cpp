#include "platform/device/folder_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include "platform/device/files.h"

namespace platform {

FolderLock::FolderLock(const std::string& folder) {
    Files::CreateFolder(folder);
    std::string path = Files::Join(folder, ".lock");
    file = open(path.c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600);
    if (file < 0) throw Error("Nothing can be saved in " + folder + ": " + std::strerror(errno));
    if (flock(file, LOCK_EX | LOCK_NB) == 0) return;
    close(file);
    throw Error("Another game is running with the data in " + folder);
}

FolderLock::~FolderLock() {
    close(file);
}

}  // namespace platform
