#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/record.h"

namespace platform {

namespace detail {

void ReadMessagePack(const TypeInfo& type, void* value, std::string_view bytes, std::string_view source);
void ReadMessagePack(const RecordInfo& record, void* value, std::string_view bytes, std::string_view source);
void WriteMessagePack(const TypeInfo& type, const void* value, std::string& bytes);
void WriteMessagePack(const RecordInfo& record, const void* value, std::string& bytes);

}  // namespace detail

// Reads a text that contains exactly one MessagePack value. A record is the array of its members in order. If it is
// shorter, the other members keep their defaults; if it is longer, the rest is skipped. Nil means absent.
//
// Anything else raises a FormatError with the source, the byte and the member.
template <class T>
T ReadMessagePack(std::string_view bytes, std::string_view source = {}) {
    T value{};
    detail::ReadMessagePack(detail::typeInfo<T>, &value, bytes, source);
    return value;
}

// Writes a value as MessagePack. Integers have their shortest form, fractions 64 bits.
template <class T>
std::string WriteMessagePack(const T& value) {
    std::string bytes;
    detail::WriteMessagePack(detail::typeInfo<T>, &value, bytes);
    return bytes;
}

// Defines how a type that isn't a record is stored: `encode` returns one MessagePack value, and `decode` gets the same
// bytes.
struct MessagePackCodec {
    const TypeInfo* type;
    std::string (*encode)(const void* value);
    void (*decode)(std::string_view bytes, void* value);
};

// Sets the list of these codecs. All data have to be stored in the same way, so this is an invalid operation once
// anything has been read or written.
void RegisterMessagePackCodecs(std::vector<MessagePackCodec> codecs);

}  // namespace platform
