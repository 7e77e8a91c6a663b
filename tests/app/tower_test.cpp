#include "engine_core/common_data/matches/versus_enemy_match_data.h"
#include "engine_core/common_data/users/user_energy_data.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "engine_core/networking/endpoints/stamina.h"
#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"
#include "tests/app/played_game.h"

namespace app {

using namespace networking;

// Somebody with a strong club, who doesn't watch his matches.
class Tower : public PlayedGame {
protected:
    Tower() : PlayedGame({.beginsWithVeterans = true}) {}

    void SetUp() override {
        BecomeKnown();
        StartGame();
        Tap("LoginPage/LoginButton");
        AnswerFirstQuestions();
        ComeHome();
        Save::SaveData().LocalConfigData.inGameBattleData.isSkipBattle = true;
    }
    void BuildBestTeam() {
        Run(pages::GoToDeckEditor());
        Tap("FormationDeckEditTopPage/Auto");
        Tap("FormationChangeConfirmationModal/Apply");
        Run(tour->Gone("FormationChangeConfirmationModal"));
        Tap("FormationDeckEditTopPage/Apply");
        Tap("SystemConfirmationModal/First");
        Run(tour->Gone("SystemConfirmationModal"));
    }
    // Without watching.
    static Task<> Win(int64_t timetableMId, int64_t enemyMId) {
        co_await HuntStartAPI::ConnectAsync({.mHuntTimetableId = timetableMId, .mHuntEnemyId = enemyMId}, {});
        co_await HuntFinishAPI::ConnectAsync({.battleResult = static_cast<int64_t>(in_games::BattleResultType::Win)},
                                             {});
    }
    static Task<> BuyEventPass() {
        constexpr int64_t eventPass = 4;
        co_await StaminaCureAPI::ConnectAsync({.mStaminaCureId = eventPass, .value = 1}, {});
    }
};

TEST_F(Tower, IsClimbedToItsTop) {
    using common_data::EnergyType;
    BuildBestTeam();
    constexpr int64_t lighthouse = 3;
    auto group = New<common_data::VersusEnemyMatchGroupData>(lighthouse);
    auto floors = group->Matches();
    auto energy = common_data::UserDataManager::Instance().UserData().EnergyDataTable().GetData(
        EnergyType::VersusEnemyEventMatch);
    for (int32_t floor = 0; floor + 1 < floors.Count(); ++floor) {
        if (!energy->CanPay(1)) Run(BuyEventPass());
        Run(Win(group->Timetable().id, floors[floor]->teams[0]->MId()));
    }

    // The last one with a finger, and without a pass.
    Run(pages::GoToMatches(pages::VersusEnemyPageManager::MatchesOf({.group = group})));
    Tap("VersusEnemyEventMatchGroupPage/Item");
    ASSERT_FALSE(energy->CanPay(1));
    Tap("FormationTeamConfirmPage/Play");
    Tap("EnergyCureItemTypeSelectionModal/Item");
    Tap("EnergyCureItemAmountSelectionModal/Cure");
    Tap("SystemConfirmationModal/First");
    Run(tour->Gone("EnergyCureItemTypeSelectionModal"));
    Tap("FormationTeamConfirmPage/Play");
    See("InGameBattleResultPage/Next");
    Tap("InGameBattleResultPage/Next");
    Tap("InGameBattleResultPage/End");
    See("VersusEnemyEventMatchGroupPage/Complete");
}

}  // namespace app
