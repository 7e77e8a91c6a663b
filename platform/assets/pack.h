#pragma once

#include "platform/record.h"

namespace platform {

// A file that contains others. It consists of a signature, the length of the index, the index, and the contents one
// after the other.
struct PackEntry {
    std::string address;
    int64_t offset = 0;  // counted from the end of the index
    int64_t size = 0;
};
RECORD(PackEntry, address, offset, size)

std::string WritePack(const List<std::pair<std::string, std::string>>& files);

// A pack on the device, whose index has been read.
class Pack final : public Object {
public:
    explicit Pack(std::string path);

    std::string Read(std::string_view address) const;

private:
    const PackEntry* Find(std::string_view address) const;

    std::string path;
    int64_t start = 0;
    List<PackEntry> entries;
};

}  // namespace platform
