/*
 * Plays one season of the club league through the game's own pages, finding buttons and texts by
 * their object paths, while the clock of a sandbox server is moved from day to day. The fixture
 * starts the game on the season's first morning and joins a club, which the league page needs.
 * From there a test jumps ahead with GoOnTo while the game runs, or with ComeBackAt through a new
 * login. Both count from the same season start, so the times in a test must rise. Withdrawing from
 * the club or crossing into the next season checks how an open page reacts.
 */
#include "app/tour/club_match.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/guilds/colosseum_season_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/colosseum.h"
#include "engine_core/networking/endpoints/guild.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/pages/guild_battle/guild_battle_pages.h"
#include "engine_core/pages/guild_battle/league_table_ui.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/sounds/sound_managers.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/render/screen.h"
#include "sandbox/league/season.h"
#include "tests/app/played_game.h"

namespace app {

// A season of the league, as a member of a club sees it. The pictures can be looked at.
struct League : PlayedGame {
    // Fixed once, before the clock is moved. Worked out again later, the same expression would
    // name a different season. Taking the season after the running one leaves its first day still
    // ahead.
    sandbox::LeagueCalendar season = sandbox::LeagueCalendar::Of(sandbox::LeagueCalendar::At(Now()).season + 1);

    void SetUp() override {
        Screen::Open({.title = "League", .width = 540, .height = 960});
        // The variable holds the number of a language, not its name. Text that isn't a number
        // becomes 0 through atoi.
        if (const char* name = getenv("LEAGUE_LANGUAGE")) language = localizations::SupportedLanguage(atoi(name));
        // The clock moves before the game starts, so that the first login already falls on the
        // season's first morning.
        server.AddTime(At(0, 8) - Now());
        BeginAtHome();
        Run(Join());
    }
    void TearDown() override { Screen::Close(); }

    // Days count from 0 and hours from midnight, because Date() drops the hour at which the season
    // starts. At(3, 12.5) is half past twelve on the fourth day.
    DateTime At(int32_t day, double hour) const { return season.startAt.Date().AddDays(day).AddHours(hour); }
    // The open page stays open. The jump is measured from the game's own clock, and the home
    // request after it brings the game a reply from the new time.
    void GoOnTo(int32_t day, double hour) {
        server.AddTime(At(day, hour) - apps::AppTime::Now());
        Run(AskHome());
    }
    // A new day begins with a login.
    void ComeBackAt(int32_t day, double hour) {
        // The game is ended before the clock moves, so it never sees the jump while running.
        EndGame();
        server.AddTime(At(day, hour) - Now());
        StartGame();
        See("LoginPage/LoginButton");
        // Ten minutes, set before the tap so that it already holds for the requests of the login.
        APIManager::Instance().Setting().timeoutSecond = 600;
        Tap("LoginPage/LoginButton");
        ComeHome();
    }
    // The home data is asked for again after joining, so that the game has a reply from the time
    // when the player is a member.
    static Task<> Join() {
        co_await FindClubMatch();
        co_await networking::HomeGetDataAPI::ConnectAsync({}, {});
    }
    void Enter() {
        Run(AskHome());
        Run(GoTo(MainPageType::GuildBattle));
        See("GuildBattleRankingBoardPage/Buttons/Menu");
    }
    // Doesn't ask for the home data afterwards. A test can therefore let the game find out later,
    // by GoOnTo or by entering the league.
    static Task<> LoseClub() { co_await networking::GuildWithdrawAPI::ConnectAsync({}, {}); }
    static Task<> AskHome() { co_await networking::HomeGetDataAPI::ConnectAsync({}, {}); }
    std::string TextOf(const std::string& name) {
        Task<Ref<SceneObject>> object = tour->See(name);
        while (!object.IsDone()) Frame();
        return object.Result()->Get<OrnTextUI>()->Text();
    }
    // The places that the clubs in the open table show, from top to bottom.
    static std::vector<std::string> PlacesFromTop() {
        // Sorted by height with the greatest first, so the order comes from where the lines stand
        // on the screen and not from the order in which they are found. Lines at heights 300 and
        // 200 give the upper one first. Two lines at exactly the same height would leave only one
        // entry.
        std::map<float, std::string, std::greater<>> places;
        for (const auto& line : World::FindAll<pages::LeagueTableLineUI>()) {
            places[line->GetTransform().Position().y] = line->Owner().Find("Place")->Get<OrnTextUI>()->Text();
        }
        std::vector<std::string> fromTop;
        for (const auto& [height, place] : places) fromTop.push_back(place);
        return fromTop;
    }
    void Picture(const std::string& name) { PlayedGame::Picture("league_" + name); }
    // Runs exactly this many frames before saving, so that a picture can catch lines on their way.
    void PictureOfMovement(const std::string& name, int frames) {
        for (int i = 0; i < frames; ++i) Frame();
        Screen::SavePicture(testing::TempDir() + "league_" + name + ".png");
    }
};

TEST_F(League, IsFollowedFromEntryToTheLastWhistle) {
    // With no guide marked as viewed, the help opens on entering, and ReadHelp has its four pages
    // to go through.
    Save::SaveData().TutorialSaveData.ViewedUnlockGuideContentTypeList.Clear();
    Enter();
    Run(tour->ReadHelp(4));
    Picture("first_morning");
    // There was no match yet, so there are no place and no points.
    EXPECT_EQ(TextOf("Record/Place/Value"), Texts().CommonNoun().RankNone());

    ComeBackAt(3, 11);
    Enter();
    PictureOfMovement("climb", 12);
    Picture("entry");
    // A season object of the test's own, apart from the one behind the page, so its version can be
    // watched directly.
    auto league = New<common_data::LeagueSeason>();
    Run(league->RefreshAsync({}));
    GoOnTo(3, 12.5);
    // The matches that a page shows as it opens don't change a moment later.
    ResultOf(league->HistoryAsync({}));
    // Read only after the history has loaded. From here on, a higher version could only come from
    // KeepUpAsync.
    const int64_t version = league->Version();
    ResultOf(league->KeepUpAsync({}));
    EXPECT_EQ(league->Version(), version);
    Picture("result");
    Tap("GuildBattleRankingBoardPage/Buttons/Matches");
    See("GuildBattleTopPage/Menu");
    Picture("matches");
    Tap("GuildBattleTopPage/Item/Highlights");
    See("GuildBattleHighlightLogModal/Close");
    Picture("highlights");
    Tap("GuildBattleHighlightLogModal/Close");
    Tap("GuildBattleTopPage/Menu");
    See("GuildBattleMenuModal/Close");
    Picture("menu");
    // Each entry holds a menu button, the window it opens and a row in that window. Waiting for
    // the row means that the picture shows a filled list. "Ranking" waits for
    // GuildBattleRankingModal/Line and saves league_Ranking.png. The menu stays open below, ready
    // for the next button.
    for (auto [way, window, row] : {std::tuple("History", "GuildBattleMatchHistoryModal", "/Item"),
                                    {"Season", "GuildBattleSeasonRecordModal", "/Item"},
                                    {"Past", "GuildBattlePastRecordModal", "/Item"},
                                    {"Ranking", "GuildBattleRankingModal", "/Line"},
                                    {"Rewards", "GuildBattleRewardListModal", "/Item"}}) {
        Tap(std::string("GuildBattleMenuModal/") + way);
        See(std::string(window) + row);
        Picture(way);
        Tap(std::string(window) + "/Close");
    }

    // Clubs that have moved since the player last looked at the table go to their new places.
    auto before = pages::SeenOfLeague("table");
    // Reversing the remembered order gives the lines a long way to go: the club in first place
    // starts from the last. This has to be stored before the window opens.
    std::ranges::reverse(before);
    pages::RememberOfLeague("table", before);
    Tap("GuildBattleMenuModal/Ranking");
    See("GuildBattleRankingModal/Close");
    // The places are read by height, so the lines need time to arrive first.
    for (int i = 0; i < 60; ++i) Frame();
    EXPECT_THAT(PlacesFromTop(), testing::ElementsAre("1", "2", "3", "4", "5", "6", "7", "8"));
    Tap("GuildBattleRankingModal/Close");
    Tap("GuildBattleMenuModal/Close");
}

// Back leads to the match that was watched.
TEST_F(League, IsWatchedFromTheHistory) {
    ComeBackAt(3, 12.5);
    Enter();
    Tap("GuildBattleRankingBoardPage/Best");
    See("GuildBattleMVPModal/Close");
    Picture("best");
    Tap("GuildBattleMVPModal/Close");
    Tap("GuildBattleRankingBoardPage/Buttons/Menu");
    Tap("GuildBattleMenuModal/History");
    See("GuildBattleMatchHistoryModal/Item/Replay");
    // The row can be there before its button accepts a tap, so seeing it isn't enough.
    Run(tour->Until("the recording", [] {
        return Pointers::Find("GuildBattleMatchHistoryModal/Item/Replay")->Get<Button>()->IsInteractable();
    }));
    Tap("GuildBattleMatchHistoryModal/Item/Replay");
    See("InGameSingleBattleStartPage/KickOff");
    // The history and the menu must not lie over the match. They are opened again on the way back,
    // as the taps below show.
    EXPECT_TRUE(apps::UIManager::Instance()->modalManager->ModalStack().IsEmpty());
    Tap("InGameSingleBattleStartPage/KickOff");
    // The match is skipped one half at a time, and each skip has to be confirmed. The first ends
    // at half-time, the second at the result.
    for (const char* next : {"InGameHalfTimePage/Next", "GuildBattleInGameBattleResultPage/Highlights"}) {
        Tap("InGameSingleBattleProcessPage/Footer/Skip");
        Tap("SystemConfirmationModal/Second");
        Tap(next);
    }
    See("GuildBattleHighlightLogModal/Close");
    Tap("GuildBattleHighlightLogModal/Close");
    Picture("watched");
    Tap("GuildBattleInGameBattleResultPage/Next");
    See("GuildBattleMatchHistoryModal/Close");
    Picture("back");
    Tap("GuildBattleMatchHistoryModal/Close");
    Tap("GuildBattleMenuModal/Close");
    See("GuildBattleRankingBoardPage/Buttons/Menu");

    // The player has lost his club, and the open page notices that.
    Run(LoseClub());
    GoOnTo(3, 17.5);
    EXPECT_EQ(TextOf("SystemConfirmationModal/Message"), Texts().CommonMessage().NotBelongGuild());
    Tap("SystemConfirmationModal/First");
    See("HomePage/Club");
}

// The two clubs play in different grades.
TEST_F(League, ShowsTheGradeOfTheClubThatThePlayerIsInNow) {
    // Only clubs that take members without approval, so that each join below works at once.
    auto clubs =
        ResultOf(networking::GuildSearchGuildAPI::ConnectAsync({.autoEnrollmentFlg = 1, .membersWantedFlg = 1}, {}));
    std::set<int64_t> grades;
    for (const auto& club : clubs.guildList) {
        Run(LoseClub());
        ResultOf(networking::GuildJoinAPI::ConnectAsync({.targetGMasterId = club.gMasterId}, {}));
        // The join request is sent directly and not through a page, so the test itself enters the
        // new club in the profile.
        User().ProfileData().UpdateGuildId(club.gMasterId);
        Run(GoTo(MainPageType::GuildBattle));
        See("GuildBattleRankingBoardPage/Buttons/Menu");
        auto league = Cast<pages::GuildBattlePageManager>(pages::MainRootPageManager::Instance()->CurrentPageObject());
        int64_t shown = league->Season()->OwnGrade();
        auto told = ResultOf(networking::ColosseumGetHomeDataAPI::ConnectAsync({}, {})).colosseum->groupGradeList;
        ASSERT_FALSE(told.IsEmpty());
        EXPECT_EQ(shown, told.First().gradeNumber);
        grades.insert(shown);
        // One grade alone proves little, since a page stuck on the first club's grade would also
        // pass. With grades 3, 3 and 5 the loop goes on to the third club.
        if (grades.size() > 1) return;
        Run(GoHome());
        See("HomePage/Club");
    }
    FAIL() << "All clubs play in one grade";
}

// The club has removed the player, who is at home.
TEST_F(League, OnlyPlaysItsMusicWhereItOpens) {
    // A cue sheet counts as playing while something uses it. Settling first lets a change of music
    // finish.
    auto isPlaying = [this](const char* music) {
        Settle();
        return ResultOf(sounds::MusicManager::Instance()->LoadCueSheetAsync(music))->UseCount() > 0;
    };
    Run(LoseClub());
    // Not waited for, because the window that it brings up is only closed by the next tap.
    Detach(GoTo(MainPageType::GuildBattle));
    Tap("SystemConfirmationModal/First");
    EXPECT_TRUE(isPlaying("Home"));
    EXPECT_FALSE(isPlaying("GvG"));
    Run(Join());
    Enter();
    EXPECT_TRUE(isPlaying("GvG"));
    Run(GoToMatches());
    EXPECT_TRUE(isPlaying("Battle"));
    Device::BackKey().Send();
    See("GuildBattleRankingBoardPage/Buttons/Menu");
    EXPECT_TRUE(isPlaying("GvG"));
}

TEST_F(League, EndsAtHomeStepByStep) {
    ComeBackAt(6, 21.5);
    Enter();
    Picture("last_evening");
    ComeBackAt(7, 9);
    See("GuildBattleEndOfSeasonResultModal/Everywhere");
    // Each tap leads one step further, and the third closes the window. It opens at home after the
    // login, without entering the league.
    for (const char* step : {"beginning", "place", "outcome"}) {
        Picture(std::string("end_") + step);
        Tap("GuildBattleEndOfSeasonResultModal/Everywhere");
    }
    Run(tour->Gone("GuildBattleEndOfSeasonResultModal"));
    Enter();
    Picture("eighth_day");
    GoOnTo(7, 21.5);
    Picture("eighth_evening");
    // The new season begins while the table is open.
    GoOnTo(8, 1.1);
    EXPECT_EQ(TextOf("SystemConfirmationModal/Message"),
              Texts().ModalTitleAndMessage().GuildBattleNewSeasonOpenedAndGoHomeMessage());
}

}  // namespace app
