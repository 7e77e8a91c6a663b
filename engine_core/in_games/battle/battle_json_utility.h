#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/json.h"

namespace engine_core::in_games {

// A forgiving reader of condition texts, lists of key and value in the manner of JSON: whatever is malformed gives
// fewer conditions, never an error.
class BattleJsonUtility {
public:
    BattleJsonUtility() = delete;

    using Condition = JsonValue::Object;
    using ConditionGroup = List<Condition>;

    // An object is a group of one, an array of objects a group of several.
    static List<ConditionGroup> ParseNestedConditions(std::string_view json);
    static Condition JsonToDictionary(std::string_view json);
    // Only tells whether the text has any content. It may still be damaged.
    static bool IsValidJson(std::string_view json) { return !json.empty() && json != "[]"; }
};

}  // namespace engine_core::in_games
