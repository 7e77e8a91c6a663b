/*
 * Packs an input and a log the way a stored match is packed, unpacks them with PackedBattle and
 * checks what is kept, added or refused. LogOfMatch() provides a valid log, which the tests damage
 * in one place before they pass it to Unpack().
 */
#include "engine_core/in_games/battle/recorded_battle.h"

#include "platform/data/crypto.h"
#include "platform/data/gzip.h"
#include "platform/data/json.h"
#include "tests/engine_core/in_games/battle/sample_battle.h"

namespace engine_core::in_games {
namespace {

std::string Pack(const std::string& text) {
    return ToBase64(CompressGzip(text));
}

LogParse LogOfMatch() {
    LogParse log;
    log.logData.resize(4);
    // The log has a scene with a character of the match, one with an unknown character, a goal, and the end.
    log.logData[0].DigestLog = BattleDigestLog{.Type = DigestType::Shoot, .MainCharacterData = {{.CharaId = 3}}};
    log.logData[1].DigestLog = BattleDigestLog{.Type = DigestType::Shoot, .MainCharacterData = {{.CharaId = 99}}};
    log.logData[2].DigestLog =
        BattleDigestLog{.Type = DigestType::Goal, .MainCharacterData = {{.CharaId = 3}}, .Score = {1, 0}};
    log.logData[3].LogTiming = LogTiming::OnBattleEnd;
    // Character 3 is in the sample match and 99 is not, so one of these two statistics has to
    // disappear.
    log.stats = {{3, 10000003, ""}, {99, 1, ""}};
    return log;
}

// The side is given as 1 here, which stands for the right team.
RecordedBattle Unpack(const LogParse& log, const std::string& input = WriteJson(*MakeBattleInput())) {
    return PackedBattle{Pack(input), Pack(WriteJson(log)), 1}.Unpack();
}

TEST(RecordedBattle, LeavesOutWhoIsNotInTheMatch) {
    RecordedBattle battle = Unpack(LogOfMatch());
    EXPECT_EQ(battle.playerSide, TeamSide::Right);
    EXPECT_EQ(battle.input->charaList.Count(), 22);
    // The scene of character 99 is dropped. Thus the goal moves from index 2 to 1, and the end
    // from 3 to 2.
    ASSERT_EQ(battle.log->logData.Count(), 3);
    EXPECT_EQ(battle.log->logData[1].DigestLog->Type, DigestType::Goal);
    EXPECT_FALSE(battle.log->logData[2].DigestLog);
    EXPECT_EQ(battle.log->stats.Count(), 1);
}

TEST(RecordedBattle, AlwaysEnds) {
    LogParse log = LogOfMatch();
    // This cuts off the entry with OnBattleEnd, which unpacking has to add again.
    log.logData.resize(3);
    EXPECT_EQ(Unpack(log).log->logData.Last().LogTiming, LogTiming::OnBattleEnd);
}

TEST(RecordedBattle, RefusesWhatCantBePlayed) {
    EXPECT_THROW(Unpack({}), Error);
    EXPECT_THROW(Unpack(LogOfMatch(), "{}"), Error);
    LogParse log = LogOfMatch();
    // A score needs a number for each of the two teams.
    log.logData[2].DigestLog->Score = {1};
    EXPECT_THROW(Unpack(log), Error);
    log = LogOfMatch();
    log.logData[0].OffenceSide = TeamSide::TeamSizeMax;
    EXPECT_THROW(Unpack(log), Error);
    // The additional parentheses are necessary, because the macro would otherwise split its
    // argument at the commas between the braces.
    EXPECT_THROW((PackedBattle{"no gzip", Pack("{}"), 0}.Unpack()), Error);
    // A short compressed text could fill the memory.
    std::string blanks(size_t{9} << 20, ' ');
    EXPECT_THROW((PackedBattle{Pack(blanks + "{}"), Pack("{}"), 0}.Unpack()), Error);
    // A short log with many empty entries could do the same.
    std::string many = "{}";
    // The text has 300,000 entries but only about 900,000 characters, so a limit on the text alone
    // would have to be very low to stop it.
    for (int32_t i = 1; i < 300'000; ++i) many += ",{}";
    EXPECT_THROW((PackedBattle{Pack(WriteJson(*MakeBattleInput())), Pack(R"({"logData":[)" + many + "]}"), 0}.Unpack()),
                 Error);
}

}  // namespace
}  // namespace engine_core::in_games
