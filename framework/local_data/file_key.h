#pragma once

#include <string>

#include "platform/record.h"

namespace framework {

// Of encrypted files: AES-256, so 32 characters and 16.
struct FileKey {
    std::string key;
    std::string iv;
};
RECORD(FileKey, key, iv)

}  // namespace framework
