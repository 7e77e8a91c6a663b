#pragma once

#include <string>

// While this exists, one block of a file can't be read, as on a disk with a bad sector. Only one exists at a time.
class BadBlock {
public:
    static constexpr size_t Size = 4096;

    BadBlock(const std::string& path, size_t number);
    ~BadBlock();
    BadBlock(const BadBlock&) = delete;
};
