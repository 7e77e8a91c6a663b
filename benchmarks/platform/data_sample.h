/*
 * Defines the records of a large sample reply and fills them with 20,000 characters. All values
 * are calculated from the index, so each call of MakeSampleReply gives the same data. Fields that
 * it doesn't set, such as isLocked and deleteFlg, keep their defaults.
 */
#pragma once

#include "platform/record.h"

// A reply as large as the one at login: thousands of characters, with texts, lists and nested records.
namespace benchmarks {

struct SampleSkill {
    int64_t id = 0;
    int64_t level = 0;
};
RECORD(SampleSkill, id, level)

struct SampleCharacter {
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
    platform::List<SampleSkill> skillList;
    SampleSkill leader;
    bool deleteFlg = false;
};
RECORD(SampleCharacter, id, masterId, level, combatPower, name, createdAt, comment, isLocked, rate, itemIdList,
       skillList, leader, deleteFlg)

struct SampleReply {
    int64_t code = 0;
    platform::List<SampleCharacter> characterList;
};
RECORD(SampleReply, code, characterList)

inline SampleReply MakeSampleReply() {
    SampleReply reply;
    for (int64_t i = 0; i < 20'000; i++) {
        // This reference is only good until the next emplace_back, which may move the entries.
        SampleCharacter& character = reply.characterList.emplace_back();
        character.id = 1'000'000'000 + i;
        character.masterId = i % 700 + 10'001;
        character.level = i % 80;
        // Spreads the numbers below 9,000,000: character 1136 gets 8,995,984, and 1137 wraps
        // around to 3,903.
        character.combatPower = i * 7919 % 9'000'000;
        character.name = "プレイヤー" + std::to_string(i);
        character.createdAt = "2024-05-01 12:34:56";
        character.comment = i % 3 == 0 ? "Let's play \"hard\" today!" : "";
        // Division by 64 is exact in binary, so the rate has no rounding error: character 1 gets
        // 0.015625.
        character.rate = static_cast<double>(i) / 64;
        character.itemIdList = {i, i + 1, i + 2, i + 3};
        character.skillList = {{i, 1}, {i + 1, 2}, {i + 2, 3}};
        character.leader = {i, 5};
    }
    return reply;
}

}  // namespace benchmarks
