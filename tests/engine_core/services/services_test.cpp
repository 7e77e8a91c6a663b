/*
 * Tests the consent forms for ads and the attribution events, both with local replacements for the
 * platform's services. The managers are singletons, so each test installs its replacement first
 * and releases the manager at the end. Await() moves the frame loop along until a task is done.
 */
#include <gmock/gmock.h>

#include "engine_core/apps/app_time.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/services/ad_reward_manager.h"
#include "engine_core/services/adjust_manager.h"
#include "framework/api/api_manager.h"
#include "platform/loop/frame_loop.h"
#include "platform/services/attribution_service.h"
#include "platform/services/consent_service.h"

using namespace engine_core;
using namespace engine_core::services;

namespace {

void Await(const Task<>& task) {
    // Stops after 2000 frames, about 33 seconds of game time, so that a stuck task can't block the
    // run.
    for (int i = 0; i < 2000 && !task.IsDone(); ++i) FrameLoop::RunFrame(1.0 / 60);
    task.Result();
}

}  // namespace

TEST(AdRewardManager, AsksForConsentOnlyWhereItIsRequired) {
    auto consent = New<LocalConsent>();
    consent->Reset();
    ConsentService::Use(consent);
    AdRewardManager& manager = AdRewardManager::Instance();
    Await(manager.ConfirmGdprAsync({}));
    EXPECT_EQ(consent->formsShown, 0);

    consent->requiresConsent = true;
    consent->failure = ConsentError{1, "no network"};
    // Consent is required now, but the service fails. The manager must get through this without a
    // form and must not take the matter as settled.
    Await(manager.ConfirmGdprAsync({}));
    EXPECT_EQ(consent->formsShown, 0);
    consent->failure = {};
    // The first round shows the form, the second one finds the answer already given.
    for (int i = 0; i < 2; ++i) Await(manager.ConfirmGdprAsync({}));
    EXPECT_EQ(consent->formsShown, 1);

    EXPECT_TRUE(manager.IsPrivacyOptionsRequired());
    // Forgetting the answer makes the form appear a second time.
    manager.ResetConsent();
    Await(manager.OpenCheckConsentStateAsync({}));
    EXPECT_EQ(consent->formsShown, 2);

    manager.Initialize();
    for (int i = 0; i < 10; ++i) FrameLoop::RunFrame(1.0 / 60);
    EXPECT_TRUE(manager.IsInitialized());
    AdRewardManager::ReleaseInstance();
    ConsentService::Use({});
}

TEST(AdjustManager, CountsDaysFromTheStartOfTheFirstOne) {
    auto service = New<LocalAttribution>();
    AttributionService::Use(service);
    AdjustManager& manager = AdjustManager::Instance();
    manager.TrackEventWhenUserCreated(7);
    // Events from before the initialization are dropped and not sent later.
    EXPECT_TRUE(service->Events().IsEmpty());
    Await(manager.InitializeAsync({}));

    struct Case {
        const char* now;
        const char* token;
    };
    // Days begin at midnight, not at the hour of the registration: 00:00:01 on May 2 is only about
    // an hour after 23:00 on May 1, but already day 1. Between two milestones the last one reached
    // counts, so May 3 still gives day1 and May 4 gives day3.
    for (const Case& test : {Case{"2024-05-01 23:59:59", ""},
                             {"2024-05-02 00:00:01", "day1"},
                             {"2024-05-03 23:00:00", "day1"},
                             {"2024-05-04 00:00:00", "day3"},
                             {"2024-05-31 00:00:00", "day30"}}) {
        int32_t before = service->Events().Count();
        apps::AppTime::SyncTime(test.now);
        manager.TrackEventWhenLogin(7, "2024-05-01 23:00:00");
        // A date that can't be read sends nothing. An event from it would appear in the count or
        // as the last token.
        manager.TrackEventWhenLogin(7, "nonsense");
        std::string token = service->Events().Count() > before ? service->Events().Last().token : "";
        EXPECT_EQ(token, test.token) << test.now;
    }
    EXPECT_EQ(service->Events().Last().parameters.at("user_id"), "7");

    int32_t before = service->Events().Count();
    // Here nobody calls the manager. The login response alone has to lead to exactly one event.
    APIManager::Instance().ReceivedDataProcess(
        *New<networking::UserLoginAPIRequest>(), {.dateTime = "2024-05-31 00:00:00"},
        R"({"uMasterId":7,"createdAt":"2024-05-01 23:00:00","lastLoginAt":"2024-05-30 09:00:00"})");
    EXPECT_EQ(service->Events().Count(), before + 1);
    APIManager::ReleaseInstance();

    before = service->Events().Count();
    manager.TrackEventWhenPurchased("starlit.gems.large", true);
    manager.TrackEventWhenPurchased("unknown", true);
    // Both purchases together add three events, and the last one carries the revenue.
    ASSERT_EQ(service->Events().Count(), before + 3);
    EXPECT_EQ(service->Events().Last().revenue, 1600);
    AdjustManager::ReleaseInstance();
    AttributionService::Use({});
    // The clock was set to dates in 2024 and is static, so it would stay there for other tests.
    apps::AppTime::InitializeStaticFields();
}
