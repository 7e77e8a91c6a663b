#pragma once

#include <string>
#include <string_view>
#include <variant>

#include "platform/data/ordered_map.h"
#include "platform/record.h"

namespace platform {

// A JSON value of any form.
//
// A number without "." is a 64-bit integer, and one with "." is a double. If it doesn't fit, it is 0. If a key is
// repeated, its last value counts.
class JsonValue {
public:
    using Array = List<JsonValue>;
    using Object = OrderedMap<std::string, JsonValue>;

    JsonValue();
    JsonValue(std::nullptr_t) : JsonValue() {}
    JsonValue(bool value);
    JsonValue(int64_t value);
    JsonValue(double value);
    template <class Number>
        requires std::is_arithmetic_v<Number>
    JsonValue(Number value)
        : JsonValue(static_cast<std::conditional_t<std::is_integral_v<Number>, int64_t, double>>(value)) {}
    JsonValue(std::string value);
    JsonValue(const char* value) : JsonValue(std::string(value)) {}
    JsonValue(std::string_view value) : JsonValue(std::string(value)) {}
    JsonValue(Array value);
    JsonValue(Object value);

    JsonValue(const JsonValue&);
    JsonValue(JsonValue&&) noexcept;
    JsonValue& operator=(const JsonValue&);
    JsonValue& operator=(JsonValue&&) noexcept;
    ~JsonValue();

    bool IsNull() const { return held.index() == 0; }

    // The value as bool, int64_t, double, std::string, Array or Object. Null if it is of another kind.
    template <class T>
    const T* As() const {
        return std::get_if<T>(&held);
    }
    template <class T>
    T* As() {
        return std::get_if<T>(&held);
    }
    // The value, which must be of this kind.
    template <class T>
    const T& Get() const {
        const T* value = As<T>();
        if (!value) throw InvalidCastError("The JSON value is of another kind than the one asked for");
        return *value;
    }

    bool operator==(const JsonValue& other) const;

private:
    std::variant<std::monostate, bool, int64_t, double, std::string, Array, Object> held;
};

// Whether absent lists and optional values of a record are written. An empty list isn't absent.
enum class AbsentMembers { Written, LeftOut };

namespace detail {

class FreeJsonType final : public CustomType {
    void Copy(const void* from, void* to) const override {
        *static_cast<JsonValue*>(to) = *static_cast<const JsonValue*>(from);
    }
};
inline const FreeJsonType freeJsonType;

void ReadJson(const TypeInfo& type, void* value, std::string_view text, std::string_view source);
void ReadJson(const RecordInfo& record, void* value, std::string_view text, std::string_view source);
void WriteJson(const TypeInfo& type, const void* value, std::string& text);
void WriteJson(const RecordInfo& record, const void* value, std::string& text,
               AbsentMembers absent = AbsentMembers::Written);

}  // namespace detail

// JSON values of any form can be members of records.
constexpr TypeInfo DescribeType(const JsonValue*) {
    TypeInfo info;
    info.custom = &detail::freeJsonType;
    return info;
}

// Reads a record, a list, a map or a JsonValue. Members are found by their exact names. Unknown ones are ignored. Those
// that are missing or null keep the values from the constructor. [] in place of a record gives its defaults, and
// numbers may also be texts.
//
// Anything else raises a FormatError with the source (a file or an address), the line and the member.
template <class T>
T ReadJson(std::string_view text, std::string_view source = {}) {
    T value{};
    detail::ReadJson(detail::typeInfo<T>, &value, text, source);
    return value;
}

// Writes all members in their order. An absent text becomes "", an absent list becomes [], and an absent record gets
// its defaults.
template <class T>
std::string WriteJson(const T& value) {
    std::string text;
    detail::WriteJson(detail::typeInfo<T>, &value, text);
    return text;
}

}  // namespace platform
