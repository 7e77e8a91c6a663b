#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/json.h"

namespace engine_core::in_games {

// Reads lists of conditions that look like JSON. Malformed texts result in fewer conditions, and never in an error.
class BattleJsonUtility {
public:
    BattleJsonUtility() = delete;

    using Condition = JsonValue::Object;
    using ConditionGroup = List<Condition>;

    // An object becomes a group with one condition, an array of objects a group with several.
    static List<ConditionGroup> ParseNestedConditions(std::string_view json);
    static Condition JsonToDictionary(std::string_view json);
    // Only tells whether the text has any content. It may still be damaged.
    static bool IsValidJson(std::string_view json) { return !json.empty() && json != "[]"; }
};

}  // namespace engine_core::in_games
