/*
 * Hands JSON replies straight to the APIManager, without sending a request, and checks what they
 * change in the shared objects: the clock, the user's data, the save data, the settings of the
 * connection and the app environment. These objects outlive a single test, so the fixture releases
 * or resets them at its end. Several tests depend on the order of the replies, because a later one
 * is judged by what an earlier one has stored. Replies that can't be read must throw and leave the
 * stored values as they were.
 */
#include <gmock/gmock.h>
#include <sys/resource.h>

#include "engine_core/apps/app_environment.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/guilds/user_guild_solicitation_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/networking/endpoints/gacha.h"
#include "engine_core/networking/endpoints/guild.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/networking/endpoints/version.h"
#include "engine_core/save_data/local_save_manager.h"
#include "framework/api/api_manager.h"
#include "platform/device/device.h"
#include "tests/support/own_folders.h"

using namespace engine_core;
using namespace engine_core::networking;
using apps::AppEnvironment;

namespace {

using save_data::LocalSaveManager;

class RepliesTest : public testing::Test {
protected:
    // The body runs before the members are destroyed, so the folders and the remembered device
    // still exist while the managers are released.
    ~RepliesTest() override {
        LocalSaveManager::ReleaseInstance();
        APIManager::ReleaseInstance();
        common_data::UserDataManager::ReleaseInstance();
        AppEnvironment::SetAppReview(false);
        Device::Simulate(device);
    }

    // Handles a reply like the manager.
    template <class Request>
    void Receive(const std::string& json, std::string dateTime = "2030-01-02 03:04:05") {
        // The request is a fresh object without any settings; its type determines how the reply is
        // handled. The time travels beside the JSON, not in it.
        APIManager::Instance().ReceivedDataProcess(*New<Request>(), {.dateTime = std::move(dateTime)}, json);
    }

    OwnFolders folders;
    // Read while the fixture is built, before a test simulates another version, so that the
    // destructor can restore it.
    DeviceInfo device = Device::Info();
};

TEST_F(RepliesTest, EveryReplySetsTheClockAndThePossessions) {
    Receive<HomeGetDataAPIRequest>(R"({"itemContainer":{"point":[{"mPointId":3,"value":40}]},"gMasterId":9})");
    EXPECT_EQ(apps::AppTime::ServerTime(), DateTime(2030, 1, 2, 3, 4, 5));
    EXPECT_EQ(User().PointDataTable().GetData(3)->PossessionCount().Value(), 40);
    EXPECT_EQ(User().ProfileData().CurrentGuildId().Value(), 9);

    // The time can't be read, so the whole reply must be dropped: the id 10 in its data may not
    // replace 9.
    EXPECT_THROW(Receive<HomeGetDataAPIRequest>(R"({"gMasterId":10})", "today"), FormatError);
    EXPECT_EQ(User().ProfileData().CurrentGuildId().Value(), 9);
}

TEST_F(RepliesTest, WhoAsksToJoinTheOwnClubIsNewsUntilSeen) {
    auto& seen = LocalSaveManager::SaveData().GuildSaveData.GuildCheckNotificationData.RequestJoin;
    // The own club has to be known first, because the next replies are compared with its id.
    Receive<HomeGetDataAPIRequest>(R"({"gMasterId":9})");
    Receive<GuildGetGuildAPIRequest>(R"({"guild":{"gMasterId":8,"joinRequestList":[{"gJoinRequestId":5}]}})");
    EXPECT_FALSE(common_data::HasNews(seen)) << "That is another club";
    const char* own = R"({"guild":{"gMasterId":9,"joinRequestList":[{"gJoinRequestId":5}]}})";
    Receive<GuildGetGuildAPIRequest>(own);
    EXPECT_TRUE(common_data::HasNews(seen));
    // Request 5 is now remembered as seen, so the same request in a later reply is no news any
    // more.
    common_data::MarkAsSeen(seen, seen.requestIdList, {5});
    Receive<GuildGetGuildAPIRequest>(own, "2030-01-02 04:00:00");
    EXPECT_FALSE(common_data::HasNews(seen));
}

TEST_F(RepliesTest, TheAccountIsKeptAndTheSessionBegins) {
    Receive<UserCreateAPIRequest>(R"({"appToken":"account"})");
    // After the release, the next access has to load the data again. This shows that the token was
    // stored and not just held in memory.
    LocalSaveManager::ReleaseInstance();
    EXPECT_EQ(LocalSaveManager::ImmutableData().appToken, "account");

    Receive<UserLoginAPIRequest>(R"({"sessionId":"s","loginId":"l","lastLoginAt":"2030-01-01 00:00:00"})");
    EXPECT_EQ(APIManager::Instance().Setting().sessionId + APIManager::Instance().Setting().loginId, "sl");
    // The day of the last login comes from the data of the reply, not from the time of the reply
    // itself, which is a day later.
    EXPECT_EQ(apps::AppTime::LastDateCheckTime(), DateTime(2030, 1, 1));

    Receive<UserGetDataAPIRequest>(R"({"user":{"name":"Ada","isTermsAgreed":true}})");
    LocalSaveManager::ReleaseInstance();
    EXPECT_TRUE(LocalSaveManager::SaveData().IsTermsAgreed);
    EXPECT_EQ(User().ProfileData().Name(), "Ada");
}

TEST_F(RepliesTest, TheVersionUnderReviewGoesToItsOwnServer) {
    // A version is in review if it equals the preview and lies outside the range from minimum to
    // latest: 1.3.5 lies within 1.3.0 to 1.4.0 and isn't. Parts compare as numbers, so 1.10.0 is
    // above 1.9.0. A missing part counts as lower than 0: 1.2 isn't 1.2.0, and 1.2.0 is below
    // 1.2.0.0.
    struct {
        const char* app;
        const char* minimum;
        const char* latest;
        const char* preview;
        bool isInReview;
    } cases[] = {
        {"1.2.0", "1.3.0", "1.4.0", "1.2.0", true},   {"1.5.0", "1.3.0", "1.4.0", "1.5.0", true},
        {"1.3.5", "1.3.0", "1.4.0", "1.3.5", false},  {"1.2.0", "1.3.0", "1.4.0", "1.5.0", false},
        {"1.2.0", "1.3.0", "1.4.0", "1.2", false},    {"1.10.0", "1.3.0", "1.9.0", "1.10.0", true},
        {"1.2.0", "1.2.0.0", "1.4.0", "1.2.0", true},
    };
    // A reference, so that it shows each change that a reply makes to the setting.
    std::string& baseURL = APIManager::Instance().Setting().baseURL;
    for (const auto& [app, minimum, latest, preview, isInReview] : cases) {
        DeviceInfo info = device;
        info.applicationVersion = app;
        Device::Simulate(info);
        Receive<VersionGetAppVerAPIRequest>(R"({"minimum":")" + std::string(minimum) + R"(","latest":")" + latest +
                                            R"(","preview":")" + preview + "\"}");
        EXPECT_EQ(AppEnvironment::IsAppReview(), isInReview) << app << " " << preview;
        // Cases with and without review follow each other, so the address must also switch back.
        EXPECT_EQ(baseURL, AppEnvironment::ApiBaseUrl());
    }
    baseURL = "before";
    // A version needs two to four numbers that aren't negative. The address is set to a marker
    // beforehand to show that none of these replies touches it.
    for (const char* wrong : {"", "1", "1.2.3.4.5", "1.-2", "1.x"}) {
        std::string reply = R"({"minimum":"1.0","latest":"1.1","preview":")" + std::string(wrong) + "\"}";
        EXPECT_THROW(Receive<VersionGetAppVerAPIRequest>(reply), FormatError) << wrong;
    }
    EXPECT_EQ(baseURL, "before");
}

}  // namespace

// An empty entry has two characters in a text, but needs some kilobytes in memory.
TEST_F(RepliesTest, ThatWouldFillTheMemoryAreRefused) {
    // The peak of a process never sinks, so the difference below only shows growth beyond the
    // earlier maximum. Linux reports it in kilobytes.
    auto peak = [] {
        rusage usage;
        getrusage(RUSAGE_SELF, &usage);
        return usage.ru_maxrss / 1000;  // in megabytes
    };
    const int64_t before = peak();
    std::string many = "{}";
    // Together with the first entry this makes a million, in a text of only about 3 MB.
    for (int32_t i = 1; i < 1'000'000; ++i) many += ",{}";
    EXPECT_THROW(Receive<GachaGetListAPIRequest>(R"({"settingList":[)" + many + "]}"), FormatError);
    // At a kilobyte or more for each entry, building the list would take over 1000 MB. Staying
    // below 300 shows that the reply is refused before that.
    EXPECT_LT(peak() - before, 300);
    // The manager must still handle ordinary replies after the refusal.
    Receive<HomeGetDataAPIRequest>(R"({"gMasterId":9})");
    EXPECT_EQ(User().ProfileData().CurrentGuildId().Value(), 9);
}
