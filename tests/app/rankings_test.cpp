#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_ui/controls/choice_dropdown.h"
#include "engine_core/common_ui/training/training_scenario_ui.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/chara_likeability.h"
#include "engine_core/networking/endpoints/guild.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/pages/rankings/ranking_windows.h"
#include "framework/ui/orn_text_ui.h"
#include "framework/ui/scroll_grid.h"
#include "platform/render/screen.h"
#include "platform/ui/toggle.h"
#include "tests/app/played_game.h"

namespace app {

// All pages of rankings and festivals. The pictures can be looked at.
struct RankingPages : PlayedGame {
    void SetUp() override {
        language = localizations::SupportedLanguage::en;
        Screen::Open({.title = "Rankings", .width = 540, .height = 960});
        BeginAtHome();
    }
    void TearDown() override {
        if (HasFailure()) Picture("failure");
        Screen::Close();
    }
    void Picture(const std::string& name) {
        Settle();
        for (double end = Clock::Time() + 1.2; Clock::Time() < end;) Frame();
        Screen::SavePicture(testing::TempDir() + "ranking_" + name + ".png");
    }
    // Closes the windows that explain new pages.
    void Read() {
        Settle();
        while (TapIfThere("TutorialHowToPlayModal/Close") || TapIfThere("TutorialHowToPlayModal/Next")) Settle();
    }
    void ShowAndClose(const std::string& window, const std::string& name) {
        See(window + "/Close");
        Picture(name);
        Tap(window + "/Close");
        Run(tour->Gone(window));
    }
    static Task<> LookHome() { co_await networking::HomeGetDataAPI::ConnectAsync({}, {}); }
    static Task<> MoveTo(std::string country) {
        networking::UserUpdateProfileExtensionAPIPost post;
        post.mUserProfileExtensionId = 1;
        post.value = country;
        post.accessLevel = 1;
        co_await networking::UserUpdateProfileExtensionAPI::ConnectAsync(post, {});
    }
    // Two festivals run at the same time. The scenario of one of them opens later.
    Ref<common_data::TrainingFestivalData> Festival(bool isOpen) {
        auto running = common_data::TrainingFestivalData::RunningOnes();
        running.RemoveAll([&](const auto& festival) { return festival->HasOpenScenario() != isOpen; });
        return running.First();
    }
    void OpenFestival(bool isOpen = true) {
        Run(GoToFestival(Festival(isOpen)->FestivalMId()));
        See("TrainingFestivalPage");
    }
    static Task<> FoundClub() {
        User().ContentLockStatusData().AddUnlockedContentTypes(common_data::LockTargetContentType::Guild);
        co_await networking::GuildCreateAPI::ConnectAsync({.name = "Nightwatch", .mGuildEmblemId = 3}, {});
        co_await LookHome();
    }
};

TEST_F(RankingPages, LeadToWhoeverStandsThereAndBack) {
    Tap("HomePage/Notices/Ranking");
    Read();
    Picture("points");
    Tap("RankingPage/Parts/Prizes");
    Picture("prizes");
    Tap("RankingPage/Parts/Clubs");
    Picture("prizes_of_clubs");
    Tap("RankingPage/Parts/Rows");
    Picture("clubs");
    Tap("RankingPage/Categories/Daily");
    Read();
    Picture("day");
    Tap("RankingPage/Parts/Region");
    Picture("region");
    Tap("RankingPage/Categories/Characters");
    Read();
    Picture("characters");
    // In some weeks, no event is limited to certain characters, so the window is opened directly.
    Detach(common_ui::Open<pages::CharacterRankingPickUpModal>({New<common_data::RankingData>(5)}, {}));
    ShowAndClose("CharacterRankingPickUpModal", "who_counts");
    Tap("RankingPage/Characters/Rows/Item/Card/Contents/Icon");
    ShowAndClose("UserTrainedCharacterDetailModal", "character");

    // This category has a single ranking, so no other banner leads back to it.
    server.Add({.path = "ranking/getUserCommonRankList", .httpStatus = 500});
    Tap("RankingPage/Categories/Power");
    Read();
    See("RankingPage/Area/Retry");
    Picture("failed");
    Tap("RankingPage/Area/Retry");
    Picture("teams");
    Tap("RankingPage/Teams/Rows/Item/Card/Team");
    ShowAndClose("TeamDetailGuildModal", "team");
    // When the player returns from somebody's match, the list is still scrolled to the same place.
    auto list = See("RankingPage/Teams/Rows/Grid")->Get<ScrollGrid>();
    list->SetScrollValueNormalized(0.5f, true);
    Settle();
    Tap("RankingPage/Teams/Rows/Item/Card/Profile");
    See("UserProfileModal/Practice");
    Picture("profile");
    Tap("UserProfileModal/Practice");
    Tap("PracticeFormationTeamConfirmPage/Back");
    Read();
    EXPECT_TRUE(See("RankingPage/Categories/Power")->Get<Toggle>()->IsOn());
    EXPECT_NEAR(list->GetScrollValueNormalized(), 0.5f, 0.01f);
}

TEST_F(RankingPages, BeginWhereThePlayerLives) {
    auto firstRegion = [this] {
        Tap("HomePage/Notices/Ranking");
        Read();
        Tap("RankingPage/Categories/Daily");
        Read();
        Tap("RankingPage/Parts/Region");
        Settle();
        int64_t region = See("RankingPage/RegionFilter/Choice")->Get<common_ui::ChoiceDropdown>()->Chosen();
        Tap("Footer/Home");
        return region;
    };
    enum : int64_t { Asia, Europe };
    Run(MoveTo("0"));
    EXPECT_EQ(firstRegion(), Asia);
    Run(MoveTo("4"));
    EXPECT_EQ(firstRegion(), Europe);
}

TEST_F(RankingPages, AFestivalLightsItsBonusAndEnds) {
    Run(FoundClub());
    // The player's last training belongs to the other festival.
    constexpr int64_t Storm = 4;
    Save::SaveData().TrainingSaveData.interruptedScenarioId = Storm;
    OpenFestival();
    // The festival is explained once, as soon as the pictures have loaded.
    See("TutorialHowToPlayModal/Panel");
    Picture("festival_help");
    Read();
    Picture("festival");
    Tap("TrainingFestivalPage/Play/Training");
    See("TrainingPreparationSelectionScenarioPage/Next");
    int64_t scenario = World::Find<common_ui::UserTrainingScenarioScroll>()->FocusedItemData().Value()->MId();
    EXPECT_EQ(common_data::TrainingFestivalData::OfScenario(scenario)->FestivalMId(), Festival(true)->FestivalMId());
    Picture("festival_scenarios");
    Tap("TrainingPreparationSelectionScenarioPage/Festival");
    ShowAndClose("TrainingFestivalExtraRewardListModal", "scenario_extras");
    // From this page, Back leads to the home page.
    Tap("TrainingPreparationSelectionScenarioPage/Back");
    OpenFestival();
    Tap("TrainingFestivalPage/Boosts");
    ShowAndClose("TrainingFestivalBoostTargetModal", "festival_boosts");
    Tap("TrainingFestivalPage/Extras");
    ShowAndClose("TrainingFestivalExtraRewardListModal", "festival_extras");
    Tap("TrainingFestivalPage/Rewards");
    ShowAndClose("TrainingFestivalRewardListModal", "festival_rewards");
    ResultOf(networking::CharaLikeabilityGrowthByPointAPI::ConnectAsync(
        {.mCharaId = 10011001, .mPointId = 501, .value = 3}, {}));
    Tap("TrainingFestivalPage/Missions");
    Tap("MissionDetailModal/ReceiveAll");
    Tap("RewardGotModal/Close");
    ShowAndClose("MissionDetailModal", "festival_missions");
    Tap("TrainingFestivalPage/Ranking");
    Picture("festival_clubs");
    Tap("TrainingFestivalRankingModal/Tabs/Fellows");
    ShowAndClose("TrainingFestivalRankingModal", "festival_fellows");

    Tap("TrainingFestivalPage/Bonus");
    See("TrainingFestivalBonusActivationModal/Light");
    Picture("festival_bonus");
    Tap("TrainingFestivalBonusActivationModal/Light");
    See("SystemConfirmationModal/First");
    Picture("festival_lit");
    Tap("SystemConfirmationModal/First");
    See("TrainingFestivalPage/Burning");
    Picture("festival_burning");

    // The festival ends while the page is open. After the next touch, the player can't earn anything more.
    auto festival = Festival(true);
    server.AddTime(festival->Row().deadlineAt.Or(DateTime::Min()) - Now() + TimeSpan(1, 0, 0));
    Run(LookHome());
    Tap("TrainingFestivalPage/Play/Training");
    Tap("SystemConfirmationModal/First");
    See("TrainingFestivalPage/Head/End");
    Picture("festival_over");
}

TEST_F(RankingPages, NothingIsPaidForAFestivalWhoseScenarioIsLocked) {
    OpenFestival(false);
    See("TutorialHowToPlayModal/Panel");
    Read();
    for (const char* way : {"Training", "Bonus"}) {
        Tap(std::string("TrainingFestivalPage/Play/") + way);
        See("SystemConfirmationModal/First");
        Picture("festival_locked");
        Tap("SystemConfirmationModal/First");
        Run(tour->Gone("SystemConfirmationModal"));
        EXPECT_TRUE(Pointers::Find("TrainingFestivalPage"));
        EXPECT_FALSE(Pointers::Find("TrainingFestivalBonusActivationModal"));
    }
}

}  // namespace app
