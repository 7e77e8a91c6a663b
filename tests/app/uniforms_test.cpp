#include "engine_core/common_data/decks/user_deck_skin_data.h"
#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/navigation/go_to.h"
#include "tests/app/played_game.h"

namespace app {

using UniformPages = PlayedGame;

TEST_F(UniformPages, ATeamWearsWhatThePlayerChooses) {
    BeginAtHome();
    Run(GoToDeckEditor());
    Tap("FormationDeckEditTopPage/Uniform");
    Tap("UniformPage/Other");
    Tap("UniformPage/Keeper");
    // Somebody wears it here, too.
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
    // That leads back to both.
    Tap("UniformPage/Back");
    See("FormationDeckEditTopPage/Apply");
    EXPECT_FALSE(hasNews());
}

}  // namespace app
