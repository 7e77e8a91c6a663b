#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/decks/formation_auto_build.h"
#include "engine_core/common_data/decks/unit_character_position_type.h"
#include "engine_core/common_data/users/user_energy_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/characters/trained_character_modals.h"
#include "engine_core/common_ui/formations/deck_edit_character_information_ui.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/master_data/events/hunt_enemies.h"
#include "engine_core/master_data/events/hunts.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "engine_core/networking/endpoints/stamina.h"
#include "engine_core/pages/formation_decks/formation_deck_edit_selection_page.h"
#include "engine_core/pages/formation_decks/formation_deck_edit_top_page.h"
#include "engine_core/pages/versus_enemy/formation_team_confirm_page.h"
#include "engine_core/pages/versus_enemy/versus_enemy_event_match_group_page.h"
#include "engine_core/scenes/main_scene_event_receiver.h"
#include "platform/render/screen.h"
#include "platform/ui/pointers.h"
#include "sandbox/people.h"
#include "tests/app/played_game.h"

namespace app {

using namespace networking;
using common_data::EnergyType;

// All pages of matches and teams. The pictures can be looked at.
class Teams : public PlayedGame {
protected:
    void SetUp() override {
        Screen::Open({.title = "Teams", .width = 540, .height = 960});
        BeginAtHome();
    }
    void TearDown() override { Screen::Close(); }

    // Wins a match without playing it.
    static Task<> Win(int64_t timetableMId, int64_t teamMId) {
        co_await HuntStartAPI::ConnectAsync({.mHuntTimetableId = timetableMId, .mHuntEnemyId = teamMId}, {});
        co_await WinTheOpenMatch();
    }
    static Task<> WinTheOpenMatch() {
        co_await HuntFinishAPI::ConnectAsync({.battleResult = static_cast<int64_t>(in_games::BattleResultType::Win)},
                                             {});
    }
    static Task<> BuyEventPass() {
        constexpr int64_t eventPass = 4;
        co_await StaminaCureAPI::ConnectAsync({.mStaminaCureId = eventPass, .value = 1}, {});
    }
    static Task<> Leave(Ref<common_data::VersusEnemyMatchGroupData> group) {
        auto matches = pages::VersusEnemyPageManager::MatchesOf({.group = group});
        co_await scenes::SceneManager::LoadSceneAsync(
            scenes::SceneType::MainScene, New<scenes::MainSceneArgs>(To<MainPageType::VersusEnemy>(matches)));
    }
    void Picture(const std::string& name) { PlayedGame::Picture("teams_" + name); }
};

TEST_F(Teams, AreShownThoughAPlayersTrainingIsForgotten) {
    auto player = User().FormationDeckEquipmentData().SelectedDeck()->Formation().Slots()[0].character;
    CharaVariableBase forgotten{.id = player->TrainedCharacterUId(),
                                .uMasterId = User().ProfileData().UMasterId(),
                                .mCharaId = player->PlainCharacterData().MId()};
    player->TrainedCharacterData()->UpdateDataFromApiResponse(forgotten);
    Run(GoToDeckEditor());
    See("FormationDeckEditTopPage/Apply");
}

// An event stays on the list for some time after its end.
TEST(HuntTimetable, CanBeSeenLongerThanPlayed) {
    master_data::HuntTimetableMasterValueObject event;
    event.startAt = "2026-12-20 00:00:00";
    event.endAt = "2026-12-23 00:00:00";
    event.viewEndAt = "2026-12-25 00:00:00";
    DateTime now = DateTime(2026, 12, 24);
    EXPECT_TRUE(event.IsInHeld(now));
    EXPECT_FALSE(event.CanBePlayed(now));
}

TEST_F(Teams, PlayTheMatchesOfAnEvent) {
    Run(GoToMatches());
    See("VersusEnemySelectionMatchGroupPage/Item");
    Picture("groups");
    constexpr int64_t harborCup = 2;
    auto group = New<common_data::VersusEnemyMatchGroupData>(harborCup);
    Run(GoToMatches(pages::VersusEnemyPageManager::MatchesOf({.group = group})));
    See("VersusEnemyEventMatchGroupPage/Item");
    Picture("event");
    Tap("VersusEnemyEventMatchGroupPage/Boosts");
    See("RewardBoostListModal/Item");
    Picture("boosts");
    Tap("RewardBoostListModal/Close");
    Tap("VersusEnemyEventMatchGroupPage/Item");
    See("FormationTeamConfirmPage/Play");
    Picture("confirm");
    Tap("FormationTeamConfirmPage/Boosts");
    See("RewardBoostDetailModal/Item");
    Picture("boosts_of_team");
    Tap("RewardBoostDetailModal/Tabs/Team");
    Picture("team_boosts");
    Tap("RewardBoostDetailModal/Close");
    Tap("FormationTeamConfirmPage/Other");
    Picture("enemy");
    // The characters of the enemy team also have details.
    Hold("Pitch/Enemy/Slot");
    See("UserTrainedCharacterDetailModal/Close");
    Picture("opponent");
    Tap("UserTrainedCharacterDetailModal/Close");
    Tap("FormationTeamConfirmPage/Play");
    Tap("InGameSingleBattleStartPage/KickOff");
    Tap("InGameSingleBattleProcessPage/Footer/Skip");
    Tap("SystemConfirmationModal/Second");
    using in_games::BattleDataMediator;
    See("InGameBattleResultPage/Next");
    bool hasWon = BattleDataMediator::Instance().GetBattleResult() == in_games::BattleResultType::Win;
    Picture("result");
    if (hasWon) Tap("InGameBattleResultPage/Next");
    Picture("result_rewards");
    Tap("InGameBattleResultPage/Retry");
    See("FormationTeamConfirmPage/Play");
    Picture("next_match");
    // Back leads to the event, then to all matches, and then home.
    pages::MainRootPageManager::Instance()->BackPage();
    See("VersusEnemyEventMatchGroupPage/Item");
    Picture("event_after");
    pages::MainRootPageManager::Instance()->BackPage();
    See("VersusEnemySelectionMatchGroupPage/Item");
    pages::MainRootPageManager::Instance()->BackPage();
    See("HomePage/Club");
}

TEST_F(Teams, ClimbATowerFloorByFloor) {
    constexpr int64_t lighthouse = 3;
    auto group = New<common_data::VersusEnemyMatchGroupData>(lighthouse);
    Run(Win(group->Timetable().id, group->Matches().First()->teams.First()->MId()));
    Run(GoToMatches(pages::VersusEnemyPageManager::MatchesOf({.group = group})));
    See("VersusEnemyEventMatchGroupPage/Item");
    auto secondFloor = World::Find<pages::VersusEnemyEventMatchDetailScrollItem>();
    EXPECT_TRUE(secondFloor->Owner().Find("Card/Opening")->IsActiveSelf());
    Picture("tower");
    // If a floor is locked, it explains how it opens.
    World::FindAll<pages::VersusEnemyEventMatchDetailScrollItem>().Last()->button->Click();
    Tap("SystemConfirmationModal/First");

    // The player beats all other teams except for the last one. After that, he has no energy left.
    auto floors = group->Matches();
    auto energy = User().EnergyDataTable().GetData(EnergyType::VersusEnemyEventMatch);
    for (int32_t floor = 1; floor + 1 < floors.Count(); ++floor) {
        if (!energy->CanPay(1)) Run(BuyEventPass());
        Run(Win(group->Timetable().id, floors[floor]->teams.First()->MId()));
    }
    Run(GoToMatches(pages::VersusEnemyPageManager::MatchesOf({.group = group})));
    Settle();
    Tap("VersusEnemyEventMatchGroupPage/Item");
    Tap("FormationTeamConfirmPage/Play");
    Tap("EnergyCureItemTypeSelectionModal/Item");
    Tap("EnergyCureItemAmountSelectionModal/Cure");
    Tap("SystemConfirmationModal/First");
    Run(tour->Gone("EnergyCureItemTypeSelectionModal"));
    Tap("FormationTeamConfirmPage/Play");
    See("InGameSingleBattleStartPage/KickOff");
    // The enemy team has the strength that the pages have shown.
    auto opponent = master_data::HuntEnemyMasterObject::FindRow(floors.Last()->teams.First()->MId());
    EXPECT_EQ(in_games::BattleDataMediator::Instance().GetTeamTotalCombatPower(in_games::TeamSide::Right).ToInt64(),
              common_data::Formation(*opponent).CalcTotalCombatPower());
    Run(WinTheOpenMatch());
    Run(Leave(group));
    See("VersusEnemyEventMatchGroupPage/Complete");
    Picture("tower_complete");
}

TEST_F(Teams, FindOtherMatchesWhenTheirEventHasEnded) {
    constexpr int64_t harborCup = 2;
    auto event =
        pages::VersusEnemyPageManager::MatchesOf({.group = New<common_data::VersusEnemyMatchGroupData>(harborCup)});
    Run(GoToMatches(event));
    Tap("VersusEnemyEventMatchGroupPage/Item");
    See("FormationTeamConfirmPage/Play");
    server.AddTime(TimeSpan::FromDays(15));
    Run(BuyEventPass());
    Tap("FormationTeamConfirmPage/Play");
    Tap("SystemConfirmationModal/First");
    See("VersusEnemySelectionMatchGroupPage/Item");
    Run(GoToMatches(event));
    See("VersusEnemySelectionMatchGroupPage/Item");
}

TEST_F(Teams, PractiseAgainstAnotherCoach) {
    Run(GoToPracticeMatch(sandbox::People::All().begin()->first));
    // Choosing tactics selects the team, and against one with gaps nobody could practice.
    auto strategy = See("PracticeFormationTeamConfirmPage/Strategy")->Get<Button>();
    EXPECT_TRUE(strategy->IsInteractable());
    auto teams = World::Find<pages::FormationTeamConfirmScroll>();
    teams->NextPage();
    Settle();
    ASSERT_TRUE(User().FormationDeckEquipmentData().Decks()[teams->GetPage()]->Formation().HasEmptySlot());
    EXPECT_FALSE(strategy->IsInteractable());
    teams->PreviousPage();
    Settle();
    Tap("PracticeFormationTeamConfirmPage/Other");
    Picture("practice");
    Tap("PracticeFormationTeamConfirmPage/Play");
    Tap("InGameSingleBattleStartPage/KickOff");
    Tap("InGameSingleBattleProcessPage/Footer/Skip");
    Tap("SystemConfirmationModal/Second");
    Tap("InGameBattleResultPage/Next");
    // The player can play again or go home.
    See("PracticeFormationTeamConfirmPage/Play");
    Picture("practice_again");
    pages::MainRootPageManager::Instance()->BackPage();
    See("HomePage/Club");
}

TEST_F(Teams, StayChosenFromTheMatchToTheEditorAndBack) {
    constexpr int32_t second = 1;
    Run(GoToPracticeMatch(sandbox::People::All().begin()->first));
    See("PracticeFormationTeamConfirmPage/Tools/Edit");
    auto teams = World::Find<pages::FormationTeamConfirmScroll>();
    teams->NextPage();
    Settle();
    Tap("PracticeFormationTeamConfirmPage/Tools/Edit");
    See("FormationDeckEditTopPage/Formation");
    EXPECT_EQ(World::Find<pages::FormationDeckScroll>()->GetPage(), second);
    auto comeBack = [&] {
        Tap("FormationDeckEditTopPage/Title/Back");
        See("PracticeFormationTeamConfirmPage/Tools/Edit");
        Settle();
        return teams->GetPage();
    };
    EXPECT_EQ(comeBack(), second);

    // A team that the player has selected elsewhere is shown instead.
    constexpr int32_t third = 2;
    const auto& decks = User().FormationDeckEquipmentData().Decks();
    Run(GoToDeckEditor());
    Run(common_data::SaveFormation(decks[third]->DeckNumber(), decks.First()->Formation(), {}));
    EXPECT_EQ(comeBack(), third);
}

// A second swipe can end while the game still asks about the changes to the first team.
TEST_F(Teams, FollowAQuickSecondSwipe) {
    Run(GoToDeckEditor());
    Tap("FormationDeckEditTopPage/Tools/Clear");
    Tap("SystemConfirmationModal/Second");
    Run(tour->Gone("SystemConfirmationModal"));
    auto pages = World::Find<pages::FormationDeckScroll>();
    auto swipe = [&] {
        pages->NextPage();
        while (pages->scrollGrid->IsPlayingAnimation()) Frame();
    };
    swipe();
    swipe();
    Tap("SystemConfirmationModal/Second");
    Run(tour->Gone("SystemConfirmationModal"));
    Settle();
    constexpr int32_t third = 2;
    EXPECT_EQ(pages->GetPage(), third);
    EXPECT_EQ(World::Find<common_ui::TextInput>()->CleanText(),
              User().FormationDeckEquipmentData().Decks()[third]->DeckName());
}

TEST_F(Teams, ChangeWithAFingerAndAreSaved) {
    auto deck = User().FormationDeckEquipmentData().SelectedDeck();
    Run(GoToDeckEditor());
    See("FormationDeckEditTopPage/Apply");
    Picture("editor");

    // Holding a player shows his details. There he can also be marked.
    Hold("FormationDeckEditTopPage/Slot");
    See("UserTrainedCharacterDetailModal/Lock");
    Tap("UserTrainedCharacterDetailModal/Close");
    Run(tour->Gone("UserTrainedCharacterDetailModal"));
    Settle();

    auto pitch = World::Find<pages::FormationDeckEditTopPage>()->Owner().GetInChildren<common_ui::FormationDeckUI>();
    auto slots = pitch->Owner().GetAllInChildren<common_ui::FormationCharacterSlotUI>();
    constexpr int32_t keeper = 0, leftBack = 1, striker = 9;
    Tap(slots[striker]->Owner());
    See("FormationDeckEditSelectionPage/Item");
    See("FormationDeckEditSelectionPage/Information");
    Picture("players");
    // The details are those of the selected player.
    auto candidates = World::Find<common_ui::FormationCandidateScroll>();
    candidates->FocusNextData();
    for (const char* side : {"Before", "After"}) {
        Tap(std::string("FormationDeckEditSelectionPage/Compare/") + side);
        Tap("FormationDeckEditSelectionPage/Plate/Detail");
        auto shown = World::Find<common_ui::UserTrainedCharacterDetailModal>()->CurrentData();
        bool isPresent = shown == deck->Formation().Slots()[striker].character->TrainedCharacterData();
        EXPECT_EQ(isPresent, side == std::string("Before"));
        Tap("UserTrainedCharacterDetailModal/Close");
        Run(tour->Gone("UserTrainedCharacterDetailModal"));
    }
    // The effects as vice-captain are in a list of their own, if the place is that of a vice-captain.
    auto information = World::Find<common_ui::DeckEditCharacterInformationUI>();
    information->Initialize(common_data::UnitCharacterPositionType::SubCaptain);
    Tap("Information/Sheets/Tabs/SubCaptain");
    See("Information/Sheets/Area/SubCaptain");
    information->Initialize(common_data::UnitCharacterPositionType::None);
    See("Information/Sheets/Area/Status");
    // The editor also loads other data. The player doesn't have to wait for them.
    server.Add({.path = "deck-skin/getData", .delaySeconds = 3});
    pages::MainRootPageManager::Instance()->BackPage();
    See("FormationDeckEditTopPage/Apply");
    Drag("FormationDeckEditTopPage/Slot", keeper, striker);
    Drag("FormationDeckEditTopPage/Slot", leftBack, striker);
    Picture("editor_swapped");
    // If the server refuses the team, the player only has to touch the button again.
    server.Add({.path = "deck/edit",
                .code = sandbox::ErrorCode::Refused,
                .data = R"({"errorMessage":"The archive is full"})"});
    Tap("FormationDeckEditTopPage/Apply");
    Tap("SystemConfirmationModal/First");
    Run(tour->Gone("SystemConfirmationModal"));
    EXPECT_NE(deck->Formation().CaptainIndex(), leftBack);
    Tap("FormationDeckEditTopPage/Apply");
    See("SystemConfirmationModal/First");
    Picture("saved");
    const auto& saved = deck->Formation();
    EXPECT_TRUE(saved.Slots()[keeper].character->IsKeeper()) << "nobody else goes into the goal";
    EXPECT_EQ(saved.CaptainIndex(), leftBack) << "he leads from everywhere";

    auto all = User().TrainedCharacterDataTable().DataList();
    auto best = common_data::BuildBestFormation(saved, all);
    ASSERT_TRUE(best);
    EXPECT_FALSE(best->HasEmptySlot());
    EXPECT_GT(best->CalcTotalCombatPower(), saved.CalcTotalCombatPower());
    all.RemoveAll([](const auto& player) { return common_data::FormationCharacterData(player).IsKeeper(); });
    EXPECT_FALSE(common_data::BuildBestFormation(saved, all)) << "without a keeper";
}

}  // namespace app
