#include "platform/assets/pack.h"

#include <fstream>

#include "platform/data/msgpack.h"
#include "platform/device/files.h"

namespace platform {
namespace {

constexpr std::string_view Mark = "PACK0001";
constexpr int64_t HeadSize = Mark.size() + sizeof(uint64_t);

std::string ReadPart(const std::string& path, int64_t offset, int64_t size) {
    std::ifstream file(path, std::ios::binary);
    std::string bytes(static_cast<size_t>(size), '\0');
    if (!file.seekg(offset) || !file.read(bytes.data(), size)) throw FormatError(path + ": the pack is cut short");
    return bytes;
}

}  // namespace

std::string WritePack(const List<std::pair<std::string, std::string>>& files) {
    List<PackEntry> entries = List<PackEntry>::Empty();
    int64_t offset = 0;
    for (const auto& [address, bytes] : files) {
        auto size = static_cast<int64_t>(bytes.size());
        entries.Add({address, offset, size});
        offset += size;
    }
    std::string index = WriteMessagePack(entries);
    uint64_t indexSize = index.size();
    std::string pack(Mark);
    pack.append(reinterpret_cast<const char*>(&indexSize), sizeof(indexSize));
    pack += index;
    for (const auto& [address, bytes] : files) pack += bytes;
    return pack;
}

Pack::Pack(std::string file) : path(std::move(file)) {
    int64_t size = Files::Size(path);
    std::string head = ReadPart(path, 0, HeadSize);
    uint64_t indexSize = 0;
    std::memcpy(&indexSize, head.data() + Mark.size(), sizeof(indexSize));
    if (!head.starts_with(Mark)) throw FormatError(path + " is no pack");
    if (indexSize > static_cast<uint64_t>(size - HeadSize)) throw FormatError(path + ": the pack is cut short");
    entries = ReadMessagePack<List<PackEntry>>(ReadPart(path, HeadSize, static_cast<int64_t>(indexSize)), path);
    start = HeadSize + static_cast<int64_t>(indexSize);
    for (const PackEntry& entry : entries) {
        if (entry.offset < 0 || entry.size < 0 || entry.offset > size - start ||
            entry.size > size - start - entry.offset) {
            throw FormatError(path + ": " + entry.address + " lies outside of the pack");
        }
    }
}

const PackEntry* Pack::Find(std::string_view address) const {
    return entries.Find(&PackEntry::address, address);
}

std::string Pack::Read(std::string_view address) const {
    const PackEntry* entry = Find(address);
    if (!entry) throw KeyNotFoundError(path + " holds no " + std::string(address));
    return ReadPart(path, start + entry->offset, entry->size);
}

}  // namespace platform
