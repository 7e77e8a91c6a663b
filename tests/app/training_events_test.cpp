/*
 * Feeds made-up replies of the server to the training scene and checks which pages a player then
 * meets, and in what order. A test takes the reply for a turn about to begin, fills in what an
 * event brings, and hands it to GoOnWith, which loads the scene as if a training went on. From
 * there See waits for a page and Tap leads on to the next. Where Bar/Go comes back, the event is
 * over.
 */
#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/pages/training_board/sugoroku_board_world_manager.h"
#include "engine_core/scenes/scene_type.h"
#include "engine_core/scenes/training_scene_event_receiver.h"
#include "platform/device/json_files.h"
#include "platform/render/screen.h"
#include "tests/app/played_game.h"
#include "tests/support/made_up_training.h"

namespace app {

class TrainingEvents : public PlayedGame {
protected:
    void SetUp() override {
        Screen::Open({.title = "Training", .width = 540, .height = 960});
        BeginAtHome();
    }
    void TearDown() override { Screen::Close(); }
    // Starts the loading and returns at once, so a test has to wait for something on the screen
    // before it acts. The start type tells the scene how the player came; the last test resumes an
    // interrupted training instead of using the default.
    static void GoOnWith(const networking::TrainingProgressAPIResponse& reply,
                         scenes::TrainingPageStartType start = scenes::TrainingPageStartType::ReturnFromInGame) {
        Detach(scenes::SceneManager::LoadSceneAsync(
            scenes::SceneType::TrainingScene,
            New<scenes::TrainingSceneArgs>(start, New<common_data::TrainingProgressData>(reply))));
    }
    void Picture(const std::string& name) { PlayedGame::Picture("event_" + name); }
};

// Unique skills come first, with a film. Then come the others that the coach has taught, and those that the character
// has learned himself.
TEST_F(TrainingEvents, TellOfEachSkillThatWasLearned) {
    auto reply = made_up_training::AtRoll();
    reply.coachReward.abilityFluctuationList = {{101, 1, 0, 1}, {301, 1, 0, 1}};
    reply.eventReward.abilityFluctuationList = {{203, 1, 0, 1}, {102, 1, 0, 1}};
    GoOnWith(reply);
    See("EventResultInstructionSkillPage/Effect/Clips/Figure");
    Picture("film");
    int32_t picture = 0;
    // 301 and 101 come from the coach and share a page type, 102 comes from the event. The reply
    // names 101 before 301, yet the unique 301 has to be first. The event's list begins with 203,
    // and still 102 is the name that is expected on its page.
    for (auto [page, skill] : {std::pair("EventResultInstructionSkillPage", 301),
                               {"EventResultInstructionSkillPage", 101},
                               {"EventResultAcquireSkillPage", 102}}) {
        const std::string learned = std::string(page) + "/Learned/Panel/";
        See(learned + "Next");
        Picture("skills" + std::to_string(++picture));
        // The expected name is read from the master data, so a new wording there doesn't break the
        // test.
        EXPECT_EQ(See(learned + "Item/Name")->Get<OrnTextUI>()->Text(),
                  common_data::BattleSkillMasterWrapData(skill).Name());
        Tap(learned + "Next");
    }
    See("Bar/Go");
}

// The die may be the only result of the story.
TEST_F(TrainingEvents, ShowTheDieOfAStory) {
    auto reply = made_up_training::AtRoll();
    reply.eventReward.sugorokuReward.mTrainingSugorokuDiceIdList = {2};
    GoOnWith(reply);
    See("Reward/Panel/Icon");
    Picture("die");
    Tap("Reward");
    See("Bar/Go");
}

// The goal's card is stamped. Then all goals are shown, and the next one is explained.
TEST_F(TrainingEvents, EndASection) {
    auto reply = made_up_training::AtRoll();
    reply.pending.goalList[0].goalDescription = "Win a match";
    reply.pending.goalList[1].goalDescription = "Reach 3,000 combat power";
    // The three settings belong together: goal 0 ended well, the index points on to goal 1, and
    // the event says that a goal was achieved.
    reply.pending.goalList[0].state = static_cast<int64_t>(networking::TrainingGoal::StateType::EndSuccess);
    reply.pending.nextGoalIndex = 1;
    reply.eventReward.hasAchievedGoal = 1;
    GoOnWith(reply);
    See("TrainingSectionResultPage/Result/Next");
    Picture("section");
    Tap("TrainingSectionResultPage/Result/Next");
    See("TrainingSectionResultPage/Progress/Next");
    Picture("section_way");
    Tap("TrainingSectionResultPage/Progress/Next");
    See("TrainingSectionGoalPage");
    Picture("section_goal");
}

// The match comes as a surprise, without a story before it.
TEST_F(TrainingEvents, PrepareForAMatch) {
    auto reply = made_up_training::AtRoll();
    reply.trainingEvent = {.mTrainingEventId = 1,
                           .eventType = static_cast<int64_t>(common_data::TrainingEventType::Battle)};
    reply.battlePending.mTrainingBattleId = 1;
    reply.battlePending.clientData = ReadJsonFile<networking::BattleV2ClientData>("sandbox/battles/friendly.json");
    reply.battlePending.clientData.playerList[0].optionValue = static_cast<int64_t>(in_games::DeckStrategy::Pass);
    reply.battlePending.clientData.playerList[1].optionValue = 99;
    GoOnWith(reply);
    Tap("TrainingEventAdvPrePerformancePage/Everywhere");
    See("TrainingBattlePreparationPage/Card/Panel/Tactic");
    Picture("match_own");
    // The same page shows both teams, and this button changes from the player's own to the rivals.
    Tap("TrainingBattlePreparationPage/Tools/Change");
    Picture("match_rivals");
    Tap("TrainingBattlePreparationPage/Tools/Detail");
    See("TeamDetailModal/Panel/Close");
    Picture("match_team");
}

// The character walks across the board, and the header shows his name. The player can leave in the middle of the talk.
TEST_F(TrainingEvents, AreToldAndCanBeLeft) {
    auto reply = made_up_training::AtRoll();
    reply.trainingEvent = {.mTrainingEventId = 1,
                           .eventType = static_cast<int64_t>(common_data::TrainingEventType::Talk),
                           .scenarioNumber = "support_idris",
                           .choiceList = {1, 2},
                           .choicePrizeList = {{{1, 4}}, {{2, 14}}}};
    GoOnWith(reply);
    // The board is looked up on each call, because it may not exist until the scene has loaded.
    auto hasVisitor = [] {
        auto board = World::Find<pages::SugorokuBoardWorldManager>();
        return board && board->IsEventMainTalkerStillExisting();
    };
    Run(tour->Until("the visitor", hasVisitor));
    See("Header/Caption/Name");
    See("Footer/Menu");
    Picture("talk");
    // AnswerStory runs again at each test of the condition, which carries the talk on to its
    // choices. They are looked for only when it returns true.
    Run(tour->Until("the choice", [this] { return AnswerStory() && Pointers::Find("Choices/Item"); }));
    // The reply has to be ready before the tap that leads to the votes.
    AnswerOnce("training/saveSub", R"({"count": 1})");
    Tap("Choices/Audience");
    See("Choices/Item/Votes");
    Tap("Footer/Menu");
    Tap("TrainingPageMenuModal/Ways/Interrupt");
    See("HomePage/Training");
}

// A talk that the player has never read plays automatically. At high speeds he would miss it, so it waits for him.
TEST_F(TrainingEvents, WaitForThePlayerWhereHeWouldMissThem) {
    using save_data::TessaroAdvAutoMode;
    int64_t event = 0;
    // A link that turns empty when the manager is gone. The second round depends on that: it waits
    // for the first manager to disappear, or World::Find could return the old one, still playing
    // in the old mode. In the first round there is nothing to wait for.
    Link<adv::TessaroAdvManager> story;
    for (auto mode : {TessaroAdvAutoMode::AutoOnly, TessaroAdvAutoMode::AutoAndFast}) {
        // The saved number is one lower than the value in the enumeration, hence the subtraction.
        Save::SaveData().LocalConfigData.trainingData.normalPlaySpeedMode = static_cast<int32_t>(mode) - 1;
        auto reply = made_up_training::AtRoll();
        // The ids are 1 and then 2, so the second round doesn't repeat the event of the first.
        reply.trainingEvent = {.mTrainingEventId = ++event,
                               .eventType = static_cast<int64_t>(common_data::TrainingEventType::Talk),
                               .scenarioNumber = "support_idris",
                               .choiceList = {1, 2}};
        GoOnWith(reply, scenes::TrainingPageStartType::ResumeInterruptedData);
        if (story) Run(tour->Until("the scene before to go", [&] { return !story; }));
        Run(tour->Until("the talk", [&] {
            story = World::Find<adv::TessaroAdvManager>();
            return story && story->IsPlaying();
        }));
        // AutoOnly is kept as it was set, while AutoAndFast has to become Manual for this talk.
        EXPECT_EQ(story->CurrentAutoMode().Value(),
                  mode == TessaroAdvAutoMode::AutoOnly ? mode : TessaroAdvAutoMode::Manual);
    }
}

}  // namespace app
