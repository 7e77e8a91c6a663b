/*
 * Shows two kinds of matches: one played from a file of input with a fixed seed, then one between
 * two clubs. The first is followed through the states of the stage's animator and the objects on
 * the screen, so its waits have to stand in the order in which the seed brings the scenes. The
 * second starts from the home page, is skipped half by half, and ends on the ranking board.
 */
#include "app/tour/club_match.h"
#include "app/tour/tour.h"
#include "engine_core/master_data/characters/abilities.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/pages/battle/guild/guild_battle_recording.h"
#include "engine_core/pages/battle/results/in_game_stats_list_modal.h"
#include "engine_core/pages/battle/stage/battle_stage.h"
#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "platform/data/json.h"
#include "platform/device/json_files.h"
#include "platform/ui/pointers.h"

namespace app {

namespace {

// Waits for a scene of the match, and saves its picture.
Task<> ShowScene(Tour& tour, std::string scene, int32_t milliseconds) {
    // The stage may not be loaded yet, and then the wait simply goes on. States are compared by
    // the hash of their names, so the scene's name has to match the animator's state exactly.
    co_await tour.Until("the scene " + scene, [&] {
        auto stage = World::Find<engine_core::pages::BattleStage>();
        return stage && stage->Get<Animator>()->CurrentState().name == NameHash(scene);
    });
    // The scene is not checked again after this delay, so the time has to be shorter than the
    // scene itself, or the picture shows the next one.
    co_await Delay(milliseconds);
    co_await tour.SavePicture("match_" + scene);
}

// Watches both halves of a match between two clubs.
Task<> MatchOfClubs(Tour& tour) {
    using namespace engine_core;
    auto match = co_await FindClubMatch();
    // Without a match to watch, the chapter ends here with the pictures it already has.
    if (!match) co_return;
    co_await pages::WatchGuildBattle({.match = match}, {});
    co_await tour.Show("InGameSingleBattleStartPage/KickOff", "clubs_versus", 2500);
    co_await tour.Tap("InGameSingleBattleStartPage/KickOff");
    // Skip ends only the half that is being played, and each skip has to be confirmed. That is why
    // the same two touches come again after the half-time page.
    co_await tour.Tap("InGameSingleBattleProcessPage/Footer/Skip");
    co_await tour.Tap("SystemConfirmationModal/Second");
    co_await tour.Show("InGameHalfTimePage/Next", "half_time", 3000);
    co_await tour.Tap("InGameHalfTimePage/Next");
    co_await tour.Show("InGameSingleBattleProcessPage/Log", "second_half", 3000);
    co_await tour.Tap("InGameSingleBattleProcessPage/Footer/Skip");
    co_await tour.Tap("SystemConfirmationModal/Second");
    co_await tour.Show("GuildBattleInGameBattleResultPage/Next", "clubs_result", 1200);
    co_await tour.Tap("GuildBattleInGameBattleResultPage/Stats");
    co_await tour.Show("GuildBattleInGameStatsListModal/Close", "clubs_stats");
    co_await tour.Tap("GuildBattleInGameStatsListModal/Close");
    co_await tour.Tap("GuildBattleInGameBattleResultPage/Next");
    // Waiting for the board makes sure that the result page has led on before the chapter ends.
    co_await tour.See("GuildBattleRankingBoardPage/Buttons/Menu");
}

}  // namespace

// Plays a match, from the line-ups to the result and the statistics.
CHAPTER(Match) {
    using engine_core::scenes::InGameSingleBattleSceneArgs;
    co_await tour.BeginAtHome();
    auto input = std::make_shared<engine_core::networking::BattleV2ClientData>(
        ReadJsonFile<engine_core::networking::BattleV2ClientData>("sandbox/battles/friendly.json"));
    // Names come from the tables, which have them as keys, so that they are in the player's language.
    for (auto& ability : input->abilityList) {
        // An ability without a row in the tables keeps the name from the file.
        if (auto row = engine_core::Tables().AbilityMaster().FindData(ability.id)) ability.name = row->name;
    }
    // With this seed, the first minutes have a duel, an ability of each side, a loose ball and a goal.
    input->seedNum = 1408;
    using engine_core::scenes::SceneType;
    // The names and the seed are set before this, because the scene gets the input here. Loading
    // isn't awaited; the wait for the kick-off button below does that.
    engine_core::scenes::SceneManager::LoadScene(
        SceneType::InGameSingleBattleScene,
        New<InGameSingleBattleSceneArgs>(InGameSingleBattleSceneArgs::CauseType::DebugDummyDataTest, input));
    co_await tour.Show("InGameSingleBattleStartPage/KickOff", "match_versus", 2500);
    co_await tour.Tap("InGameSingleBattleStartPage/KickOff");
    co_await ShowScene(tour, "KickOff", 700);
    co_await ShowScene(tour, "Dribble", 700);
    co_await ShowScene(tour, "MatchUp", 600);
    co_await tour.Show("Ability/Card", "match_swipe", 500);
    // See doesn't wait until the handle stands still, as Tap does. The half second before the last
    // picture gives the card time to settle, so that the middle read here is still right when the
    // drag begins.
    Ref<SceneObject> handle = co_await tour.See("Ability/Card/Swipe/Way/Handle");
    Vector2 start = TestPointer::MiddleOf(*handle);
    // The drag goes straight to the right: from a handle at (300, 200) it would end at (1300,
    // 200).
    co_await TestPointer::Drag(start, start + Vector2{1000, 0});
    co_await tour.Show("Skill/Clips", "match_ability", 1200);
    co_await tour.Show("Ability/Card", "match_ability_of_opponents", 500);
    co_await tour.Show("Scenes/SecondBall", "match_loose_ball", 500);
    co_await ShowScene(tour, "ShotIn", 600);
    co_await tour.Show("Scenes/GoalEffect", "match_goal", 1400);
    co_await tour.Tap("InGameSingleBattleProcessPage/Footer/Skip");
    co_await tour.Tap("SystemConfirmationModal/Second");
    co_await tour.Show("InGameBattleResultPage/Next", "match_result", 1800);
    co_await tour.Tap("InGameBattleResultPage/Stats");
    co_await tour.Show("InGameStatsListModal/Replay", "match_stats");
    // The best player of the match is touched.
    Ref<SceneObject> best = &World::Find<engine_core::pages::InGameStatsScrollItem>()->Owner();
    // This touch goes to a place and not to a name, so it doesn't wait for anything. The list has
    // to be open already, which the picture before it ensures.
    co_await TestPointer::Tap(TestPointer::MiddleOf(*best));
    co_await tour.Show("InGameStatsDetailModal/Tabs", "match_stats_detail");
    co_await tour.Tap("InGameStatsDetailModal/Buttons/Close");
    co_await tour.Tap("InGameStatsListModal/Close");
    co_await tour.Tap("InGameBattleResultPage/Next");
    // The home page has to be back before the match of the clubs is opened from it.
    co_await tour.See("HomePage/Club");
    co_await MatchOfClubs(tour);
}

}  // namespace app
