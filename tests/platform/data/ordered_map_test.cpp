#include "platform/data/ordered_map.h"

#include <gmock/gmock.h>

using namespace platform;

namespace {

std::string Shown(const OrderedMap<std::string, int32_t>& map) {
    std::string text;
    for (const auto& [key, value] : map) text += key + std::to_string(value) + " ";
    return text;
}

TEST(OrderedMap, KeepsPlacesAndFillsFreedOnes) {
    OrderedMap<std::string, int32_t> map = {{"a", 1}, {"b", 2}, {"c", 3}, {"d", 4}};
    map.Set("b", 9);
    EXPECT_EQ(Shown(map), "a1 b9 c3 d4 ");
    EXPECT_TRUE(map.Remove("a"));
    EXPECT_TRUE(map.Remove("c"));
    EXPECT_FALSE(map.Remove("c"));
    EXPECT_EQ(Shown(map), "b9 d4 ");
    for (const char* key : {"x", "y", "z"}) map.Add(key, 0);
    EXPECT_EQ(Shown(map), "y0 b9 x0 d4 z0 ");
    auto copy = map;
    EXPECT_EQ(copy, map);
    map.Clear();
    map.Set("new", 1);
    EXPECT_EQ(Shown(map), "new1 ");
    EXPECT_EQ(Shown(copy), "y0 b9 x0 d4 z0 ");
}

TEST(OrderedMap, RaisesForMissingAndRepeatedKeys) {
    OrderedMap<std::string, int32_t> map;
    EXPECT_THROW(map["a"], KeyNotFoundError);
    EXPECT_EQ(map.Find("a"), nullptr);
    map.Add("a", 1);
    EXPECT_THROW(map.Add("a", 2), ArgumentError);
    EXPECT_FALSE(map.TryAdd("a", 2));
    EXPECT_EQ(map[std::string_view("a")], 1);
    EXPECT_EQ(map.GetOrAdd("b"), 0);
}

TEST(OrderedMap, AgreesWithAPlainMapOverManyChanges) {
    OrderedMap<int64_t, std::string> map;
    std::map<int64_t, std::string> expected;
    uint32_t state = 1;
    map.Add(-1, "stays");
    expected[-1] = "stays";
    const std::string* kept = map.Find(-1);
    for (int32_t i = 0; i < 50'000; i++) {
        state = state * 1664525 + 1013904223;
        int64_t key = (state >> 8) % 3000 * 1'000'000;
        if (state >> 30 == 0) {
            EXPECT_EQ(map.Remove(key), expected.erase(key) == 1);
        } else {
            map.Set(key, std::to_string(i));
            expected[key] = std::to_string(i);
        }
    }
    EXPECT_EQ(map.Find(-1), kept) << "a value moved";
    std::map<int64_t, std::string> found(map.begin(), map.end());
    EXPECT_EQ(found, expected);
    EXPECT_EQ(map.size(), expected.size());
}

}  // namespace
