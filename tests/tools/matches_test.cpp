#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "platform/data/json.h"
#include "platform/device/files.h"
#include "platform/device/json_files.h"
#include "tests/app/played_game.h"
#include "tools/debug/battle_replays.h"
#include "tools/debug/debug_save_data.h"

namespace tools::debug {
namespace {

class Matches : public app::PlayedGame {
protected:
    Matches() { BeginAtHome(); }

    // Plays to the result, and returns home.
    void PlayMatch() {
        Tap("InGameSingleBattleStartPage/KickOff");
        Tap("InGameSingleBattleProcessPage/Footer/Skip");
        Tap("SystemConfirmationModal/Second");
        Tap("InGameBattleResultPage/Next");
        See("HomePage/Training");
        Settle();
    }
};

TEST_F(Matches, AreRecordedAndEndAgainAsTheyDid) {
    DebugSave().EnabledDebugRecorder = true;
    auto input = std::make_shared<networking::BattleV2ClientData>(
        ReadJsonFile<networking::BattleV2ClientData>("sandbox/battles/friendly.json"));
    using scenes::InGameSingleBattleSceneArgs;
    scenes::SceneManager::LoadScene(
        scenes::SceneType::InGameSingleBattleScene,
        New<InGameSingleBattleSceneArgs>(InGameSingleBattleSceneArgs::CauseType::DebugDummyDataTest, input));
    PlayMatch();
    List<BattleReplay> recorded = BattleReplays::All();
    ASSERT_EQ(recorded.Count(), 1);
    EXPECT_NE(recorded[0].result.find(':'), std::string::npos);
    Files::Write(recorded[0].path + ".json", "{");

    std::string again;
    Subscription hears = BattleReplays::OnRecordingCompleted().Subscribe(
        [&](const BattleReplays::Recorded& match) { again = match.result; });
    Detach(BattleReplays::OpenReplayFileSelection({}));
    // There is only one file that can be played, so "next" leads to the same one.
    Tap("SystemConfirmationModal/Second");
    Tap("SystemConfirmationModal/First");
    Tap("SystemConfirmationModal/Second");
    PlayMatch();
    EXPECT_EQ(again, recorded[0].result);
    EXPECT_TRUE(BattleReplays::All().Any([](const BattleReplay& replay) { return !replay.isReadable; }));
    hears.End();
}

}  // namespace
}  // namespace tools::debug
