/*
 * Parses JSON for the template Parse; empty texts and format errors are logged and give an empty
 * value, while other exceptions reach the caller.
 */
#include "engine_core/utilities/json_utility_helper.h"

namespace engine_core::utilities {

JsonValue JsonUtilityHelper::ParseAny(std::string_view json) {
    if (json.empty()) {
        Log::Warning("requested json is null");
        return {};
    }
    try {
        return ReadJson<JsonValue>(json);
    } catch (const FormatError& error) {
        Log::Warning(error.Text() + "\njson:\n" + std::string(json));
        return {};
    }
}

}  // namespace engine_core::utilities
