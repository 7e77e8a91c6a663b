/*
 * Checks that records declared with RECORD are written to JSON and read back, and how tolerant and
 * how exact the reader is. Missing, null and unknown members leave the defaults in place, and
 * numbers and their texts can replace each other. Other mismatches raise FormatError with file,
 * line, column and member path. While a JsonMistakes object is alive, such mismatches go to its
 * callback instead and reading continues, but broken syntax still raises.
 */
#include "platform/data/json.h"

#include <gmock/gmock.h>

#include "platform/data/json_mistakes.h"

using namespace platform;
using testing::HasSubstr;
using testing::StartsWith;

namespace {

// Enumerations are stored as their number, so the gap before 7 shows that the value is used and
// not the position.
enum class Rank { Low, High = 7 };

struct Skill {
    // The default differs from zero, so a test can tell a kept default from a number that was
    // merely cleared.
    int64_t level = 1;
    std::string name;
    bool operator==(const Skill&) const = default;
};
// The order given here is the order of writing; reading accepts any order.
RECORD(Skill, level, name)

struct Player {
    int64_t id = 0;
    int32_t age = 18;
    std::string name = "none";
    bool active = true;
    double rate = 0;
    float weight = 0;
    Rank rank = Rank::Low;
    List<int64_t> points;
    List<Skill> skills;
    Skill best;
    Optional<std::string> nickname;
    Optional<Skill> spare;
    OrderedMap<std::string, std::string> texts;
    OrderedMap<int32_t, int64_t> counts;
    // Takes any JSON value. The name is written as "free", without the underscore that keeps it
    // apart from the C function.
    JsonValue free_;
    bool operator==(const Player&) const = default;
};
RECORD(Player, id, age, name, active, rate, weight, rank, points, skills, best, nickname, spare, texts, counts, free_)

std::string ProblemOf(std::string_view text) {
    // Returns the message instead of passing the exception on, so that tables can compare it.
    // Input that is wrongly accepted gives "none", which fails the callers' checks.
    try {
        ReadJson<Player>(text, "player.json");
    } catch (const FormatError& error) {
        return error.Text();
    }
    return "none";
}

TEST(Json, WritesEveryMemberInOrderWithEmptyForms) {
    // An empty Optional is written like the default of its type and not as null, so the text
    // doesn't show that it was empty. Doubles keep a decimal point even for whole numbers.
    EXPECT_EQ(
        WriteJson(Player()),
        R"({"id":0,"age":18,"name":"none","active":true,"rate":0.0,"weight":0.0,"rank":0,"points":[],"skills":[],)"
        R"("best":{"level":1,"name":""},"nickname":"","spare":{"level":1,"name":""},"texts":{},"counts":{},)"
        R"("free":null})");
}

TEST(Json, ReadsBackWhatItWrote) {
    Player player;
    // The extremes of int64_t can't pass through a double unchanged, so this and the points below
    // show that integers are read exactly.
    player.id = std::numeric_limits<int64_t>::min();
    player.name = "Ünï \"q\" \\ \n\t\x01 😀/";
    player.rate = 1e300;
    player.weight = 0.1f;
    player.rank = Rank::High;
    player.points = {std::numeric_limits<int64_t>::max(), 0, -1};
    player.skills = {{2, "a"}, {3, "b"}};
    player.nickname = std::string("Nick");
    player.spare = Skill{4, "c"};
    player.texts = {{"b", "1"}, {"a", "2"}};
    // JSON keys are texts, so the integer keys have to be converted in both directions.
    player.counts = {{-5, 1}, {3, 2}};
    player.free_ = JsonValue::Object{{"list", JsonValue::Array{1, 2.0, 1e30, "x", nullptr, true}}};
    std::string text = WriteJson(player);
    EXPECT_EQ(ReadJson<Player>(text), player) << text;
    // Only quotes, backslashes and control characters are escaped; other characters, the slash
    // included, stay as they are.
    EXPECT_THAT(text, HasSubstr(R"("name":"Ünï \"q\" \\ \n\t\u0001 😀/")"));
}

TEST(Json, MissingNullAndUnknownMembersKeepTheDefaults) {
    Player expected;
    // An empty array is accepted in place of an empty object, both for the whole text and for
    // members. Names are case-sensitive, so "Name" counts as unknown and is skipped like the
    // nested value before it.
    for (const char* text :
         {"{}", "[]", "null", " {\"unknown\": {\"deep\": [1, {\"x\": null}]}, \"Name\": \"case counts\"} ",
          R"({"id":null,"name":null,"active":null,"rate":null,"rank":null,"points":null,"best":null,"spare":null,
                 "texts":null,"free":null})",
          R"({"best":[],"texts":[]})"}) {
        EXPECT_EQ(ReadJson<Player>(text), expected) << text;
    }
    // A list remembers whether it was given at all, though an absent list and an empty one both
    // have no elements.
    EXPECT_TRUE(ReadJson<Player>("{}").points.IsAbsent());
    EXPECT_FALSE(ReadJson<Player>(R"({"points":[]})").points.IsAbsent());
    // Null leaves an Optional empty, but an empty array gives it a default Skill.
    EXPECT_EQ(ReadJson<Player>(R"({"spare":[]})").spare, Skill());
}

TEST(Json, NumbersAndTheirTextsStandForEachOther) {
    // A number read into a text keeps its spelling, so 12.50 doesn't shrink to 12.5. Integers
    // accept a fraction or an exponent as long as the value is whole: 3.0 is 3 and 2e2 is 200.
    auto player = ReadJson<Player>(
        R"({"name":12.50,"id":"-7","age":3.0,"rate":"2.5","points":["1",2e2],"rank":"7","best":{"name":-1}})");
    EXPECT_EQ(player.name, "12.50");
    EXPECT_EQ(player.id, -7);
    EXPECT_EQ(player.age, 3);
    EXPECT_EQ(player.rate, 2.5);
    EXPECT_EQ(player.points, (List<int64_t>{1, 200}));
    EXPECT_EQ(player.rank, Rank::High);
    EXPECT_EQ(player.best.name, "-1");
}

TEST(Json, MembersMayComeInAnyOrderAndEscaped) {
    auto player = ReadJson<Player>(R"({"name":"x","\u0069d":5,"best":{"name":"n","level":9},"age":4})");
    EXPECT_EQ(player.id, 5);
    EXPECT_EQ(player.age, 4);
    EXPECT_EQ(player.best, (Skill{9, "n"}));
}

TEST(Json, NamesFilePlaceAndMemberOfWrongInput) {
    struct Case {
        const char* text;
        const char* problem;
    };
    // Line and column count from 1 and point at the wrong value: in the first row, "true" starts
    // at column 27 of the second line. A byte order mark takes no column, which puts the value of
    // the second row at column 8. Skipped members must still be valid JSON.
    for (auto [text, problem] : std::initializer_list<Case>{
             {"{\n \"skills\": [{}, {\"level\": true}]}",
              "player.json:2:27: skills[1].level: expected an integer, found"},
             {"\uFEFF{\"age\":true}", "player.json:1:8: age: expected an integer"},
             {R"({"id":"12x"})", "id: expected an integer"},
             {R"({"id":""})", "id: expected an integer"},
             {R"({"id":1.5})", "id: expected a 64-bit integer"},
             {R"({"id":9223372036854775808})", "id: "},
             {R"({"age":2147483648})", "age: the number 2147483648 is out of range"},
             {R"({"name":false})", "name: expected a text, found true or false"},
             {R"({"name":{}})", "name: expected a text, found an object"},
             {R"({"active":1})", "active: expected true or false, found a number"},
             {R"({"active":"true"})", "active: expected true or false, found a text"},
             {R"({"rate":"fast"})", "rate: expected a number"},
             {R"({"points":{}})", "points: expected an array, found an object"},
             {R"({"points":5})", "points: expected an array, found a number"},
             {R"({"best":[1]})", "best: expected an object, found an array"},
             {R"({"best":"x"})", "best: expected an object, found a text"},
             {R"({"counts":{"a":1}})", "counts.a: expected an integer as key"},
             {R"({"unknown":[1,nope]})", "unknown"},
             {R"({"unknown":"\q"})", "unknown"},
             {"", "player.json:1:1: the text is empty"},
             {"{\"id\":1", ""},
             {"{\"id\":1}}", ""},
             {"{\"id\":1} x", ""},
             {"{\"id\":1},{}", "there is more behind the end"},
             {"{\"id\" 1}", ""},
             {"{\"id\":1,}", ""},
             {"{\"name\":\"\xff\"}", ""},
             {"nul", ""},
         }) {
        EXPECT_THAT(ProblemOf(text), testing::AllOf(StartsWith("player.json:"), HasSubstr(problem))) << text;
    }
    // The depth is limited so that such input ends in a FormatError and not in an exhausted stack.
    // The limit holds for values that are kept, as in "free", and for unknown members that are
    // only skipped.
    std::string deep(100'000, '[');
    EXPECT_THAT(ProblemOf("{\"free\":" + deep + std::string(100'000, ']') + "}"), HasSubstr("nested too deeply"));
    EXPECT_THAT(ProblemOf(deep), StartsWith("player.json:"));
    std::string deepObjects;
    for (int32_t i = 0; i < 100'000; i++) deepObjects += "{\"unknown\":";
    EXPECT_THAT(ProblemOf(deepObjects + "1" + std::string(100'000, '}')), HasSubstr("nested too deeply"));
}

TEST(Json, GoesOnAfterMistakesThatAreReported) {
    const std::string text = R"({"id": 3, "agge": [1],
        "age": [[1]], "points": [1,
            "two", 3], "best": {"name": 5, "level": {}},
        "skills": [7, {"level": 2}], "active": false})";
    List<std::string> mistakes;
    {
        // The object works through its lifetime: ReadJson isn't given it, yet reports to it until
        // the block ends. The list of mistakes is declared outside because the callback refers to
        // it and it is examined afterwards.
        JsonMistakes reported([&](const JsonMistakes::Mistake& mistake) {
            mistakes.Add(std::to_string(mistake.line) + " " + mistake.path);
        });
        auto player = ReadJson<Player>(text);
        // A wrong element is left out of its list, so points become 1 and 3, and a wrong member
        // keeps its default, such as level 1. The number 5 as a name is no mistake.
        EXPECT_EQ(player, (Player{.id = 3, .active = false, .points = {1, 3}, .skills = {{2, ""}}, .best = {1, "5"}}));
        // With the colon missing, the structure itself is unclear, so the reader can't go on even
        // here.
        EXPECT_THROW(ReadJson<Player>(R"({"id": 3, "age" 4})"), FormatError);
    }
    // Mistakes arrive in the order of the text. Indexes count the elements of the input, including
    // those left out, and the unknown member "agge" is reported although it wouldn't raise an
    // error.
    EXPECT_THAT(mistakes, testing::ElementsAre("1 agge", "2 age", "3 points[1]", "3 best.level", "4 skills[0]"));
    EXPECT_THROW(ReadJson<Player>(text), FormatError);
}

TEST(Json, FreeValuesTellIntegersFromDoubles) {
    // When a name occurs twice, the last value wins. A whole number beyond 64 bits becomes 0 in a
    // free value, whereas a typed member such as id raises an error for it.
    auto value = ReadJson<JsonValue>(R"({"a":1,"b":[1, 2.5, 1.0, 99999999999999999999, "x", true, null],"a":2})");
    const auto& object = value.Get<JsonValue::Object>();
    EXPECT_EQ(object["a"], JsonValue(2));
    EXPECT_EQ(object["b"], (JsonValue::Array{1, 2.5, 1.0, 0, "x", true, nullptr}));
    EXPECT_EQ(ReadJson<JsonValue>(" 12 "), JsonValue(12));
    EXPECT_EQ(ReadJson<JsonValue>("\"x\""), JsonValue("x"));
    // As returns a null pointer when the value has another type; Get raises an error instead.
    EXPECT_EQ(value.As<JsonValue::Array>(), nullptr);
    EXPECT_THROW(value.Get<std::string>(), InvalidCastError);
}

TEST(Json, ListsAndTextsStandAloneToo) {
    EXPECT_EQ(ReadJson<List<int64_t>>("[1,2,3]"), (List<int64_t>{1, 2, 3}));
    EXPECT_EQ(WriteJson(List<std::string>{"a", "b"}), R"(["a","b"])");
    // JSON has no form for NaN, so writing refuses it rather than produce text that can't be read.
    EXPECT_THROW(WriteJson(std::nan("")), FormatError);
    // If a text was cut in the middle of a character, the result can still be read.
    EXPECT_EQ(ReadJson<std::string>(WriteJson(std::string("caf\xC3"))), "caf\uFFFD");
}

}  // namespace
