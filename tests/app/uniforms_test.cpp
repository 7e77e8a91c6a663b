#include "engine_core/common_data/decks/user_deck_skin_data.h"
#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/user.h"
#include "tests/app/played_game.h"

namespace app {

using UniformPages = PlayedGame;

TEST_F(UniformPages, ATeamWearsWhatThePlayerChooses) {
    BeginAtHome();
    Run(GoToDeckEditor());
    Tap("FormationDeckEditTopPage/Uniform");
    Tap("UniformPage/Other");
    Tap("UniformPage/Keeper");
    // This page also shows the kit on a character.
    See("UniformSettingPage/Preview/Wearer");
    Tap("UniformSettingPage/Other");
    See("UniformSettingPage/Preview/Mannequin");
    auto hasNews = [] { return User().DeckSkinData().HasNew(common_data::UniformWearer::Keeper); };
    EXPECT_TRUE(hasNews());
    Tap("UniformSettingPage/Item");
    Tap("UniformSettingPage/Apply");
    Tap("SystemConfirmationModal/First");
    const auto& teams = User().FormationDeckEquipmentData();
    EXPECT_THAT(teams.SelectedDeck()->Formation().deckSkinMIds, testing::ElementsAre(11, 23));
    // After that, the page with both kits is open again.
    Tap("UniformPage/Back");
    See("FormationDeckEditTopPage/Apply");
    EXPECT_FALSE(hasNews());
}

TEST_F(UniformPages, AnotherTeamsKitDoesntChangeWhichTeamPlays) {
    BeginAtHome();
    const auto& teams = User().FormationDeckEquipmentData();
    const int64_t playing = teams.SelectedDeck()->DeckNumber();
    Run(GoToDeckEditor());
    Tap("FormationDeckEditTopPage/Turn/Next");
    Settle();
    Tap("FormationDeckEditTopPage/Auto");
    Tap("FormationChangeConfirmationModal/Apply");
    Tap("FormationDeckEditTopPage/Uniform");
    Tap("UniformPage/Keeper");
    Tap("UniformSettingPage/Item");
    Tap("UniformSettingPage/Apply");
    Tap("SystemConfirmationModal/First");
    See("UniformPage/Back");
    EXPECT_EQ(teams.Decks()[1]->Formation().deckSkinMIds.Last(), 23);
    EXPECT_EQ(teams.SelectedDeck()->DeckNumber(), playing);
    // The next login doesn't change that either.
    ResultOf(networking::UserGetDataAPI::ConnectAsync({}, {}));
    EXPECT_EQ(teams.SelectedDeck()->DeckNumber(), playing);
}

}  // namespace app
