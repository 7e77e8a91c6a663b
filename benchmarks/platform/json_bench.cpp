/*
 * Measures how long a large JSON reply takes to become records, beside a walk through the same
 * text with simdjson. MakeReply fills 20,000 characters, and Text() writes them as JSON once and
 * keeps the string for both benchmarks. ReadIntoRecords builds a complete Reply in each round.
 * OnlyWalk goes through the document recursively and drops every value that it reads.
 */
#include <simdjson.h>

#include "benchmarks/figure.h"
#include "platform/data/json.h"

namespace {

// A reply as large as that of the login, with thousands of characters, texts, lists and nested records.
struct Skill {
    int64_t id = 0;
    int64_t level = 0;
};
RECORD(Skill, id, level)

struct Character {
    int64_t id = 0;
    int64_t masterId = 0;
    int64_t level = 0;
    int64_t combatPower = 0;
    std::string name;
    std::string createdAt;
    std::string comment;
    bool isLocked = false;
    double rate = 0;
    platform::List<int64_t> itemIdList;
    platform::List<Skill> skillList;
    Skill leader;
    bool deleteFlg = false;
};
RECORD(Character, id, masterId, level, combatPower, name, createdAt, comment, isLocked, rate, itemIdList, skillList,
       leader, deleteFlg)

struct Reply {
    int64_t code = 0;
    platform::List<Character> characterList;
};
RECORD(Reply, code, characterList)

Reply MakeReply() {
    Reply reply;
    for (int64_t i = 0; i < 20'000; i++) {
        Character& character = reply.characterList.emplace_back();
        character.id = 1'000'000'000 + i;
        character.masterId = i % 700 + 10'001;
        character.level = i % 80;
        character.combatPower = i * 7919 % 9'000'000;
        // The letters outside ASCII take several bytes each in UTF-8, so the reader also meets
        // texts that aren't plain ASCII.
        character.name = "プレイヤー" + std::to_string(i);
        character.createdAt = "2024-05-01 12:34:56";
        // Every third character has a comment, 6,667 in all. Its quotation marks must be escaped
        // in JSON, so the reader has to undo that and can't just copy the text.
        character.comment = i % 3 == 0 ? "Let's play \"hard\" today!" : "";
        character.rate = static_cast<double>(i) / 64;
        character.itemIdList = {i, i + 1, i + 2, i + 3};
        character.skillList = {{i, 1}, {i + 1, 2}, {i + 2, 3}};
        character.leader = {i, 5};
    }
    return reply;
}

const std::string& Text() {
    static const std::string text = platform::WriteJson(MakeReply());
    return text;
}

void ReadIntoRecords(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(platform::ReadJson<Reply>(Text()));
}

// The on-demand parser decodes a value only when it is asked for, so each branch must really fetch
// its value. Lists and objects call Walk again for their entries, so the depth of the calls
// follows the nesting of the text.
void Walk(simdjson::ondemand::value value) {
    using simdjson::ondemand::json_type;
    switch (value.type()) {
        case json_type::array:
            for (auto item : value.get_array()) Walk(item.value());
            break;
        case json_type::object:
            for (auto member : value.get_object()) {
                // The key stands before its value in the text and the parser moves forward, so the
                // key is read first.
                benchmark::DoNotOptimize(member.unescaped_key().value());
                Walk(member.value());
            }
            break;
        case json_type::number: {
            int64_t integer;
            // get returns an error code, which is zero on success. A rate such as 0.015625 is not
            // an integer, so it gives an error here and is read as a double.
            if (value.get_int64().get(integer)) benchmark::DoNotOptimize(value.get_double().value());
            benchmark::DoNotOptimize(integer);
            break;
        }
        case json_type::string: benchmark::DoNotOptimize(value.get_string().value()); break;
        case json_type::boolean: benchmark::DoNotOptimize(value.get_bool().value()); break;
        default: value.is_null();
    }
}

// simdjson reads each key and value, but stores nothing.
void OnlyWalk(benchmark::State& state) {
    for (auto _ : state) {
        // simdjson may read a little past the end of the text, so it needs this copy with extra
        // room. The copy and the parser must outlive the document, which points into both. Both
        // are made in each round and count towards the time.
        simdjson::padded_string padded(Text());
        simdjson::ondemand::parser parser;
        simdjson::ondemand::document document = parser.iterate(padded);
        Walk(document.get_value());
    }
}

const benchmarks::Times reading("json/read_records", 2.0, ReadIntoRecords, OnlyWalk);

}  // namespace
