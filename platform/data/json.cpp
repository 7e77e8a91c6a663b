#include "platform/data/json.h"

// These functions are here and not in the header, because they would otherwise be compiled in every file that uses a
// JsonValue.
namespace platform {

JsonValue::JsonValue() = default;
JsonValue::JsonValue(bool value) : held(value) {}
JsonValue::JsonValue(int64_t value) : held(value) {}
JsonValue::JsonValue(double value) : held(value) {}
JsonValue::JsonValue(std::string value) : held(std::move(value)) {}
JsonValue::JsonValue(Array value) : held(std::move(value)) {}
JsonValue::JsonValue(Object value) : held(std::move(value)) {}

JsonValue::JsonValue(const JsonValue&) = default;
JsonValue::JsonValue(JsonValue&&) noexcept = default;
JsonValue& JsonValue::operator=(const JsonValue&) = default;
JsonValue& JsonValue::operator=(JsonValue&&) noexcept = default;
JsonValue::~JsonValue() = default;

bool JsonValue::operator==(const JsonValue& other) const {
    return held == other.held;
}

}  // namespace platform
