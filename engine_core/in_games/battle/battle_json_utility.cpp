/*
 * Turns condition texts into groups of keys and values. `ParseNestedConditions` recognizes the
 * outer form and cuts it up with `SplitItems`; each object then goes through `JsonToDictionary`,
 * which calls `ParseValue` for its values and is called back for nested objects. The intermediate
 * steps only use views into the caller's text, which therefore has to stay alive during the call.
 */
#include "engine_core/in_games/battle/battle_json_utility.h"

#include "platform/data/number.h"
#include "platform/data/text.h"

namespace engine_core::in_games {

namespace {

// The length matters because a single quote character would otherwise be both the opening and the
// closing one.
bool IsEnclosed(std::string_view text, char open, char close) {
    return text.size() >= 2 && text.front() == open && text.back() == close;
}

// The text without its outer pair of brackets, if it has one.
std::string_view RemoveBrackets(std::string_view text, char open, char close) {
    text = Trim(text);
    return IsEnclosed(text, open, close) ? Trim(text.substr(1, text.size() - 2)) : text;
}

std::string_view RemoveQuotes(std::string_view text) {
    return WithoutSuffix(WithoutPrefix(Trim(text), "\""), "\"");
}

// The parts between the commas that stand outside of quotes and brackets.
List<std::string_view> SplitItems(std::string_view json) {
    // For example, `1,[2,3],"a,b"` gives the three items `1`, `[2,3]` and `"a,b"`.
    List<std::string_view> items;
    if (!BattleJsonUtility::IsValidJson(json)) return items;
    bool isInQuotes = false;
    int32_t depth = 0;
    size_t start = 0;
    for (size_t i = 0; i < json.size(); ++i) {
        char character = json[i];
        if (isInQuotes && character == '\\') {
            // Skips the escaped character, so that `\"` doesn't end the quoted text.
            ++i;
        } else if (character == '"') {
            isInQuotes = !isInQuotes;
        } else if (isInQuotes) {
            continue;
        } else if (character == '[' || character == '{') {
            ++depth;
        } else if (character == ']' || character == '}') {
            --depth;
        } else if (character == ',' && depth == 0) {
            items.Add(Trim(json.substr(start, i - start)));
            start = i + 1;
        }
    }
    // A comma at the very end adds no item, whereas two commas in a row produce an empty one.
    if (start < json.size()) items.Add(Trim(json.substr(start)));
    return items;
}

JsonValue ParseValue(std::string_view value) {
    if (value.empty() || value == "null") return nullptr;
    // The order of the attempts decides the type: only what can't be read as a 32-bit integer is
    // tried as a floating-point number.
    if (Optional<int32_t> integer = ParseInteger<int32_t>(value)) return *integer;
    // Rounds to single precision on purpose of the cast: 0.1 is stored as about 0.100000001.
    if (Optional<double> number = ParseDouble(value)) return static_cast<double>(static_cast<float>(*number));
    // Escape sequences inside the text stay as they are.
    if (IsEnclosed(value, '"', '"')) return std::string(RemoveQuotes(value));
    if (value == "true" || value == "false") return value == "true";
    if (IsEnclosed(value, '{', '}')) return BattleJsonUtility::JsonToDictionary(value);
    // Everything else is kept as text, including arrays such as `[1,2]`.
    return std::string(value);
}

void AddCondition(std::string_view json, BattleJsonUtility::ConditionGroup& group) {
    auto condition = BattleJsonUtility::JsonToDictionary(json);
    // Texts without a single key and value leave no trace in the group.
    if (condition.size() > 0) group.Add(std::move(condition));
}

}  // namespace

BattleJsonUtility::Condition BattleJsonUtility::JsonToDictionary(std::string_view json) {
    Condition condition;
    for (std::string_view item : SplitItems(RemoveBrackets(json, '{', '}'))) {
        // The first colon separates key and value, so the value may contain further ones, as
        // nested objects do. Items without a colon are skipped.
        size_t colon = item.find(':');
        if (colon == std::string_view::npos) continue;
        condition.Set(std::string(RemoveQuotes(item.substr(0, colon))), ParseValue(Trim(item.substr(colon + 1))));
    }
    return condition;
}

List<BattleJsonUtility::ConditionGroup> BattleJsonUtility::ParseNestedConditions(std::string_view json) {
    auto groups = List<ConditionGroup>::Empty();
    auto add = [&](ConditionGroup group) {
        if (!group.IsEmpty()) groups.Add(std::move(group));
    };
    // The brackets must be the very first and last characters here, as the outer text isn't
    // trimmed before this test.
    if (IsEnclosed(json, '{', '}')) {
        ConditionGroup group;
        AddCondition(json, group);
        add(std::move(group));
    }
    if (!IsEnclosed(json, '[', ']')) return groups;
    // For example, `[{"a":1},[{"b":2},{"c":3}]]` gives two groups, the first with one condition
    // and the second with two.
    for (std::string_view item : SplitItems(RemoveBrackets(json, '[', ']'))) {
        ConditionGroup group;
        if (IsEnclosed(item, '{', '}')) AddCondition(item, group);
        if (IsEnclosed(item, '[', ']')) {
            for (std::string_view each : SplitItems(RemoveBrackets(item, '[', ']'))) AddCondition(each, group);
        }
        add(std::move(group));
    }
    return groups;
}

}  // namespace engine_core::in_games
