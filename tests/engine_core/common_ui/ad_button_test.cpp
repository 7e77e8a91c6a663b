/*
 * Checks when the button for an ad reward is shown and when it can be pressed. That depends on the
 * times left, the wait since the last reward, a loaded video, and tags that make the video
 * unnecessary. The fixture builds the button by hand and uses LocalAds in place of a real ad
 * service. Show sends the user's progress as a login reply and then gives the button its data, in
 * that order. Later changes reach the button while frames run.
 */
#include "engine_core/common_ui/controls/ad_button.h"
#include "engine_core/common_data/users/user_ad_reward_data.h"

#include <gtest/gtest.h>

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/economy/billing_rewards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/user.h"
#include "platform/data/json.h"
#include "platform/loop/frame_loop.h"
#include "platform/services/ad_service.h"

using namespace engine_core;
using namespace engine_core::common_data;
using common_ui::AdButton;

namespace {

// The members at the end of the class are initialized before the constructor's body runs, so
// videos and button can be used there.
class AdButtonTest : public testing::Test {
protected:
    AdButtonTest() {
        AdService::Use(videos);
        Load();
        master_data::AdRewardMasterValueObject row;
        row.id = 5;
        row.limit = 3;
        row.intervalSecond = 600;
        // The ids stand in brackets here. ParseSkipTagList, tested below, reads runs of digits and
        // takes anything else as a separator.
        row.adminTagIdListCanSkip = "[70][71]";
        Tables().AdRewardMaster().UpdateLocalData(New<master_data::AdRewardMasterObject>(row));
        // The children that the button refers to are created and assigned one by one, as no prefab
        // is loaded.
        auto add = [&](const char* name) { return SceneObject::Create(name, &button->Owner()); };
        button->button = add("button")->Add<common_ui::AdRewardButton>();
        button->descriptionText = add("description")->Add<OrnTextUI>();
        button->countText = add("count")->Add<OrnTextUI>();
        button->timerRoot = add("timer");
        button->timerText = button->timerRoot->Add<OrnTextUI>();
    }
    ~AdButtonTest() override {
        // The scene goes first, while the managers that its components may ask still exist. The
        // rest resets shared state, so that the next test starts without this user, clock and ad
        // service.
        World::DestroyScene();
        UserDataManager::ReleaseInstance();
        master_data::MasterManager::ReleaseInstance();
        apps::AppTime::InitializeStaticFields();
        AdService::Use({});
    }
    void Load() {
        // Initialization runs as a task that nobody awaits. The frames below give it and the
        // loading time to finish.
        Detach(videos->Initialize(""));
        videos->Load();
        for (int32_t i = 0; i < 3; ++i) FrameLoop::RunFrame(0.01);
    }
    void Show(int64_t granted, const char* lastGrantedAt) {
        networking::UserGetDataAPIResponse reply;
        // Reward 6 has no master row. It accompanies the one under test and must not disturb it.
        reply.uAdRewardList = {{.mAdRewardId = 5, .grantedCount = granted, .lastGrantedAt = lastGrantedAt},
                               {.mAdRewardId = 6, .grantedCount = 0}};
        networking::ReplyHook::TellAll(networking::UserGetDataEndpoint::entry, &reply);
        button->SetData(New<AdRewardMasterWrapData>(5));
    }

    Ref<LocalAds> videos = New<LocalAds>();
    Ref<AdButton> button = SceneObject::CreateRectangle("ad")->Add<AdButton>();
};

TEST_F(AdButtonTest, WaitsForTheNextTime) {
    apps::AppTime::SyncTime("2026-12-23 12:00:00");
    // The reward came at 11:50:09 and the interval is 600 seconds, so the next is due at 12:00:09,
    // nine seconds from now.
    Show(1, "2026-12-23 11:50:09");
    EXPECT_TRUE(button->Owner().IsActiveSelf());
    EXPECT_FALSE(button->button->IsInteractable());
    FrameLoop::RunFrame(0.01);
    // The last digit is left open, because the clock may have moved on since it was set.
    EXPECT_NE(button->timerText->Text().find("00:00:0"), std::string::npos) << button->timerText->Text();
    apps::AppTime::SyncTime("2026-12-23 12:00:09");
    // The button isn't given its data again. It has to notice by itself, within this second of
    // frames, that the wait is over.
    for (int32_t i = 0; i < 10; ++i) FrameLoop::RunFrame(0.1);
    EXPECT_TRUE(button->button->IsInteractable());
    EXPECT_FALSE(button->timerRoot->IsActiveSelf());
}

TEST_F(AdButtonTest, IsGoneWithoutTimesLeft) {
    // All 3 of 3 times are used up. The empty time of the last reward means that there is no wait.
    Show(3, "");
    EXPECT_FALSE(button->Owner().IsActiveSelf());
    // A negative count is treated as times left, not as an error.
    Show(-2, "");
    EXPECT_TRUE(button->Owner().IsActiveSelf());
    EXPECT_TRUE(button->button->IsInteractable());
    button->SetData({});
    EXPECT_FALSE(button->Owner().IsActiveSelf());
    // Without data, an update must get by and leave the button disabled.
    button->UpdateState(0);
    EXPECT_FALSE(button->button->IsInteractable());
}

TEST_F(AdButtonTest, NeedsAVideoUnlessAPassSparesIt) {
    Show(0, "");
    EXPECT_TRUE(button->button->IsInteractable());
    videos->hasVideos = false;
    // Loading again finds no video, and the button is disabled without a new call of SetData.
    Load();
    EXPECT_FALSE(button->button->IsInteractable());
    User().UpdateFromEveryReply(
        ReadJson<networking::AppAPIResponseBase>(R"({"itemContainer": {"tagObj": [{"adminTagId": 71}]}})"));
    // Tag 71 is on the reward's list, so the button works although there is still no video.
    button->SetData(New<AdRewardMasterWrapData>(5));
    EXPECT_TRUE(button->button->IsInteractable());
}

TEST_F(AdButtonTest, TagsSpareTheVideo) {
    EXPECT_EQ(AdRewardMasterWrapData::ParseSkipTagList("10,20 30"), (List<int64_t>{10, 20, 30}));
    EXPECT_EQ(AdRewardMasterWrapData::ParseSkipTagList(""), List<int64_t>::Empty());
    // The first number has 20 digits and doesn't fit into 64 bits. It is skipped, and the 5 after
    // it is still read.
    EXPECT_EQ(AdRewardMasterWrapData::ParseSkipTagList("99999999999999999999,5"), (List<int64_t>{5}));
    AdRewardMasterWrapData reward(5);
    // One matching tag is enough, whatever else the user has.
    EXPECT_TRUE(reward.CanSkipByTags({{1, ""}, {71, ""}}));
    // Tags are compared as whole numbers: 7 must not match the beginning of 70 or 71.
    EXPECT_FALSE(reward.CanSkipByTags({{7, ""}}));
}

}  // namespace
