#pragma once

#include <span>
#include <variant>

#include "platform/core.h"
#include "platform/record.h"

// The format of messages between tools and game: the members of records in their order, without names. A reader accepts
// records with fewer members than it knows, and refuses those with more.
namespace tools::qa_agent {

using namespace platform;

using Bytes = List<uint8_t>;

// Stands for the arguments of a call without any.
ENUM_OF(uint8_t, Void, Default)

namespace detail {

void Write(const TypeInfo& type, const void* value, Bytes& bytes);
void Read(const TypeInfo& type, void* value, std::span<const uint8_t> bytes);

}  // namespace detail

template <class T>
Bytes ToWire(const T& value) {
    Bytes bytes = Bytes::Empty();
    detail::Write(platform::detail::typeInfo<T>, &value, bytes);
    return bytes;
}

// Reads a value. Raises a FormatError if it is invalid. Bytes behind the value are ignored.
template <class T>
T FromWire(std::span<const uint8_t> bytes) {
    T value{};
    detail::Read(platform::detail::typeInfo<T>, &value, bytes);
    return value;
}

// A value that is one of several records, or none. The position of its type in the list is its number on the wire.
class UnionType : public CustomType {
public:
    // The number of the record that it holds; -1 without one.
    virtual int32_t NumberOf(const void* value) const = 0;
    // The type with this number. Null for an unknown one.
    virtual const TypeInfo* TypeOf(int32_t number) const = 0;
    virtual const void* HeldBy(const void* value) const = 0;
    virtual void* Put(void* value, int32_t number) const = 0;
    virtual void Clear(void* value) const = 0;
};

template <class... Records>
class UnionOf final : public UnionType {
    using Value = std::variant<std::monostate, Records...>;

    void Copy(const void* from, void* to) const override {
        *static_cast<Value*>(to) = *static_cast<const Value*>(from);
    }
    int32_t NumberOf(const void* value) const override {
        return static_cast<int32_t>(static_cast<const Value*>(value)->index()) - 1;
    }
    const TypeInfo* TypeOf(int32_t number) const override {
        static constexpr const TypeInfo* types[] = {&platform::detail::typeInfo<Records>...};
        return number >= 0 && number < static_cast<int32_t>(sizeof...(Records)) ? types[number] : nullptr;
    }
    const void* HeldBy(const void* value) const override {
        return std::visit([](const auto& held) -> const void* { return &held; }, *static_cast<const Value*>(value));
    }
    void* Put(void* value, int32_t number) const override {
        int32_t next = 0;
        void* put = nullptr;
        ((next++ == number ? void(put = &static_cast<Value*>(value)->template emplace<Records>()) : void()), ...);
        return put;
    }
    void Clear(void* value) const override { *static_cast<Value*>(value) = {}; }
};

template <class... Records>
inline const UnionOf<Records...> unionOf;

template <class... Records>
constexpr TypeInfo DescribeType(const std::variant<std::monostate, Records...>*) {
    TypeInfo info;
    info.kind = Kind::Custom;
    info.custom = &unionOf<Records...>;
    return info;
}

}  // namespace tools::qa_agent
