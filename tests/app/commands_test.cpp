/*
 * Runs the training command as a function and judges it by its exit code and printed text, then
 * compares the stored tutorial with a fresh recording, plays it back for another player and skips
 * it in the sandbox. No page is touched: the tests work on text, files and a sandbox player.
 */
#include <gmock/gmock.h>

#include <sstream>

#include "app/best_team.h"
#include "app/trainings_command.h"
#include "app/tutorial_recording.h"
#include "engine_core/networking/recorded_replies.h"
#include "platform/device/files.h"
#include "sandbox/possessions.h"
#include "sandbox/solo_player.h"
#include "sandbox/tutorial.h"

using namespace engine_core;
using platform::Files;

namespace app {

TEST(TrainingsCommand, PlaysDifferentRuns) {
    testing::internal::CaptureStdout();
    EXPECT_EQ(RunTrainingsCommand({"--scenario", "3", "--count", "3"}), 0);
    const std::string table = testing::internal::GetCapturedStdout(), power = "combat power";
    double mean = 0, least = 0;
    // Reading starts right after the label. If no number follows, both values stay 0 and the next
    // expectation fails.
    std::istringstream(table.substr(table.find(power) + power.size())) >> mean >> least;
    EXPECT_GT(least, 0);
    // Three equal runs would have the same mean and least, so a larger mean shows that the runs
    // differ.
    EXPECT_GT(mean, least);
}

// The first characters that a newcomer trains are good enough for his team.
TEST(TrainingsCommand, MakesPlayersForANewcomersTeam) {
    testing::internal::CaptureStdout();
    EXPECT_EQ(RunTrainingsCommand({"--newcomer", "--scenario", "3", "--count", "5"}), 0);
    EXPECT_THAT(testing::internal::GetCapturedStdout(), testing::HasSubstr("5 of these 5 would be in his team"));
}

// If this fails, replies, tables or rules have changed. "./run tutorial" records the replies again.
TEST(Tutorial, IsRecordedAsThisServerReplies) {
    for (const LessonRecording& recording : RecordLessons(StoredLessons())) {
        const std::string file = LessonRecording::FileOf(recording.step);
        EXPECT_LT(recording.Text().size(), 500'000) << file;
        // EXPECT_TRUE rather than EXPECT_EQ keeps both long texts out of the failure message.
        EXPECT_TRUE(Files::ReadText(file) == recording.Text()) << file << " is stale: call ./run tutorial";
    }
}

TEST(Tutorial, IsToldToWhoeverPlaysIt) {
    // 100001 is the recorded player, 7 the new one. 100001000007 is 100001 * 1,000,000 + 7 and
    // becomes 7,000,007, while 2100001 merely ends in the same digits and must stay.
    const std::string text = R"([{"path": "a", "reply": {"id": 100001, "thing": 100001000007, "seed": 1000017,
        "other": 2100001, "name": "{UserName}"}, "repeats": true}])";
    // The quotes in the name must be escaped when it is filled in, or the reply is no valid JSON
    // any more.
    auto replies = networking::RecordedReplies::For(text, 7, R"(Ann "Ace")");
    ASSERT_EQ(replies.size(), 1);
    EXPECT_TRUE(replies[0].repeats);
    auto reply = platform::ReadJson<platform::JsonValue::Object>(replies[0].reply.text, "");
    EXPECT_EQ(reply["id"].Get<int64_t>(), 7);
    EXPECT_EQ(reply["thing"].Get<int64_t>(), 7'000'007);
    EXPECT_EQ(reply["seed"].Get<int64_t>(), 1'000'017);
    EXPECT_EQ(reply["other"].Get<int64_t>(), 2'100'001);
    EXPECT_EQ(reply["name"].Get<std::string>(), R"(Ann "Ace")");
}

// A player who skips the tutorial has the same team as one who touches "Auto" in it.
TEST(Tutorial, LeavesTheSameTeamToWhoSkipsIt) {
    sandbox::SoloPlayer player(sandbox::Beginner::Newcomer);
    // The team has to be empty before, or the comparison below would say nothing about skipping.
    EXPECT_TRUE(player->Get<sandbox::Decks>().decks.First().memberIdList.IsEmpty());
    sandbox::SkipTutorial(player.call);
    const auto best = BestTeamOf(*player), own = player->Get<sandbox::Decks>().decks.First().memberIdList;
    ASSERT_EQ(best.Count(), 11);
    for (int32_t i = 0; i < best.Count(); ++i) EXPECT_EQ(best[i].l, own[i].l) << i;
}

}  // namespace app
