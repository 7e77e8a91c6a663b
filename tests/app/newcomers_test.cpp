#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/common_data/matches/versus_enemy_match_data.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"
#include "platform/render/screen.h"
#include "tests/app/played_game.h"

namespace app {

class Newcomers : public PlayedGame {
protected:
    Newcomers() : PlayedGame({.beginner = sandbox::Beginner::Graduate}) {
        language = localizations::SupportedLanguage::en;
    }
    void SetUp() override { Screen::Open({.title = "Newcomer", .width = 540, .height = 960}); }
    void TearDown() override { Screen::Close(); }

    static void Picture(const std::string& name) {
        for (int i = 0; i < 12; ++i) FrameLoop::RunFrame(0.1);
        Screen::SavePicture(testing::TempDir() + "newcomer_" + name + ".png");
    }
};

// Who has skipped the tutorial finds a team, and a match that it can win.
TEST_F(Newcomers, PlayTheMatchesThatTheirTeamIsMadeFor) {
    BeginAtHome();
    Picture("home");
    auto team = User().FormationDeckEquipmentData().SelectedDeck();
    ASSERT_TRUE(team);
    EXPECT_FALSE(team->Formation().HasEmptySlot());
    EXPECT_NEAR(static_cast<double>(team->Formation().CalcTotalCombatPower()), 8700, 300);
    Run(GoToMatches(
        pages::VersusEnemyPageManager::MatchesOf({.group = New<common_data::VersusEnemyMatchGroupData>(1)})));
    See("VersusEnemyRegularMatchGroupPage/Teams/Grid/Item");
    Settle();
    Picture("matches");
}

}  // namespace app
