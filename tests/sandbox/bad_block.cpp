/*
 * Simulates an unreadable block by replacing the read functions: a read that touches the block
 * fails with EIO, and others go straight to the kernel.
 */
#include "tests/sandbox/bad_block.h"

#include <sys/stat.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>

namespace {

struct stat badFile;
std::atomic<off_t> badStart = -1;  // negative without a bad block

bool Fails(int file, off_t start, size_t count) {
    struct stat status;
    // Device and inode identify the file, whatever path or descriptor it was opened with.
    if (fstat(file, &status) != 0 || status.st_dev != badFile.st_dev || status.st_ino != badFile.st_ino) return false;
    // Block 1 covers 4096 to 8191. From 4000, 96 bytes can be read, but 97 fail.
    if (start >= badStart + off_t(BadBlock::Size) || start + off_t(count) <= badStart) return false;
    errno = EIO;
    return true;
}

}  // namespace

BadBlock::BadBlock(const std::string& path, size_t number) {
    if (stat(path.c_str(), &badFile) != 0) throw platform::FileNotFoundError(path);
    badStart = static_cast<off_t>(number * Size);
}

BadBlock::~BadBlock() {
    badStart = -1;
}

// These functions replace those of the C library in the whole program, and so in SQLite, too.
extern "C" ssize_t read(int file, void* bytes, size_t count) {
    // Seeking by 0 from the current position returns it without moving it.
    if (badStart >= 0 && Fails(file, lseek(file, 0, SEEK_CUR), count)) return -1;
    return syscall(SYS_read, file, bytes, count);
}

extern "C" ssize_t pread(int file, void* bytes, size_t count, off_t start) {
    if (badStart >= 0 && Fails(file, start, count)) return -1;
    return syscall(SYS_pread64, file, bytes, count, start);
}

extern "C" ssize_t pread64(int file, void* bytes, size_t count, off64_t start) {
    return pread(file, bytes, count, start);
}
