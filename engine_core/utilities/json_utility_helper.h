#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/json.h"

namespace engine_core::utilities {

// Reads JSON texts in the fields of tables. For lists of records and numbers use `ReadJson<List<T>>`.
struct JsonUtilityHelper {
    // Reads a value of any kind, as `JsonValue::Object`, `JsonValue::Array` or a plain one. No value if the text is
    // empty or damaged, which is logged, or if it contains a value of another kind.
    template <class T>
    static Optional<T> Parse(std::string_view json) {
        JsonValue value = ParseAny(json);
        T* wanted = value.As<T>();
        if (!wanted) return {};
        return std::move(*wanted);
    }

private:
    static JsonValue ParseAny(std::string_view json);
};

}  // namespace engine_core::utilities
