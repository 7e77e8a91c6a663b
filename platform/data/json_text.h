#pragma once

#include "platform/data/json.h"

namespace platform {

// A member that is kept as JSON text, for code that knows its type.
struct JsonText {
    std::string text = "null";
};

namespace detail {

class JsonTextType final : public CustomType {
    void Copy(const void* from, void* to) const override {
        *static_cast<JsonText*>(to) = *static_cast<const JsonText*>(from);
    }
    bool HasJson() const override { return true; }
    void ReadJson(std::string_view text, void* value) const override { static_cast<JsonText*>(value)->text = text; }
    void WriteJson(const void* value, std::string& text) const override {
        text += static_cast<const JsonText*>(value)->text;
    }
};
inline const JsonTextType jsonTextType;

}  // namespace detail

constexpr TypeInfo DescribeType(const JsonText*) {
    TypeInfo info;
    info.custom = &detail::jsonTextType;
    return info;
}

// Reads a record whose type is only known from its description. Members that the text doesn't contain keep their
// values.
inline void ReadJson(const RecordInfo& type, void* record, std::string_view text, std::string_view source = {}) {
    detail::ReadJson(type, record, text, source);
}
inline std::string WriteJson(const RecordInfo& type, const void* record,
                             AbsentMembers absent = AbsentMembers::Written) {
    std::string text;
    detail::WriteJson(type, record, text, absent);
    return text;
}

}  // namespace platform
