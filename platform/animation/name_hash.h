#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace platform {

// The name of a state, layer, tag or parameter as a number (its CRC-32). Functions with such a parameter also accept
// the text.
struct NameHash {
    constexpr NameHash() = default;
    constexpr NameHash(int32_t value) : value(value) {}
    constexpr NameHash(std::string_view name) {
        uint32_t rest = ~0u;
        for (char letter : name) {
            rest ^= static_cast<uint8_t>(letter);
            for (int bit = 0; bit < 8; ++bit) rest = (rest >> 1) ^ (rest & 1 ? 0xedb88320u : 0);
        }
        value = static_cast<int32_t>(~rest);
    }
    constexpr NameHash(const char* name) : NameHash(std::string_view(name)) {}
    NameHash(const std::string& name) : NameHash(std::string_view(name)) {}

    friend constexpr bool operator==(NameHash, NameHash) = default;

    int32_t value = 0;
};

}  // namespace platform
