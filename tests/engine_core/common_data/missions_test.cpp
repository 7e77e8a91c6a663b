/*
 * Checks which missions a player sees, in what order and until when. The fixture stops just before
 * a new day and fills the mission tables. Some tests then turn progress directly into a list with
 * MissionsToShow, while others feed the MissionManager singleton and ask it for categories, events
 * or the beginner's target. Tests that use the manager end it themselves through
 * UserDataManager::ReleaseInstance, because the fixture releases only the master tables and the
 * clock.
 */
#include <gmock/gmock.h>

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/missions/mission_manager.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"

namespace engine_core::common_data {
namespace {

using master_data::DailyMissionCategoryMasterObject;
using master_data::DailyMissionMasterObject;
using master_data::MasterManager;
using networking::MissionUserAndGuild;

// Category 1 is open and holds the chain 10, 11, 12 and the single mission 13. Category 2 ended a
// day earlier, so its mission 20 must not turn up in the lists.
class MissionsTest : public testing::Test {
protected:
    MissionsTest() {
        // One minute before 05:00, the time of day at which the categories start, so the day of
        // May 2 is still running.
        apps::AppTime::SyncTime("2026-05-03 04:59:00");
        AddCategory({.id = 1, .tabType = 1, .startAt = "2026-05-01 05:00:00", .receiveEndAt = "2099-01-01 00:00:00"});
        AddCategory({.id = 2, .tabType = 1, .startAt = "2026-05-01 05:00:00", .receiveEndAt = "2026-05-02 00:00:00"});
        // Adds a series of missions, and a single one that comes first.
        AddMission({.id = 10, .mDailyMissionCategoryId = 1, .sortNumber = 5});
        AddMission({.id = 11, .mDailyMissionCategoryId = 1, .previousMDailyMissionId = 10, .sortNumber = 6});
        AddMission({.id = 12, .mDailyMissionCategoryId = 1, .previousMDailyMissionId = 11, .sortNumber = 7});
        AddMission({.id = 13, .mDailyMissionCategoryId = 1, .sortNumber = 1});
        AddMission({.id = 20, .mDailyMissionCategoryId = 2});
    }
    ~MissionsTest() override {
        MasterManager::ReleaseInstance();
        apps::AppTime::InitializeStaticFields();
    }

    static void AddCategory(master_data::DailyMissionCategoryMasterValueObject row) {
        Tables().DailyMissionCategoryMaster().UpdateLocalData(New<DailyMissionCategoryMasterObject>(std::move(row)));
    }
    static void AddMission(master_data::DailyMissionMasterValueObject row) {
        Tables().DailyMissionMaster().UpdateLocalData(New<DailyMissionMasterObject>(std::move(row)));
    }
    // Takes the same path as a real list, from progress through the cached categories to the
    // missions to show, and keeps just the ids to compare.
    static std::vector<int64_t> ShownWith(const List<MissionUserAndGuild>& progress) {
        std::vector<int64_t> ids;
        for (const auto& pair : MissionsToShow(MissionCacheData(progress, apps::AppTime::Now()).Categories())) {
            ids.push_back(pair.mission->id);
        }
        return ids;
    }
};

TEST_F(MissionsTest, ShowWhatCanBeCollectedFirstAndOneStepOfAChain) {
    using testing::ElementsAre;
    constexpr int64_t Ready = 2, Received = 3;
    // Without progress sortNumber decides, so 13 comes before 10. Missions 11 and 12 stay hidden
    // because the one before them hasn't been received.
    EXPECT_THAT(ShownWith({}), ElementsAre(13, 10));
    // A reward that can be collected goes ahead of sortNumber, so 10 passes 13.
    EXPECT_THAT(ShownWith({{.mDailyMissionId = 10, .progressStatus = Ready}}), ElementsAre(10, 13));
    // Missions that aren't in the tables are left out.
    EXPECT_THAT(ShownWith({{.mDailyMissionId = 10, .progressStatus = Received},
                           {.mDailyMissionId = 999, .progressStatus = Ready}}),
                ElementsAre(13, 11, 10));
}

TEST_F(MissionsTest, DailyRewardsWaitUntilTheNextDayBegins) {
    DailyMissionCategoryMasterObject daily(
        {.startAt = "2026-05-01 05:00:00", .receiveEndAt = "2099-01-01", .stepDay = 1});
    // With a stepDay of 1 the end is one second before the next 05:00. At 04:59:00 that is 59
    // seconds away, not a day later.
    EXPECT_EQ(ReceiveEndOf(daily, apps::AppTime::Now()), DateTime(2026, 5, 3, 4, 59, 59));
    DailyMissionCategoryMasterObject event({.receiveEndAt = "2026-06-01 00:00:00"});
    // Without a stepDay the end of the category is taken unchanged.
    EXPECT_EQ(ReceiveEndOf(event, apps::AppTime::Now()), DateTime(2026, 6, 1));
}

TEST_F(MissionsTest, AreForHoldersOfATagAsLongAsItRuns) {
    // The category asks for tag 9, which the player gets only later in the test.
    AddCategory({.id = 3,
                 .tabType = 2,
                 .challengeConditionType = 101,
                 .challengeConditionValue = 9,
                 .startAt = "2026-05-01 05:00:00",
                 .receiveEndAt = "2099-01-01 00:00:00"});
    AddMission({.id = 30, .mDailyMissionCategoryId = 3});
    MissionManager& missions = MissionManager::Instance();
    missions.SetMissions({{.mDailyMissionId = 30, .progressStatus = 2}});
    auto areShown = [&] { return missions.GetCategories(MissionTabType::Total).Count() == 1; };
    EXPECT_FALSE(areShown());
    // A finished mission that the player can't see must not be counted either, or a badge would
    // point to nothing.
    EXPECT_EQ(User().MissionData().finishedMissionCount.Value(), 0);

    networking::AppAPIResponseBase reply;
    reply.itemContainer.Emplace().tagObj = {{.adminTagId = 9, .expireAt = "2026-05-04 00:00:00"}};
    User().TagDataList().UpdateDataFromApiResponseBase(reply);
    // The same progress is set again after the tag arrives, and now the mission counts.
    missions.SetMissions({{.mDailyMissionId = 30, .progressStatus = 2}});
    EXPECT_TRUE(areShown());
    EXPECT_EQ(User().MissionData().finishedMissionCount.Value(), 1);
    // No progress is set after this, so GetCategories has to compare the tag's expiry with the
    // clock at each call.
    apps::AppTime::SyncTime("2026-05-04 00:00:01");
    EXPECT_FALSE(areShown());

    UserDataManager::ReleaseInstance();
    // The mission manager lives no longer than the user's data, so its progress can't leak into
    // the next user.
    EXPECT_FALSE(MissionManager::ExistsInstance());
}

TEST_F(MissionsTest, OfACompletedEventNothingIsLeftForThoseWhoComeByALink) {
    AddCategory({.id = 4,
                 .tabType = 3,
                 .startAt = "2026-05-01 05:00:00",
                 .receiveEndAt = "2099-01-01 00:00:00",
                 .displayType = int64_t(MissionCategoryDisplayType::HideCompleted)});
    AddMission({.id = 40, .mDailyMissionCategoryId = 4});
    MissionManager& missions = MissionManager::Instance();
    missions.SetMissions({{.mDailyMissionId = 40, .progressStatus = 2}});
    // Status 2 is finished but not yet received, so the event still has something to give.
    // Category 1 is open as well, but its tabType isn't that of an event.
    EXPECT_TRUE(missions.FindEvent(4));
    EXPECT_FALSE(missions.FindEvent(1));
    // Once its only mission is received, HideCompleted removes the event, and a link to it finds
    // nothing.
    missions.SetMissions({{.mDailyMissionId = 40, .progressStatus = 3}});
    EXPECT_FALSE(missions.FindEvent(4));
    UserDataManager::ReleaseInstance();
}

TEST_F(MissionsTest, BeginnersGoOnWithTheNextOneOfTheList) {
    MissionManager& missions = MissionManager::Instance();
    missions.SetBeginnerMission({.mDailyMissionCategoryId = 1, .targetMission = {.mDailyMissionId = 10}});
    missions.SetMissions({{.mDailyMissionId = 10, .progressStatus = 2}});
    int32_t changes = 0;
    // Subscribes after the setup, so only the change made by TakeUpdates is counted.
    missions.changed.Subscribe([&](Unit) { ++changes; });
    missions.TakeUpdates({{.mDailyMissionId = 10, .progressStatus = 3}});
    // Receiving 10 moves the target to 11, which names 10 as its previous mission. Listeners hear
    // of the update and the new target in a single change.
    EXPECT_EQ(missions.BeginnerMission().targetMission.mDailyMissionId, 11);
    EXPECT_EQ(changes, 1);
    // The subscription refers to the local counter, so the manager has to end before the counter
    // does.
    UserDataManager::ReleaseInstance();
}

}  // namespace
}  // namespace engine_core::common_data
