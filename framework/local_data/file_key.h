#pragma once

#include <string>

#include "platform/record.h"

namespace framework {

// The key for encrypted files. It is for AES-256, so `key` has 32 characters and `iv` 16.
struct FileKey {
    std::string key;
    std::string iv;
};
RECORD(FileKey, key, iv)

}  // namespace framework
