#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"
#include "platform/render/screen.h"
#include "sandbox/people.h"
#include "tests/app/played_game.h"

namespace app {

// From home to a match and to the teams, with pictures to look at.
class Teams : public PlayedGame {
protected:
    void SetUp() override {
        Screen::Open({.title = "Teams", .width = 540, .height = 960});
        BecomeKnown();
        StartGame();
        Tap("LoginPage/LoginButton");
        AnswerFirstQuestions();
        See("HomePage/Club");
    }
    void TearDown() override { Screen::Close(); }

    static void Wait(int32_t frames = 30) {
        for (int32_t i = 0; i < frames; ++i) Frame();
    }
    static void Picture(const std::string& name) {
        Wait();
        Screen::SavePicture(testing::TempDir() + "teams_" + name + ".png");
    }
};

TEST_F(Teams, PlayTheMatchesOfAnEvent) {
    Run(pages::GoToMatches());
    See("VersusEnemySelectionMatchGroupPage/Item");
    Picture("groups");
    constexpr int64_t harbourCup = 2;
    auto group = New<common_data::VersusEnemyMatchGroupData>(harbourCup);
    Run(pages::GoToMatches(pages::VersusEnemyPageManager::MatchesOf({.group = group})));
    See("VersusEnemyEventMatchGroupPage/Item");
    Picture("event");
    Tap("VersusEnemyEventMatchGroupPage/Item");
    See("FormationTeamConfirmPage/Play");
    Picture("confirm");
    Tap("FormationTeamConfirmPage/Other");
    Picture("enemy");
    Tap("FormationTeamConfirmPage/Play");
    Tap("InGameSingleBattleStartPage/KickOff");
    See("InGameSingleBattleProcessPage/Log");
    Wait();
    Tap("InGameSingleBattleProcessPage/Footer/Skip");
    Tap("SystemConfirmationModal/Second");
    using in_games::BattleDataMediator;
    See("InGameBattleResultPage/Next");
    bool hasWon = BattleDataMediator::Instance().GetBattleResult() == in_games::BattleResultType::Win;
    Tap("InGameBattleResultPage/Next");
    if (hasWon) Tap("InGameBattleResultPage/End");
    // The way back leads to the event, to all matches, and home.
    See("VersusEnemyEventMatchGroupPage/Item");
    Picture("event_after");
    pages::MainRootPageManager::Instance()->BackPage();
    See("VersusEnemySelectionMatchGroupPage/Item");
    pages::MainRootPageManager::Instance()->BackPage();
    See("HomePage/Club");
}

TEST_F(Teams, PractiseAgainstAnotherCoach) {
    Run(pages::GoToPracticeMatch(sandbox::People::All().begin()->first));
    Tap("PracticeFormationTeamConfirmPage/Other");
    Picture("practice");
    Tap("PracticeFormationTeamConfirmPage/Play");
    See("InGameSingleBattleStartPage/KickOff");
}

}  // namespace app
