/*
 * Checks how battle conditions are read from JSON, first as groups of alternatives and then as a
 * single dictionary with typed values.
 */
#include "engine_core/in_games/battle/battle_json_utility.h"

#include <gmock/gmock.h>

namespace engine_core::in_games {
namespace {

TEST(BattleJsonUtility, ReadsWhatItCan) {
    auto counts = [](std::string_view json) {
        List<int32_t> counts = List<int32_t>::Empty();
        for (const auto& group : BattleJsonUtility::ParseNestedConditions(json)) counts.Add(group.Count());
        return counts;
    };
    EXPECT_EQ(counts(""), List<int32_t>::Empty());
    EXPECT_EQ(counts(" []"), List<int32_t>::Empty());
    EXPECT_EQ(counts(R"({"a":1})"), (List<int32_t>{1}));
    // A bare object is a group of one, and an inner array is one group with all its objects. The
    // last element has no value for its key and is dropped without spoiling the others, which
    // leaves sizes 1 and 2.
    EXPECT_EQ(counts(R"([{"a":1},[{"b":true},{"c":"x"}],{"a"}])"), (List<int32_t>{1, 2}));

    auto condition = BattleJsonUtility::JsonToDictionary(
        R"({"a":"x,y","b":{"c":1,"d":null},"e":1.5,"f":"10:30","g":[1,2],"h":"7","a b" : false})");
    EXPECT_EQ(condition["a"], JsonValue("x,y"));
    EXPECT_EQ(condition["b"].Get<JsonValue::Object>()["d"], JsonValue());
    EXPECT_EQ(condition["e"], JsonValue(1.5));
    EXPECT_EQ(condition["f"], JsonValue("10:30"));
    // An inner array is kept as its text, while an inner object is parsed. Quoted numbers stay
    // strings.
    EXPECT_EQ(condition["g"], JsonValue("[1,2]"));
    EXPECT_EQ(condition["h"], JsonValue("7"));
    EXPECT_EQ(condition["a b"], JsonValue(false));
}

}  // namespace
}  // namespace engine_core::in_games
