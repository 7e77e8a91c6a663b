/*
 * Goes through the result pages at the end of a training, from the final status to the offer of a
 * friend. The fixture makes up the last reply and loads the training scene with it, so no training
 * has to be played. The single test walks forward, back to the start and forward again, and each
 * step needs the page that the one before it has opened.
 */
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "engine_core/pages/training_results/final_result_pages.h"
#include "engine_core/pages/training_results/training_final_result_page_manager.h"
#include "engine_core/scenes/scene_type.h"
#include "engine_core/scenes/training_scene_event_receiver.h"
#include "platform/render/screen.h"
#include "tests/app/played_game.h"
#include "tests/support/made_up_training.h"

namespace app {

// The end of a training with all possible results: a supporter's words, bonuses, two festivals, missions and a friend.
class TrainingResults : public PlayedGame {
protected:
    void SetUp() override {
        Screen::Open({.title = "Training", .width = 540, .height = 960});
        BeginAtHome();
        auto reply = made_up_training::AtTheEnd();
        // The second festival is made from the first one, with its own gain of 90, so that the
        // score page has two entries to step through.
        auto second = reply.festivalPointProgressList.First();
        second.valueDelta = 90;
        second.valueDeltaOriginalPointList.Clear();
        reply.festivalPointProgressList.Add(second);
        // The loading isn't awaited here. The first See of the test waits until the status page
        // has come.
        Detach(scenes::SceneManager::LoadSceneAsync(
            scenes::SceneType::TrainingScene,
            New<scenes::TrainingSceneArgs>(scenes::TrainingPageStartType::ReturnFromInGame,
                                           New<common_data::TrainingProgressData>(reply))));
    }
    void TearDown() override { Screen::Close(); }
    void Picture(const std::string& name) { PlayedGame::Picture("result_" + name); }
};

TEST_F(TrainingResults, TellEverythingOnceAndLeadHome) {
    See("FinalResultStatusPage/Buttons/Next");
    Picture("status");
    Picture("words");
    Picture("words2");
    Tap("FinalResultStatusPage/Sheets/Tabs/Skills");
    Picture("skills");
    Tap("FinalResultStatusPage/Buttons/Next");
    Picture("bonus");
    Tap("SystemConfirmationModal/First");
    // The character's power rises. A touch shows the final value at once.
    See("FinalResultRankPage/Buttons/Next");
    auto page = World::Find<pages::FinalResultRankPage>();
    // The lambda stores first when it is made, before the wait starts, so the condition holds as
    // soon as the counting has begun. The next touch then only ends the counting, and a second one
    // leaves the page.
    Run(tour->Until("him to climb",
                    [page, first = page->combatPower->Value()] { return page->combatPower->Value() > first; }));
    Tap("FinalResultRankPage/Buttons/Next");
    EXPECT_EQ(page->combatPower->Value(), World::Find<pages::TrainingRootPageManager>()
                                              ->LatestProgressData()
                                              ->currentTrainingProcessCharacterData->CombatPower());
    Picture("rank");
    Tap("FinalResultRankPage/Buttons/Next");
    See("FinalResultFestivalScorePage/Buttons/Next");
    Picture("festival");
    Tap("TrainingFestivalRewardModal/Panel/Close");
    // The player goes back while the points of the second festival are counted. Those of the first one aren't counted
    // again.
    Tap("FinalResultFestivalScorePage/Buttons/Next");
    Tap("FinalResultFestivalScorePage/Panel/Back");
    Picture("first_festival_again");
    Run(tour->Gone("TrainingFestivalRewardModal"));
    Tap("FinalResultFestivalScorePage/Buttons/Next");
    Picture("next_festival");
    Tap("TrainingFestivalRewardModal/Panel/Close");
    Picture("missions");
    Tap("TrainingMissionProgressModal/Panel/Close");
    Picture("score");
    Tap("FinalResultFestivalScorePage/Prizes");
    See("TrainingFestivalExtraRewardListFromResultModal/Close");
    Picture("prizes");
    Tap("TrainingFestivalExtraRewardListFromResultModal/Close");
    // If the player looks at all pages again, he doesn't get the news twice.
    Tap("FinalResultFestivalScorePage/Panel/Back");
    // Two festivals need two steps back, from the second to the first and from there to the rank
    // page.
    Tap("FinalResultFestivalScorePage/Panel/Back");
    See("FinalResultRankPage/Buttons/Next");
    // A static lambda can't capture, so the manager comes in as a parameter, which the coroutine
    // keeps in its frame. This step leads from the rank page to the status page.
    Run([](auto results) static -> Task<> {
        co_await results->BackPageAsync();
    }(World::Find<pages::TrainingFinalResultPageManager>()));
    Tap("FinalResultStatusPage/Buttons/Next");
    Tap("FinalResultRankPage/Buttons/Next");
    // One touch for each festival. No reward window has to be closed in between this time.
    Tap("FinalResultFestivalScorePage/Buttons/Next");
    Tap("FinalResultFestivalScorePage/Buttons/Next");
    See("CommunityFriendFollowModal/Panel/Buttons/Cancel");
    Picture("friend");
    Tap("CommunityFriendFollowModal/Panel/Buttons/Cancel");
    See("HomePage/Training");
}

}  // namespace app
